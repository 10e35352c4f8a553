import { type Call, call, type PageOf } from '@/api/endpoint';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import type { Depreciation } from '@/api/records/finance/fixedAssets';
import type { AssetMove, AssetOrder, AssetOrderLine, AssetUse } from '@/api/records/issuing/assetOrders';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, departmentTreeField, staffField } from '@/components/business/staffFields';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { toRatio } from '../../kit/figures';

/** To whom an asset is given, and how it loses its value from then on. */
export interface AssetHandover {
  department?: Chosen<Department>;
  principal?: Chosen<StaffRecord>;
  /** What it is worth at the end, in percent. */
  tax?: Choice;
  /** After so many months. */
  term?: Choice;
}

export const departments = call(vodidiHuman.selectDepartmentListByOrganizationStructure, {});
export const theirStaff = call(vodidiHuman.selectStaffListByMainDepartIdBeforeNext, {});

/** To which department it goes, and who answers for it there. */
export const handoverFields = (
  department: FormField<AssetHandover> = departmentField('使用部门', 'department', departments),
  from: Call<PageOf<StaffRecord> | undefined> = theirStaff,
): FormField<AssetHandover>[] => [department, staffField('负责人', 'principal', { department: 'department', from })];

/** The same, where it can also go to a team. */
export const handoverInTree = (): FormField<AssetHandover>[] => handoverFields(departmentTreeField('使用部门', 'department'));

/** What is asked besides when it is used for the first time. `fault`: what the user reads of any wrong number. */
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
    attr: { placeholder: '请填写', suffix: '个月' },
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

/** How fast an asset loses its value from now on. */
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

/** What has come with an order and waits for its use: what was sold or scrapped since does not. */
export const waitingOf = ({ orderMerchandiseDTO }: AssetOrder): AssetOrderLine[] =>
  (orderMerchandiseDTO ?? []).filter(
    ({ fixedAssetsItemId, useStatus }) => fixedAssetsItemId && (!useStatus || unusedStates.includes(useStatus)),
  );

/** The same for several assets that came with one order. */
export function startSeveralBody(lines: AssetOrderLine[], entered: AssetHandover): AssetUse {
  const [first] = lines;
  const fixedIdList = lines.map(({ fixedAssetsItemId }) => fixedAssetsItemId);
  return { ...startBody(fixedIdList[0], entered), fixedIdList, purchaseOrderNo: first?.orderNo };
}
