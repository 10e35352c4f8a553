import type { ChangeableLine, ChangeableOrder, ChangeCustomer, OrderChange } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { Chosen, FormField } from '@/components/form/formField';
import { type ChoiceLoader, matching } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { goodsText, withUnit } from './changeFacts';

/** The first rows of each request: the customer and the order. */
export interface OrderValues {
  customerName?: Chosen<ChangeCustomer>;
  orderNo?: Chosen<ChangeableOrder>;
}

/** The customers whose orders can be changed. */
export const changeCustomers = (): ChoiceLoader => choices(vodidiOrder.getOrderCustomerByOrderChange, 'customerName', 'customerId');

const firstPage = { currentPage: 1, pageSize: 20 };

export function orderFields(values: () => OrderValues, disabled = false): FormField<OrderValues>[] {
  const picker = (title: string, searchName: string, list: ChoiceLoader, refusal?: () => string | undefined) => ({
    placeholder: `请选择${title}`,
    showSearchBar: true,
    searchName,
    list,
    refusal,
  });
  const orders = choices(vodidiOrder.pageQueryProductChangeOrder, 'orderNo', 'orderNo');
  const missing = () => (values().customerName?.value ? undefined : '请选择客户名称');
  return [
    {
      type: 'select',
      title: '客户名称',
      name: 'customerName',
      required: true,
      disabled,
      attr: picker('客户名称', 'customerName', changeCustomers()),
    },
    {
      type: 'select',
      title: '订单号',
      name: 'orderNo',
      required: true,
      disabled,
      within: { row: 'customerName', as: 'customerEnterpriseId' },
      attr: picker('订单号', 'condition', orders, missing),
    },
  ];
}

/** The order that a request names, as it is now. */
export async function findOrder({ customerId, orderNo }: OrderChange, rel: PermissionRecord): Promise<ChangeableOrder> {
  const query = { ...firstPage, customerEnterpriseId: customerId, condition: orderNo };
  const { rows } = readPage(await vodidiOrder.pageQueryProductChangeOrder(withRel(query, rel)));
  const found = rows.find((order) => order.orderNo === orderNo);
  if (!found) throw `订单${orderNo ?? ''}已不能变更`;
  return found;
}

/** The field for a line of the chosen order. The same product may stand on several lines. */
export function lineField<Values>(name: keyof Values & string, rel: PermissionRecord, values: () => OrderValues): FormField<Values> {
  const list: ChoiceLoader = async ({ searchValue }) => {
    const { customerName, orderNo: order = {} } = values();
    // The order of an existing request is known by its number alone.
    const { orderItemList } = order.orderItemList ? order : await findOrder({ customerId: customerName?.value, orderNo: order.value }, rel);
    return { itemList: matching((orderItemList ?? []).map(withRanges).map(lineChoice), searchValue) };
  };
  const refusal = () => (values().orderNo?.value ? undefined : '请选择订单号');
  return {
    type: 'select',
    title: '商品信息',
    name,
    required: true,
    attr: { placeholder: '请选择商品信息', showSearchBar: true, list, refusal },
  };
}

/** The line with its ranges, which may stand in its grade. */
export const withRanges = ({ gradeInfo, ...line }: ChangeableLine): ChangeableLine => ({
  ...line,
  diameterRangeStr: line.diameterRangeStr ?? gradeInfo?.diameterRangeStr,
  lengthRangeStr: line.lengthRangeStr ?? gradeInfo?.lengthRangeStr,
});

/** A line as a choice, with its date: the same goods may be wanted in the same quantity on several days. */
const lineChoice = (line: ChangeableLine): Chosen<ChangeableLine> => ({
  ...line,
  label: unit.getFormatShowName([goodsText(line), withUnit(line.orderQuantity, line.smallestUnitName, ''), unit.formatDate(line.planDate)]),
  value: lineValue(line),
});

export const lineValue = ({ itemId, productId }: ChangeableLine): string => `${itemId ?? ''}${productId ?? ''}`;

/** The order that a request names, as the rows hold it. */
export const namedOrder = ({ customerId, customerName, orderNo }: OrderChange): OrderValues => ({
  customerName: { label: customerName ?? '', value: customerId },
  orderNo: { label: orderNo, value: orderNo },
});
