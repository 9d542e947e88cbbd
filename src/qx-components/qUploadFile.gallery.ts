/*
 * Shows the upload without files, as an icon and as a button.
 */
import { states } from '../../gallery/states'
import QUploadFile from './qUploadFile.vue'

export default states('qUploadFile', QUploadFile, ['files'], {
  图标: { isApproval: true, files: [] },
  按钮: { isIcon: false, files: '' },
})
