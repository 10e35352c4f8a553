import { call, json } from '@/api/endpoint';
import { type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { hasMovedOn, inTab, standingOf } from '@/documents/standing';

interface Bill {
  status?: string | number;
}

const holding = (value: string, holds?: string[], own: Partial<Tab<Bill>> = {}) =>
  tab<Bill>({ title: value, value, holds, list: call(json<object, Bill[]>('bills'), {}), detail: noDetail, ...own });

const kind: Kind<Bill> = {
  title: '单据',
  stateName: 'status',
  states: { waiting: 'WAIT', passed: 'PASSED', failed: 'FAILED' },
  otherStates: ['REJECTED'],
  tabs: [
    holding('all'),
    holding('WAIT', ['WAIT', 'WAIT_SUPERIOR']),
    holding('PASSED', ['2']),
    holding('REVIEW', ['2']),
    holding('SENT,ARRIVED'),
    holding('FAILED'),
    holding('kept', [], { keepsTab: true }),
  ],
};
const approval = { _sourceType: 'approval', auditState: 'Wait_Audit' };

test.each<[string, Bill, object, string, string?]>([
  ['its state', { status: 'FAILED' }, { tabValue: 'WAIT' }, 'FAILED', 'document'],
  ['one of several states', { status: 'ARRIVED' }, {}, 'SENT,ARRIVED', 'document'],
  ['its state as a number', { status: 2 }, { tabValue: 'WAIT' }, 'PASSED', 'document'],
  ['a state that the tab it was opened from holds, too', { status: 2 }, { tabValue: 'REVIEW' }, 'REVIEW', 'document'],
  ['a state without a tab', { status: 'REJECTED' }, { tabValue: 'WAIT' }, 'all', 'document'],
  ['a state that nobody knows', { status: 'LOST' }, { tabValue: 'WAIT' }, 'WAIT', 'route'],
  ['nothing, opened from nowhere', {}, {}, 'all', undefined],
  ['its state, opened from where details stay', { status: 'FAILED' }, { tabValue: 'kept' }, 'kept', 'document'],
  ['nothing, opened by an approval', {}, { ...approval, auditState: 'Already_Ratify' }, 'PASSED', 'route'],
  [
    'that it waits, though the user has approved',
    { status: 'WAIT_SUPERIOR' },
    { ...approval, auditState: 'Wait_Up_Audit' },
    'PASSED',
    'document',
  ],
  ['that it has moved on since the approval came', { status: 'FAILED' }, approval, 'FAILED', 'document'],
  ['nothing, with a state that the approval names', {}, { ...approval, _status: 'FAILED' }, 'FAILED', 'route'],
])('a document that says %s', (_what, doc, route, value, toldBy) => {
  const standing = standingOf({ kind, route }, doc);
  expect([standing.tab.value, standing.toldBy]).toEqual([value, toldBy]);
});

test.each<[string, Bill | undefined, Bill['status']]>([
  ['WAIT', undefined, 'WAIT'],
  ['PASSED', undefined, '2'],
  ['all', undefined, undefined],
  ['SENT,ARRIVED', undefined, undefined],
  ['SENT,ARRIVED', { status: 'SENT' }, 'SENT'],
])('a document of the tab %s that does not say its state, with the row %j', (value, row, status) => {
  const ofTab = kind.tabs.find((each) => each.value === value)!;
  expect(inTab(kind, ofTab, {}, row).status).toBe(status);
});

test.each<[string, string, Bill, Bill, boolean]>([
  ['has moved on', 'WAIT', { status: 'WAIT' }, { status: 'FAILED' }, true],
  ['has moved on, in a list of all', 'all', { status: 'WAIT' }, { status: 'FAILED' }, true],
  ['has only come closer to its end there', 'SENT,ARRIVED', { status: 'SENT' }, { status: 'ARRIVED' }, false],
  ['says no state in a list of all', 'all', {}, { status: 'FAILED' }, false],
  ['is listed whatever its state', 'kept', { status: 'WAIT' }, { status: 'FAILED' }, false],
])('a document %s', (_what, value, listed, found, moved) => {
  expect(hasMovedOn({ kind, route: { tabValue: value } }, listed, found)).toBe(moved);
});
