import { empty, longText, text, unset } from '@/forms/rows'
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
  paper,
  phone,
  pictures,
  publication,
  publicCity,
  publisher,
  serviceTime,
  skills,
  source,
  type,
  wording,
} from './rows'
import { skillTree } from './skills'

/** Somebody offers to clean. */
const cleaning = empty('region publisher_name publisher_phone service_type service_skills fees service_commitment title content images')

export const cleaningRelease: Release = {
  kind: 'cleaning',
  record: { ...cleaning, ...publication, service_time: '', mesure: '小时', entrust_store_id: '', is_topping: '0' },
  sections: {
    联系信息: [publicCity(), name(), phone('手机号')],
    服务信息: [
      type('服务类型', 'api/jz/clearTypeof', { marked: true }),
      skills('服务技能', { within: true, resetKeepsType: true }),
      fees({ marked: true }),
      serviceTime(),
      commitments('api/jz/jzclean_info_commitment'),
      text('title', '标题', { placeholder: '请输入标题' }),
      longText('content', '详细描述', { placeholder: '请输入详细描述' }),
      pictures('照片', { toService: 'filename' }),
    ],
    发布身份: publisher({ label: '店铺地址', marked: true, props: { placeholder: '请输入' } }, { marked: true, max: 30 }),
  },
  prompts: prompts(
    'region publisher_name publisher_phone service_type service_skills fees mesure service_time service_commitment title content images shop_address position identity',
    { mesure: '请选择收费单位', content: '请输入描述', shop_address: '请选择店铺地址', position: '请选择店铺地址' },
  ),
  skillTree: skillTree('api/jz/clearTypeof', { any: true }),
  deposit: 'security_deposit_bjqx',
  terms: { display: { label: '请选择显示时长' }, top: { label: '购买置顶', marked: true }, keepsTop: true },
  done: ['添加成功', '编辑成功'],
}

export const cleaningEntry: Entry = {
  kind: 'cleaning',
  load: ['api/jzs/myCleanDetail'],
  add: 'api/jz/cleanInfoAddS',
  edit: 'api/jzs/myCleanEdit',
  skillTree: skillTree('api/jz/clearTypeof'),
  skillsOnEdit: 'twice',
  record: {
    ...cleaning,
    ...unset('service_time'),
    mesure: '最低起步价',
    ...empty('regionalism experience papers_images source source_type notes more_matters draft'),
  },
  sections: {
    联系信息: [name(), newPhone('cleaning'), ...cityAndArea()],
    服务信息: [
      skills('服务技能', { brackets: '（）' }),
      fees(),
      experience('工作经验'),
      serviceTime(),
      commitments('api/jz/jzclean_info_commitment'),
      ...wording(),
    ],
    更多信息: [...source(), ...notes()],
    '': [pictures('照片', { toService: 'filename' }), paper('证件照片', { toService: 'filename' })],
  },
  prompts: prompts(
    `region regionalism publisher_name publisher_phone service_type service_skills fees mesure service_time service_commitment title content images experience
    papers_images source source_type notes more_matters`,
    { more_matters: '请选择更多选项' },
  ),
  // Changes are visible to the company alone until it is published again.
  status: () => ({ status: 4 }),
  changed: { ms: 2000 },
}
