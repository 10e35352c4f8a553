import type { OrderLine } from '@/api/records/ordering/orders';
import { vodidiSale } from '@/api/vodidiSale';
import { isSame } from '@/core/trees';
import type { NewLine } from '@/orders/entry/draftRecords';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import type { OrderSide, WithRel } from '@/orders/entry/orderSide';
import { type CartRow, type MallSupplier, partnerOfMall } from './mallRecord';

const isOf =
  ({ companyId }: MallSupplier) =>
  (row: CartRow): boolean =>
    String(row.m_companyId) === String(companyId);

export const cartOf = (com: MallSupplier, cart: CartRow[] = []): CartRow[] => cart.filter(isOf(com));

/** The cart in which these rows replace the supplier's old ones. Every supplier keeps its place, and a new one comes last. */
export function withCartOf(com: MallSupplier, cart: CartRow[] = [], rows: OrderLine[] = []): CartRow[] {
  const own = rows.map((row) => ({ ...row, m_companyId: com.companyId, m_companyName: com.companyName, com }));
  const others = cart.filter((row) => !isOf(com)(row));
  const found = cart.findIndex(isOf(com));
  const place = found < 0 ? others.length : found;
  return [...others.slice(0, place), ...own, ...others.slice(place)];
}

const exclusive = ['Tying', 'Quantity'];

/** The policies that exclude each other: a line can have only one of them. */
export const exclusivePolicies = (policies: { policyType?: string }[] = []): string[] =>
  exclusive.filter((kind) => policies.some(({ policyType }) => policyType === kind));

const chosenPolicy = ({ selectedPolicyList }: OrderLine): string | undefined =>
  selectedPolicyList?.find((kind) => exclusive.includes(kind));

/** What a supplier has in the cart: an order that is priced but not placed. */
export class CartDraft extends OrderDraft {
  constructor(side: OrderSide, com: MallSupplier, cart: CartRow[]) {
    super(side);
    this.partner = partnerOfMall(com);
    this.paymentKind = { codeListId: com.codeListId, codeListName: com.codeListName, limitMoney: com.limitMoney };
    this.warehouse = { label: com.warehouseName ?? '', value: com.warehouseId ?? '0', warehouseName: com.warehouseName };
    this.rows = cart;
  }

  /** The policy that was chosen for the product when it joined the cart. */
  policyOf(productId?: string, productCode?: string): string | undefined {
    const row = this.mainRows.find((line) => isSame(line.materialId, productId) && line.materialCode === productCode && chosenPolicy(line));
    return row && chosenPolicy(row);
  }

  /** The minimum quantity isn't checked here, but when the order is placed. */
  override validateDialog(line: NewLine): string | undefined {
    const chosen = this.mainRows.map(chosenPolicy).filter(Boolean);
    const isMixed = exclusive.includes(line.policy ?? '') && chosen.some((policy) => policy !== line.policy);
    return isMixed ? '搭售政策和数量政策不能同时添加' : this.warehouseFault(line.product);
  }

  /** Rejects if a policy by which the cart was priced no longer holds. */
  async checkBasePolicyByIds(withRel: WithRel): Promise<void> {
    const enterpriseId = this.partner.companyId;
    const basePolicyDTOS = this.mainRows.flatMap(({ productId, materialId, basePolicyDTOS: policies = [] }) => {
      const row = { productId: productId ?? materialId, enterpriseId };
      const named = policies.map(({ basePolicyId }) => ({ ...row, basePolicyId }));
      return named.length ? named : [row];
    });
    if (basePolicyDTOS.length) await vodidiSale.checkBasePolicyByIds(withRel({ basePolicyDTOS }));
  }
}
