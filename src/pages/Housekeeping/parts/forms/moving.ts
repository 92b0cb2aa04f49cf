import { is_you2 } from '@/api/options'
import type { Option } from '@/api/types'
import { choice, empty, unset, type FormRow } from '@/forms/rows'
import type { Entry } from './entry'
import { prompts } from './prompts'
import type { Release } from './release'
import {
  cityAndArea,
  commitments,
  experience,
  fees,
  name,
  newPhone,
  notes,
  one,
  paper,
  phone,
  pictures,
  publication,
  publicCity,
  publisher,
  serviceTime,
  source,
  usualCommitments,
  wording,
} from './rows'

/** Somebody offers to move homes and offices. */
const service = (fee: Partial<FormRow>, firstCommitments?: Option[]) => [
  one('service_type', '服务类型', 'api/jz/movehouseType'),
  one('service_skills', '技能', 'api/jz/movehouseTypeJ'),
  serviceTime(),
  commitments('api/jz/movehouseTypeC', firstCommitments),
  one('che_type', '车型', 'api/jz/movehouseChe'),
  fees(fee),
  ...wording(),
]

export const movingRelease: Release = {
  kind: 'moving',
  record: {
    ...empty(`region regionalism publisher_name publisher_phone service_type service_skills che_type fees mesure service_time service_commitment title content images
      entrust_store_id`),
    ...publication,
    show_buy_id: '2', // stays when the service offers no plans
    is_topping: 0,
  },
  sections: {
    联系信息: [publicCity(), name(), phone()],
    服务信息: [...service({ marked: true }), pictures('上传图片', { props: { oneByOne: true } })],
    发布身份: publisher(),
  },
  prompts: prompts(
    'identity region publisher_name publisher_phone service_type service_skills che_type fees mesure service_time service_commitment title content images',
    { mesure: '请选择收费单位', content: '请输入描述' },
  ),
  deposit: 'security_deposit_bj',
  plans: 'new',
}

export const movingEntry: Entry = {
  kind: 'moving',
  load: ['api/jzs/myMovehouseDetail'],
  add: 'api/jzs/moveHouseAddS',
  edit: 'api/jzs/myMovehouseEdit',
  numbers: ['insurance'],
  status: (wasDraft) => wasDraft && { status: '' },
  record: {
    ...unset(
      'publisher_name publisher_phone region service_type service_skills che_type fees service_time service_commitment title content source source_type notes more_matters',
    ),
    ...empty('regionalism experience images papers_images'),
    mesure: '最低起步价',
    insurance: 2,
  },
  sections: {
    联系信息: [name(), newPhone('moving'), ...cityAndArea('城市', ['广东省', '广州市', '番禺区'])],
    服务信息: [...service({}, usualCommitments), experience('工作经验'), choice('insurance', '保险', is_you2)],
    更多信息: [...source(), ...notes()],
    '': [pictures('图片', { toService: 'filename' }), paper('照片', { toService: 'filename' })],
  },
  prompts: prompts(
    `region regionalism publisher_name publisher_phone service_type service_skills che_type fees mesure service_time service_commitment title content images experience
    papers_images source source_type notes more_matters`,
    { service_skills: '请选择技能', images: '请上传图片', papers_images: '请上传照片', more_matters: '请选择更多选项' },
  ),
}
