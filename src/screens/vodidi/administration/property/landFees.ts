import type {
  Land,
  LandCertificate,
  LandEntry,
  LandFee,
  LandPayment,
  TaxBasis,
  TaxCategory,
  TaxObject,
} from '@/api/records/administration/land';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { currency, math } from '@/core/unit/money';
import { isNumber } from '@/vocabulary/quantities';
import type { ChosenUnit } from '../kit/unitField';

/** The values from which all fees on a piece of land are calculated. */
export interface LandForm {
  acreage?: Choice;
  landSaleFees?: Choice;
}

/** One tax or fee, as it is entered. */
export interface FeeForm {
  productInfo?: Chosen<TaxCategory>;
  useInfo?: Chosen<TaxObject>;
  typea?: Choice;
  typeTwo?: ChosenUnit;
  /** The amount of the fee, which is calculated and never entered. */
  inventoryNum?: never;
}

/** A number above 0, with any number of decimals. */
const isMeasure = (text: string): boolean => isNumber(text, { length: 11 });

/** Throws what is wrong with the area or the price of the land. */
function checkLand({ acreage, landSaleFees }: LandForm): void {
  if (!isMeasure(textOf(acreage))) throw '面积为大于0的浮点型';
  if (!isMeasure(textOf(landSaleFees))) throw '土地出让金为大于0的浮点型';
}

/** The amount of a fee: a percentage of the land's price, or a price for each square metre. 0 as long as a number is missing. */
export function feeAmount({ acreage, landSaleFees }: LandForm, basis: TaxBasis | undefined, standard: string): string {
  const base = textOf(basis === 'Custom' ? landSaleFees : acreage);
  const amount = basis && isMeasure(standard) && isMeasure(base) ? math.multiply(standard, base) : 0;
  return currency(basis === 'Custom' ? math.divide(amount, 100) : amount, { prefix: '', fixed: 2 });
}

/** The fees with their present amounts, which follow from the land's area and price. */
export const withAmounts = (fees: LandFee[], land: LandForm): LandFee[] =>
  fees.map((fee) => {
    // If the record doesn't say how a fee was calculated, it stays as it is.
    if (!fee.type || !fee.receiptStandardNumber) return fee;
    const showMoney = feeAmount(land, fee.type, String(fee.receiptStandardNumber));
    return { ...fee, showMoney, money: Number(showMoney) };
  });

/** The fees with one more. Throws what is wrong with it. */
export function addFee(fees: LandFee[], { productInfo, useInfo, typea, typeTwo }: FeeForm, land: LandForm): LandFee[] {
  const standard = textOf(typea);
  checkLand(land);
  if (!productInfo?.value) throw '税费类别不能为空';
  if (!useInfo?.value) throw '计税对象不能为空';
  if (!standard) throw '税费标准不能为空';
  if (!typeTwo?.value) throw '收款单位不能为空';
  const basis: TaxBasis = useInfo.value;
  const isPercentage = isNumber(standard, { decimals: 2, most: 100, length: 11 });
  if (basis === 'Custom' && !isPercentage) throw '税费标准0-100的数字(两位小数)';
  if (basis === 'System' && !isMeasure(standard)) throw '税费标准为大于0的浮点型';
  const { propertyId = '', label: taxName = '' } = productInfo;
  // A typed name has no id.
  if (fees.some((fee) => fee.taxName === taxName || (propertyId && isSame(fee.propertyId, propertyId)))) throw '税费类别不能重复添加';
  const fee: LandFee = {
    taxManual: !propertyId,
    propertyId,
    parentId: useInfo.parentId,
    taxName,
    receiptStandardNumber: Number(standard),
    money: 0,
    showMoney: '',
    receiptStandard: basis === 'Custom' ? `土地出让金金额${standard}%` : `${standard}元/平方米`,
    businessId: typeTwo.value,
    businessName: typeTwo.label ?? '',
    businessType: typeTwo.dealingsUnit,
    contactsType: typeTwo.contactsType,
    addTaxRate: typeTwo.rate ?? 0,
    type: basis,
    reckonObjectName: basis,
    typeName: useInfo.label ?? '',
  };
  return [...fees, ...withAmounts([fee], land)];
}

/** Land as the server takes it, with its fees. */
export function landBody(land: LandForm, fees: LandFee[], pageId: number): LandEntry {
  checkLand(land);
  return {
    modal: withAmounts(fees, land),
    pageId,
    landName: '',
    addOrInit: 'tax_add',
    acreage: textOf(land.acreage),
    landSaleFees: textOf(land.landSaleFees),
  };
}

// Paying

export const nameOf = ({ taxName }: LandFee): string => taxName || '税费';

/** The unpaid rest of a fee. */
export const leftOf = ({ money, moneyPay }: LandFee): number => math.subtract(money, moneyPay);

export const openFees = ({ modal }: Land): LandFee[] => (modal ?? []).filter((fee) => leftOf(fee) !== 0);

/** The name of the row for an open fee, by its place. */
export const feeRow = (place: number): string => `name${place}`;

/** Fields that only the server sets. */
const bookkeeping = ['createDate', 'validStartTime', 'modifyDate', 'updateDate', 'isDelete', 'staff', 'tabLabel'];

/** The entered payment with its amount for each fee. Throws what is wrong with it. */
export function paymentBody(land: Land, values: FormValues): LandPayment {
  const fees = openFees(land);
  const typed = fees.map((_fee, place) => textOf(values[feeRow(place)]));
  const isAmount = (text: string): boolean => isNumber(text, { decimals: 2 });
  fees.forEach((fee, place) => {
    const text = typed[place]!;
    // A faulty amount is refused. If it were left out, this would only be noticed after the payment.
    if (text && Number(text) !== 0 && !isAmount(text)) throw `${nameOf(fee)}：非法金额，保留两位小数`;
    if (Number(text) > leftOf(fee)) throw `提交金额不能大于剩余总金额:${leftOf(fee)}!`;
  });
  if (!typed.some(isAmount)) throw '请至少填写一种税种';
  const moneySumPay = math.add(...typed.filter(isAmount));
  const most = math.add(land.moneySum, land.moneyPay);
  if (moneySumPay > most) throw `提交金额不能大于剩余总金额:${most}!`;
  return {
    ...Object.fromEntries(Object.entries(land).filter(([name]) => !bookkeeping.includes(name))),
    landName: textOf(values['landName']),
    addOrInit: 'tax_add',
    moneySumPay,
    state: land.status,
    modal: fees.map((fee, place) => (isAmount(typed[place]!) ? { ...fee, moneyPay: Number(typed[place]) } : fee)),
  };
}

// Certifying

export interface CertificateForm {
  landNumber?: Choice;
  area?: Choice;
  revocationPeriod?: Choice;
}

export function certificateBody(
  { landId, residualAcreage }: Land,
  { landNumber, area, revocationPeriod }: CertificateForm,
): LandCertificate {
  const [useAcreage, landTerm] = [textOf(area), textOf(revocationPeriod)];
  const isKnown = residualAcreage !== undefined && residualAcreage !== null && residualAcreage !== '';
  if (isKnown && Number(useAcreage) > Number(residualAcreage)) throw `最大面积:${residualAcreage}!`;
  return { landId, assetsCode: textOf(landNumber), useAcreage, landTerm };
}
