/*
 * Tests what merging, sample making and the workflow do with small areas declared here, beside the
 * real people and organisation. `world` gives a test data of its own: it merges the areas, makes
 * their samples, and puts a database and a workflow on a copy of them. `trips` has a bill with
 * rows and a register that approved bills enter; `changes` puts a second kind of bill into the
 * same table. Some tests merge other sets instead, up to all real areas at once.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { area, type Area, type Row } from './area'
import { areaFiles, merge } from './areas'
import organisation from './areas/organisation'
import people from './areas/people'
import { Companions } from './companions'
import { Db } from './db'
import { makeSamples } from './makeSamples'
import { head } from './nodes'
import { Workflow } from './workflow'
import { bring } from './workflow/steering'

const kind = { type: 'other', form: '/form', detail: '/detail' }

const trips = area({
  tables: {
    '/trip': {
      children: {
        legs: { table: '/leg', key: 'tripId', inherits: ['billNo'] },
        visa: { table: '/visa', key: 'tripId', within: 'one' },
      },
      // The two rows with a `stage` end up on their way, and the one without stays a draft; the
      // tests below count on that.
      rows: () => [
        { billNo: 'FAR', isFar: '1', stage: 0, legs: [{ to: '甲' }, { to: '乙' }], visa: { number: 'V1' } },
        { billNo: 'NEAR', isFar: '0', stage: 0, note: '' },
        { billNo: 'DRAFT', note: '' },
      ],
      bill: {
        ...kind,
        name: '出差',
        flow: 'trip',
        // For NEAR the second entry is `false` and drops out, so its process has one step where
        // FAR's has two.
        nodes: bill => [head, bill.isFar === '1' && { name: '总经理', role: 'generalManager', key: 'boss' }],
        // `archiveId` decides what happens in the register: FAR has none and gets a new record,
        // while NEAR is later given FAR's and takes its place.
        approved: (bill, db) => db.table('/archive').enter({ ...bill, stages: bill.legs }, bill.archiveId),
      },
    },
    '/archive': { children: { stages: { table: '/stage', key: 'archiveId' } }, rows: () => [{ billNo: 'OLD' }] },
  },
  numeric: ['isFar'],
})

const changes = area({
  bills: { '/trip': { ...kind, name: '出差变更', flow: 'change', fits: { lx: '2' } } },
  // The number 2 has to fit the text '2' in `fits`: the drafts below list this record as 出差变更.
  samples: samples => samples.add('/trip', { billNo: 'CHANGE', lx: 2 }),
})

function world() {
  const areas = merge({ people, organisation, trips, changes })
  // A structured clone throws on functions, so each world also proves that the samples hold none.
  const kept = structuredClone(makeSamples(areas))
  const db = new Db(areas.tables, kept.tables)
  const trip = (billNo: string) => db.table('/trip').find({ billNo })[0]
  return { db, trip, workflow: new Workflow(db, areas, kept.workflow), companions: new Companions(db, areas) }
}

it('lets one area add samples and kinds to another’s table, behind what is there', () => {
  const { db, workflow } = world()
  expect(db.table('/trip').rows.map(row => row.billNo)).toEqual(['FAR', 'NEAR', 'DRAFT', 'CHANGE'])
  expect(workflow.roads.drafts().map(({ kind, row }) => `${kind.name} ${row.billNo}`)).toEqual([
    '出差 DRAFT',
    '出差变更 CHANGE',
  ])
})

it('shows an area the samples of those that it builds on, and no other’s', () => {
  const seen: Record<string, string[]> = {}
  const adding = (billNo: string, ...buildsOn: Area[]) =>
    area({
      buildsOn,
      samples(samples) {
        seen[billNo] = samples.db.table('/archive').rows.map(row => row.billNo)
        samples.add('/archive', { billNo })
      },
    })
  const first = adding('FIRST')
  const second = adding('SECOND', first)
  // The areas come in the wrong order on purpose: only `buildsOn` can put FIRST before SECOND
  // before THIRD. APART comes last and still must not see what the others added.
  makeSamples(
    merge({ people, organisation, trips, third: adding('THIRD', second), second, first, last: adding('APART') }),
  )
  expect(seen).toEqual({ FIRST: ['OLD'], SECOND: ['FIRST', 'OLD'], THIRD: ['SECOND', 'FIRST', 'OLD'], APART: ['OLD'] })
})

it('makes the same samples in whatever order the areas come', () => {
  // Stops the clock, or the two runs would make their samples at different times and never compare
  // equal.
  vi.setSystemTime(Date.now())
  onTestFinished(() => void vi.useRealTimers())
  function samplesOf(files: [string, Area][]) {
    const areas = merge(Object.fromEntries(files))
    const db = new Db(areas.tables, makeSamples(areas).tables)
    // Ids are counted as the records come.
    const withTitles = (row: Row) => JSON.stringify(row).replace(/\b1\d{18,}/g, id => db.titleOf(id) ?? '')
    // An id depends on when its record was made, so every number of nineteen or more digits that
    // begins with 1 gives way to its record's title. Sorting then takes the order of the rows out
    // of the comparison.
    return Object.fromEntries(db.tables().map(table => [table.path, table.rows.map(withTitles).sort()]))
  }
  const files = Object.entries(areaFiles)
  expect(samplesOf(files.toReversed())).toEqual(samplesOf(files))
})

it('answers codes as numbers, lists as null, and some empty texts as null', () => {
  const { db, trip, companions } = world()
  expect(companions.addTo(trip('FAR'))).toMatchObject({ isFar: 1, legs: null, visa: { number: 'V1' } })
  expect([trip('DRAFT').note, trip('NEAR').note]).toEqual(['', null])
  expect(db.table('/leg').find({ billNo: 'FAR' })).toHaveLength(2)
})

it('takes a bill along its own road, both ways, and then into the register with its rows', () => {
  const { db, trip, workflow } = world()
  const [far, near] = [trip('FAR').id, trip('NEAR').id]
  const waitsFor = (id: string) => workflow.waiting(workflow.running(id)!)?.assignee
  expect(workflow.running(near)!.steps).toHaveLength(1)
  bring(workflow, far, 'boss')
  expect(waitsFor(far)).toBe('hezhiyuan')
  bring(workflow, far, 'node1')
  expect(waitsFor(far)).toBe('chenjianguo')

  const archive = db.table('/archive')
  expect(archive.rows).toHaveLength(1)
  bring(workflow, far, 'done')
  const entered = archive.whole(archive.rows[0])
  expect(entered).toMatchObject({ billNo: 'FAR', stages: [{ to: '甲' }, { to: '乙' }] })
  expect(Object.keys(entered)).not.toContain('legs')
  expect(db.table('/leg').rows, 'the bill keeps its own').toHaveLength(2)

  // Entering under an id that exists replaces that record: FAR's is gone afterwards, and there are
  // still two.
  trip('NEAR').archiveId = entered.id
  bring(workflow, near, 'done')
  expect(archive.rows.map(row => row.billNo)).toEqual(['NEAR', 'OLD'])
})

it('bears the same dictionary twice, but not two of one name', () => {
  const colours = (...texts: string[]): Area => ({ dictionaries: { colour: texts } })
  expect(() => merge({ one: colours('红'), two: colours('红') })).not.toThrow()
  expect(() => merge({ one: colours('红'), two: colours('蓝') })).toThrow(/"colour".*one.*two/)
})
