/*
 * Drives the seal question of a form in both directions. With nothing entered the answer changes
 * at once; with a single entry filled, "否" first asks, and the bill is emptied only after consent.
 */
import { says, tap } from '#tests/roads/taps'
import { stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { reactive } from 'vue'
import { sealSections, type Sealing } from './seal'

const nothing = { signSealWay: '', lendYn: '', quantity: '', userExplain: '', sealIds: '', signFile: '' }

test.each<Partial<Sealing>>([{ userExplain: '投标' }, { signFile: '报价.pdf' }])(
  'an answer that takes %o away is asked about, and only that one',
  async entered => {
    const bill: Sealing = reactive({ isSeal: '1', ...nothing })
    await stage(() => sealSections(bill, '', ''))
    // Once sealed, the form has a second yes-or-no field, `lendYn`; `first()` keeps to `isSeal`,
    // which stands above it.
    const answer = (name: string) => screen.getByRole('radio', { name, exact: true }).first().click()
    await answer('否')
    await expect.poll(() => bill.isSeal).toBe('0')
    await answer('是')
    await expect.poll(() => bill.isSeal).toBe('1')

    Object.assign(bill, entered)
    await answer('否')
    await says(/此操作将会清空/)
    // Declining must leave both the answer and the entry as they were.
    await tap('否')
    expect(bill).toMatchObject({ isSeal: '1', ...entered })
    await answer('否')
    await tap('是')
    await expect.poll(() => bill).toMatchObject({ isSeal: '0', ...nothing })
  },
)
