/** What every field may be told. */
export interface FieldOptions {
  /** True for the usual message ("请输入…!"), or a message of its own. */
  required?: boolean | string
  readonly?: boolean
  /** What must come first: until then the field is locked and says so ("请先选择团队"). */
  locked?: string | false | null
  /** Follows from the label unless told. */
  placeholder?: string
  /** A line below the field. */
  hint?: string
  /** Answers what is wrong with a value that is there. */
  check?: (value: string) => string | false | undefined
}

export interface TypedOptions extends FieldOptions {
  /** The user has typed, and the record has it. */
  onTyped?: (value: string) => void
}

export interface ChoiceOptions<Picked> extends FieldOptions {
  /** Asked before the user's choice gets into the record; no leaves everything as it was. */
  accept?: (picked: Picked) => boolean | Promise<boolean>
  /** The user has chosen, and the record has it. */
  onPick?: (picked: Picked) => void
}
