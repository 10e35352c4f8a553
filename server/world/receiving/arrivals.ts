import type { Container, ContainerItem } from '@/api/records/scanning/scanning';
import { math } from '@/core/unit/money';
import { afterReceipt } from '../issuing/exchange';
import { addLabel, type LabelledGoods } from '../scanning/labels';
import type { Body } from '../record';
import { grades } from '../stock';
import { documents, receive, type StockInDocument } from './stockIn';

/**
 * Labels on goods that will arrive: the letters of the plan, the product and a number. Four boxes hold the planned quantity, and the
 * fifth is a surplus: "TY7001-1" to "TY7001-5".
 */

/** The state in which plans can be received. The company's own products have no arrival. */
const receivedIn = (inboundCategory: string): string =>
  ['PRODUCTION_WAREHOUSING', 'BY_PRODUCT_STORAGE'].includes(inboundCategory) ? 'INTEND' : 'ARRIVED';

export const plansToReceive = (inboundCategory: string): StockInDocument[] =>
  documents.filter(
    ({ kind, status, type, ...plan }) =>
      kind === 'plan' && plan.inboundCategory === inboundCategory && status === receivedIn(inboundCategory) && type !== 'DISMANTLING',
  );

const scanned = ['COMMODITY_STORAGE', 'PRODUCTION_WAREHOUSING', 'TRANSFER', 'BY_PRODUCT_STORAGE', 'DEFECTIVE_REWORK', 'DISMANTLING'];

for (const plan of scanned.flatMap(plansToReceive)) {
  for (const { productId, planQuantity, storageInputPlanItemId } of plan.items) {
    const box = { productId, storageInputPlanItemId, batch: 'B1208', num: Math.ceil(planQuantity / 4) } as LabelledGoods;
    // Sorted goods have labels for both grades.
    const groups = grades.filter((grade) => grade.productId === productId);
    for (let index = 1; index <= 5; index += 1) {
      const code = `${plan['warehousingPlanSn'].slice(0, 2)}${productId}-${index}`;
      addLabel({ code, codeType: 'PRODUCT', goods: [{ ...box, gradeProductId: groups[index % groups.length]?.gradeProductId }] });
    }
  }
}

// A pack with all products of a delivery
const [delivery] = plansToReceive('COMMODITY_STORAGE');
addLabel({
  code: 'TY-MIX',
  codeType: 'PACK',
  goods: delivery!.items.map(({ productId, storageInputPlanItemId }) => ({ productId, storageInputPlanItemId, num: 6, batch: 'B1208' })),
});

const [first, second] = plansToReceive('PRODUCTION_WAREHOUSING');

// A small box, which can be received completely for an order
const [tiles] = second!.items;
addLabel({
  code: 'XL7002-1',
  codeType: 'PACK',
  goods: [{ productId: tiles!['productId'], storageInputPlanItemId: tiles!['storageInputPlanItemId'], num: 12, batch: 'B1208' }],
});

const collected = (plan: StockInDocument, place: number, collectQuantity: number): ContainerItem => {
  const { productId, productName, unitName, sourceRelationOrderSn: orderSn } = plan.items[place]!;
  return { productId, productName, unitName, orderSn, manufactureSn: plan['warehousingPlanSn'], collectQuantity };
};

/** Containers for finished goods. The second one holds goods of two manufacture orders. */
const containers: (Container & { containerBarcodeItemBoList: ContainerItem[] })[] = [
  {
    containerProductId: '9801',
    containerProductName: '蓝色周转箱',
    collectSn: 'ZZX-1',
    containerBarcodeItemBoList: [collected(second!, 0, 60), collected(second!, 1, 24)],
  },
  {
    containerProductId: '9802',
    containerProductName: '铁制周转箱',
    collectSn: 'ZZX-2',
    containerBarcodeItemBoList: [collected(first!, 0, 80), collected(second!, 0, 12)],
  },
];

export const findContainer = (code: unknown) => containers.find(({ collectSn }) => collectSn === String(code).trim());

export const planNumbered = (number: unknown): StockInDocument | undefined =>
  plansToReceive('PRODUCTION_WAREHOUSING').find((plan) => plan['warehousingPlanSn'] === number);

/** The container from which goods are received, and what it holds of them. */
function heldFor({ codeList = [], productId, manufactureSn }: Body) {
  const container = findContainer(codeList[0]);
  const isIt = (item: ContainerItem): boolean => item.productId === productId && item.manufactureSn === manufactureSn;
  return { container, item: container?.containerBarcodeItemBoList.find(isIt) };
}

/** Removes received goods from their containers. */
function emptyContainers(items: Body[]): void {
  for (const entry of items) {
    const { container, item } = heldFor(entry);
    if (!container || !item) continue;
    item.collectQuantity = math.subtract(item.collectQuantity, entry['qualifiedQuantity']);
    container.containerBarcodeItemBoList = container.containerBarcodeItemBoList.filter(
      ({ collectQuantity }) => Number(collectQuantity) > 0,
    );
  }
}

/** Receives goods. Those in a container may belong to several plans, and each plan gets its own receipt. */
export function receiveAll({ items, material, ...body }: Body, createUser?: string): void {
  const isGone = (entry: Body): boolean => {
    const { container, item } = heldFor(entry);
    return container !== undefined && Number(item?.collectQuantity ?? 0) < entry['qualifiedQuantity'];
  };
  if ((items as Body[]).some(isGone)) throw '周转箱内货品数量不足';
  const entries = (items as Body[]).map((entry) => {
    const plan = planNumbered(entry['manufactureSn']);
    const item = plan?.items.find(({ productId }) => productId === entry['productId']);
    return {
      storageInputPlanId: plan?.['storageInputPlanId'] ?? body['storageInputPlanId'],
      entry: item ? { ...entry, storageInputPlanItemId: item['storageInputPlanItemId'] } : entry,
    };
  });
  [...new Set(entries.map(({ storageInputPlanId }) => storageInputPlanId))].forEach((storageInputPlanId, index) => {
    const own = entries.filter((each) => each.storageInputPlanId === storageInputPlanId).map(({ entry }) => entry);
    // The picked materials are only subtracted once.
    afterReceipt(receive({ ...body, createUser, storageInputPlanId, items: own, material: index ? [] : material }));
    emptyContainers(own);
  });
}
