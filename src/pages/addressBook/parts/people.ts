/*
 * Offers the actions for a colleague's number and runs the chosen one, with a toast for the
 * outcome of copying and saving. The labels in `actions` are both the menu and the lookup keys, so
 * a new entry there is all a further action needs.
 */
import { addContact, chooseAction, copyText, explainPermission, toast } from '@/platform'
import { dial } from '@/utils/dial'

export interface AddressBookPerson {
  realname: string
  phone: string
  avatar?: string
  departName?: string
  levelPostName?: string
}

async function copy({ phone }: AddressBookPerson) {
  // Either outcome becomes a boolean, so a failed copy ends in the failure toast instead of a
  // rejection.
  const copied = copyText(phone).then(
    () => true,
    () => false,
  )
  await toast((await copied) ? '复制成功' : '复制失败')
}

async function keep({ realname, phone }: AddressBookPerson) {
  // Without the permission nothing is saved and no toast follows.
  if (!(await explainPermission('READ_CONTACTS', 'top'))) return
  await toast((await addContact({ name: realname, mobile: phone })) ? '存储到通讯录成功' : '存储到通讯录失败')
}

const actions: Record<string, (person: AddressBookPerson) => Promise<void>> = {
  拨打电话: ({ phone }) => dial(phone),
  复制: copy,
  存储到本地通讯录: keep,
}

/** Lets the user choose what to do with a colleague's number. */
export async function contact(person: AddressBookPerson) {
  const action = await chooseAction(Object.keys(actions))
  if (action) await actions[action]!(person)
}
