import React from 'react';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { askToAdd } from '@/components/form/settleLine';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { chosenPackings } from '../goods/packing';
import type { LineValues, NewLine } from './draftRecords';
import type { Product } from './orderSide';
import { noOffer, type ProductOffer } from './productOffer';

/** What the fields hold, as a line to add. */
export function toNewLine(values: LineValues, { packings, chain }: ProductOffer): NewLine {
  const { product = {}, price, orderNum, policy, demandDeliveryTime: day } = values;
  return {
    product,
    price: price?.value,
    quantity: String(orderNum?.value ?? ''),
    packings: chain,
    hasPackings: packings.length > 0,
    policy: policy?.type,
    demandDeliveryTime: day?.value && unit.formatDate(day.value, 'YYYY-MM-DD 00:00:00'),
  };
}

/** Until the offer of a product was read, nothing is known but the product. */
const offerIn = <Offer extends ProductOffer>({ product, offer }: LineValues): Offer => (offer ?? { ...noOffer, product }) as Offer;

/** Children are drawn below the fields. */
interface Props<Line, Values, Offer> extends React.PropsWithChildren {
  /** Reads what a product is offered with. If that fails, the choice of the product is taken back. */
  load: (product: Product) => Promise<Offer>;
  /** What was paid for a product last. */
  lastPrice?: (product: Product) => Promise<Amount>;
  /** What follows from a chosen product for the rows, besides its price and packing. */
  given?: (offer: Offer) => GivenValues<Values>;
  fields: (offer: Offer) => FormField<Values>[];
  toLine: (values: Values, offer: Offer) => Line;
  /** True when the order has taken the line. */
  onAdd: (line: Line) => Promise<boolean>;
  /** The next line is mostly one of the same product: only these rows are emptied. */
  emptied?: (keyof Values & string)[];
  /** Rows whose entries hold for the next line as well, whatever its product. */
  kept?: NoInfer<keyof Values & string>[];
}

/** The fields of the next line, and the bar that adds it to the order. */
export class NewLineForm<
  Line = NewLine,
  Values extends LineValues = LineValues,
  Offer extends ProductOffer = ProductOffer,
> extends React.Component<Props<Line, Values, Offer>> {
  private list: KtDialogPageList<Values> | null = null;
  private adding?: Promise<boolean>;
  /** What brings back the lines that were begun under other terms. */
  private begun = new Map<unknown, (() => void) | undefined>();

  get values(): Values {
    return this.list?.values ?? ({} as Values);
  }

  get offer(): Offer {
    return offerIn<Offer>(this.values);
  }

  set = (values: GivenValues<Values>): void => this.list?.set(values);

  changeOffer = (changed: Partial<Offer>): void => {
    const { offer } = this.values;
    if (offer) this.set({ offer: { ...offer, ...changed } } as GivenValues<Values>);
  };

  /** Other terms will hold, such as those of another partner. A line that was begun holds for these alone, until they `resume`. */
  leave = (terms: unknown): void => {
    // What was typed before any product was chosen is meant for the product that is chosen next.
    const isBegun = this.values.product !== undefined;
    this.begun.set(terms, isBegun ? this.list?.keep() : undefined);
    if (isBegun) this.list?.replace();
  };

  resume = (terms: unknown): void => this.begun.get(terms)?.();

  private onChange = ({ item }: FormChange<Values>): void => {
    if (item.name !== 'packageName') return;
    const chain = chosenPackings(this.offer.packings, item.packageName?.value);
    this.changeOffer({ chain } as Partial<Offer>);
  };

  /** What was entered for one product does not hold for the next. */
  private rows = (held: Partial<Values>): FormField<Values>[] => {
    const { fields: fieldsOf, kept = [] } = this.props;
    const fields = fieldsOf(offerIn<Offer>(held));
    const others = fields.map(({ name }) => name).filter((name) => name !== 'product' && !kept.includes(name));
    const rules = { empties: [...others, 'offer'], follow: this.followProduct, propose: this.proposePrice };
    return fields.map((field) => (field.name === 'product' ? { ...field, ...rules } : field));
  };

  private followProduct = ({ product, offer }: Partial<Values>): Promise<GivenValues<Values>> | undefined =>
    product && !offer ? this.readOffer(product) : undefined;

  private async readOffer(product: Product): Promise<GivenValues<Values>> {
    const offer = await this.props.load(product);
    return { offer, packageName: offer.chain.length ? offer.chain : undefined, ...this.props.given?.(offer) } as GivenValues<Values>;
  }

  private proposePrice = async ({ product }: Partial<Values>): Promise<GivenValues<Values>> => {
    const price = product && (await this.props.lastPrice?.(product));
    return (price ? { price: String(price) } : {}) as GivenValues<Values>;
  };

  /** A second press finds the same line still on its way. */
  private add(values: Values): Promise<boolean> {
    this.adding ??= this.addLine(values).finally(() => (this.adding = undefined));
    return this.adding;
  }

  private async addLine(values: Values): Promise<boolean> {
    const { onAdd, toLine, emptied, kept = [] } = this.props;
    if (!(await onAdd(toLine(values, offerIn<Offer>(values))))) return false;
    if (emptied) this.list?.clear(emptied);
    else this.list?.replace(Object.fromEntries(kept.map((name) => [name, values[name]])) as GivenValues<Values>);
    return true;
  }

  /** Adds what was entered and not added yet. False when that is refused. */
  settle = async (): Promise<boolean> => {
    const held = this.list?.holdsLine(false);
    if (this.values.orderNum?.value || (held === 'surely' && !this.props.emptied)) return this.addEntered();
    // Entries that were kept of the last line are no line yet: that takes a quantity.
    if (held !== 'perhaps' || this.props.emptied) return true;
    return new Promise((settle) => {
      askToAdd(
        () => settle(this.addEntered()),
        () => settle(true),
      );
    });
  };

  private async addEntered(): Promise<boolean> {
    let isAdded: Promise<boolean> | undefined;
    this.list?.onSubmit((values) => void (isAdded = this.add(values)));
    return (await isAdded) ?? false;
  }

  override render(): React.ReactNode {
    return (
      <>
        <KtDialogPageList<Values> ref={(list) => void (this.list = list)} list={this.rows} onChange={this.onChange} />
        {this.props.children}
        <KtAddBtn onPress={() => this.list?.onSubmit((values) => void this.add(values))} />
      </>
    );
  }
}
