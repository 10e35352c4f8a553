import type { ClassAttributeValues } from '@/api/madeGoods';
import { goods } from './goods';
import { attributeNames, attributesOf } from './saleProjects';

/** What else is said of goods that are made for a customer. Most classes have nothing of their own, and some no attributes at all. */
const features: Record<string, string[]> = { 瓷砖: ['倒角方式', '背面刻字'], 板材: ['封边'] };
const brands: Record<string, string[]> = { 瓷砖: ['禾砖', '来图定制'], 涂料: ['云彩'], 板材: ['栎木'] };

const idOf = (wanted: string): string => attributeNames.find(({ name }) => name === wanted)!.value;

/** What goods of a class can be made like. */
export function madeLike(classId: unknown): ClassAttributeValues[] {
  const className = goods.find((product) => product.classId === String(classId))?.className ?? '';
  const ownBrands = brands[className]?.map((attrName, index) => ({ attrName, attrValueId: `${idOf('品牌')}${index}` }));
  return [
    ...(ownBrands ? [{ attrId: idOf('品牌'), attrs: ownBrands }] : []),
    ...attributesOf(className),
    ...(features[className] ?? []).map((featureName) => ({ attrId: idOf('其他'), featureName })),
  ];
}
