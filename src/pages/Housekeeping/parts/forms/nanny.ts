import { fangshi, is_you, xinxi } from '@/api/options'
import { beCurrent } from '@/api/client'
import { choice, digits, longText, photos, text, type FormRow } from '@/forms/rows'
import { listOf } from '@/utils/text'
import { education, experience, home, hours, name, one, phone, pictures, salary, sex, skills } from './rows'
import { skillTree } from './skills'

/** The served regions of the nannies' form. */
const regions = async () => listOf(await beCurrent('api/jz/regionList')).map(({ region }) => ({ id: region, name: region }))

export const nannySkills = skillTree('api/jz/housekeepingType', { any: true })

const must = (rows: FormRow[]): FormRow[] => rows.map((row) => ({ ...row, marked: true }))

/** A nanny whom the company places. The service alone judges what was filled in. */
export const nannySections: Record<string, readonly FormRow[]> = {
  联系信息: must([name(), phone(), home(), one('region', '区域', regions)]),
  工作经历: must([
    one('service_type', '类型', 'api/jz/housekeepingType'),
    skills('技能', { single: true }, { fields: ['service_skills'] }),
    experience(),
    sex(),
    digits('age', '年龄', { max: 2 }),
    education(),
    ...hours('请选择'),
    salary(),
    choice('job_post', '岗位证', is_you),
    choice('insure', '保险', is_you),
    choice('health_certificate', '健康证', is_you),
  ]),
  更多信息: [
    ...must([one('xinxi_type', '信息来源', xinxi), one('lai_type', '来源方式', fangshi), longText('content', '自我介绍')]),
    text('shuxiang', '属相', { max: 30 }),
    longText('notes', '备注'),
    ...must([photos('z_image', '证件照', { max: 1 }), pictures('上传图片', { max: 3, toService: 'user' })]),
  ],
}
