import type { CustomOrder } from '@/api/records/specialSales/customOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { Fact, Kind } from '@/documents/kind';
import { partnersOfCustomOrders, productsByUnit } from '../kit/lookUps';
import { customChanges } from '@/orders/specialOperations';
import { specialKind } from '../kit/specialOrders';
import type { StateTab } from '../kit/stateTabs';
import { add, orderCategory, steps } from './personalizedOperations';
import { purchaseOrderTabs, salesOrderTabs } from './personalizedTabs';
import { sizesOf } from './sizes';

/** The agreed size and materials of the order's only product. */
function productFacts({ orderMerchandiseDTO }: CustomOrder): Fact[] {
  const [line] = orderMerchandiseDTO ?? [];
  const sizes = sizesOf(line).map(({ title, name }) => `${title}${line?.[name] ?? '-'}`);
  const materials = (line?.materialFeatureDTOList ?? []).map(({ productName, attrName }) =>
    [productName, attrName].filter(Boolean).join(' '),
  );
  return [
    ...(sizes.length ? [['尺寸', sizes.join('×')] as const] : []),
    ...(materials.length ? [['关键原料', materials.join('，')] as const] : []),
  ].map(([label, value]) => [label, value]);
}

interface Subject {
  title: string;
  value: string;
  approvalType: string;
  /** The type of the orders. Only those that the company enters itself have one. */
  customOrderType?: 'UnStoreCustomers';
  tabs: StateTab[];
  add?: Kind['add'];
}

const personalizedKind = ({ title, value, approvalType, customOrderType, tabs, add: enter }: Subject): Kind => ({
  ...specialKind({
    title,
    subject: { value, approvalType },
    add: enter,
    query: { orderCategory, ...(customOrderType && { customOrderType }) },
    tabs,
    customers: (query) =>
      partnersOfCustomOrders(() => {
        const { orderStatus, rel } = query();
        return { orderStatus, customOrderType, rel };
      }),
    products: (query) => productsByUnit('productName')(() => (customOrderType ? query() : { ...query(), orderCategory: undefined })),
    order: vodidiOrder.getCustomOrderDetail,
    // A detail is read with the state of its tab.
    detailQuery: ({ value: orderStatus }) => ({ orderStatus, pendingFlag: 'true' }),
    companyOfConsignment: 'purchaseEnterpriseId',
    approvalType,
    changes: customChanges,
    facts: productFacts,
  }),
  listRoute: 'VodidiSalePersonalized',
});

export const salesOrders = personalizedKind({
  title: '个性化定制订单',
  value: 'salesOrder',
  approvalType: 'CustomSale',
  customOrderType: 'UnStoreCustomers',
  tabs: salesOrderTabs(steps),
  add,
});

/** Orders that customers have placed themselves. */
export const purchaseOrders = personalizedKind({
  title: '客户定制采购',
  value: 'purchaseOrder',
  approvalType: 'CustomPurchase',
  tabs: purchaseOrderTabs(steps),
});
