import { unit } from '@/core/unit';
import { call } from '@/api/endpoint';
import type { Allocation, AllocationState } from '@/api/records/purchasing/purchaseNeeds';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { form } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { type AllocationForm, allocationOf } from './allocation';
import { neededLine } from './neededLine';

const fieldsFor = (suffix: string): FormField<AllocationForm>[] => [
  { type: 'input', title: '自产', name: 'self', required: true, number: 'byScreen', attr: { suffix } },
  { type: 'input', title: '外购', name: 'outsourcing', required: true, number: 'byScreen', attr: { suffix } },
];

const allocate = operation({
  point: '修改',
  needed: 'never',
  title: '分配',
  ask: ({ unitName }: Allocation) => form('分配', fieldsFor(unitName ?? '')),
  send: (need, values) => call(vodidiOrder.allocateMakeOrBuy, allocationOf(need, values)),
});

const inState = (title: string, state: AllocationState, operations: Operation<Allocation>[]) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.makeOrBuyPage, { status: state }),
    detail: noDetail,
    search: () => [{ type: 'input', title: '商品名称', name: 'productName' }, periodField],
    caption: ({ billNo, createDate }) => ({ left: `需求单号：${billNo ?? ''}`, right: unit.formatDate(createDate) }),
    lines: (need) => [neededLine(need)],
    facts: ({ selfQuantity, outsourcingQuantity, unitName }): Fact[] =>
      state === 'Already_Allocated_Status'
        ? [
            ['自产', `${selfQuantity ?? '-'}${unitName ?? ''}`],
            ['外购', `${outsourcingQuantity ?? '-'}${unitName ?? ''}`],
          ]
        : [],
    operations,
  });

/** How much of the needed goods the company makes itself, and how much it buys. */
export const makeOrBuy: Kind<Allocation> = {
  title: '自制/外采分配',
  tabs: [inState('待分配', 'Pending_Allocation_Status', [allocate]), inState('已分配', 'Already_Allocated_Status', [])],
};
