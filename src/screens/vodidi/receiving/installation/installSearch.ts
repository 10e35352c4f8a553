import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ChoiceLoader, FormField } from '@/components/form/formField';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { getProductLabel } from '@/frame/core/productTexts';
import type { InstallItem } from './installRecords';
import type { InstallTab } from './installKinds';

type Row = InstallItem & { projectName?: string; customerName?: string; customerId?: string | number };

/** The rows of a look-up as a picker's choices. */
export const choices =
  (
    load: (params: Params) => Promise<unknown>,
    labelOf: (row: Row) => string | undefined,
    valueOf: (row: Row) => unknown,
    more: () => Params = () => ({}),
  ): ChoiceLoader =>
  async (params) => {
    const { rows, page, pages, total } = readPage((await load({ ...params, ...more() })) as PageAnswer<Row>);
    return {
      itemList: rows.map((row) => ({ ...row, label: labelOf(row), value: valueOf(row) })),
      currentPage: page,
      totalPage: pages,
      totalNum: total,
    };
  };

const firstPage = { current: 1, size: 20 };

export const select = (title: string, name: string, searchName: string, list: ChoiceLoader): FormField => ({
  type: 'select',
  title,
  name,
  attr: { placeholder: `请选择${title}`, searchName, currentPageName: 'current', params: firstPage, showSearchBar: true, list },
});

export const productLabel = (row: Row): string | undefined => getProductLabel(row) || row.productAttributes || row.productName;
const period: FormField = { type: 'daterange', title: '起止时间', name: 'date', showTime: true, attr: { placeholder: '请选择' } };

/** By project, product and time. */
export const pickingSearch = (): FormField[] => [
  select(
    '项目名称',
    'projectName',
    'projectName',
    choices(
      vodidiStorage.listInstallStockByProjectName,
      ({ projectName }) => projectName,
      ({ projectName }) => projectName,
    ),
  ),
  select(
    '货品信息',
    'sourceProductId',
    'productName',
    choices(
      vodidiStorage.listInstallStockByProduct,
      ({ productName }) => productName,
      ({ sourceProductId }) => sourceProductId,
    ),
  ),
  period,
];

/** Plans and issues keep their products in different places. */
function productQuery({ list, filter }: InstallTab): ChoiceLoader {
  const isPlan = list === vodidiStorage.listSceneInstallUsePage;
  const load = isPlan ? vodidiStorage.listSceneInstallUseByProduct : vodidiStorage.selectStorageOutGoodsNames;
  const source = isPlan
    ? { planStatus: filter['planStatus'], sourceType: 'INSTALL_REQUISITION' }
    : { documentState: filter['outType'], sourceTypeProject: 'INSTALL_REQUISITION' };
  return choices(
    load,
    productLabel,
    ({ sourceProductId }) => sourceProductId,
    () => ({ planType: 'USE', ...source }),
  );
}

export const requisitionSearch = (tab: InstallTab): FormField[] => [
  select(
    '项目名称',
    'projectName',
    'projectName',
    choices(
      vodidiStorage.listInstallStockQueryProject,
      ({ projectName }) => projectName,
      ({ projectName }) => projectName,
    ),
  ),
  select('物料名称', 'sourceProductId', 'productName', productQuery(tab)),
  period,
];
