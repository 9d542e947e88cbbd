import { specimen } from '../specimen'

export default specimen('area', '本次外业采样需租用车辆两台，\n预计使用三天。', f =>
  f.area('value', '借款说明', { required: true }),
)
