import { unit } from '@/core/unit';
import { call } from '@/api/endpoint';
import type { ArrivalNeed, ArrivalQuery } from '@/api/records/purchasing/purchaseNeeds';
import { vodidiOrder } from '@/api/vodidiOrder';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { form } from '@/documents/ask';
import { companyOwner } from '@/documents/owners';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { neededLine } from './neededLine';

const respond = operation({
  point: '修改',
  needed: 'never',
  title: '应对',
  ask: () =>
    form<{ date?: Choice }>('应对', [{ type: 'date', title: '预计交期', name: 'date', required: true, attr: { minDate: new Date() } }]),
  send: ({ id }: ArrivalNeed, { date }) => call(vodidiOrder.respondEmergency, { id, deliveryDate: textOf(date) }),
});

const inState = (title: string, value: string, flag: boolean, operations: Operation<ArrivalNeed>[]) => {
  const source: ArrivalQuery = { purchaseSourceType: 'MATERIAL_REQUIREMENTS', flag };
  return tab({
    title,
    value,
    list: call(vodidiOrder.getEmergencyForPage, source),
    detail: noDetail,
    search: () => [
      choiceField(
        '供应商名称',
        'supplierName',
        'customerName',
        choices(vodidiOrder.getEmergencyCustomerForPage, 'supplierName', 'supplierId', source),
        { placeholder: '请选择' },
      ),
    ],
    searchNames: { supplierName: 'supplierId' },
    owner: ({ supplierName, createDate }) => companyOwner(supplierName, createDate),
    lines: (need) => [neededLine(need)],
    facts: ({ purchaseOrderNo, demandDate, deliveryDate }) => [
      ['采购单号', purchaseOrderNo],
      ['需求日期', unit.formatDate(demandDate)],
      ...(flag ? [['预计交期', unit.formatDate(deliveryDate)] as [string, string]] : []),
    ],
    operations,
  });
};

/** The days when suppliers are expected to deliver goods that production needs. */
export const arrivalTimes: Kind<ArrivalNeed> = {
  title: '到货时间应对',
  tabs: [inState('待应对', '0', false, [respond]), inState('已应对', '1', true, [])],
};
