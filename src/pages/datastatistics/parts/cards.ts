import type { Component } from 'vue'
import IconCleaning from '~icons/ph/broom-duotone'
import IconDeal from '~icons/ph/handshake-duotone'
import IconHeart from '~icons/ph/heart-duotone'
import IconHouse from '~icons/ph/buildings-duotone'
import IconJob from '~icons/ph/briefcase-duotone'
import IconMoving from '~icons/ph/truck-duotone'
import IconPeople from '~icons/ph/users-three-duotone'
import IconRecycling from '~icons/ph/recycle-duotone'
import IconRepair from '~icons/ph/wrench-duotone'
import type { Route } from '@/routes'

/** One figure: its label, the field of the reply that holds it, its unit, and the letters that it counts. */
export interface Count {
  label: string
  field: string
  unit: string
  letters?: Route
  /** The label in full, where it is shortened. */
  about?: string
}
export interface StatisticsCard {
  title: string
  icon: Component
  section: string
  counts: Count[]
}

const count = (label: string, field: string, unit: string, more: Partial<Count> = {}): Count => ({ label, field, unit, ...more })

const recruitment = (what: string, icon: Component, section: string, person = '', letter = ''): StatisticsCard => ({
  title: what,
  icon,
  section,
  counts: [
    count(`新增${what}`, 'user_num', '个', { about: `新增${what}${person}` }),
    count(`跟进${what}`, 'genjin', '个', { about: `跟进${what}${person}` }),
    count('确认书', 'que', '个', { letters: '/pages/houseBroker/source/RoomOkzp', about: `${letter}确认书` }),
    count('转为无效', 'wuxiao', '个'),
    count('查看电话', 'mobile', '次'),
  ],
})
const housekeeping = (title: string, icon: Component, section: string): StatisticsCard => ({
  title,
  icon,
  section,
  counts: [count('新增用户数量', 'user_num', '个'), count('查看电话数量', 'mobile_num', '个'), count('预约支付数量', 'yue_num', '个')],
})

/** The cards by the screen's `type`: house, matchmaking, recruitment, housekeeping, installation. */
export const statisticsCards: Record<string, StatisticsCard[]> = {
  1: [
    {
      title: '房源',
      icon: IconHouse,
      section: 'fang',
      counts: [
        count('新增', 'user_num', '套'),
        count('跟进', 'genjin', '套'),
        count('改价', 'change_price_num', '次'),
        count('带看', 'daikan', '套'),
        count('上传钥匙', 'is_key', '套'),
        count('上传视频', 'vedio', '套'),
        count('上传图片', 'image', '套'),
        count('转为无效', 'wuxiao', '套'),
        count('查看电话', 'mobile', '次'),
      ],
    },
    {
      title: '客源',
      icon: IconPeople,
      section: 'alient',
      counts: [
        count('新增客源', 'user_num', '个'),
        count('跟进客户', 'genjin', '个'),
        count('带看客户', 'daikan', '个'),
        count('转为无效', 'wuxiao', '个'),
        count('查看电话', 'mobile', '次'),
      ],
    },
    { title: '成交', icon: IconDeal, section: 'fang', counts: [count('成交', 'chengjiao', '套'), count('佣金', 'y_price', '元')] },
  ],
  2: [
    {
      title: '婚姻',
      icon: IconHeart,
      section: 'hy',
      counts: [
        count('新增用户数量', 'user_num', '个'),
        count('联系我的次数', 'mobile_num', '次'),
        count('确认书', 'que_num', '个', { letters: '/pages/houseBroker/source/RoomOkhn' }),
      ],
    },
  ],
  3: [recruitment('招聘', IconJob, 'zp1', '人员', '工作'), recruitment('人才', IconPeople, 'zp2')],
  4: [
    housekeeping('家政工作', IconJob, 'jz6'),
    housekeeping('家政人员', IconPeople, 'jz2'),
    housekeeping('保洁清洗', IconCleaning, 'jz1'),
    housekeeping('物品回收', IconRecycling, 'jz3'),
    housekeeping('搬家', IconMoving, 'jz4'),
  ],
  5: [
    {
      title: '安装维修',
      icon: IconRepair,
      section: 'az',
      counts: [
        count('新增用户数量', 'user_num', '个'),
        count('预约支付数量', 'mobile_num', '个'),
        count('确认书', 'que_num', '个', { letters: '/pages/houseBroker/source/RoomOkaz' }),
      ],
    },
  ],
}
