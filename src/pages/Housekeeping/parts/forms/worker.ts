import { isEmptyOrZero } from '@/forms/form'
import { empty, longText, region, unset } from '@/forms/rows'
import type { Entry } from './entry'
import { prompts } from './prompts'
import type { Release } from './release'
import {
  anyArea,
  birthdate,
  certificate,
  community,
  dealing,
  experience,
  home,
  hours,
  name,
  newPhone,
  notes,
  ownEducation,
  paper,
  papers,
  phone,
  pictures,
  publication,
  publicCity,
  publisher,
  salary,
  sex,
  skills,
  source,
  type,
} from './rows'
import { skillTree } from './skills'

/** A domestic worker who looks for work. The date of birth is sent only once it is known. */
const worker = {
  ...empty(
    'publisher_name publisher_phone region native_place sex service_type service_skills experience education jobtime jobtime_a jobtime_b salary content images',
  ),
  job_post: 0,
}
const own = { experience: '请选择经验', content: '请输入自我介绍' }

export const workerRelease: Release = {
  kind: 'worker',
  record: { ...worker, ...unset('birthdate'), ...publication, store_id: '', is_entrust: '0', is_topping: '0' },
  sections: {
    联系信息: [publicCity(), home(), name(), phone(), pictures('封面图', { max: 9, toService: 'user' })],
    工作经历: [
      type('服务类型', 'api/jz/jobType'),
      skills('服务技能', { within: true }),
      experience(),
      sex(),
      birthdate(),
      ownEducation(),
      ...hours('请选择时间'),
      salary(),
      longText('content', '自我介绍'),
    ],
    发布身份: publisher(),
  },
  prompts: prompts(
    `publisher_name publisher_phone region native_place sex birthdate service_type service_skills experience education jobtime jobtime_a jobtime_b salary content images show_buy_id identity`,
    { ...own, show_buy_id: '请选择显示时长' },
  ),
  skillTree: skillTree('api/jz/jobType'),
  skillsOnEdit: 'twice',
  entrusts: true,
  plans: 'new',
}

export const workerEntry: Entry = {
  kind: 'worker',
  load: ['api/jzs/my_jz_info', { type: 10 }],
  add: 'api/jzs/myHousekeepingAdd',
  edit: 'api/jzs/myHousekeepingEdit',
  numbers: ['job_post', 'insurance', 'health_certificate'],
  skillTree: skillTree('api/jz/jobType'),
  skillsOnEdit: 'afterRecord',
  missing: isEmptyOrZero,
  record: {
    ...worker,
    ...unset('local_community'),
    ...empty(
      'birthdate commitment papers_images regionalism chinese_zodiac source source_type collect_fee transaction_situation more_matters notes draft',
    ),
    insurance: 2,
    health_certificate: 2,
  },
  sections: {
    联系信息: [name(), newPhone('worker'), region('region', '所在城市'), anyArea(), home()],
    工作经历: [
      sex(),
      birthdate(),
      skills('技能', { brackets: '()', shownBy: 'service_type' }),
      experience(),
      ownEducation(),
      ...hours(),
      salary(),
      certificate(),
      longText('content', '自我介绍'),
    ],
    更多信息: [community(), ...papers(), ...source(), ...dealing(), ...notes()],
    照片: [pictures('封面图', { max: 3, toService: 'user' }), paper('证件照片', { toService: 'user' })],
  },
  prompts: prompts(
    `publisher_name publisher_phone region native_place regionalism sex birthdate service_skills experience education jobtime jobtime_a jobtime_b salary content
    local_community chinese_zodiac source source_type collect_fee transaction_situation notes more_matters images papers_images`,
    { ...own, service_skills: '请选择技能', images: '请上传图片' },
  ),
}
