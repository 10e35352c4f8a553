import type { WrittenDate } from '@/core/unit/dates';
import { type Call, call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { OffSiteOrder, OffSiteQuery, TransferBill } from '@/api/records/issuing/offSiteOrders';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { readAll } from '@/components/list/readAll';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Kind, type Tab, tab } from '@/documents/kind';
import { changedBy } from '@/documents/run';
import { logisticsCompanyMap } from '@/vocabulary/orders';
import { linesOf, orderedLine, totalOf, transferLines } from './offSiteLines';
import { apply, batch, cancel, keep, load, stockIn } from './offSiteOperations';
import { wayChanges } from './wayChanges';

const dateOf = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD HH:mm');

/** The search fields of a stage. Only customers' orders can be searched by the warehouse to which their goods go. */
const searchBy = (query: OffSiteQuery) => ({
  searchNames: {
    customerName: 'customerId',
    product: 'sourceProductId',
    warehouse: 'inputWarehouseId',
    date: ['startDate', 'endDate'] as const,
  },
  search: (): FormField[] => {
    const asked = () => query;
    const { selectOffsiteOrderCustomer, selectOffsiteOrderProduct, getInputWarehouseInfo } = vodidiStorage;
    const paging = { placeholder: '请选择' };
    const customers = choices(selectOffsiteOrderCustomer, 'name', 'id', asked);
    const products = choices(selectOffsiteOrderProduct, getDistinctProductName, 'productId', asked);
    const warehouses = choices(getInputWarehouseInfo, 'label', 'value');
    return [
      {
        type: 'select',
        title: '客户名称',
        name: 'customerName',
        required: true,
        attr: { ...paging, searchName: 'customerName', list: customers },
      },
      {
        type: 'select',
        title: '货品信息',
        name: 'product',
        within: { row: 'customerName', as: 'customerId' },
        attr: { ...paging, searchName: 'productName', list: products },
      },
      ...(query.offsiteOrderStatus === 'TO_BE_TRANSFERRED'
        ? [
            {
              type: 'select' as const,
              title: '异地仓库名称',
              name: 'warehouse',
              attr: { ...paging, searchName: 'warehouseName', list: warehouses },
            },
          ]
        : []),
      periodField,
    ];
  },
});

/** The server has no method for a single document: it is looked for in its list, among those of the same day. */
const among = <Doc extends OffSiteOrder | TransferBill>(
  method: Endpoint<OffSiteQuery, PageOf<Doc>>,
  query: OffSiteQuery,
  { createDate }: Doc,
  isIt: (doc: Doc) => boolean,
): Call<Doc | undefined> => {
  const day = createDate && {
    startDate: unit.formatDate(createDate, 'YYYY-MM-DD 00:00:00'),
    endDate: unit.formatDate(createDate, 'YYYY-MM-DD 23:59:59'),
  };
  return {
    method: async (asked) => (await readAll<Doc>((current) => method({ ...asked, current, size: 20 }))).find(isIt),
    body: { ...query, ...day },
  };
};

const shared = { showsRow: true, total: (count: number) => `共有${count}条下单信息` };

const waiting: OffSiteQuery = { offsiteOrderStatus: 'TO_BE_TRANSFERRED' };

const orders = tab<OffSiteOrder>({
  ...shared,
  ...searchBy(waiting),
  title: '待移库',
  value: waiting.offsiteOrderStatus,
  list: call(vodidiStorage.selectOffsiteOrderTransferPage, waiting),
  detail: (order) => {
    const { orderSn, sourceProductId, customerId } = order;
    const isIt = (other: OffSiteOrder): boolean => other.orderSn === orderSn && String(other.sourceProductId) === String(sourceProductId);
    return among(vodidiStorage.selectOffsiteOrderTransferPage, { ...waiting, sourceProductId, customerId }, order, isIt);
  },
  owner: ({ customerName, createDate }) => ({ person: { staffName: customerName, date: dateOf(createDate) } }),
  caption: ({ orderSn, inputWarehouseName }) => ({ left: `订单号:${orderSn ?? ''}`, right: inputWarehouseName ?? '' }),
  lines: (order) => [orderedLine(order)],
  sum: ({ orderQuantity }) => totalOf([orderQuantity]),
  operations: [apply, keep],
  batch,
});

const partyText = (...texts: (string | undefined)[]): string => unit.getFormatShowName(texts);

/** Transfers of one stage. `counted` is the quantity that says how far they are. */
function transfers(
  title: string,
  query: OffSiteQuery,
  counted: 'planQuantity' | 'outQuantity',
  own: Pick<Tab<TransferBill>, 'operations'> & { changes?: (keyof typeof wayChanges)[] } = {},
) {
  const { changes = [], operations } = own;
  return tab<TransferBill>({
    ...shared,
    ...searchBy(query),
    title,
    value: query.offsiteOrderStatus,
    list: call(vodidiStorage.selectOtherOffsiteOrderTransferPage, query),
    detail: (bill) =>
      among(vodidiStorage.selectOtherOffsiteOrderTransferPage, query, bill, ({ keyId }) => String(keyId) === String(bill.keyId)),
    owner: ({ inputWarehouseName, createDate }) => ({ person: { staffName: inputWarehouseName, date: dateOf(createDate) } }),
    caption: ({ moveSn }) => ({ left: `移库单号:${moveSn ?? ''}` }),
    lines: (bill) => transferLines(bill, counted),
    sum: (bill) => totalOf(linesOf(bill).map((line) => line[counted])),
    onDetail: {
      facts: (bill, page) => {
        const { logistics, logisticsCompanyType, carSn } = bill;
        const { senderName, senderPhone, senderAddress, receiverName, receiverPhone, receiverAddress, driverName, driverPhone } =
          logistics ?? {};
        const changed = (part: keyof typeof wayChanges) => changes.includes(part) && changedBy(wayChanges[part], bill, page);
        return [
          { label: '发货地址', value: partyText(senderName, senderPhone, senderAddress), ...changed('sender') },
          { label: '收货地址', value: partyText(receiverName, receiverPhone, receiverAddress), ...changed('receiver') },
          ['物流类别', logisticsCompanyMap[logisticsCompanyType ?? '']],
          { label: '司机', value: partyText(driverName, driverPhone, carSn), ...changed('driver') },
        ];
      },
    },
    operations,
  });
}

/** Orders whose goods are brought to a warehouse elsewhere. */
export const offSiteOrders: Kind = {
  title: '异地仓订单',
  tabs: [
    orders,
    transfers('待装车', { offsiteOrderStatus: 'TO_BE_LOADED' }, 'planQuantity', {
      operations: [cancel, load],
      changes: ['sender', 'receiver', 'driver'],
    }),
    transfers('已装车', { offsiteOrderStatus: 'LOADED', type: 'OUT' }, 'outQuantity'),
    transfers('在途', { offsiteOrderStatus: 'IN_TRANSIT' }, 'outQuantity', { operations: [stockIn], changes: ['receiver', 'driver'] }),
    transfers('已入库', { offsiteOrderStatus: 'ENTERED_REMOTE', type: 'INPUT' }, 'outQuantity'),
  ],
};
