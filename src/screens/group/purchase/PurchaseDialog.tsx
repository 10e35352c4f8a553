/*
 * Collects a purchase in two parts: a head with company, supplier and payment term, and goods that
 * are entered one by one. Choosing a product reads its packings and tax, which travel as facts
 * among the values of the line form until addLine turns them into a line. Lines that exist already
 * are changed through changeQuantity. On submit, entryOf checks the quantities once more and
 * builds the entry for the caller.
 */
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { product as productApi } from '@/api/product';
import type { GroupPurchase, GroupPurchaseEntry, GroupPurchaseLine } from '@/api/records/group/groupPurchases';
import type { ProductSupplier } from '@/api/records/ordering/trade';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtProductListBottomOrder } from '@/components/card/KtProductListBottom';
import type { Chosen, FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { termsByName } from '@/vocabulary/orders';
import { productPage } from '@/orders/entry/lookups';
import { anyPacking, chosenPackings, onlyPacking, packingChoices } from '@/orders/goods/packing';
import { pagedAs } from '@/api/endpoint';
import { memberCompanies } from '../kit/groupLists';
import {
  addLine,
  changeQuantity,
  countedIn,
  entryOf,
  noFacts,
  priceText,
  type ProductFacts,
  productLine,
  type PurchaseHead,
  type PurchaseValues,
  quantityOf,
  totalPrice,
} from './purchaseLines';

/**
 * Without a purchase, the dialog starts empty and asks for a new one.
 */
interface Props extends Asked<GroupPurchaseEntry> {
  /** The purchase that is changed, and its supplier in the form of a choice. */
  purchase?: GroupPurchase;
  /**
   * Its relationId goes back into the entry through entryOf, so a choice without it leads to an
   * entry without the relation.
   */
  supplier?: Chosen<ProductSupplier>;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

/**
 * Brings a saved purchase into the shape that the dialog's fields use. A missing company name is
 * shown as "-", while the id stays the value; missing goods become an empty list.
 */
const givenBy = (purchase: GroupPurchase, companyName?: Chosen<ProductSupplier>) => ({
  head: {
    childrenCompanyName: { label: purchase.childrenCompanyName || '-', value: purchase.childrenCompanyId },
    companyName,
    type: purchase.payCategory,
  },
  lines: purchase.prductionList ?? [],
});

/** Asks for a purchase for one of the group's companies: the supplier, the terms, and the goods one by one. */
export function PurchaseDialog({ purchase, supplier: seller, rel, onSubmit, close }: Props): React.ReactNode {
  // The initializer runs on the first render only. The form therefore keeps its starting values
  // when props change later, and everything about the purchase, the supplier included, must be
  // known before the dialog opens.
  const [given] = React.useState(() => purchase && givenBy(purchase, seller));

  // Builds the head from the current lines, so the lock follows them: it closes with the first
  // line and opens again when none are left. A saved purchase with goods is locked from the start.
  // The payment term shares the same lock.
  const headFields = ({ lines }: Entered<PurchaseHead, GroupPurchaseLine>): FormField<PurchaseHead>[] => {
    // Prices and taxes depend on the company and the supplier, so both are locked once there are goods.
    const shared = { required: true, disabled: lines.length > 0 };
    const suppliers = choices(productApi.getNoLinkSupplierForCentralized, 'companyName', ({ companyId }) => String(companyId));
    return [
      {
        ...choiceField('成员单位', 'childrenCompanyName', 'childrenCompanyName', memberCompanies, { placeholder: '请选择成员单位' }),
        ...shared,
        empties: ['companyName'],
      },
      { ...choiceField('供应商名称', 'companyName', 'condition', suppliers, { placeholder: '请选择供应商名称' }), ...shared },
      { type: 'picker', title: '付款条件', name: 'type', ...shared, attr: { items: termsByName, placeholder: '请选择付款条件' } },
    ];
  };

  /** Reads how a product is packed, and its tax. Both are needed to buy it. */
  const factsOf = async ({ product }: PurchaseValues, { childrenCompanyName, companyName }: PurchaseHead): Promise<ProductFacts> => {
    const { productId, classId } = product ?? {};
    // In the head, companyName is the supplier, and childrenCompanyName is the group's company
    // that buys.
    const [supplierId, enterpriseId] = [companyName?.value, childrenCompanyName?.value];
    const taxed = { classIds: [classId ?? ''], supplierCompanyId: supplierId, enterpriseId };
    const packed = { level: 'TWO', orderType: 'Purchase', productId, classId, supplierId, enterpriseId } as const;
    // The two requests don't depend on each other, so they run together. If either fails, the
    // whole call fails and no facts are returned.
    const [rates, packings] = await Promise.all([
      productApi.getRateByClassId(withRel(taxed, rel)),
      productApi.queryProductPackingByOrder(withRel(packed, rel)),
    ]);
    // One class was asked for, so its tax is the first entry. Without an answer the tax is an
    // empty object, and productLine then shows an empty rate.
    return { packings: packingChoices(packings?.onePackingUnitDTOList), productTax: rates?.[0] ?? {} };
  };

  const lineFields = ({ head, begun }: { head: PurchaseHead; begun: Partial<PurchaseValues> }): FormField<PurchaseValues>[] => {
    const { childrenCompanyName: member, companyName: supplier } = head;
    // Until a product's facts have arrived, noFacts stands in with an empty list of packings,
    // which leaves the packing field disabled and not required.
    const { product, packageName, facts: { packings } = noFacts } = begun;
    // Packings run from the smallest to the largest, so the last chosen one names the unit of the
    // quantity; without one it is the base unit. The price stays per base unit either way. With a
    // packing factor of 200, 2 packs at a price of 3 become a purchaseQuantity of 400 and cost
    // 1200.
    const counted = chosenPackings(packings, packageName?.value).at(-1)?.bigUnitName || getBaseUnitName(product);
    return [
      {
        ...choiceField(
          '商品信息',
          'product',
          'condition',
          pagedAs(productPage, (params) =>
            productPage({
              ...params,
              orderType: 'Purchase',
              supplierId: supplier?.value,
              enterpriseId: member?.value,
              accessVerifyFlag: true,
            }),
          ),
          { placeholder: '请选择商品信息', refusal: () => (supplier?.value ? undefined : '请先选择供应商名称') },
        ),
        required: true,
        empties: ['packageName', 'orderNum', 'price'],
        // The returned facts join the form's values although no field shows them. This is how the
        // packings reach the next call of lineFields, and the packings and the tax reach addLine.
        // Without a chosen product, nothing is requested.
        follow: async (chosen) => {
          const found = chosen.product?.value && (await factsOf(chosen, head));
          return found ? { facts: found, packageName: onlyPacking(found.packings) } : undefined;
        },
      },
      {
        type: 'cascader',
        title: '包装单位',
        name: 'packageName',
        required: packings.length > 0,
        disabled: !packings.length,
        waitsFor: !product?.value && '商品信息',
        unitFor: 'orderNum',
        attr: anyPacking(packings),
      },
      {
        type: 'input',
        title: '采购量',
        name: 'orderNum',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: counted },
      },
      {
        type: 'input',
        title: '单价',
        name: 'price',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: product ? `元/${getBaseUnitName(product)}` : '元' },
      },
    ];
  };

  // The quantity in the footer adds the numbers as the lines show them, so 2 packs and 5 loose
  // pieces give 7, whereas totalPrice reckons with base units. The total is already a formatted
  // text, possibly "--", so totalFormat is off.
  const renderLines = (lines: GroupPurchaseLine[], _remove: unknown, change: (lines: GroupPurchaseLine[]) => void): React.ReactNode =>
    lines.length > 0 && (
      <>
        <QuantityLines
          lines={lines}
          noun="采购量"
          show={productLine}
          unitOf={countedIn}
          textOf={(line) => String(quantityOf(line) ?? '')}
          renderAbove={(line) => <Text style={styles.price}>{priceText(line)}</Text>}
          enter={changeQuantity}
          onChange={change}
        />
        <KtProductListBottomOrder
          totalQuantity={unit.currency(unit.math.add(0, ...lines.map(quantityOf)), { prefix: '' })}
          total={totalPrice(lines)}
          totalFormat={false}
        />
      </>
    );

  // An invalid quantity makes entryOf throw before onSubmit is called. The entry carries no
  // purchase id; whoever opened the dialog for a change has to add it.
  return (
    <LinesDialog<PurchaseHead, GroupPurchaseLine, PurchaseValues>
      title={purchase ? '修改' : '新增'}
      head={headFields}
      decisive={['childrenCompanyName', 'companyName']}
      fields={lineFields}
      add={addLine}
      renderLines={renderLines}
      given={given}
      refusal="请添加商品后提交"
      onSubmit={({ head, lines }) => onSubmit(entryOf(head, lines))}
      close={close}
    />
  );
}

const styles = StyleSheet.create({ price: { fontSize: 14, lineHeight: 20, color: role.ink } });
