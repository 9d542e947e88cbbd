/*
 * Checks the body that decisionBody builds for one task when somebody agrees, returns it to the
 * initiator or returns it to a node. The table lists only what differs between these cases, and
 * `always` holds the rest. A last test reads the attached files back out of their JSON text.
 */
import { expect, test } from 'vitest'
import { decisionBody, nextNodes, type Decision } from './decisions'

const task = {
  row: { id: 'task-1', processInstanceId: 'process-1' },
  node: { dataId: '7', isSubmit: '0' },
}
const file = { fileName: '发票.pdf', filePath: 'upload/发票_1.pdf', size: '1.50KB', type: '.pdf' }
/**
 * nextNodes writes ",a,b", and decisionBody cuts the first comma off, which gives the "a,b"
 * expected below.
 */
const next = nextNodes({ transitionList: [{ nextnode: 'a' }, { nextnode: 'b' }] })

const always = {
  bizTaskList: '[]',
  ccUserIds: '',
  ccUserRealNames: '',
  fileList: '[]',
  isSubmit: '0',
  nextCodeCount: '',
  nextUserId: '',
  nextUserName: '',
  procInsId: 'process-1',
  taskId: 'task-1',
}

test.each<[string, Decision, string, object]>([
  [
    'agrees',
    { agree: true, nextnode: next },
    '',
    { method: 'post', nextnode: 'a,b', processModel: 1, reason: '同意', rejectModelNode: '' },
  ],
  [
    'agrees with an opinion',
    { agree: true, nextnode: '' },
    '注意时限',
    { method: 'post', nextnode: '', processModel: 1, reason: '注意时限', rejectModelNode: '' },
  ],
  [
    'returns to the initiator',
    { returnTo: 'initiator' },
    '补发票',
    { method: 'put', nextnode: '', processModel: 1, reason: '补发票', rejectModelNode: '' },
  ],
  [
    'returns to a node',
    { returnTo: 'node', key: 'head' },
    '补发票',
    { method: 'post', nextnode: '', processModel: 3, reason: '补发票', rejectModelNode: 'head' },
  ],
])('%s', (_, decision, reason, own) => {
  // The whole body is compared, so a new field with a value fails here until `always` or the table
  // names it.
  expect(decisionBody(task, decision, reason)).toEqual({ ...always, ...own })
})

test('carries its files as text', () => {
  const { fileList } = decisionBody(task, { returnTo: 'initiator' }, '补发票', [file, file])
  expect(JSON.parse(fileList)).toEqual([file, file])
})
