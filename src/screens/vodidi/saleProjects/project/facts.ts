/*
 * Turns applications and orders into the labelled rows that cards and details show, and holds the
 * small formatters for states, periods and progress. The side's isDesigned decides whether an
 * application shows its contract and design rows, and an unknown state or installation type gives
 * an empty text.
 */
import type { WrittenDate } from '@/core/unit/dates';
import type { BookState, ProjectApplication, ProjectOrder, ProjectOrderGoods } from '@/api/records/saleProjects/saleProjects';
import { labelOf } from '@/components/form/entries';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import { staffLabel } from '@/vocabulary/staff';
import { nodeName, readGoodType, schemes } from './applicationEntry';
import type { ProjectSide } from './sides';

/**
 * The Record type makes a BookState without a label here a compile error.
 */
const bookStates: Record<BookState, string> = {
  NOT_EDIT: '未编辑',
  HAS_EDIT: '已编辑',
  REJECT_EDIT: '驳回待编辑',
  REJECT_PRICE: '驳回议价',
};
export const bookState = ({ editStatus }: Pick<ProjectApplication, 'editStatus'>): string => (editStatus ? bookStates[editStatus] : '');

const onSite = ({ installType }: Pick<ProjectApplication, 'installType'>): string =>
  installType ? { INSTALL_TRUE: '是', INSTALL_FALSE: '否' }[installType] : '';

/** "start~end". Empty if both are unknown. */
export const periodOf = (start?: WrittenDate, end?: WrittenDate): string => {
  // The arrow function keeps map's index from reaching formatDate as a second argument. The tilde
  // stays when just one date is known, so a start alone reads "start~".
  const days = [start, end].map((date) => unit.formatDate(date));
  return days.some(Boolean) ? days.join('~') : '';
};

/** The details of an application. Services have no contract, scheme, batch and installation. */
export function applicationFacts(application: ProjectApplication, { isDesigned }: ProjectSide): Fact[] {
  const { projectName, projectNo, managerName, managerNo, projectType, payBatch, productType, installCycle } = application;
  // The contract number has a row only once workflowFlag is AGREE_APPROVAL, and the return below
  // adds that row only if the side is designed.
  const contract: Fact[] = application.workflowFlag === 'AGREE_APPROVAL' ? [['合同号', application.contractNo]] : [];
  // An installCycle of 30 reads 30天, while 0 or an unknown one leaves out the whole row.
  const design: Fact[] = [
    ['产品方案', labelOf(schemes, projectType)],
    ['批次', payBatch],
    ['货品类型', readGoodType(productType).map(nodeName).join('/')],
    ['是否现场安装', onSite(application)],
    ...(installCycle ? [['安装周期', `${installCycle}天`] satisfies Fact] : []),
  ];
  return [
    ...(isDesigned ? contract : []),
    ['项目名称', projectName],
    ['项目编号', projectNo],
    ['项目经理', staffLabel({ staffName: managerName, staffNo: managerNo })],
    ['项目周期', periodOf(application.projectStartDate, application.projectEndDate)],
    ...(isDesigned ? design : []),
    ['状态', bookState(application)],
  ];
}

/**
 * The order of this list is the order of the lines in progressOf.
 */
const places: [keyof ProjectOrderGoods, string][] = [
  ['pendingQuantity', '待排产'],
  ['inProductionQuantity', '生产中'],
  ['inStockQuantity', '已入库'],
  ['committedQuantity', '待发'],
  ['loadingQuantity', '装车中'],
  ['waitInstallQuantity', '待安装'],
  ['installingQuantity', '已安装'],
  ['checkingQuantity', '待验收'],
];

/** Where an order's goods are, with the quantity: one line for each place. */
export const progressOf = ({ projectOrderMerchandiseDTOS }: ProjectOrder): string => {
  // Only the first goods record counts. A missing or empty list falls back to an empty record and
  // so gives an empty text.
  const [goods = {}] = projectOrderMerchandiseDTOS ?? [];
  // Number drops 0, "0" and unknown quantities, since NaN is falsy too. With pendingQuantity "5",
  // inStockQuantity "0", loadingQuantity 2 and the unit 件, two lines remain: 待排产： 5件 and 装车中： 2件.
  const filled = places.filter(([field]) => Number(goods[field]));
  return filled.map(([field, label]) => `${label}： ${goods[field]}${goods.unitName ?? ''}`).join('\n');
};

/**
 * The caller passes the text of the state, whereas applicationFacts works it out from the record
 * with bookState.
 */
export const orderFacts = (order: ProjectOrder, state: string): Fact[] => [
  ['合同号', order.contractNo],
  ['订单号', order.orderNo],
  ['版本号', order.version],
  ['项目名称', order.projectName],
  ['项目编号', order.projectNo],
  ['是否现场安装', onSite(order)],
  ['状态', state],
];
