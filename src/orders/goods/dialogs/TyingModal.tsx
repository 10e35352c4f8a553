import React from 'react';
import type { Params } from '@/api/endpoint';
import type { PackingUnit } from '@/api/records/ordering/orders';
import type { PolicyQuery, TyingProduct } from '@/api/records/ordering/trade';
import { vodidiSale } from '@/api/vodidiSale';
import type { Choice, Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { matching } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { getFormatProductAttrs, getShowLine, type OrderRow } from '../orderLines';
import { keysOf, type Partner } from '../orderRecords';
import { anyPacking, chosenPackings, onlyPacking, type PackingChoice, packingChoices } from '../packing';
import { productsOf, type TyingValues } from '../tying';
import { tyingLimitByMainQuantity } from '../tyingLimits';

export interface TyingModalProps {
  /** The rows of the order. */
  data?: OrderRow[];
  rel?: string;
  /** The packings of a tied product, where it is ordered in packs of the buyer's choice. */
  getPackings?: (product: TyingProduct) => Promise<PackingUnit[]>;
  onSubmit?: (values: TyingValues) => unknown;
  close?: () => void;
}

interface Target {
  /** The main line that the product is tied to. */
  rowItem: OrderRow;
  customer: Partner;
}

/** What the fields hold. */
type Entries = { tyProduct?: Chosen<TyingProduct>; packageName?: Choice; quantity?: Choice };

const productName = (product: TyingProduct): string =>
  getShowLine([product.productName, product.packageValue ? getFormatProductAttrs(product) : '']);

/** Lets the buyer order a second product with a main line, as far as the line's tying policy allows. */
export class TyingModal extends React.Component<TyingModalProps, { list: FormField<Entries>[] }> {
  override state = { list: this.fields([], { suffix: '单位', placeholder: '请填写' }) };
  protected rowItem: OrderRow = {};
  protected customer: Partner = {};
  private dialog: KtDialog<Entries> | null = null;
  private product?: TyingProduct;
  private packings: PackingChoice[] = [];
  private chain: PackingChoice[] = [];
  private max = 0;

  private fields(packings: Choice[], quantity: { suffix: string; placeholder: string }): FormField<Entries>[] {
    return [
      {
        type: 'select',
        title: '搭售商品',
        name: 'tyProduct',
        required: true,
        attr: {
          placeholder: '请选择搭售商品',
          showSearchBar: true,
          searchName: 'condition',
          list: (params) => this.searchProducts(params),
        },
      },
      {
        type: 'cascader',
        title: '包装规格',
        name: 'packageName',
        required: packings.length > 0,
        attr: { placeholder: '请选择包装规格', ...anyPacking(packings), disabled: !packings.length },
      },
      { type: 'input', title: '业务量', name: 'quantity', required: true, attr: { type: 'number', ...quantity } },
    ];
  }

  show = ({ rowItem, customer }: Target): void => {
    if (!this.props.data?.length) return;
    Object.assign(this, { rowItem, customer, product: undefined, packings: [], chain: [], max: 0 });
    this.setState({ list: this.fields([], { suffix: '单位', placeholder: '请填写' }) });
    this.dialog?.show(() => this.dialog?.setValues());
  };

  close = (): void => this.dialog?.close();

  // What subclasses may replace

  /** What may be tied to the main line. */
  protected async getTyingProducts(query: PolicyQuery): Promise<TyingProduct[]> {
    const answer = await vodidiSale.salePolicyMerchandiseQuery(query);
    const offered = answer?.merchandiseDTOList?.find(({ materialId }) => materialId === this.rowItem.materialId);
    return offered?.optionPolicyList?.Tying ?? [];
  }

  /** The most that may be tied, in the unit that is shown. */
  protected getTyingQuantity(product: TyingProduct, _packings: PackingUnit[]): number {
    return tyingLimitByMainQuantity(this.props.data ?? [], this.rowItem, product);
  }

  protected unitOf(product: TyingProduct, _packings: PackingUnit[]): string {
    return (product.packageValue ? product.packingName : product.unitName) ?? '';
  }

  // The form

  private async searchProducts({ condition, currentPage: _page, ...params }: Params) {
    const { data = [], rel } = this.props;
    const query = { ...params, ...keysOf(this.customer), merchandiseDTOList: productsOf(data), ...(rel && { rel }) };
    const options = (await this.getTyingProducts(query)).map((product) => {
      const label = productName(product);
      return { ...product, label, value: `${product.sonProductId ?? product.materialId}-${label}` };
    });
    return matching(options, condition);
  }

  private onChange = async ({ item }: FormChange<Entries>): Promise<void> => {
    if (item.name === 'tyProduct') await this.changeProduct(item.tyProduct);
    if (item.name === 'packageName') {
      this.chain = chosenPackings(this.packings, item.packageName?.value);
      this.showLimit();
    }
  };

  private async changeProduct(product: TyingProduct = {}): Promise<void> {
    Object.assign(this, { product, packings: [] });
    try {
      const found = (await this.props.getPackings?.(product)) ?? [];
      if (this.product !== product) return;
      this.packings = packingChoices(found);
    } catch (message) {
      unit.Toast.show(message);
    }
    this.chain = onlyPacking(this.packings);
    this.showLimit(() => this.dialog?.setRelationValues({ packageName: this.chain.length ? this.chain : undefined }));
  }

  private showLimit(done?: () => void): void {
    const { product, chain } = this;
    if (!product) return;
    this.max = this.getTyingQuantity(product, chain);
    this.dialog?.setRelationValues({ quantity: undefined });
    this.setState(
      { list: this.fields(this.packings, { suffix: this.unitOf(product, chain), placeholder: `最大下单量${this.max}` }) },
      done,
    );
  }

  private submit = (values: Entries): void => {
    if (this.packings.length && !this.chain.length) unit.Toast.show('包装规格不能为空');
    else this.props.onSubmit?.({ ...values, packageName: this.chain, quantity: { ...values.quantity, max: this.max } });
  };

  override render(): React.ReactNode {
    return (
      <KtDialog<Entries>
        ref={(dialog) => void (this.dialog = dialog)}
        title="搭售"
        list={this.state.list}
        onChange={(change) => void this.onChange(change)}
        onSubmit={this.submit}
        close={this.props.close}
      />
    );
  }
}
