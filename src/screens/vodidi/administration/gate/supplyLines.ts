import type { SupplyEntry, SupplyLine, SupplyRequest } from '@/api/records/administration/gate';
import type { StockedProduct } from '@/api/records/receiving/collarUse';
import type { ProductLine } from '@/components/card/KtProductItem';
import { lastLevel, namedChoice, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { isSame } from '@/core/trees';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { quantityFault } from '@/vocabulary/quantities';

export interface RecipientForm {
  department?: Choice;
  staffName?: Chosen<{ staffName: string }>;
}

export interface SupplyForm {
  product: Chosen<StockedProduct>;
  number: Choice;
}

/** A product with the requested quantity. */
export interface AskedSupply {
  productId?: string;
  productName: string;
  unitName: string;
  unitType?: string;
  picture?: string;
  quantity: number;
}

/** Why the requested quantity isn't possible. */
export const supplyFault = ({ quantity, unitType }: { quantity: Amount; unitType?: string }): string | undefined =>
  quantityFault(String(quantity ?? ''), unitType, '数量');

/** The lines with one more. If the product is listed already, its quantity grows. */
export function addSupply(lines: AskedSupply[], { product, number }: SupplyForm): AskedSupply[] {
  const { unitType } = product;
  const fault = supplyFault({ quantity: textOf(number), unitType });
  if (fault) throw fault;
  const quantity = Number(textOf(number));
  const same = lines.find(({ productId }) => String(productId) === String(product.value));
  if (same) return lines.map((line) => (line === same ? { ...line, quantity: unit.math.add(line.quantity, quantity) } : line));
  const names = { productName: getDistinctProductName(product), unitName: getUnitName(product) };
  return [...lines, { productId: product.value, ...names, unitType, picture: product.pic1, quantity }];
}

/** The request that is changed, as the dialog holds it. Only `products` tell which products are counted in pieces. */
export const toEntered = (
  { departmentId, departmentName, staffId, staffName, items }: SupplyRequest,
  products: StockedProduct[],
): Entered<RecipientForm, AskedSupply> => ({
  head: {
    department: namedChoice(departmentName, departmentId),
    staffName: namedChoice(staffName, staffId, { staffName: staffName ?? '' }),
  },
  lines: (items ?? []).map((line) => ({
    productId: line.sourceProductId,
    productName: line.productName || line.className || '',
    unitName: getUnitName(line),
    unitType: products.find(({ sourceProductId }) => isSame(sourceProductId, line.sourceProductId))?.unitType,
    picture: line.productImg || line.pic,
    quantity: line.planQuantity ?? 0,
  })),
});

export function supplyBody({ head, lines }: Entered<RecipientForm, AskedSupply>): Omit<SupplyEntry, 'moduleId'> {
  const { value: departmentId, label: departmentName } = lastLevel(head.department) ?? {};
  const { value: staffId, staffName, label } = head.staffName ?? {};
  return {
    departmentId,
    departmentName,
    staffId,
    staffName: staffName ?? label,
    items: lines.map(({ productId, productName, quantity }) => ({
      paymentItem: [productId],
      sourceProductId: productId,
      projectNumber: productName,
      planQuantity: quantity,
    })),
  };
}

/** Whether the requested quantity is shown. After the approval, it is the quantity that was issued and not returned. */
const isAsked = ({ status }: SupplyRequest): boolean => !['APPROVED', 'RECEIVE', 'CLOSED'].includes(status ?? '');

export const shownSupply =
  (request: SupplyRequest) =>
  (line: SupplyLine): ProductLine => {
    const quantity = isAsked(request) ? line.planQuantity : unit.math.subtract(line.outQuantity ?? 0, line.returnQuantity ?? 0);
    return {
      className: line.productName || line.className || '-',
      picture: unit.getUploadUrl(line.productImg || line.pic),
      quantity: `${quantity ?? '-'}${getUnitName(line)}`,
    };
  };
