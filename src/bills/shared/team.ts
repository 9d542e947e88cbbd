/*
 * Builds the team picker for a bill's own entry name and writes the picked team's company beside
 * it.
 */
import { assign, fields, type Entry, type FieldOptions } from '@/fields'
import { teams } from '@/qx-components/pickers'

/** "经营团队". The bill follows it to its company. */
export const businessTeam = <M extends { businessCompanyId?: string | null }>(
  bill: M,
  name: Entry<M>,
  { tdlx = 1, ...options }: FieldOptions & { tdlx?: number } = {},
) =>
  fields(bill).pick(name, '经营团队', teams, {
    ...options,
    query: { tdlx },
    // Stands after `...options`, so it replaces a caller's `onPick`. A team without a company
    // clears the former one.
    onPick: team =>
      assign<{ businessCompanyId?: string | null }>(bill, { businessCompanyId: team.belongCompanyId ?? '' }),
  })
