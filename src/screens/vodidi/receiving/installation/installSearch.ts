import { vodidiStorage } from '@/api/vodidiStorage';
import type { ChoiceLoader, FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { getProductLabel } from '@/core/productTexts';
import type { InstallItem } from './installRecords';
import type { InstallTab } from './installKinds';

/** What a look-up calls a product. */
export const productLabel = (row: InstallItem): string | undefined => getProductLabel(row) || row.productAttributes || row.productName;
const period: FormField = { type: 'daterange', title: '起止时间', name: 'date', showTime: true, attr: { placeholder: '请选择' } };

/** By project, product and time. */
export const pickingSearch = (): FormField[] => [
  select('项目名称', 'projectName', 'projectName', choices(vodidiStorage.listInstallStockByProjectName, 'projectName', 'projectName')),
  select('货品信息', 'sourceProductId', 'productName', choices(vodidiStorage.listInstallStockByProduct, 'productName', 'sourceProductId')),
  period,
];

/** Plans and issues keep their products in different places. */
function productQuery({ list, filter }: InstallTab): ChoiceLoader {
  const isPlan = list === vodidiStorage.listSceneInstallUsePage;
  const load = isPlan ? vodidiStorage.listSceneInstallUseByProduct : vodidiStorage.selectStorageOutGoodsNames;
  const source = isPlan
    ? { planStatus: filter['planStatus'], sourceType: 'INSTALL_REQUISITION' }
    : { documentState: filter['outType'], sourceTypeProject: 'INSTALL_REQUISITION' };
  return choices(load, productLabel, 'sourceProductId', () => ({ planType: 'USE', ...source }));
}

export const requisitionSearch = (tab: InstallTab): FormField[] => [
  select('项目名称', 'projectName', 'projectName', choices(vodidiStorage.listInstallStockQueryProject, 'projectName', 'projectName')),
  select('物料名称', 'sourceProductId', 'productName', productQuery(tab)),
  period,
];
