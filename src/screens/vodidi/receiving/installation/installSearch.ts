import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { ungranted } from '@/components/page/permissions';

/** Search fields for project, product and time. */
export const pickingSearch = (): FormField[] => [
  select('项目名称', 'projectName', 'projectName', choices(vodidiStorage.listInstallStockByProjectName, 'projectName', 'projectName')),
  select('货品信息', 'sourceProductId', 'productName', choices(vodidiStorage.listInstallStockByProduct, 'productName', 'sourceProductId')),
  periodField,
];

/** Plans and issues keep their products in different places, so each has a look-up of its own. */
export const requisitionSearch = (products: ChoiceLoader) => (): FormField[] => [
  select('项目名称', 'projectName', 'projectName', choices(vodidiStorage.listInstallStockQueryProject, 'projectName', 'projectName'), {
    permission: ungranted,
  }),
  select('物料名称', 'sourceProductId', 'productName', products),
  periodField,
];
