import { call } from '@/api/endpoint';
import type { ReworkProduct, ReworkRepair, ReworkState } from '@/api/records/afterSale/repairs';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { dispatchBody } from './dispatch';
import { DispatchDialog } from './DispatchDialog';

const dispatch = operation({
  // The menu grants no point for it.
  point: '修改',
  title: '派工',
  ask: async (repair: ReworkRepair, page) => {
    const tree = await page.read(call(vodidiHuman.selectDepartmentListByType, { departmentPropertyEnum: 'product' }));
    return dialog(DispatchDialog, { tree: tree ?? [], repair, rel: page.permissions.perSearchRel });
  },
  send: (repair, values) => call(vodidiProduction.repairDispatched, dispatchBody(repair, values)),
});

const shownProduct = ({ productImg, quantity, issueDescription, ...product }: ReworkProduct): ProductLine => ({
  ...product,
  ...{ picture: unit.getUploadUrl(productImg), smallUnitName: product.unitName },
  quantity: `${quantity ?? 0}${product.unitName ?? ''}`,
  expandList: issueDescription ? [{ label: '不良信息', value: issueDescription }] : undefined,
});

const namesOf = ({ dispatchs }: ReworkRepair, kind: string): string =>
  (dispatchs ?? []).flatMap(({ type, staffName }) => (type === kind && staffName ? [staffName] : [])).join('、');

/** Who repairs the goods, and when. */
const dispatchFacts = (repair: ReworkRepair): Fact[] => [
  ['生产部门', repair.departmentName],
  ['班组', repair.groupName],
  ['班次', repair.schedulingName],
  ['作业时间', [repair.startWorkTime, repair.endWorkTime].filter(Boolean).join(' ~ ')],
  ['入库仓库', repair.inputWarehouseName],
  ['保管', namesOf(repair, 'STORAGE')],
  ['品管', namesOf(repair, 'QUALITY_CONTROL')],
];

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
    onDetail: { facts },
    showsRow: true,
    operations,
  });

/** Goods that have come back for repair, and who repairs them. */
export const reworkRepairs: Kind<ReworkRepair> = {
  title: '返修派工',
  detailTitle: '详情',
  listRoute: 'VodidiProdReworkRepair',
  stateOf: ({ reworkState }, { tabValue }) => reworkState ?? tabValue,
  tabs: [inState('待派工', 'WAIT_DISPATCH', () => [], [dispatch]), inState('已派工', 'ALREADY_DISPATCH', dispatchFacts, [])],
};
