/*
 * Draws the image upload without and with images; two paths travel as one text, joined by a comma.
 */
import { states } from '../states'
import QUploadImage from '@/qx-components/upload/qUploadImage.vue'

export default states('qUploadImage', QUploadImage, ['fileList'], {
  空: { fileList: '' },
  已填: { fileList: 'upload/营业执照_1730000000001.png,upload/资质证书_1730000000002.png' },
})
