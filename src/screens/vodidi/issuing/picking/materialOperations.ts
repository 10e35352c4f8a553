import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import { pointNames } from '@/components/page/permissions';
import { dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { alternativeQuery, withAlternatives } from '@/stock/outbound/alternatives';
import { itemsOf } from '../stockOutLines';
import { issue, type Prepare, refuseClosed, refuseReturned, takeBack } from '../stockOutOperations';
import { closingFault, closingRows, toClosing } from './closing';
import { MaterialCloseModal } from './MaterialCloseModal';
import { MaterialOutboundModal } from './materialModals';
import { withPlanned } from './materialStock';

const planType = 'PRODUCTION_ORDER';

/** Whether material is for a project's installation. Plans and records say so in different fields. */
export const isForInstallation = ({
  storageOutPlanItemList,
  projectMaterialRequisitionEntity: project,
  sourceType,
}: StockOutDocument): boolean => (storageOutPlanItemList ? project?.pickingType === 'INSTALL' : sourceType === 'INSTALL_PICKING');

/** Throws why nothing can leave for a manufacture order. */
export function refuseIssue({ outStatus }: StockOutDocument): void {
  if (outStatus === 'STOP') throw '生产已结案,不能出库';
}

/** A single line that is picked automatically keeps the whole plan from being issued by hand. */
export function refuseAutomatic(items: StockOutItem[]): void {
  const automatic = items.filter(({ planItemStatus }) => planItemStatus === 'AUTOMATIC_PICKING');
  if (automatic.length) throw `【${automatic.map(({ productName }) => productName).join(',')}】 只能自动领料`;
}

/** Throws why issued material cannot come back. */
export function refuseReturn(record: StockOutDocument): void {
  if (!record.storageOutPlanId) throw '自动领料数据不可退回';
  refuseClosed(record);
  refuseReturned(itemsOf(record), 'outPlanCount', '物料退回量以达到上限或部分物料退回量以达到上限');
}

/** Looks up which products may replace each material, and how much manufacturing has planned of it. */
const prepare: Prepare = async (items, plan, page) => {
  const [alternatives, planned] = await Promise.all([
    page.read(call(vodidiStorage.productClassifyListHaveIndefiniteInfo, { classification: items.map(alternativeQuery) })),
    page.read(call(momProduction.getOutMomPlanQuantity, { manufacturingSn: plan.makeName })),
  ]);
  return withPlanned(withAlternatives(items, alternatives), plan, planned);
};

export const issueMaterial = (isProject: boolean) =>
  issue({
    planType,
    settings: {
      moduleEnum: 'MATERIAL_OUTBOUND',
      batchParams: { stockType: 'QUALIFIED', updateType: 'USABLE_STOCK' },
      stockOutType: 'PRODUCTION_OUTBOUND',
    },
    refuse: refuseIssue,
    check: (plan) => isProject || refuseAutomatic(itemsOf(plan)),
    prepare,
    Dialog: MaterialOutboundModal,
  });

export const returnMaterial = takeBack({ planType, refuse: refuseReturn });

/** Closes a plan with all its materials, whichever are ticked. */
export const closeMaterial = (isProject: boolean) =>
  operation({
    point: pointNames.perSwitchRel,
    needed: 'never',
    title: '结案',
    // The losses are reckoned from what was issued and returned until now.
    isVerdict: true,
    ask: (plan: StockOutDocument) => {
      const rows = closingRows(itemsOf(plan), isProject);
      if (!rows.length) throw '暂无数据';
      return dialog(MaterialCloseModal, { rows, isProject });
    },
    send: (plan, rows) => {
      const fault = closingFault(rows);
      if (fault) throw fault;
      return call(vodidiStorage.storageOutClosedProductBatch, toClosing(plan, rows, isProject));
    },
  });
