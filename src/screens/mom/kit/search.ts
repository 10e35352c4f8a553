import { momCommon } from '@/api/momCommon';
import { momProduction } from '@/api/momProduction';
import type { ReportState } from '@/api/records/mom/lineProcedures';
import { departmentTreeField, makingDepartments } from '@/components/business/staffFields';
import type { FieldSettings, FormField } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { withRel } from '@/components/page/permissions';
import type { Page } from '@/documents/operation';

export const firstPage = { pageIndex: 1, pageSize: 20 };

/** Any production line. */
export const lineField = <Name extends string>(title: string, name: Name, more: FieldSettings = {}): Named<Name> =>
  choiceField(title, name, 'lineName', choices(momProduction.list, 'lineName', 'id'), more);

const department = (): FormField => departmentTreeField('部门名称', 'departmentId', makingDepartments);

/** A department, and any production line of it. */
export const lineSearch = (): FormField[] => [
  department(),
  { ...lineField('生产线名称', 'prodLineId'), within: { row: 'departmentId', as: 'departmentId' } },
];

/** The look-ups for the search use the names of the two report states the other way round. */
const exchanged: Record<string, ReportState | undefined> = { HAS_TIP: 'AlREADY_CLOSED', AlREADY_CLOSED: 'HAS_TIP' };

/** The search of a tab of procedures or reports. Each row offers what fits the rows above it. */
export function reportSearch(page: Page, tab: string): FormField[] {
  const more = () => withRel({ prodTipEnum: exchanged[tab] ?? tab }, page.permissions.perAddRel);
  const inDepartment = { row: 'departmentId', as: 'departmentId' };
  return [
    department(),
    {
      ...choiceField(
        '生产线名称',
        'prodLineId',
        'productionLineName',
        choices(momCommon.selectProductionProdLineName, 'productionLineName', 'prodLineId', more),
      ),
      within: inDepartment,
    },
    {
      ...choiceField('产品名称', 'productId', 'productName', choices(momCommon.scanSelectProductName, 'productName', 'productId', more)),
      within: [inDepartment, { row: 'prodLineId', as: 'prodLineId' }],
    },
  ];
}

/** The field for the time at which something was done, to the second. */
export const timeSearch: FormField = { ...periodField, title: '时间' };

/** The server's names for the two ends of `timeSearch`. */
export const timeNames = { date: ['startDate', 'endDate'] } as const;
