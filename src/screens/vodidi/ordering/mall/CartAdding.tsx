import React from 'react';
import type { PackingUnit } from '@/api/records/ordering/orders';
import { product as productApi } from '@/api/product';
import type { TradedProduct, UnitQuery } from '@/api/records/ordering/trade';
import type { Choice, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import type { WithRel } from '@/orders/entry/orderSide';
import type { OrderRow } from '@/orders/goods/orderLines';
import { anyPacking, chosenPackings, onlyPacking, type PackingChoice, packingChoices } from '@/orders/goods/packing';
import { waitFor } from '@/components/overlay/waitFor';
import { CartDraft, cartOf, exclusivePolicies } from './CartDraft';
import { mallRecord, type MallSupplier } from './mallRecord';
import { choosePolicy } from './PolicyChoiceAlert';

export type Purchase = 'cart' | 'buyNow';

interface Props {
  rel: PermissionRecords;
  /** The supplier's rows with the product, as the server priced them. */
  onPriced: (purchase: Purchase, rows: OrderRow[], com: MallSupplier) => void;
}

type Entries = { packUnit?: Choice };

interface State {
  product: TradedProduct;
  options: PackingChoice[];
}

/** Takes up a product of the mall: asks how it is to be packed and under which policy, and has the server price it. */
export class CartAdding extends React.Component<Props, State> {
  override state: State = { product: {}, options: [] };
  private dialog: KtDialog<Entries> | null = null;
  private purchase: Purchase = 'cart';

  private withRel: WithRel = (params) => withRel(params, this.props.rel.perSearchRel);

  showPackUnitModal = async (product: TradedProduct, purchase: Purchase = 'cart'): Promise<void> => {
    this.purchase = purchase;
    const { com = {}, payTermFlag } = await mallRecord.getStore();
    if (!payTermFlag) {
      unit.Toast.show('客户未设置付款条件');
      return;
    }
    let options: PackingChoice[] = [];
    const isAsked = await waitFor('数据加载中...', async () => {
      options = packingChoices(await this.queryProductPackingByOrder(product, com));
    });
    if (!isAsked) return;
    this.setState({ product, options });
    const only = onlyPacking(options);
    const values = only.length ? { packUnit: { label: only.map(({ label }) => label).join(' / '), value: only } } : {};
    if (options.length) this.dialog?.show(() => this.dialog?.setValues(values));
    else await this.add({ product, options }, []);
  };

  private async queryProductPackingByOrder({ productId, classId }: TradedProduct, { companyId }: MallSupplier): Promise<PackingUnit[]> {
    const query: UnitQuery = { productId, classId, orderType: 'Purchase', level: 'TWO', enterpriseId: companyId };
    const answer = await productApi.queryProductPackingByOrder(this.withRel(query));
    return answer?.onePackingUnitDTOList ?? [];
  }

  private packUnitSure = ({ packUnit }: Entries): void => void this.add(this.state, chosenPackings(this.state.options, packUnit?.value));

  private add = async ({ product, options }: State, packings: Choice[]): Promise<void> => {
    const { com = {}, cardInfo } = await mallRecord.getStore();
    const draft = new CartDraft(purchaseSide(this.withRel), com, this.purchase === 'cart' ? cartOf(com, cardInfo) : []);
    const policy = await this.policyFor(product, draft);
    const isAdded = await waitFor('数据加载中...', async () => {
      await draft.checkBasePolicyByIds(this.withRel);
      await draft.addLine({
        product,
        price: String(product.price ?? ''),
        quantity: '1',
        packings,
        hasPackings: options.length > 0,
        policy,
      });
    });
    if (!isAdded) return;
    this.dialog?.close();
    this.props.onPriced(this.purchase, draft.rows, com);
  };

  /** A product keeps the policy under which it joined the cart. */
  private async policyFor(
    { productId, productCode, basePolicyDTOS, selectedPolicyList }: TradedProduct,
    draft: CartDraft,
  ): Promise<string | undefined> {
    const isChoice = exclusivePolicies(basePolicyDTOS).length > 1;
    return isChoice ? (draft.policyOf(productId, productCode) ?? choosePolicy()) : selectedPolicyList?.[0];
  }

  override render(): React.ReactNode {
    const packUnitList: FormField<Entries>[] = [
      { type: 'cascader', title: '包装规格', name: 'packUnit', required: true, attr: anyPacking(this.state.options) },
    ];
    return (
      <KtDialog<Entries>
        ref={(dialog) => void (this.dialog = dialog)}
        title="包装规格"
        modalType="modal"
        autoClose={false}
        list={packUnitList}
        onSubmit={this.packUnitSure}
      />
    );
  }
}
