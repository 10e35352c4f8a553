import React from 'react';
import type { Params } from '@/api/endpoint';
import type { PackingUnit } from '@/api/records/ordering/orders';
import type { TyingProduct } from '@/api/records/ordering/trade';
import { vodidiSale } from '@/api/vodidiSale';
import type { Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type Choice, matching } from '@/components/picker/choice';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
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

/** What the fields hold. A product keeps how it is packed. */
type Entries = { tyProduct?: Chosen<TyingProduct & { packings: PackingChoice[] }>; packageName?: { value?: Choice[] }; quantity?: Choice };

const productName = (product: TyingProduct): string =>
  getShowLine([product.productName, product.packageValue ? getFormatProductAttrs(product) : '']);

const chainOf = ({ tyProduct, packageName }: Entries): PackingChoice[] => chosenPackings(tyProduct?.packings ?? [], packageName?.value);

/** Lets the buyer order a second product with a main line, as far as the line's tying policy allows. */
export function TyingDialog({ rows, main, customer, rel, packingsOf, onSubmit, close }: Props): React.ReactNode {
  /** What may be tied to the main line. */
  const searchProducts = async ({ condition }: Params) => {
    const query = { ...keysOf(customer), merchandiseDTOList: productsOf(rows) };
    const answer = await vodidiSale.salePolicyMerchandiseQuery(withRel(query, rel));
    const offered = answer?.merchandiseDTOList?.find(({ materialId }) => isSame(materialId, main.materialId));
    const options = (offered?.optionPolicyList?.Tying ?? []).map((product) => {
      const label = productName(product);
      return { ...product, label, value: `${product.sonProductId ?? product.materialId}-${label}` };
    });
    return matching(options, condition);
  };

  const limitOf = (entered: Entries): number | undefined =>
    entered.tyProduct && tyingLimit(rows, main, entered.tyProduct, chainOf(entered));

  const fields = (held: Entries): FormField<Entries>[] => {
    const { tyProduct: product } = held;
    const packings = product?.packings ?? [];
    return [
      {
        type: 'select',
        title: '搭售商品',
        name: 'tyProduct',
        required: true,
        empties: ['packageName', 'quantity'],
        // Without its packings nobody could say how much is ordered.
        follow: async ({ tyProduct }) => {
          if (!tyProduct?.value) return undefined;
          const found = packingChoices(await packingsOf(tyProduct));
          const only = onlyPacking(found);
          return { tyProduct: { ...tyProduct, packings: found }, packageName: only.length ? only : undefined };
        },
        attr: { placeholder: '请选择搭售商品', showSearchBar: true, searchName: 'condition', list: searchProducts },
      },
      {
        type: 'cascader',
        title: '包装规格',
        name: 'packageName',
        required: packings.length > 0,
        unitFor: 'quantity',
        disabled: !packings.length,
        attr: { placeholder: '请选择包装规格', ...anyPacking(packings) },
      },
      {
        type: 'input',
        title: '业务量',
        name: 'quantity',
        required: true,
        number: 'byScreen',
        attr: {
          suffix: chainOf(held).at(-1)?.bigUnitName ?? product?.unitName ?? (product ? '' : '单位'),
          placeholder: product ? `最大下单量${limitOf(held)}` : '请填写',
        },
      },
    ];
  };

  const submit = (values: Entries): void =>
    onSubmit({ ...values, packageName: chainOf(values), quantity: { ...values.quantity, max: limitOf(values) } });

  return <KtDialog<Entries> title="搭售" list={fields} onSubmit={submit} close={close} />;
}
