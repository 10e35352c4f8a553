import React from 'react';
import type { GradeGroup } from '@/api/records/saleProjects/grades';
import type { OrderLine, PackingUnit } from '@/api/records/ordering/orders';
import { product as productApi } from '@/api/product';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices, offeredFirst } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getBaseUnitName, yuanPer } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { numberField, packingField } from '@/orders/entry/entryFields';
import { NewLineForm } from '@/orders/entry/NewLineForm';
import type { Product } from '@/orders/entry/orderSide';
import { onlyPacking, packingChoices } from '@/orders/goods/packing';
import { measures, spanOf } from './grades';
import {
  lineOfEntry,
  type LineOffer,
  type ProductEntry,
  type ProductLineValues,
  repack,
  toEntry,
  unitNameOf,
  unitsOf,
} from './productLine';
import { UnitChoice } from './UnitChoice';

interface Props {
  /** The products that can be chosen. If undefined, none can. */
  products?: ChoiceLoader;
  /** Why no product can be chosen yet. */
  refusal?: string;
  /** The order takes no further products. */
  isClosed?: boolean;
  packings: (product: Product) => Promise<PackingUnit[]>;
  /** Reads the price that is proposed. */
  lastPrice?: (product: Product) => Promise<Amount>;
  /** The goods are sold from stock, so they don't need a list of materials. */
  isStocked?: boolean;
  /** The goods are sold by grades: each line has a grade, and the part of its ranges that is wanted. */
  isGraded?: boolean;
  /** The lines that the order has already. A product keeps its grade. */
  lines: readonly OrderLine[];
  /** Further rows. */
  more?: FormField<ProductLineValues>[];
  /** The permission to search. */
  rel: PermissionRecord;
  /** Resolves with true if the order has taken the line. */
  onAdd: (entry: ProductEntry) => Promise<boolean>;
}

/** The next line of an order whose prices are typed: a product with its grade, packing, price and quantity. */
export class ProductLineForm extends React.Component<Props> {
  private form: NewLineForm<ProductEntry, ProductLineValues, LineOffer> | null = null;

  get values(): ProductLineValues {
    return this.form?.values ?? {};
  }

  /** The typed quantity in the product's own unit. */
  get baseQuantity(): OrderLine['orderQuantity'] {
    return this.form ? lineOfEntry(toEntry(this.form.values, this.form.offer)).orderQuantity : undefined;
  }

  set = (values: GivenValues<ProductLineValues>): void => this.form?.set(values);

  leave = (terms: unknown): void => this.form?.leave(terms);

  resume = (terms: unknown): void => this.form?.resume(terms);

  /** Adds a line that was entered and not added yet. False if the order refuses it. */
  settle = async (): Promise<boolean> => (await this.form?.settle()) ?? true;

  private groups = ({ classId }: Product): ChoiceLoader => choices(productApi.pageQueryListLevel, 'groupName', 'sameIdentity', { classId });

  private settledGrade({ productId, materialId = productId }: Product): GradeGroup['sameIdentity'] {
    const line = this.props.lines.find((other) => isSame(other.materialId, materialId));
    return line?.orderProductGradeDTOS?.[0]?.groupId;
  }

  private async loadGrade(product: Product): Promise<GradeGroup | undefined> {
    const sameIdentity = this.props.isGraded ? this.settledGrade(product) : undefined;
    if (sameIdentity === undefined) return undefined;
    const [grade] = await offeredFirst(this.groups(product), this.props.rel, { sameIdentity });
    return grade;
  }

  private load = async (product: Product): Promise<LineOffer> => {
    const { packings, isStocked, rel } = this.props;
    const { classId, productId } = product;
    // A product without a list of materials can be sold, but the user is told.
    if (!isStocked) void productApi.checkProductBom(withRel({ classId, productId }, rel)).catch(unit.Toast.show);
    const [units, group] = await Promise.all([packings(product), this.loadGrade(product)]);
    const offered = packingChoices(units);
    return { product, packings: offered, chain: onlyPacking(offered), policies: [], group };
  };

  private changePacking = (packing?: Choice): void => {
    if (!this.form?.values.offer) return;
    const packed = repack(this.form.offer, packing?.value);
    this.count(packed);
    if (!packed.unitName) this.set({ orderNum: undefined });
  };

  /** As many of another unit, or of larger boxes, are another quantity, for which no day was calculated. */
  private count = (packed: Partial<LineOffer>): void => {
    const before = this.baseQuantity;
    this.form?.changeOffer(packed);
    if (this.values.demandDeliveryTime?.isCalculated && this.baseQuantity !== before) this.set({ demandDeliveryTime: undefined });
  };

  private gradeFields({ product, group }: LineOffer): FormField<ProductLineValues>[] {
    const choice: FormField<ProductLineValues> = {
      type: 'select',
      title: '等级组',
      name: 'groupName',
      required: true,
      empties: measures.map(({ name }) => name),
      onChange: (chosen?: GradeGroup) => this.form?.changeOffer({ group: chosen }),
      waitsFor: !product && '商品信息',
      disabled: product && this.settledGrade(product) !== undefined,
      attr: { placeholder: '请选择等级组', list: product && this.groups(product), searchName: 'groupName' },
    };
    const ranges = measures.map((measure): FormField<ProductLineValues> => {
      const span = spanOf(group, measure);
      const bounds = span && { from: String(span.min), to: String(span.max) };
      return {
        type: 'range',
        title: measure.title,
        name: measure.name,
        isMarked: true,
        disabled: !span,
        attr: { suffix: span?.unitName ?? '', bounds },
      };
    });
    return [choice, ...ranges];
  }

  private fields = (offer: LineOffer): FormField<ProductLineValues>[] => {
    const { products, refusal, isClosed, isGraded, more = [] } = this.props;
    const renderUnit = (): React.ReactNode => (
      <UnitChoice units={unitsOf(offer)} unitName={unitNameOf(offer)} onChoose={(unitName) => this.count({ unitName })} />
    );
    const rows: FormField<ProductLineValues>[] = [
      {
        type: 'select',
        title: '商品信息',
        name: 'product',
        required: true,
        disabled: !products && !refusal,
        attr: { placeholder: '请选择商品信息', list: products, showSearchBar: true, searchName: 'condition', refusal: () => refusal },
        empties: ['orderNum'],
      },
      { ...packingField(offer), unitFor: undefined, onChange: this.changePacking },
      ...(isGraded ? this.gradeFields(offer) : []),
      // The price is always for the product's own unit, even if the quantity counts in packs.
      numberField('单价', 'price', yuanPer(getBaseUnitName(offer.product))),
      {
        type: 'input',
        title: '下单量',
        name: 'orderNum',
        required: true,
        number: 'byScreen',
        empties: this.values.demandDeliveryTime?.isCalculated ? ['demandDeliveryTime'] : [],
        attr: { suffix: renderUnit },
      },
      ...more,
    ];
    return isClosed ? rows.map((row) => ({ ...row, disabled: true, waitsFor: false, required: false, isMarked: false })) : rows;
  };

  override render(): React.ReactNode {
    const { lastPrice, isGraded, onAdd } = this.props;
    return (
      <NewLineForm<ProductEntry, ProductLineValues, LineOffer>
        ref={(form) => void (this.form = form)}
        load={this.load}
        lastPrice={lastPrice}
        given={({ group }) => ({ groupName: group })}
        fields={this.fields}
        toLine={toEntry}
        onAdd={onAdd}
        emptied={isGraded ? ['orderNum', 'demandDeliveryTime'] : undefined}
      />
    );
  }
}
