/*
 * Mounts the contact field over a reactive bill and picks a contact whose record the server
 * refuses to give. The choice must still stand, while the phone already on the bill is emptied.
 */
import { turn } from '#tests/roads/taps'
import { control, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { erpPurchaseSupplierList } from '@/api'
import { readRows } from '@/api/request'
import { useForm } from '@/fields'
import { ownerFields } from './owner'

test('a contact that cannot be read has not the telephone of the former', async () => {
  const bill = reactive({ owner: '', contact: '', phone: '13800000000' })
  await stage({
    setup() {
      useForm({ record: bill })
      return () => ownerFields(bill, { unit: 'owner', contact: 'contact', phone: 'phone' }).contact('联系人')
    },
  })
  const [owner] = await readRows<{ id: string }>(erpPurchaseSupplierList({ commercialType: '1' }))
  bill.owner = owner!.id
  // Refused after the owner was read: `readContact` then yields undefined, and `onPick` writes ''
  // for the phone.
  await control('refuse', 'erpOmcCustomerManagerContact/queryById')
  await turn('联系人')
  await expect.poll(() => bill.contact).toBeTruthy()
  expect(bill.phone).toBe('')
})
