import type { TradedProduct } from '@/api/records/ordering/trade';
import { BasePage } from '@/components/page/BasePage';
import { withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { askFor, dialog } from '@/documents/ask';
import type { WithRel } from '@/orders/entry/orderSide';
import type { OrderRow } from '@/orders/goods/orderLines';
import { type Purchase, takeUpProduct } from './cartAdding';
import { withCartOf } from './CartDraft';
import { type CartRow, mallRecord, type MallRecord, type MallSupplier } from './mallRecord';
import { PlaceOrderModal } from './PlaceOrderModal';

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
    const { cardInfo } = await mallRecord.getStore();
    await this.keep(mallRecord.updateStore({ cardInfo: withCartOf(com, cardInfo, rows) }));
    // What was ordered in doubt has been given up.
    if (!rows.length) await this.keepDoubt(com, false);
  }

  /** Goods of the cart lie there for days after an order of them got no answer. */
  private async keepDoubt({ companyId }: MallSupplier, isInDoubt: boolean): Promise<void> {
    const { inDoubt = [] } = await mallRecord.getStore();
    const others = inDoubt.filter((other) => !isSame(other, companyId));
    await this.keep(mallRecord.updateStore({ inDoubt: isInDoubt ? [...others, companyId] : others }));
  }

  /** Places some of a supplier's rows. The others stay in the cart. */
  protected placeCart(com: MallSupplier, rows: CartRow[], rest: CartRow[]): void {
    this.place({ com, rows, onLeave: (left) => void this.setCart(com, [...left, ...rest]) });
  }

  private place(order: Pick<PlaceOrderModal['props'], 'com' | 'rows' | 'onLeave'>): void {
    const showOrders = (): void => this.props.navigation.navigate('VodidiPurchaseDomestic');
    const { com } = order;
    const doubt = {
      isInDoubt: this.record.inDoubt?.some((companyId) => isSame(companyId, com.companyId)),
      keep: (isInDoubt: boolean) => this.keepDoubt(com, isInDoubt),
    };
    void askFor(dialog(PlaceOrderModal, { ...order, doubt, rel: this.permissions, showOrders }), () => order.onLeave?.([]));
  }

  protected open(route: string, params: object = {}): void {
    const { authorityId, pointList } = this.routeParams;
    this.props.navigation.navigate(route, { authorityId, pointList, path: 'VodidiCollection', ...params });
  }
}
