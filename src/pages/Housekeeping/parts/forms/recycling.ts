import { empty, unset } from '@/forms/rows'
import type { Entry } from './entry'
import { prompts } from './prompts'
import type { Release } from './release'
import {
  cityAndArea,
  commitments,
  experience,
  many,
  name,
  newPhone,
  notes,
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

/** Somebody collects what others no longer need. */
const service = () => [
  many('service_type', '服务类型', 'api/jz/recoveryTypeR'),
  serviceTime(),
  commitments('api/jz/recoveryTypeC', usualCommitments),
  ...wording(),
]

export const recyclingRelease: Release = {
  kind: 'recycling',
  record: {
    ...empty('region publisher_name publisher_phone service_type service_time service_commitment title content images entrust_store_id'),
    ...publication,
    is_entrust: '0',
    is_topping: 0,
  },
  sections: {
    联系信息: [publicCity(), name(), phone()],
    服务信息: [...service(), pictures('上传图片', { props: { oneByOne: true } })],
    发布身份: publisher(),
  },
  prompts: prompts('identity region publisher_name publisher_phone service_type service_time service_commitment title content images', {
    content: '请输入描述',
    images: '请选择照片',
  }),
  entrusts: true,
  plans: 'new',
}

export const recyclingEntry: Entry = {
  kind: 'recycling',
  load: ['api/jzs/myRecoveryDetail'],
  add: 'api/jzs/recoveryAddS',
  edit: 'api/jzs/myRecoveryEdit',
  record: {
    ...unset(
      'publisher_name publisher_phone region service_type service_time service_commitment experience title content source source_type notes more_matters',
    ),
    ...empty('regionalism images papers_images'),
  },
  sections: {
    联系信息: [name(), newPhone('recycling'), ...cityAndArea('城市', ['广东省', '广州市', '番禺区'])],
    服务信息: [...service(), experience('工作经验')],
    更多信息: [...source(), ...notes()],
    '': [pictures('照片', { toService: 'filename' }), paper('证件照片', { toService: 'filename' })],
  },
  prompts: prompts(
    `region regionalism publisher_name publisher_phone service_type service_time service_commitment title content images experience papers_images source source_type notes
    more_matters`,
    { more_matters: '请选择更多选项' },
  ),
  done: { draft: '操作成功', edit: '编辑成功' },
}
