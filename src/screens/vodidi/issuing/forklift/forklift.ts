import type { AssetOrder, FixedAsset } from '@/api/records/issuing/assetOrders';
import { call } from '@/api/endpoint';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import type { OrderState } from '@/vocabulary/orders';
import { makerOf, withMakers } from '@/documents/makers';
import { assetSourceOf, assetStateOf, distinct } from '../../finance/assets/kit/assetStates';
import { assetOrderOperations, cancel, cancelApproved } from '../../finance/assets/kit/assetOrderOperations';
import { assetOrdersIn } from '../../finance/assets/kit/assetOrderTabs';
import { type AssetPurchase, orderedLine } from '../../finance/assets/kit/assetPurchase';
import { depreciationFields, handoverFields, moveBody, startBody, startSeveralBody, waitingOf } from '../../finance/assets/kit/assetUse';

const purchase: AssetPurchase = {
  category: 'OrderCategory_Purchase_Forklift_FixedAssets_Order',
  approvalType: 'OrderCategory_Purchase_Forklift_FixedAssets_Approval',
  name: '叉车',
  purchasePageId: 2070,
  price: vodidiOrder.addForkliftPurchaseOrder,
  create: vodidiOrder.createForkliftPurchaseOrder,
  update: vodidiOrder.updateForkliftPurchaseOrder,
  approve: vodidiOrder.fixedAssetsForkliftApprovalOrder,
};
const { add, edit, approve } = assetOrderOperations(purchase);

// Using

const starting = { point: '新增', title: '启用', stays: true } as const;
const askForUse = () => form('启用', [...handoverFields(), ...depreciationFields('请输入非零正整数')]);

/** Starts the use of forklifts that came with an order: of all, or on the details of the ticked ones. */
const startReceived = operation({
  ...starting,
  allows: (order: AssetOrder) => waitingOf(order).length > 0,
  ask: (order: AssetOrder, page) => {
    if (!chosenOf(order, page).length) throw '请选择待启用的叉车';
    return askForUse();
  },
  send: (order, entered, page) => call(vodidiFixedAssets.assets.useAssetsList, startSeveralBody(chosenOf(order, page), entered)),
});

const chosenOf = (order: AssetOrder, page: Page) => {
  const waiting = waitingOf(order);
  return page.chosen(order.orderMerchandiseDTO ?? []).filter((line) => waiting.includes(line));
};

const start = operation({
  ...starting,
  ask: () => askForUse(),
  send: ({ fixedId }: FixedAsset, entered) => call(vodidiFixedAssets.assets.useAssets, startBody(fixedId, entered)),
});

const move = operation({
  point: '新增',
  title: '转移',
  stays: true,
  ask: () => form('转移', handoverFields()),
  send: ({ fixedId }: FixedAsset, entered) => call(vodidiFixedAssets.assets.move, moveBody(fixedId, entered)),
});

// Forklifts

const assetSearch = (useStatus: string) => (): FormField[] => {
  const field = (title: string, name: string, label: 'providerName' | 'assetsName'): FormField => ({
    type: 'select',
    title,
    name,
    attr: { searchName: label, list: distinct(choices(vodidiFixedAssets.assets.findAssetsInfoPullDown, label, label, { useStatus })) },
  });
  return [periodField, field('供应商', 'supplier', 'providerName'), field('叉车', 'forklift', 'assetsName')];
};

const assetFacts = ({ assetsName, assetsNo, subjectName }: FixedAsset): Fact[] => [
  ['叉车品牌', assetsName],
  ['叉车编号', assetsNo],
  ['资产类别', subjectName],
];

const assetsIn = (title: string, value: string, useStatus: string, operations: Operation<FixedAsset>[]) =>
  tab<FixedAsset>({
    title,
    value,
    holds: [],
    list: call(vodidiFixedAssets.assets.findAssetsInfo, { useStatus }),
    complete: withMakers,
    search: assetSearch(useStatus),
    searchNames: { date: ['startTime', 'endTime'], supplier: 'providerName', forklift: 'assetsName' },
    detail: ({ fixedId }) => call(vodidiFixedAssets.assets.findAssetsInfoDetail, { fixedId }),
    owner: makerOf,
    facts: assetFacts,
    onDetail: {
      facts: (asset) => [
        ...assetFacts(asset),
        ['使用状态', assetStateOf(asset.useStatus)],
        ['资产来源', assetSourceOf(asset.sourceInformation)],
        ['使用部门', asset.departmentName],
        ['负责人', asset.staffName],
      ],
    },
    operations,
  });

/** The states of approved orders until their goods are there. */
const underway: OrderState[] = [
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  'IN_THE_WAREHOUSE_ORDER_STATUS',
  'TO_BE_DELIVERED_ORDER_STATUS',
  'LOADING_ORDER_STATUS',
  'ON_THE_WAY_ORDER_STATUS',
  'THE_ARRIVAL_ORDER_STATUS',
];

/** The tabs of forklifts that are assets already. Their state is in a field of its own. */
const tabOfUse: Record<string, string | undefined> = { USING: '3', WAITUSE: '4' };

/** Forklifts, from the request for one to its use. */
export const forklift: Kind = {
  title: '叉车管理',
  detailTitle: '叉车详情',
  add,
  stateName: 'orderStatus',
  tabOf: ({ useStatus = '' }: FixedAsset, _route, usual) => tabOfUse[useStatus] ?? usual,
  tabs: [
    assetOrdersIn(purchase, {
      title: '待审批',
      value: '0',
      states: ['PENDING_REVIEW_ORDER_STATUS'],
      numberLabel: '申请单号',
      operations: [cancel, edit, approve],
    }),
    assetOrdersIn(purchase, { title: '采购中', value: '1', states: underway, numberLabel: '采购单号', operations: [cancelApproved] }),
    assetOrdersIn(
      purchase,
      { title: '已入库', value: '2', states: ['STORAGE_ORDER_STATUS'], numberLabel: '采购单号', operations: [startReceived] },
      {
        picksLines: true,
        lines: ({ orderMerchandiseDTO }) =>
          (orderMerchandiseDTO ?? []).map((line) => ({
            ...orderedLine(line),
            statusText: line.useStatus ? assetStateOf(line.useStatus) : undefined,
          })),
      },
    ),
    assetsIn('已启用', '3', 'USING', [move]),
    assetsIn('待启用', '4', 'WAITUSE', [start]),
    assetOrdersIn(purchase, { title: '已失效', value: '5', states: ['INVALID_ORDER_STATUS'], numberLabel: '申请单号' }),
  ],
};
