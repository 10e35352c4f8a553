import { isSame } from '@/core/trees';
import type { Beneficiary, Member, MemberWelfare } from '@/api/records/crm/loyalty';
import type { ReformProduct } from '@/api/records/production/reforms';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isCounted, numberOf, quantityRule } from '@/vocabulary/quantities';

/** The member who gets something, and the product. */
export interface WelfareHead {
  type?: Choice;
  customerName?: Chosen<Member>;
  productName?: Chosen<ReformProduct>;
}

export interface BeneficiaryValues {
  staffName?: Choice;
  number?: Choice;
}

/** The beneficiaries with a new one added. Throws what is wrong with the new one. */
export function addBeneficiary(
  lines: Beneficiary[],
  { staffName, number }: BeneficiaryValues,
  { productName }: WelfareHead,
): Beneficiary[] {
  if (!staffName?.value) throw '受益人不能为空';
  if (!textOf(number)) throw '数量不能为空';
  // Users may type 03 for 3.
  const productQuantity = numberOf(textOf(number), quantityRule(productName?.unitType));
  if (productQuantity === undefined) throw isCounted(productName?.unitType) ? '下单量请输入正整数' : '下单量请输入最多保留四位小数的正数';
  if (lines.some(({ employeeId }) => isSame(employeeId, staffName.value))) throw '请不要重复添加';
  return [...lines, { employeeName: staffName.label ?? '', employeeId: staffName.value, productQuantity: String(productQuantity) }];
}

/** The welfare as it is sent. The chosen values replace those of the changed record. */
export const welfareOf = (
  { type, customerName, productName }: WelfareHead,
  lines: Beneficiary[],
  changed?: MemberWelfare,
): MemberWelfare => ({ ...changed, ...customerName, ...productName, memberCategory: type?.value, memberWelfareDetailDTOS: lines });
