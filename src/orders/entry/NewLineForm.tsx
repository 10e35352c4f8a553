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
> extends React.Component<Props<Line, Values, Offer>, { offer: Offer }> {
  override state = { offer: noOffer as Offer };
  private list: KtDialogPageList<Values> | null = null;
  private adding?: Promise<boolean>;

  get values(): Values {
    return this.list?.values ?? ({} as Values);
  }

  set = (values: GivenValues<Values>): void => this.list?.set(values);

  /** Empties rows for good: what stood in them doesn't come back with a choice. */
  empty = (names: (keyof Values & string)[]): void => this.list?.clear(names);

  changeOffer = (changed: Partial<Offer>): void => this.setState(({ offer }) => ({ offer: { ...offer, ...changed } }));

  clear = (left?: GivenValues<Values>): void => {
    // What was typed before any product was chosen is meant for the product that is chosen next.
    if (!left && !this.values.product) return;
    this.list?.replace(left);
    this.setState({ offer: noOffer as Offer });
  };

  /** Gives what brings back the line as it is now, with what its product is offered with. */
  keep = (): (() => void) | undefined => {
    const { offer } = this.state;
    const bringBack = this.values.product && this.list?.keep();
    return bringBack && (() => this.setState({ offer }, bringBack));
  };

  private onChange = ({ item }: FormChange<Values>): void => {
    if (item.name !== 'packageName') return;
    const chain = chosenPackings(this.state.offer.packings, item.packageName?.value);
    this.changeOffer({ chain } as Partial<Offer>);
  };

  /** What was entered for one product does not hold for the next. */
  private get fields(): FormField<Values>[] {
    const { fields: fieldsOf, kept = [] } = this.props;
    const fields = fieldsOf(this.state.offer);
    const others = fields.map(({ name }) => name).filter((name) => name !== 'product' && !kept.includes(name));
    // The offer is read anew for a product that is chosen again, and a quantity that came back would count in another unit.
    const onChange = (): void => {
      if (this.state.offer.product) this.list?.clear(others);
    };
    const rules = { empties: others, onChange, follow: this.followProduct, propose: this.proposePrice };
    return fields.map((field) => (field.name === 'product' ? { ...field, ...rules } : field));
  }

  private followProduct = async ({ product }: Partial<Values>): Promise<GivenValues<Values> | undefined> => {
    this.setState({ offer: { ...noOffer, product } as Offer });
    if (!product) return undefined;
    const offer = await this.props.load(product);
    if (this.state.offer.product !== product) return undefined;
    this.setState({ offer });
    return { packageName: offer.chain.length ? offer.chain : undefined, ...this.props.given?.(offer) } as GivenValues<Values>;
  };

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
    if (!(await onAdd(toLine(values, this.state.offer)))) return false;
    if (emptied) this.list?.clear(emptied);
    else this.clear(Object.fromEntries(kept.map((name) => [name, values[name]])) as GivenValues<Values>);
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
        <KtDialogPageList<Values> ref={(list) => void (this.list = list)} list={this.fields} onChange={this.onChange} />
        {this.props.children}
        <KtAddBtn onPress={() => this.list?.onSubmit((values) => void this.add(values))} />
      </>
    );
  }
}
