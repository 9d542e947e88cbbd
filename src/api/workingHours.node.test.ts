/*
 * Checks the address and query with which a bill number is asked for, against a mocked platform
 * whose http answers each call with GSTB-1.
 */
import { expect, test, vi } from 'vitest'
import { http } from '@/platform'
import { workingHoursApi } from './workingHours'

vi.mock('@/platform', () => ({
  http: vi.fn(async () => ({ status: 200, data: { code: 200, success: true, result: 'GSTB-1' } })),
  settings: {},
  storage: { get: () => '' },
}))

const own = '/api/erp/hours/workmain/erpWorkingHours/getBillNo'

test.each([
  [{ type: 'miss' }, own, { prefix: 'GSTB', subSystemCode: '05', type: 'miss' }],
  [{ type: 'fill_in', prefix: '' }, own, { prefix: 'GSTB', subSystemCode: '05', type: 'fill_in' }],
  [{ url: '', prefix: 'X' }, '/api/erp/base/generatedFormNumber', { prefix: 'X', subSystemCode: '05' }],
] as const)('a bill number for %j', async (options, path, query) => {
  expect(await workingHoursApi.generatedFormNumber(options)).toBe('GSTB-1')
  const call = vi.mocked(http).mock.lastCall![0]
  // The part before /miniProgramGateway is cut off, so the host does not matter. toEqual ignores
  // undefined keys, so the third case needs no type.
  expect([call.url.split('/miniProgramGateway')[1], call.query]).toEqual([path, query])
})
