import { isSame } from '@/core/trees';
import React from 'react';
import { call, prepared } from '@/api/endpoint';
import type { EquipmentService, ServiceState, ServiceType } from '@/api/records/specialSales/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import { toCent } from '@/components/business/paymentTerms';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { reckoned, totalLine } from '@/core/unit/money';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, readNow } from '@/documents/operation';
import { adding, closing, editing } from '@/documents/usual';
import { companyField } from '../../saleProjects/project/choiceFields';
import { itemColumns } from './itemFields';
import { ItemsDialog } from './ItemsDialog';
import { OrderDialog } from './OrderDialog';
import { orderBody, sentItems } from './orderEntry';
import { equipmentFacts, serviceNamed, versionOf } from './serviceFacts';
import { inYuan } from './subProjects';

// The server decides on permissions.
const needed = 'never';

interface Closing {
  price?: Choice;
}

const closingFields: FormField<Closing>[] = [
  {
    type: 'input',
    title: '结案金额',
    name: 'price',
    required: true,
    number: { decimals: 2, from0: true, fault: '结案金额格式不正确,请保留2位小数' },
    attr: { suffix: '元' },
  },
];

/** Whether the order is closed. Some open orders have an amount of 0. */
const isClosed = ({ closeAmount }: EquipmentService): boolean => Number(closeAmount ?? 0) !== 0;

const close = operation({
  ...closing,
  needed,
  stays: true,
  point: '新增',
  title: '结案',
  allows: (order) => !isClosed(order),
  ask: ({ totalAmount }: EquipmentService) => form<Closing>('结案', closingFields, { price: reckoned(toCent, totalAmount) ?? '' }),
  send: (order, { price }) => call(vodidiOrder.maintenanceserviceClose, { ...versionOf(order), closeAmount: textOf(price) }),
});

/** The amount of a closed order. Open orders don't show it. */
const closedFor = ({ closeAmount }: EquipmentService): Fact[] => (isClosed({ closeAmount }) ? [['结案金额', inYuan(closeAmount)]] : []);

const Items = ({ doc: { itemDtoList } }: { doc: EquipmentService }): React.ReactNode =>
  itemDtoList?.length ? <KtPolicyTable columns={itemColumns} data={itemDtoList} /> : null;

const search = (): FormField[] => [companyField('customerId'), periodField];

/** Dispatched orders count as approved until the work begins, and cancelled ones as refused. */
const holds: Partial<Record<ServiceState, string[]>> = { 2: ['2', '3'], [-1]: ['-1', '-2'] };

function ordersFor(billType: ServiceType, approvalType: string, title: string, saveItems: typeof vodidiOrder.batchSaveItem): Kind {
  const add = adding({
    needed,
    ask: () => dialog(OrderDialog, { billType }),
    send: ({ head, lines }, { pageId }) => call(vodidiOrder.saveOrUpdate, { ...orderBody(head, lines, billType), pageId }),
  });
  const edit = editing({
    needed,
    ask: (order: EquipmentService) => dialog(OrderDialog, { order, billType }),
    send: (order, { head, lines }, page) => {
      const body = { ...orderBody(head, lines, billType), pageId: page.pageId };
      // Whoever goes on after a colleague's change replaces the version that this has made.
      return prepared(async () => call(vodidiOrder.saveOrUpdate, { ...body, ...versionOf(await readNow(order, page)) }));
    },
  });
  const addItems = operation({
    point: '新增',
    title: '新增维修项目',
    needed,
    stays: true,
    ask: ({ itemDtoList }: EquipmentService) => dialog(ItemsDialog, { others: itemDtoList ?? [] }),
    send: (order, items) => call(saveItems, { ...versionOf(order), itemDtoList: sentItems(items) }),
  });

  const inState = (name: string, billStatus: ServiceState) =>
    tab({
      title: name,
      value: String(billStatus),
      holds: holds[billStatus],
      list: call(vodidiOrder.maintenanceserviceList, { billType, billStatus }),
      complete: withMakers,
      detail: ({ id, dispatchNo }) => (id ? call(vodidiOrder.maintenanceserviceSelectById, { id }) : serviceNamed(dispatchNo)),
      search,
      approvals: ({ billNo }) => ({ billNo, approvalType }),
      owner: makerOf,
      sum: ({ totalAmount }) => totalLine(totalAmount),
      facts: equipmentFacts,
      onDetail: {
        sum: undefined,
        headFacts: (order) => [...equipmentFacts(order), ['服务商品名称', order.serviceGoodsName], ...closedFor(order)],
        facts: () => [],
        Extra: Items,
      },
    });

  return approvedKind({
    title,
    subject: { value: String(billType), approvalType },
    tabs: [inState('待审批', 1), inState('已批准', 2), inState('作业中', 4), inState('已结束', 5), inState('已失效', -1)],
    stateName: 'satus',
    states: { waiting: '1', passed: '2', failed: '-1' },
    steps: { ...bySwitch, all: { needed } },
    add,
    cancel: (order) =>
      call(vodidiOrder.maintenanceserviceCancel, { ...versionOf(order), orderStatus: isSame(order.satus, 1) ? 1 : 'ALREADY_APPROVED' }),
    approve: ({ id, version }, { result, remark }) =>
      call(vodidiOrder.maintenanceserviceBatchAudit, {
        data: [{ ext: result === 'Already_Ratify' ? '2' : '-1', strKey: id, strValue: version, approvalRemark: remark }],
      }),
    remove: (order) => call(vodidiOrder.maintenanceserviceDelete, versionOf(order)),
    operations: ({ cancel, approve }) => ({ 1: [cancel, edit, approve], 2: [cancel, edit], 4: [addItems], 5: [close] }),
  });
}

/** Maintenance that equipment gets regularly, and the repair of its faults. */
export const conventionalOrders = ordersFor(
  11,
  'SERVICE_ORDER_CONVENTIONAL_MAINTENANCE',
  '常规维修订单',
  vodidiOrder.maintenanceserviceSaveItem,
);
export const faultOrders = ordersFor(12, 'SERVICE_ORDER_FAULT_MAINTENANCE', '故障维修订单', vodidiOrder.batchSaveItem);
