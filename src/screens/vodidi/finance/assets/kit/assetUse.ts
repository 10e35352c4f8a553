import { type Call, call, type PageOf } from '@/api/endpoint';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import type { Depreciation } from '@/api/records/finance/fixedAssets';
import type { AssetMove, AssetOrder, AssetOrderLine, AssetUse } from '@/api/records/issuing/assetOrders';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, departmentTreeField, staffField } from '@/components/business/staffFields';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { choiceField, choices, unpaged } from '@/components/form/lookup';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { toRatio } from '../../kit/figures';

/** The department that gets an asset, and the asset's depreciation from then on. */
export interface AssetHandover {
  department?: Chosen<Department>;
  principal?: Chosen<StaffRecord>;
  /** The residual value, in percent. */
  tax?: Choice;
  /** The number of months until only the residual value is left. */
  term?: Choice;
}

export const departments = call(vodidiHuman.selectDepartmentListByOrganizationStructure, {});

/** The field for the department that gets an asset. All departments come at once. */
export const allDepartments = () => ({
  ...choiceField(
    ...(['使用部门', 'department', 'departmentName'] as const),
    unpaged(choices(vodidiHuman.selectDepartmentListByOrganizationStructure, 'departmentName', 'departmentId'), 'departmentName'),
  ),
  required: true,
});

export const theirStaff = call(vodidiHuman.selectStaffListByMainDepartIdBeforeNext, {});

/** The fields for the department that gets the asset, and for the person who is responsible there. */
export const handoverFields = (
  department: FormField<AssetHandover> = departmentField('使用部门', 'department', departments),
  from: Call<PageOf<StaffRecord> | undefined> = theirStaff,
): FormField<AssetHandover>[] => [department, staffField('负责人', 'principal', { department: 'department', from })];

/** The same fields with a tree of departments, so that a team can get the asset, too. */
export const handoverInTree = (): FormField<AssetHandover>[] => handoverFields(departmentTreeField('使用部门', 'department'));

/** The fields for the depreciation, when an asset is used for the first time. `fault` is the message for any wrong number. */
export const depreciationFields = (fault?: string): FormField<AssetHandover>[] => [
  {
    type: 'input',
    title: '净残值率',
    name: 'tax',
    required: true,
    number: { decimals: 2, most: 100, length: 11, fault: fault ?? '残值率为大于0小于100的浮点型' },
    attr: { placeholder: '请填写', suffix: '%' },
  },
  {
    type: 'input',
    title: '折旧年限',
    name: 'term',
    required: true,
    number: { decimals: 0, fault: fault ?? '折旧年限为非零正整数' },
    attr: { placeholder: '十年填120', suffix: '个月' },
  },
];

function placeOf({ department, principal }: AssetHandover) {
  const { value, label } = lastLevel(department) ?? {};
  return { departmentId: value, departmentName: label, staffId: principal?.value, staffName: principal?.staffName };
}

export function moveBody(fixedId: AssetMove['fixedId'], entered: AssetHandover): AssetMove {
  const { departmentProperty, departmentType } = lastLevel<Chosen<Department>>(entered.department) ?? {};
  return { fixedId, ...placeOf(entered), departmentType: departmentProperty ?? departmentType };
}

/** The depreciation from now on. */
export const depreciationOf = ({ tax, term }: AssetHandover): Depreciation => ({
  depreciationTerm: textOf(term),
  remainsRate: toRatio(textOf(tax)),
});

export function startBody(fixedId: AssetMove['fixedId'], entered: AssetHandover): AssetUse {
  const { departmentProperty, departmentType } = entered.department ?? {};
  return {
    fixedId,
    ...placeOf(entered),
    departmentType: departmentType ?? departmentProperty,
    remainsRate: unit.math.divide(textOf(entered.tax), 100),
    depreciationTerm: textOf(entered.term),
    invokingService: 'basicInfoInvoking',
  };
}

const unusedStates = ['WAITUSE', 'STORAGE'];

/** The assets of an order that wait for their use. Those that were sold or scrapped since don't. */
export const waitingOf = ({ orderMerchandiseDTO }: AssetOrder): AssetOrderLine[] =>
  (orderMerchandiseDTO ?? []).filter(
    ({ fixedAssetsItemId, useStatus }) => fixedAssetsItemId && (!useStatus || unusedStates.includes(useStatus)),
  );

/** Starts the use of several assets from one order. */
export function startSeveralBody(lines: AssetOrderLine[], entered: AssetHandover): AssetUse {
  const [first] = lines;
  const fixedIdList = lines.map(({ fixedAssetsItemId }) => fixedAssetsItemId);
  return { ...startBody(fixedIdList[0], entered), fixedIdList, purchaseOrderNo: first?.orderNo };
}
