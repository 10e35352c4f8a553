import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import { pagedAs } from '@/api/endpoint';

const useStates: Record<string, string | undefined> = {
  WAITUSE: '待启用',
  USING: '已启用',
  STORAGE: '已入库',
  SELLED: '已出售',
  RENTED: '已出租',
  SCRAPED: '已报废',
  RECEIVED: '已领用',
};
export const assetStateOf = (state?: string): string => useStates[state ?? ''] ?? '无';

/** The states of an asset, with the title of the day on which each began. "all" stands for any state. */
export const assetFates: readonly { value: string; title: string; time?: string }[] = [
  { value: 'all', title: '全部' },
  { value: 'STORAGE', title: '已入库' },
  { value: 'ACCEPTED', title: '已验收' },
  { value: 'WAITUSE', title: '待启用' },
  { value: 'USING', title: '已启用' },
  { value: 'SELLED', title: '已出售', time: '出售时间' },
  { value: 'INVESTMENT', title: '已投资', time: '投资时间' },
  { value: 'RENTED', title: '已出租', time: '出租时间' },
  { value: 'SCRAPED', title: '已报废', time: '报废时间' },
  { value: 'RECEIVED', title: '已领用', time: '领用时间' },
  { value: 'DONATE', title: '已捐赠', time: '捐赠时间' },
  { value: 'IMPROVED', title: '已改良', time: '改良时间' },
  { value: 'CLEARED', title: '已清理', time: '清理时间' },
];

/** Whether a department has the asset, or is going to get it. */
export const isInHouse = (state?: string): boolean => ['STORAGE', 'ACCEPTED', 'WAITUSE', 'USING'].includes(state ?? '');

const sources: Record<string, string | undefined> = {
  BUY: '购买',
  BENEFICIARY: '受捐',
  FINANCELEASE: '融资租赁',
  PROCESSPROJECT: '在建工程',
  IMPROVE: '设备改良',
};

export const assetSourceOf = (source?: string): string => sources[source ?? ''] ?? '';

const categories: Record<string, string | undefined> = {
  HOUSE: '房屋建筑物',
  MACHINE: '机器设备',
  TRANSPORT: '运输工具',
  FURNITURE: '家具用具',
  ELECTRONIC: '电子设备',
  OTHER: '其他',
};

export const assetCategoryOf = (category?: string): string => categories[category ?? ''] ?? '';

/** The look-up finds assets: several have the same name, which is offered once. Those without a name are left out. */
export const distinct = (load: ChoiceLoader): ChoiceLoader =>
  pagedAs(load, async (params) => {
    const answer = readPage(await load(params));
    const named = answer.rows.filter(({ label }: Choice) => label);
    return { itemList: [...new Map(named.map((entry: Choice) => [entry.label, entry])).values()], totalPage: answer.pages };
  });
