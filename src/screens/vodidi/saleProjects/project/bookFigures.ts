import type { ProjectBook } from '@/api/records/saleProjects/saleProjects';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';

const digits = '零一二三四五六七八九';

/** A whole number below 100 in Chinese, as in headings: 21 is 二十一. */
export function chinNumber(number: number): string {
  const [tens, units] = [Math.floor(number / 10), number % 10];
  if (!tens) return digits.charAt(units);
  return `${tens > 1 ? digits.charAt(tens) : ''}十${units ? digits.charAt(units) : ''}`;
}

const material = '产品直接材料成本';

/** The percentage of a price that is profit. `factor` makes the material dearer by the part that is lost. */
export function getRate(costs: NonNullable<ProjectBook['costList']>, price: Amount, factor: Amount): string {
  const { add, subtract, multiply, divide } = unit.math;
  const materialCost = costs.find(({ label }) => label === material)?.value;
  const others = costs.filter(({ label }) => label !== material).map(({ value }) => value);
  const total = add(multiply(materialCost, factor), ...others);
  return `${unit.currency(multiply(divide(subtract(price, total), price), 100), { prefix: '', fixed: 2, format: true })}%`;
}
