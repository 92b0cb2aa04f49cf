import { inject, type InjectionKey } from 'vue'

/** A form row lends its label to the control that stands in it, by the label's id. */
export const rowLabel: InjectionKey<string | undefined> = Symbol('rowLabel')
export const useRowLabel = () => inject(rowLabel, undefined)
/** What the label belongs to, where the row holds a single input. */
export const inputOf = (label: string | undefined) => label && `${label}-input`
