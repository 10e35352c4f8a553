import type { TradedProduct } from '@/api/records/ordering/trade';
import { BasePage } from '@/components/page/BasePage';
import { leadTo } from '@/components/page/granted';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { askFor, dialog } from '@/documents/ask';
import type { WithRel } from '@/orders/entry/orderSide';
import type { OrderRow } from '@/orders/goods/orderLines';
import { type Purchase, takeUpProduct } from './cartAdding';
import { cartOf, withCartOf } from './CartDraft';
import { type CartRow, mallRecord, type MallRecord, type MallSupplier } from './mallRecord';
import { PlaceOrderModal } from './PlaceOrderModal';

/** Goods that are ordered, by whose and which they are. */
const namesOf = ({ companyId }: MallSupplier, rows: OrderRow[]): string[] =>
  rows.filter(({ isMain }) => isMain).map(({ materialId }) => `${companyId} ${materialId}`);

const without = (names: string[] = [], others: string[]): string[] => names.filter((name) => !others.includes(name));

/** The base of the mall's screens: what they share of the visit, the way into the cart, and the placing of an order. */
export class MallBasePage<State = object> extends BasePage<object, State> {
  record: MallRecord = {};

  protected withRel: WithRel = (params) => withRel(params, this.perSearchRel);

  override componentDidMount(): void {
    void this.getData();
  }

  /** Loads the screen; again when it is returned to. */
  async getData(): Promise<void> {
    await this.keep(mallRecord.getStore());
  }

  /** The screens share the visit: what another one has put into the cart is seen here, too. */
  override _onUpdate = (): void => void (this.routeParams.refresh ? this.getData() : this.keep(mallRecord.getStore()));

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
    // Whoever takes goods out again has seen that their order stands.
    const gone = without(namesOf(com, cartOf(com, cardInfo)), namesOf(com, rows));
    await this.keep(mallRecord.updateStore({ cardInfo: withCartOf(com, cardInfo, rows), inDoubt: without(inDoubt, gone) }));
  }

  /** Goods of the cart lie there for days after an order of them got no answer. */
  private async keepDoubt(names: string[], isInDoubt: boolean): Promise<void> {
    const others = without((await mallRecord.getStore()).inDoubt, names);
    await this.keep(mallRecord.updateStore({ inDoubt: isInDoubt ? [...others, ...names] : others }));
  }

  /** Places some of a supplier's rows. The others stay in the cart. */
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
    void askFor(dialog(PlaceOrderModal, { ...order, doubt, rel: this.permissions, showOrders }), () => order.onLeave?.([]));
  }

  /** The mall has two routes: its screens lead back to the one that is open. */
  protected get mallRoute(): string {
    return this.routeParams.path ?? 'VodidiCollection';
  }

  protected open(route: string, params: object = {}): void {
    const { authorityId, pointList } = this.routeParams;
    this.props.navigation.navigate(route, { authorityId, pointList, path: this.mallRoute, ...params });
  }
}
