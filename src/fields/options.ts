import type { Verdict } from './verdict'

/** What every field may be told. */
export interface FieldOptions {
  /** True for the usual message ("请输入…!"), or a message of its own. */
  required?: boolean | string
  /** The star of a required field, without its rule. */
  starred?: boolean
  readonly?: boolean
  /** What must come first: until then the field is locked and says so ("请先选择团队"). */
  locked?: string | false | null
  /** Follows from the label unless told. */
  placeholder?: string
  /** A line below the field. */
  hint?: string
  /** What the server has said against the value: shown at once, as a message. It objects to nothing by itself. */
  warning?: string | false
  /** Answers what is wrong with a value that is there. */
  check?: (value: string) => Verdict
  /** `check` is asked at a node that leaves the field closed, too. */
  checksClosed?: boolean
  /** A button beside the field. */
  action?: FieldAction | false
}

export type ShownOptions = Pick<FieldOptions, 'hint' | 'starred'>

export interface FieldAction {
  text: string
  /** Until a promise that it answers has ended, the button and the form are busy. */
  onTap: () => unknown
  /** It only shows something, and stays while the field is locked or closed at this node. */
  always?: boolean
}

export interface TypedOptions extends FieldOptions {
  /** The user has typed, and the record has it. */
  onTyped?: (value: string) => void
  /** The user has typed and left the field; the record has its value, bounded and rounded. */
  onLeft?: (value: string) => void
}

/**
 * A choice asks (`accept`), reads (`brings`), and only then is written (`onPick`). With `again` they learn whether the
 * value is another one: confirming what stands takes nothing away.
 */
export interface ChoiceOptions<Picked, Brought = unknown> extends FieldOptions {
  /** Only asks, and changes nothing. No leaves everything as it was. It isn't asked about the value that is there. */
  accept?: (picked: Picked) => boolean | Promise<boolean | undefined>
  /** Only reads what hangs on the choice. When it throws the user is told, and the choice is not taken. */
  brings?: (picked: Picked, isOther: boolean) => Brought | Promise<Brought>
  /** The record has the choice: writes what follows from it. */
  onPick?: (picked: Picked, brought: Brought, isOther: boolean) => void
  /** Confirming the value that is there is read and written, too: to copy anew what it brings, or to read what failed. */
  again?: boolean
  /** What `onPick` writes loses its message. So do the entries named here; with true, all. */
  clearsMessages?: boolean | readonly string[]
}
