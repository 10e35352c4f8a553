import { call } from '@/api/endpoint';
import type { VehicleSale, VehicleSaleState } from '@/api/records/issuing/vehicleSales';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type Amount, knownCurrency } from '@/core/unit/money';
import { type Fact, type Kind, tab } from '@/documents/kind';
import type { Operation } from '@/documents/operation';
import { add, cancel, collect, edit, linesOf, remove, submit, takeBack } from './saleOperations';
import { soldGoods } from './soldGoods';

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField];

const money = (amount: Amount): string | undefined => knownCurrency(amount, { fixed: 2, format: true });

interface Numbered {
  /** The bill became an order, and is shown with the order's number. */
  isOrdered?: boolean;
}

const inState = (title: string, state: VehicleSaleState, operations: Operation<VehicleSale>[], { isOrdered }: Numbered = {}) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.vehicleWarehouseSellPage, { tabValue: state }),
    detail: ({ businessNo }) => call(vodidiOrder.vehicleWarehouseSellDetail, { businessNo }),
    search: () => search,
    owner: ({ customerName, createDate }) => ({ company: { name: customerName, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') } }),
    caption: ({ businessNo, orderNo }) => ({ left: isOrdered ? `订单号：${orderNo ?? ''}` : `申请单号：${businessNo ?? ''}` }),
    lines: (sale) => linesOf(sale).map(soldGoods),
    sum: ({ orderPrice }) => `合计：${money(orderPrice) ?? '--'}`,
    facts: ({ vehicleWarehouseName, amountReceived }) => [
      ['车辆仓库', vehicleWarehouseName],
      ...(isOrdered ? [['已收款', money(amountReceived)] as Fact] : []),
    ],
    showsRow: true,
    operations,
  });

/** Goods that are sold from vehicles. */
export const vehicleSale: Kind<VehicleSale> = {
  title: '车辆仓销售',
  pageId: 1573,
  detailTitle: '车辆仓销售详情',
  add,
  stateName: 'tabValue',
  tabs: [
    inState('待提交', 'Wait_Submit', [cancel, edit, submit]),
    inState('已提交', 'Submit_Complete', [takeBack, collect], { isOrdered: true }),
    inState('已收款', 'Receive', [], { isOrdered: true }),
    inState('已失效', 'Already_Fail', [remove]),
  ],
};
