import { toRecord } from '@/core/requests/records';

/** The different ways in which servers write records, and the one form that screens get. */
test.each<[string, unknown, unknown]>([
  ['nothing', { name: null, goods: { unit: null }, lines: [{ batch: null, no: 'A' }] }, { goods: {}, lines: [{ no: 'A' }] }],
  [
    'a place in a list that holds nothing',
    { pictures: ['a.png', null], rows: [null, { name: '' }] },
    { pictures: ['a.png', null], rows: [null, { name: '' }] },
  ],
  [
    'ids',
    { id: 7, customerId: 3001, ids: [1, 2], parent: { goodsID: 5 } },
    { id: '7', customerId: '3001', ids: ['1', '2'], parent: { goodsID: '5' } },
  ],
  ['the id of nothing', { gradeProductId: 0 }, { gradeProductId: 0 }],
  ['terms of payment, whose first is 0', { payTerm: 0, codeListId: 4 }, { payTerm: '0', codeListId: '4' }],
  ['the numbers of systems and pages', { sysId: 16, authorityId: 1603 }, { sysId: 16, authorityId: 1603 }],
  [
    'figures',
    { planQuantity: '15.00', unitPrice: '0.5000', planNum: '12.50', rebate: '3.0000', rentCycle: '3.00', tax: '3.00', authId: '1603' },
    { planQuantity: 15, unitPrice: 0.5, planNum: 12.5, rebate: 3, rentCycle: 3, tax: 3, authId: 1603 },
  ],
  [
    'figures that were reckoned in binary fractions',
    { unitPrice: 16.650000000000002, money: 0.1 + 0.2, quantity: 5280.166667 },
    { unitPrice: 16.65, money: 0.3, quantity: 5280.166667 },
  ],
  [
    'codes and texts that look like figures',
    { barcodeNum: '7001', price: '面议', contractNo: '2026.10', version: '1.0', goodsName: '15.00' },
    undefined,
  ],
  ['a long number, which would lose digits', { money: '1234567890123456789' }, undefined],
])('%s: %j', (_what, written, read) => expect(toRecord(written)).toEqual(read ?? written));

test('a field that means something by null keeps it', () =>
  expect(toRecord([{ lateTime: null, name: null }], ['lateTime'])).toStrictEqual([{ lateTime: null }]));
