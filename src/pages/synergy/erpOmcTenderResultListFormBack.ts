/*
 * Uses resultNode without prompts, so its own defaults apply.
 */
import { resultNode } from '@/bills/tender/resultNode'

export default resultNode()
