import React from 'react';
import type { PackingUnit } from '@/api/records/ordering/orders';
import { product as productApi } from '@/api/product';
import type { TradedProduct, UnitQuery } from '@/api/records/ordering/trade';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { ask, type Question } from '@/documents/ask';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import type { WithRel } from '@/orders/entry/orderSide';
import type { OrderRow } from '@/orders/goods/orderLines';
import { anyPacking, chosenPackings, onlyPacking, type PackingChoice, packingChoices } from '@/orders/goods/packing';
import { waitFor, waitToOpen } from '@/components/overlay/waitFor';
import { CartDraft, cartOf, exclusivePolicies } from './CartDraft';
import { mallRecord, type MallSupplier } from './mallRecord';
import { choosePolicy } from './PolicyChoiceAlert';

export type Purchase = 'cart' | 'buyNow';

interface Adding {
  purchase: Purchase;
  withRel: WithRel;
  /** Gets all rows of the supplier, including the new product, as the server has priced them. */
  onPriced: (rows: OrderRow[], com: MallSupplier) => void;
}

type Entries = { packUnit?: Choice };

async function packingsOf({ productId, classId }: TradedProduct, { companyId }: MallSupplier, withRel: WithRel): Promise<PackingUnit[]> {
  const query: UnitQuery = { productId, classId, orderType: 'Purchase', level: 'TWO', enterpriseId: companyId };
  const answer = await productApi.queryProductPackingByOrder(withRel(query));
  return answer?.onePackingUnitDTOList ?? [];
}

const packingQuestion = (options: PackingChoice[]): Question<Entries> => {
  const only = onlyPacking(options);
  const chosen = only.length ? { packUnit: { label: only.map(({ label }) => label).join(' / '), value: only } } : {};
  const list: FormField<Entries>[] = [{ type: 'cascader', title: '包装规格', name: 'packUnit', required: true, attr: anyPacking(options) }];
  return ({ onSubmit, close }) => (
    <KtDialog<Entries> title="包装规格" modalType="modal" list={list} values={chosen} onSubmit={onSubmit} close={close} />
  );
};

/** Adds a product of the mall: asks for its packing and its policy, and has the server price it. */
export async function takeUpProduct(product: TradedProduct, { purchase, withRel, onPriced }: Adding): Promise<void> {
  const { com = {}, payTermFlag } = await mallRecord.getStore();
  if (!payTermFlag) throw '客户未设置付款条件';
  const options = packingChoices(await waitToOpen('数据加载中...', () => packingsOf(product, com, withRel)));

  const add = async (packings: Choice[]): Promise<boolean> => {
    const { cardInfo } = await mallRecord.getStore();
    const draft = new CartDraft(purchaseSide(withRel), com, purchase === 'cart' ? cartOf(com, cardInfo) : []);
    const { productId, productCode, basePolicyDTOS, selectedPolicyList } = product;
    const isChoice = exclusivePolicies(basePolicyDTOS).length > 1;
    // A product that the cart has already keeps its policy.
    const policy = isChoice ? (draft.policyOf(productId, productCode) ?? (await choosePolicy())) : selectedPolicyList?.[0];
    if (isChoice && !policy) return false;
    const isAdded = await waitFor('数据加载中...', async () => {
      await draft.checkBasePolicyByIds(withRel);
      const price = String(product.price ?? '');
      await draft.addLine({ product, price, quantity: '1', packings, hasPackings: options.length > 0, policy });
    });
    if (isAdded) onPriced(draft.rows, com);
    return isAdded;
  };
  if (options.length) await ask(packingQuestion(options), ({ packUnit }) => add(chosenPackings(options, packUnit?.value)));
  else await add([]);
}
