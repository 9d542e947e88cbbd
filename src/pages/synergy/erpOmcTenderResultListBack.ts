/*
 * Hands resultNode the prompts for two fields, undertaker and businessTeam.
 */
import { resultNode } from '@/bills/tender/resultNode'

export default resultNode({ undertaker: '请选择项目承接人', businessTeam: '请选择经营团队' })
