import { inject, type InjectionKey } from 'vue'

/** The id of a form row's label, provided to the control inside the row. */
export const rowLabel: InjectionKey<string | undefined> = Symbol('rowLabel')
export const useRowLabel = () => inject(rowLabel, undefined)
/** The id of the input that a row's label points to. */
export const inputOf = (label: string | undefined) => label && `${label}-input`
