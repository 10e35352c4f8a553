import React from 'react';
import type { Params } from '@/api/endpoint';
import type { PackingUnit } from '@/api/records/ordering/orders';
import type { TyingProduct } from '@/api/records/ordering/trade';
import { vodidiSale } from '@/api/vodidiSale';
import type { Choice, Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { matching } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { getFormatProductAttrs, getShowLine, type OrderRow } from '../orderLines';
import { keysOf, type Partner } from '../orderRecords';
import { anyPacking, chosenPackings, onlyPacking, type PackingChoice, packingChoices } from '../packing';
import { productsOf, type TyingValues } from '../tying';
import { tyingLimit } from '../tyingLimits';

interface Props extends Asked<TyingValues> {
  /** The rows of the order, and the main one that the product is tied to. */
  rows: OrderRow[];
  main: OrderRow;
  customer: Partner;
  rel: PermissionRecord;
  packingsOf: (product: TyingProduct) => Promise<PackingUnit[]>;
}

/** What the fields hold. */
type Entries = { tyProduct?: Chosen<TyingProduct>; packageName?: Choice; quantity?: Choice };

const productName = (product: TyingProduct): string =>
  getShowLine([product.productName, product.packageValue ? getFormatProductAttrs(product) : '']);

/** Lets the buyer order a second product with a main line, as far as the line's tying policy allows. */
export class TyingDialog extends React.Component<Props, { list: FormField<Entries>[] }> {
  override state = { list: this.fields([], { suffix: '单位', placeholder: '请填写' }) };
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
      { type: 'input', title: '业务量', name: 'quantity', required: true, number: 'byScreen', attr: { ...quantity } },
    ];
  }

  /** What may be tied to the main line. */
  private async searchProducts({ condition }: Params) {
    const { rows, main, customer, rel } = this.props;
    const query = { ...keysOf(customer), merchandiseDTOList: productsOf(rows) };
    const answer = await vodidiSale.salePolicyMerchandiseQuery(withRel(query, rel));
    const offered = answer?.merchandiseDTOList?.find(({ materialId }) => isSame(materialId, main.materialId));
    const options = (offered?.optionPolicyList?.Tying ?? []).map((product) => {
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

  /** What was entered for another product does not hold for this one. */
  private async changeProduct(product: TyingProduct = {}): Promise<void> {
    Object.assign(this, { product, packings: [], chain: [] });
    this.dialog?.setValues({ tyProduct: product });
    const isKnown = await waitFor('数据加载中...', async () => void (this.packings = packingChoices(await this.props.packingsOf(product))));
    // Without its packings nobody could say how much is ordered.
    if (!isKnown) return this.dialog?.setValues();
    this.chain = onlyPacking(this.packings);
    this.showLimit(() => this.dialog?.setRelationValues({ packageName: this.chain.length ? this.chain : undefined }));
  }

  private showLimit(done?: () => void): void {
    const { product, chain } = this;
    if (!product) return;
    const { rows, main } = this.props;
    this.max = tyingLimit(rows, main, product, chain);
    this.dialog?.setRelationValues({ quantity: undefined });
    const suffix = chain.at(-1)?.bigUnitName ?? product.unitName ?? '';
    this.setState({ list: this.fields(this.packings, { suffix, placeholder: `最大下单量${this.max}` }) }, done);
  }

  private submit = (values: Entries): void => {
    if (this.packings.length && !this.chain.length) unit.Toast.show('包装规格不能为空');
    else this.props.onSubmit({ ...values, packageName: this.chain, quantity: { ...values.quantity, max: this.max } });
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
