/*
 * Hands tenderNode the prompts for two fields, the undertaker and the business team.
 */
import { tenderNode } from '@/bills/tender/tenderNode'

export default tenderNode({ undertaker: '请选择项目承接人', businessTeam: '请选择经营团队' })
