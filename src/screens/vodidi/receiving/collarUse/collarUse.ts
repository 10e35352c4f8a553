import type { RouteParams } from '@/components/page/pageProps';
import type { Choice } from '@/components/form/formField';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import { isCounted, isQuantity } from '@/vocabulary/quantities';

export type CollarUseState = 'WAIT_SUBMIT' | 'TWAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

export const collarUseTabs: { title: string; value: CollarUseState }[] = [
  { title: '待提交', value: 'WAIT_SUBMIT' },
  { title: '待审批', value: 'TWAIT_AUDIT' },
  { title: '已通过', value: 'ALREADY_RATIFY' },
  { title: '未通过', value: 'ALREADY_FAIL' },
];

export const collarUseTypes: Choice[] = [
  { label: '生产领用', value: 'PRODUCTION' },
  { label: '办公领用', value: 'OFFICE' },
  { label: '研发领用', value: 'RESEARCH' },
  { label: '其他领用', value: 'OTHER' },
];

export interface CollarUseLine {
  type: string;
  /** On hand when the line was chosen. */
  inventoryPlanQuantity: number;
  planQuantity: number;
  productId: string | number;
  productName: string;
  unitName: string;
  unitType: string;
  /** Its name alone may be shown. */
  confidential?: boolean;
  [field: string]: unknown;
}

export interface CollarUse {
  collarUseId?: string | number;
  departmentId?: string | number;
  departmentName?: string;
  staffId?: string | number;
  staffName?: string;
  sourceNum?: string;
  sourceNumId?: string | number;
  sourceType?: string;
  materialId?: string | number;
  billNo?: string;
  createDate?: string;
  status?: CollarUseState;
  tabValue?: CollarUseState;
  items?: CollarUseLine[];
}

/** The product's fields as a line names them. */
const renamed: Record<string, string> = {
  imgUrl: 'pic1',
  specificationId: 'stardId',
  specificationName: 'stardName',
  sourceCompanyId: 'sourceCompanyId',
};
const sameNamed = [
  'productName',
  'productCode',
  'goodsId',
  'goodsName',
  'brandId',
  'brandName',
  'gradeId',
  'gradeName',
  'modelId',
  'modelName',
  'colorId',
  'colorName',
  'unitId',
  'unitName',
  'unitType',
  'subjectId',
  'subjectName',
];

function toLine(product: Choice, type: string, planQuantity: number): CollarUseLine {
  const names = [...Object.entries(renamed), ...sameNamed.map((name) => [name, name] as const)];
  const texts = Object.fromEntries(names.map(([name, from]) => [name, product[from] ?? '']));
  const { value: productId, quantity = 0, price } = product;
  return { ...(texts as unknown as CollarUseLine), type, planQuantity, productId, inventoryPlanQuantity: Number(quantity) || 0, price };
}

const longest = 11;

/** The lines with what was entered, or the fault that keeps it out. A product stands under one type only. */
export function addCollarUseLine(lines: CollarUseLine[], product: Choice, type: string, quantity: string): CollarUseLine[] {
  const { unitType } = product;
  if (!isQuantity(quantity, unitType) || quantity.length > longest) {
    throw isCounted(unitType) ? '数量：大于零11位以下的正整数' : '数量：大于零11位以下的数字(四位小数)';
  }
  const same = lines.find(({ productId }) => productId === product.value);
  if (same && same.type !== type) throw '物料信息已存在类型';
  if (!same) return [...lines, toLine(product, type, Number(quantity))];
  return lines.map((line) => (line === same ? { ...line, planQuantity: unit.math.add(line.planQuantity, quantity) } : line));
}

const stateOfAudit: Record<string, CollarUseState | undefined> = {
  Wait_Audit: 'TWAIT_AUDIT',
  WAIT_SUBMIT: 'WAIT_SUBMIT',
  Already_Ratify: 'ALREADY_RATIFY',
  Already_Fail: 'ALREADY_FAIL',
  Wait_Up_Audit: 'ALREADY_RATIFY',
};

/** The state of an opened record. From the approvals and work tasks it comes as the state of the audit. */
export function stateOf(route: RouteParams, values: Pick<CollarUse, 'status'> = {}): CollarUseState | '' {
  const { _sourceType, auditState, status, tabValue } = route;
  const isLinked = (_sourceType === 'approval' || _sourceType === 'workTasks') && auditState;
  if (!isLinked) return values.status ?? tabValue ?? status ?? '';
  if (_sourceType === 'approval' && auditState !== 'Wait_Audit' && auditState !== 'Already_Fail') return status ?? '';
  return stateOfAudit[auditState] ?? 'TWAIT_AUDIT';
}

export type CollarUseAction = 'cancel' | 'edit' | 'submit' | 'approve' | 'delete';

/** What can be done in each state. */
export const collarUseButtons: Record<string, { title: string; action: CollarUseAction; type?: 'white' }[] | undefined> = {
  WAIT_SUBMIT: [
    { title: '提交', action: 'submit' },
    { title: '修改', action: 'edit', type: 'white' },
    { title: '取消', action: 'cancel', type: 'white' },
  ],
  TWAIT_AUDIT: [
    { title: '审批', action: 'approve' },
    { title: '取消', action: 'cancel', type: 'white' },
  ],
  ALREADY_FAIL: [{ title: '删除', action: 'delete' }],
};

/** A line as products are shown. */
export function formatItem(line: CollarUseLine): ProductLine {
  if (line.confidential) return { className: line.productName };
  const { goodsName, className, specificationName, stardName, unitName, baseUnitName, productImg, imgUrl, packageName } = line as Record<
    string,
    any
  >;
  return {
    ...line,
    className: goodsName || className || line.productName,
    stardName: specificationName || stardName,
    smallUnitName: unitName || baseUnitName,
    picture: unit.getUploadUrl(productImg || imgUrl || ''),
    packageValueList: packageName,
    quantity: `${line.planQuantity}${line.unitName}`,
    expandList: [{ label: '类型', value: collarUseTypes.find(({ value }) => value === line.type)?.label }],
  };
}
