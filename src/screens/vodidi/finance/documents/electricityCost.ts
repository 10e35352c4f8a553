import type { ElectricityCost, ElectricityCostEntry } from '@/api/records/finance/electricityCosts';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { figureOf } from '../kit/amountForms';
import { longest } from './amounts';

export interface CostForm {
  costName?: Choice;
  unit?: Choice;
  price?: Choice;
  usage?: Choice;
  money?: Choice;
}

/** The kinds of costs, with their units. */
const units: Record<string, string | undefined> = { 电费: '度', 水费: '吨', 燃气费: '立方米', 蒸汽费: '吨' };

export const costTypes: Choice[] = Object.keys(units).map((name) => ({ label: name, value: name }));

export const unitOf = (costingType?: string): string => units[costingType ?? ''] ?? '单位';

/** The costs. Empty until price and quantity are known. */
export function costOf({ price, usage }: CostForm): string {
  const [each, quantity] = [textOf(price), textOf(usage)];
  return Number(each) && Number(quantity) ? unit.currency(unit.math.multiply(each, quantity), { prefix: '', fixed: 2 }) : '';
}

/** The entered document as the server takes it. Throws what is wrong. */
export function costBody(entered: CostForm): ElectricityCostEntry {
  const rule = { length: longest };
  return {
    costingType: entered.costName?.label,
    receCompanyId: entered.unit?.value,
    receCompanyName: entered.unit?.label,
    price: figureOf(entered.price, { ...rule, decimals: 6 }, '单价请输入最多保留六位小数的正数且字符长度不能大于15位'),
    useQuantity: figureOf(entered.usage, { ...rule, decimals: 4 }, '使用量请输入最多保留四位小数的正数且字符长度不能大于15位'),
    money: textOf(entered.money) || costOf(entered),
  };
}

/** The document that is changed, as the form holds it. */
export function costEntered({ costingType, receCompanyId, receCompanyName, price, useQuantity, money }: ElectricityCost): CostForm {
  return {
    costName: knownText(costingType),
    unit: namedChoice(receCompanyName, receCompanyId),
    price: knownText(price),
    usage: knownText(useQuantity),
    money: knownText(money),
  };
}
