import { type SubjectNode, vodidiFinance } from '@/api/vodidiFinance';
import type { AssetOrder, AssetProduct } from '@/api/records/issuing/assetOrders';
import { call, pagedAs } from '@/api/endpoint';
import { product as productApi } from '@/api/product';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getProductShowName } from '@/core/productTexts';
import { getFlatData } from '@/core/trees';
import { firstOf, type Kind } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { deleting } from '@/documents/usual';
import type { OrderState } from '@/vocabulary/orders';
import { partnerName } from '@/vocabulary/partners';
import { assetOrderOperations, cancel, cancelApproved, linkingProject } from '../assets/kit/assetOrderOperations';
import { assetOrdersIn, businessFacts, stateQuery } from '../assets/kit/assetOrderTabs';
import { type AssetPurchase, type EnteredAsset, orderedLine } from '../assets/kit/assetPurchase';

const ordered = { orderType: 'Purchase', orderCategory: 'OrderCategory_Purchase_Equipment_FixedAssets_Order' } as const;

const deviceName = ({ productName, specificationName }: AssetProduct): string => getProductShowName([productName, specificationName]);

const idsOf = (subjects: SubjectNode[] = []) => getFlatData(subjects).flatMap(({ value }) => value ?? []);

/** The supplier's products that count as fixed assets. */
const devicesOf = (supplier: EnteredAsset['supplier']): ChoiceLoader =>
  pagedAs(productApi.getProductBySubjectList, async (asked) => {
    const subjectIds = idsOf(await vodidiFinance.getSubjectCascade({ subjectType: 'FIXED_ASSETS' as const, rel: asked.rel }));
    const supplierId = supplier?.companyId;
    if (!subjectIds.length || !supplierId) return { itemList: [] };
    return choices(productApi.getProductBySubjectList, deviceName, 'productId', { subjectIds, supplierId })(asked);
  });

const purchase: AssetPurchase = {
  category: ordered.orderCategory,
  approvalType: 'OrderCategory_Purchase_Equipment_FixedAssets_Approval',
  name: '设备',
  purchasePageId: 1973,
  salePageId: 204,
  products: devicesOf,
  faults: { quantity: '数量请输入正整数', price: '单价请输入最多保留四位小数的正数' },
  settlesDebts: false,
  price: vodidiOrder.addToValidatePurchase,
  create: vodidiOrder.addValidatePurchase,
  update: vodidiOrder.orderMerchandiseUpdate,
  approve: vodidiOrder.fixedAssetsEquipmentApprovalOrder,
};
const { add, edit, approve } = assetOrderOperations(purchase);

const remove = operation({
  ...deleting,
  title: '删除',
  send: ({ orderNo }: AssetOrder) => call(vodidiOrder.deleteEquipmentPurchaseOrder, { orderNoList: [orderNo] }),
});

const linkProject = linkingProject(vodidiFixedAssets.task.findProjectNoInfoOdd);

const search = (states: readonly OrderState[]) => (): FormField[] => {
  const ofState = () => ({ ...ordered, ...stateQuery(states) });
  return [
    choiceField('供应商', 'supplier', 'shortname', choices(vodidiOrder.getCustomerOrSupplier, partnerName, 'companyId', ofState)),
    choiceField('设备名称', 'product', 'productName', choices(vodidiOrder.getDeviceNameSearch, deviceName, 'productCode', ofState)),
    periodField,
  ];
};

const states = {
  '0': ['PENDING_REVIEW_ORDER_STATUS'],
  '1': [
    ...(['ACCEPT_ORDER_STATUS', 'PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS', 'IN_THE_WAREHOUSE_ORDER_STATUS'] as const),
    ...(['TO_BE_DELIVERED_ORDER_STATUS', 'LOADING_ORDER_STATUS', 'ON_THE_WAY_ORDER_STATUS', 'THE_ARRIVAL_ORDER_STATUS'] as const),
  ],
  '2': ['STORAGE_ORDER_STATUS'],
  '3': ['INVALID_ORDER_STATUS', 'RETURN_ORDER_STATUS'],
} as const satisfies Record<string, readonly OrderState[]>;

const inState = (title: string, value: keyof typeof states, operations: Operation<AssetOrder>[] = []) =>
  assetOrdersIn(
    purchase,
    {
      title,
      value,
      states: states[value],
      numberLabel: value === '0' || value === '3' ? '申请单号' : '采购单号',
      // These operations need no permission here: the server decides.
      operations: operations.map((each) => ({ ...each, needed: 'never' })),
    },
    {
      search: search(states[value]),
      detail: ({ orderNo, dispatchNo }) => firstOf(call(vodidiOrder.getOrderInfoByParam, { ...ordered, orderNo: orderNo ?? dispatchNo })),
      onDetail: {
        facts: (order, page) => (value === '2' ? [] : businessFacts(order, page, linkProject)),
        ...(value === '0' && {
          lines: ({ orderMerchandiseDTO }) =>
            (orderMerchandiseDTO ?? []).map((line) => ({
              ...orderedLine(line),
              expandList: [{ label: '资产类别', value: line.subjectName || '-' }],
            })),
        }),
      },
    },
  );

/** Orders for equipment that becomes a fixed asset. */
export const equipmentOrders: Kind = {
  title: '设备采购',
  add,
  stateName: 'orderStatus',
  tabs: [
    inState('待审批', '0', [cancel, edit, approve]),
    inState('采购中', '1', [cancelApproved]),
    inState('已入库', '2'),
    inState('已失效', '3', [remove]),
  ],
};
