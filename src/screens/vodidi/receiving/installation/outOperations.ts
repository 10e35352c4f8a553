import type { InstallItem, InstallSource, Issue, PickingPlan, Requisition } from '@/api/records/receiving/installation';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { dialog } from '@/documents/ask';
import { operation, readNow } from '@/documents/operation';
import { pickingListOf } from './installLines';
import { OutDialog } from './OutDialog';
import { inFirstUnit, outboundLines, outItems, returnLines } from './outLines';

/** Products of the same class that may be issued in place of a picking's own products, by the ids of these. */
export async function substitutesOf(plan: PickingPlan): Promise<Record<string, InstallItem[] | undefined>> {
  const { serviceName, storageOutPlanItemList } = pickingListOf(plan);
  const items = (storageOutPlanItemList ?? []).map(({ sourceProductId, storageOutPlanItemId }) => ({
    sourceProductIds: sourceProductId,
    storageOutPlanItemId,
    serviceName,
  }));
  return (await vodidiStorage.productClassifyListHaveExistToo(items)) ?? {};
}

/** Goods of a requisition are counted in the first unit alone. */
const countedIn = ({ planType }: InstallSource, items: InstallItem[]): InstallItem[] => (planType === 'USE' ? inFirstUnit(items) : items);

/** Issues what a plan holds. */
export const issue = <Plan extends PickingPlan | Requisition>(
  source: InstallSource,
  itemsOf: (plan: Plan) => InstallItem[],
  substitutes?: (plan: Plan) => ReturnType<typeof substitutesOf>,
) =>
  operation({
    point: '出库',
    ask: async (plan: Plan, page) => {
      const found = await substitutes?.(plan);
      const linesOf = (now: Plan) => outboundLines(countedIn(source, itemsOf(now)), found);
      return dialog(OutDialog, { title: '出库', lines: linesOf(plan), readLines: async () => linesOf(await readNow(plan, page)) });
    },
    send: ({ storageOutPlanId }, lines) =>
      call(vodidiStorage.storageOutAll, { ...source, storageOutPlanId, storageOutItemList: outItems(lines, '出库') }),
  });

/** Takes an issue back. */
export const takeBack = (source: InstallSource) =>
  operation({
    point: '退回',
    ask: (issued: Issue, page) => {
      if (issued.sendStatus === 'stop') throw '已结案,不能退回';
      const linesOf = ({ storageOutItemList = [] }: Issue) => returnLines(countedIn(source, storageOutItemList));
      return dialog(OutDialog, { title: '退回', lines: linesOf(issued), readLines: async () => linesOf(await readNow(issued, page)) });
    },
    send: ({ storageOutId }, lines) =>
      call(vodidiStorage.returnLibrary, { ...source, storageOutId, storageOutItemList: outItems(lines, '退回') }),
  });
