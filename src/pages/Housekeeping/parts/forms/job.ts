import { empty, longText, unset } from '@/forms/rows'
import type { Entry } from './entry'
import { prompts } from './prompts'
import type { Release } from './release'
import {
  ages,
  certificate,
  cityAndArea,
  community,
  dealing,
  education,
  experience,
  holidays,
  home,
  hours,
  many,
  name,
  newPhone,
  notes,
  papers,
  phone,
  pictures,
  publication,
  publicCity,
  publisher,
  sex,
  skills,
  source,
  type,
  wages,
} from './rows'
import { joinedSkillTree, skillTree } from './skills'

/** Somebody looks for a domestic worker. */
const job = {
  ...empty(`publisher_name publisher_phone region native_place title service_type service_skills content sex age_min age_max experience education
    jobtime jobtime_a jobtime_b salary_min salary_max company_addr commitment images`),
  job_post: 0,
}

const commitments = () => many('commitment', '服务承诺', 'api/jz/jzjob_commitment')

export const jobRelease: Release = {
  kind: 'job',
  record: { ...job, ...unset('monthly_holiday'), ...publication, ...empty('service_type_id store_id'), is_entrust: '0', is_topping: '0' },
  sections: {
    联系信息: [publicCity(), home(), name(), phone()],
    岗位要求: [
      type('岗位', 'api/jz/jobType', { marked: true }),
      skills('服务技能', { within: true }, { shown: ({ service_type }) => !!service_type }),
      experience(),
      sex(),
      ages(),
      education(),
      ...hours(),
      wages(),
      holidays(),
    ],
    职位介绍: [longText('content', '职位详情'), commitments(), ...publisher(), pictures('上传图片', { max: 9, toService: 'user' })],
  },
  skillTree: skillTree('api/jz/jobType'),
  must: { field: 'service_type', message: '请选择岗位' },
  prompts: prompts(
    `publisher_name publisher_phone region native_place sex service_skills experience education jobtime jobtime_a jobtime_b images identity age_min age_max`,
    { region: '请选择所在区域', experience: '请选择经验', jobtime_a: '请选择工作时间A', jobtime_b: '请选择工作时间B' },
  ),
  companyFlags: true,
  entrusts: true,
  plans: 'always',
  done: ['添加成功', '编辑成功'],
}

export const jobEntry: Entry = {
  kind: 'job',
  load: ['api/jzs/my_jz_info', { type: 9 }],
  add: 'api/jz/jobAddS',
  edit: 'api/jzs/myJobEdit',
  skillTree: joinedSkillTree('api/jz/jobType'),
  skillsOnEdit: 'afterRecord',
  keepsNulls: true,
  record: {
    ...job,
    ...unset('monthly_holiday'),
    ...empty('regionalism local_community chinese_zodiac source source_type collect_fee transaction_situation more_matters notes draft'),
    insurance: 2,
    health_certificate: 2,
  },
  sections: {
    联系信息: [name(), newPhone('job'), ...cityAndArea('所在城市'), home(), community()],
    岗位要求: [
      skills('岗位', { brackets: '（）' }),
      experience('工作经验'),
      sex(),
      ages(),
      education(),
      ...hours(),
      wages(),
      holidays(),
      certificate(),
    ],
    职位介绍: [longText('content', '职务详情'), commitments(), ...papers()],
    更多信息: [...source(), ...dealing(), ...notes(), pictures('上传图片', { max: 3, toService: 'user' })],
  },
  prompts: prompts(
    `region regionalism native_place publisher_name publisher_phone service_type service_skills content experience sex age_min age_max education
    jobtime jobtime_a jobtime_b salary_min salary_max job_post images monthly_holiday commitment chinese_zodiac
    insurance health_certificate source source_type collect_fee
    transaction_situation notes more_matters local_community`,
    { service_type: '请选择类型', service_skills: '请选择技能', content: '请输入职务详情' },
  ),
}
