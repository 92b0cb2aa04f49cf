/** The validation error of each field, where a kind has no words of its own. */
const words: Record<string, string> = {
  publisher_name: '请输入姓名',
  publisher_phone: '请输入手机号',
  region: '请选择所在城市',
  regionalism: '请选择区域',
  native_place: '请选择籍贯',
  local_community: '请输入所在小区',
  service_type: '请选择服务类型',
  service_skills: '请选择服务技能',
  che_type: '请选择车型',
  fees: '请输入收费标准',
  mesure: '请选择单位',
  service_time: '请选择服务时间',
  service_commitment: '请选择服务承诺',
  commitment: '请选择服务承诺',
  title: '请输入标题',
  content: '请输入详细描述',
  sex: '请选择性别',
  birthdate: '请选择出生日期',
  age_min: '请输入最小年龄',
  age_max: '请输入最大年龄',
  experience: '请选择工作经验',
  education: '请选择学历',
  jobtime: '请选择工作时间',
  jobtime_a: '请选择工作时间段A',
  jobtime_b: '请选择工作时间段B',
  salary: '请选择期望薪资',
  salary_min: '请输入最低工资',
  salary_max: '请输入最高工资',
  monthly_holiday: '请选择月休',
  chinese_zodiac: '请选择属相',
  source: '请选择信息来源',
  source_type: '请选择来源方式',
  collect_fee: '请选择收费',
  transaction_situation: '请选择成交情况',
  notes: '请输入备注',
  more_matters: '请选择更多事项',
  identity: '请选择身份',
  job_post: '请选择是否有岗位证',
  insurance: '请选择是否有保险',
  health_certificate: '请选择是否有健康证',
  images: '请上传照片',
  papers_images: '请上传证件照片',
}

function wordsFor(field: string, own: Record<string, string>): string {
  const found = own[field] ?? words[field]
  if (!found) throw new Error(`The form field "${field}" has no words for when it is missing`)
  return found
}

/** The fields in the order in which the user is led through them, with their words. */
export const prompts = (fields: string, own: Record<string, string> = {}): Record<string, string> =>
  Object.fromEntries(
    fields
      .trim()
      .split(/\s+/)
      .map((field) => [field, wordsFor(field, own)]),
  )
