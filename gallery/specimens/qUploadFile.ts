/*
 * Draws the file upload twice, once with `isApproval` and once with `isIcon` off.
 */
import { states } from '../states'
import QUploadFile from '@/qx-components/upload/qUploadFile.vue'

export default states('qUploadFile', QUploadFile, ['files'], {
  图标: { isApproval: true, files: [] },
  按钮: { isIcon: false, files: '' },
})
