import { inject, provide, type InjectionKey } from 'vue'
import { beCurrent } from '@/api/client'
import type { EndpointFor, OptionsEndpoint } from '@/api/endpoints'
import type { Option } from '@/api/types'
import { useLoaded } from '@/utils/loaded'
import { listOf } from '@/utils/text'

/** A type of work with the names of its skills. */
export interface SkillType {
  name: string
  skills: string[]
}
export type SkillTree = () => Promise<SkillType[]>

const ask = async (call: OptionsEndpoint, pid: Option['id']) => listOf(await beCurrent<Option[] | null>(call, { pid }))
const typeOf = ({ name }: Option, skills?: Option[] | null): SkillType => ({ name, skills: listOf(skills).map((skill) => skill.name) })

/** One request for the types, and one for the skills of each. */
export const skillTree =
  (call: OptionsEndpoint): SkillTree =>
  async () =>
    Promise.all((await ask(call, 0)).map(async (type) => typeOf(type, await ask(call, type.id))))

/** One request for the types, and one for all their skills. */
export const joinedSkillTree =
  (call: OptionsEndpoint & EndpointFor<Record<string, Option[] | null> | null>): SkillTree =>
  async () => {
    const types = await ask(call, '0')
    const skills = await beCurrent<Record<string, Option[] | null> | null>(call, { pid: types.map(({ id }) => id).join(',') })
    return types.map((type) => typeOf(type, skills?.[type.id]))
  }

/** Puts the type "不限", which has no skills, first. */
export const withAny =
  (tree: SkillTree): SkillTree =>
  async () => [{ name: '不限', skills: [] }, ...(await tree())]

const skillsKey: InjectionKey<ReturnType<typeof useLoaded<SkillType[]>>> = Symbol('skills')

/** Loads the tree of a form for its skill picker, which may be hidden until a type is chosen. */
export function provideSkills(tree: SkillTree, { lazy = false } = {}) {
  const skills = useLoaded(tree, { lazy })
  provide(skillsKey, skills)
  return skills
}
export const useSkills = () => inject(skillsKey)!
