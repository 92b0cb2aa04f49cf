import { beside, listOf, perUnit } from '@/utils/text'
import { town, type KeepingRow } from './cards'
import { fact, field, introduction, region, section, serviceHours, wide, type KeepingDetail } from './details'

/** The first details screens of three kinds. Nothing in the app opens them, but their addresses still work. */

const offer = {
  plainGallery: true,
  drawnAtOnce: true,
  title: field('title'),
  region,
  price: ({ fees, mesure }: KeepingRow) => perUnit(fees, mesure, '元'),
  share: field('title'),
  favourite: { flips: true },
}

export const olderCleaning: KeepingDetail = {
  ...offer,
  kind: 'cleaning',
  bar: '',
  sections: (row) => [
    { title: '信息介绍', facts: [fact('姓名', row.publisher_name), serviceHours(row), wide('服务承诺', row.service_commitment)] },
    section('技能', row.service_skills),
    section('详情描述', row.content),
    section('公司名称', row.company_name || '-'),
  ],
  map: { always: true },
  actions: ['share', 'favorite', 'pay', 'contact'],
}

export const olderMoving: KeepingDetail = {
  ...offer,
  kind: 'moving',
  bar: '详情',
  systemBar: true,
  sections: (row) => [
    { title: '服务详情', facts: [serviceHours(row), wide('服务承诺', row.service_commitment), wide('服务技能', row.service_skills)] },
    section('服务类型', row.service_type),
    section('服务描述', row.content),
  ],
  map: { title: '所在位置', always: true, marker: true },
  actions: ['share', 'favorite', 'contact'],
}

export const olderTraining: KeepingDetail = {
  kind: 'training',
  plainGallery: true,
  title: field('company_name'),
  region: town,
  sections: (row) => [
    section('服务区域', row.service_area_tags),
    section('服务类型', beside(...listOf(row.training_type))),
    ...introduction(row),
  ],
  share: field('company_name'),
  actions: ['share', 'favorite', 'contact'],
  favourite: { reloadsAfter: 0 },
  signUp: 'unchecked',
}
