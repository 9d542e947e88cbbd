export { fields, type Entry } from './fields'
export { leaveField, useForm, useFormAround, type DrawnField, type FormOptions } from './form'
export type { ChoiceOptions, FieldOptions, TypedOptions } from './options'
export { own, section, type Maybe } from './section'
