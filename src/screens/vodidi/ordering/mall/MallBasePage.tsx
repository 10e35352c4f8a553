import type { TradedProduct } from '@/api/records/ordering/trade';
import { BasePage } from '@/components/page/BasePage';
import { leadTo } from '@/components/page/granted';
import { withRel } from '@/components/page/permissions';
import { onRecovered } from '@/core/connection';
import { onReturn } from '@/core/outdated';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { askedAbout, askFor, dialog } from '@/documents/ask';
import type { WithRel } from '@/orders/entry/orderSide';
import type { OrderRow } from '@/orders/goods/orderLines';
import { type Purchase, takeUpProduct } from './cartAdding';
import { cartOf, withCartOf } from './CartDraft';
import { type CartRow, mallRecord, type MallRecord, type MallSupplier } from './mallRecord';
import { PlaceOrderModal } from './PlaceOrderModal';

/** Names for ordered goods, made of their supplier and their product. */
const namesOf = ({ companyId }: MallSupplier, rows: OrderRow[]): string[] =>
  rows.filter(({ isMain }) => isMain).map(({ materialId }) => `${companyId} ${materialId}`);

const without = (names: string[] = [], others: string[]): string[] => names.filter((name) => !others.includes(name));

/** The base of the mall's screens: the data that they share during a visit, the way into the cart, and the placing of an order. */
export class MallBasePage<State = object> extends BasePage<object, State> {
  record: MallRecord = {};

  protected withRel: WithRel = (params) => withRel(params, this.perSearchRel);

  private stops = [
    // Prices and sign-ins are those of a day, and the mall may stay open overnight.
    onReturn(() => void this.getData()),
    onRecovered(() => void this.getData()),
    // Whichever screen changes the cart, leaving the mall asks about it.
    mallRecord.onChange(({ cardInfo, inDoubt }) => {
      this.record = { ...this.record, cardInfo, inDoubt };
      this.forceUpdate();
    }),
  ];

  override componentDidMount(): void {
    void this.getData();
  }

  override componentWillUnmount(): void {
    this.stops.forEach((stop) => stop());
  }

  /** Loads the screen, also when the user returns to it. */
  async getData(): Promise<void> {
    await this.keep(mallRecord.getStore());
  }

  /** Reads the shared data of the visit again, since another screen may have changed the cart. */
  override _onUpdate = (wasAway = false): void => {
    // `onReturn` and `onRecovered` have all pages of the mall read again, also those behind this one.
    if (wasAway) return;
    void (this.routeParams.refresh ? this.getData() : this.keep(mallRecord.getStore()));
  };

  override getList(): unknown {
    return this.getData();
  }

  protected async keep(record: Promise<MallRecord>): Promise<void> {
    this.record = await record;
    this.forceUpdate();
  }

  // The cart

  private takeUp(product: TradedProduct, purchase: Purchase, onPriced: (rows: OrderRow[], com: MallSupplier) => void): void {
    void unlessBusy(this, () => takeUpProduct(product, { purchase, withRel: this.withRel, onPriced }).catch(unit.Toast.show));
  }

  protected addToCart = (product: TradedProduct): void =>
    this.takeUp(product, 'cart', (rows, com) => {
      void this.setCart(com, rows);
      unit.Toast.show('已加入购物车');
    });

  protected buyNow = (product: TradedProduct): void => this.takeUp(product, 'buyNow', (rows, com) => this.place({ com, rows }));

  protected async setCart(com: MallSupplier, rows: OrderRow[]): Promise<void> {
    const { cardInfo, inDoubt } = await mallRecord.getStore();
    // A user who removes goods from the cart has seen whether their order exists.
    const gone = without(namesOf(com, cartOf(com, cardInfo)), namesOf(com, rows));
    await this.keep(mallRecord.updateStore({ cardInfo: withCartOf(com, cardInfo, rows), inDoubt: without(inDoubt, gone) }));
  }

  /** Notes which goods had an order without an answer. They may lie in the cart for days after that. */
  private async keepDoubt(names: string[], isInDoubt: boolean): Promise<void> {
    const others = without((await mallRecord.getStore()).inDoubt, names);
    await this.keep(mallRecord.updateStore({ inDoubt: isInDoubt ? [...others, ...names] : others }));
  }

  /** Places an order for some of a supplier's rows. The others stay in the cart. */
  protected placeCart(com: MallSupplier, rows: CartRow[], rest: CartRow[]): void {
    this.place({ com, rows, onLeave: (left) => void this.setCart(com, [...left, ...rest]) });
  }

  private place(order: Pick<PlaceOrderModal['props'], 'com' | 'rows' | 'onLeave'>): void {
    const orders = 'VodidiPurchaseDomestic';
    const showOrders = (): void => leadTo(orders, (page) => this.props.navigation.navigate(orders, page));
    const names = namesOf(order.com, order.rows);
    const doubt = {
      isInDoubt: this.record.inDoubt?.some((name) => names.includes(name)),
      keep: (isInDoubt: boolean) => this.keepDoubt(names, isInDoubt),
    };
    const form = dialog(PlaceOrderModal, { ...order, doubt, rel: this.permissions, showOrders });
    void askFor(askedAbout({ document: order.com.companyName ?? '' }, form), () => order.onLeave?.([]));
  }

  /** The mall has two routes. Its screens lead back to the one that is open. */
  protected get mallRoute(): string {
    return this.routeParams.path ?? 'VodidiCollection';
  }

  protected open(route: string, params: object = {}): void {
    const { authorityId, pointList } = this.routeParams;
    this.props.navigation.navigate(route, { authorityId, pointList, path: this.mallRoute, ...params });
  }
}
