import { call } from '@/api/endpoint';
import type { ReworkProduct, ReworkRepair, ReworkState } from '@/api/records/afterSale/repairs';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import { customerOwner } from '@/documents/owners';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { shownQuantity } from '@/vocabulary/quantities';
import { dispatchBody, dispatchFacts, withPositions } from './dispatch';
import { askDispatch } from './DispatchDialog';

const duties = ['storage', 'qualityControl'] as const;

const dispatch = operation({
  needed: 'never',
  // The menu has no permission for dispatching.
  point: '修改',
  title: '派工',
  ask: ({ productBOS }: ReworkRepair, page) => askDispatch({ goods: productBOS, duties }, page),
  send: ({ productBOS }, values) => {
    const products = (productBOS ?? []).map(({ defectiveRepairProductId }) => defectiveRepairProductId);
    return call(vodidiProduction.repairDispatched, { ...dispatchBody(values), products });
  },
});

const shownProduct = ({ productImg, quantity, issueDescription, ...product }: ReworkProduct): ProductLine => ({
  ...product,
  picture: unit.getUploadUrl(productImg),
  smallUnitName: product.unitName,
  quantity: shownQuantity(quantity, product.unitName),
  // Not in the `expandList`, which cuts long texts: whoever repairs has to read all of it.
  productExtendList: issueDescription ? [`不良信息：${issueDescription}`] : undefined,
});

const inState = (title: string, reworkState: ReworkState, facts: (repair: ReworkRepair) => Fact[], operations: Operation<ReworkRepair>[]) =>
  tab({
    title,
    value: reworkState,
    list: call(vodidiProduction.reworkRepairPage, { reworkState }),
    detail: ({ id }) => call(vodidiProduction.reworkRepairDetail, { id }),
    owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
    headFacts: ({ reworkRepairNo }) => [['返修单号', reworkRepairNo]],
    lines: ({ productBOS }) => (productBOS ?? []).map(shownProduct),
    facts: (repair) => facts(repair).slice(0, 4),
    onDetail: { facts, complete: withPositions(duties) },
    showsRow: true,
    operations,
  });

/** Goods that have come back for repair, and the teams that repair them. */
export const reworkRepairs: Kind<ReworkRepair> = {
  title: '返修派工',
  detailTitle: '详情',
  listRoute: 'VodidiProdReworkRepair',
  stateName: 'reworkState',
  tabs: [
    inState('待派工', 'WAIT_DISPATCH', () => [], [dispatch]),
    inState('已派工', 'ALREADY_DISPATCH', (repair) => dispatchFacts(repair, duties), []),
  ],
};
