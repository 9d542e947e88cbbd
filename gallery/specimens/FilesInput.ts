import { specimen } from '../specimen'

const stored = 'upload/外业采样方案_1730000000001.pdf,upload/采样点照片_1730000000002.png'

export default specimen('files', stored, f => f.files('value', '附件', { required: true }))
