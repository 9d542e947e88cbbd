import { bus, goBack, openPage, readJson, usePage, useUnsaved, type Query } from '@/platform'
import { APPTYPE } from '@/qx-components/pickers'

/** The pages on which a part of a record is edited, and the event by which each hands it back. */
const answersBy = {
  ContactUnitForm: APPTYPE.CONTACTUNIT,
  ErpMaterialBaseForm: APPTYPE.CONTACTUNIT,
  ContactsForm: APPTYPE.CONTACTS,
  CompanyDataForm: APPTYPE.COMPANYDATA,
}
export type SubPage = keyof typeof answersBy

/** Lets the user edit a copy of `data`. Answers it once they have saved there; nothing when they just go back. */
export function askSubPage<Data>(page: SubPage, data: Data, query?: Query): Promise<Data | undefined> {
  return new Promise(resolve => {
    const channel = openPage(`/pages/purchase/components/${page}`, { formData: JSON.stringify(data), ...query })
    if (!channel) return resolve(undefined)
    const stopListening = bus.on(answersBy[page], resolve)
    channel.on('closed', () => {
      stopListening()
      resolve(undefined)
    })
  })
}

export const received = <Data>(text: string | undefined, otherwise: Data): Data =>
  readJson<Data | null>(text || 'null') ?? otherwise

/** The sub-page's side. It answers once, and not at all after it has been left. */
export function useAnswer(page: SubPage) {
  let isOpen = true
  const { handedOver } = useUnsaved()
  usePage().channel.on('closed', () => (isOpen = false))
  return (data: object) => {
    if (!isOpen) return
    handedOver()
    bus.emit(answersBy[page], data)
    goBack()
  }
}
