import type { Choice, ChoiceLoader } from '@/components/form/formField';
import { readPage } from '@/components/list/readPage';

const useStates: Record<string, string | undefined> = {
  WAITUSE: '待启用',
  USING: '已启用',
  STORAGE: '已入库',
  SELLED: '已出售',
  RENTED: '已出租',
  SCRAPED: '已报废',
  RECEIVED: '已领用',
};
export const assetStateOf = (state = ''): string => useStates[state] ?? '无';

const sources: Record<string, string | undefined> = {
  BUY: '购买',
  BENEFICIARY: '受捐',
  FINANCELEASE: '融资租赁',
  PROCESSPROJECT: '在建工程',
  IMPROVE: '设备改良',
};

export const assetSourceOf = (source = ''): string => sources[source] ?? '';

/** The look-up answers with assets: several have the same name, and some have no supplier. */
export const distinct =
  (load: ChoiceLoader): ChoiceLoader =>
  async (params) => {
    const answer = readPage(await load(params));
    const named = answer.rows.filter(({ label }: Choice) => label);
    return { itemList: [...new Map(named.map((entry: Choice) => [entry.label, entry])).values()], totalPage: answer.pages };
  };
