import React from 'react';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { BasePage } from '@/components/page/BasePage';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { WithRel } from '@/orders/entry/orderSide';
import type { OrderRow } from '@/orders/goods/orderLines';
import { CartAdding, type Purchase } from './CartAdding';
import { withCartOf } from './CartDraft';
import { type CartRow, mallRecord, type MallRecord, type MallSupplier } from './mallRecord';
import { PlaceOrderModal } from './PlaceOrderModal';

/** The base of the mall's screens: what they share of the visit, the way into the cart, and the placing of an order. */
export class MallBasePage<State = object> extends BasePage<object, State> {
  record: MallRecord = {};
  private adding: CartAdding | null = null;
  private submitRef: PlaceOrderModal | null = null;
  /** Whose lines are being placed, and which of its cart rows stay behind. Without it they are not from the cart. */
  private placing?: { com: MallSupplier; rest: CartRow[] };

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

  protected showPackUnitModal = (product: TradedProduct): void => void this.adding?.showPackUnitModal(product);

  protected buyNow = (product: TradedProduct): void => void this.adding?.showPackUnitModal(product, 'buyNow');

  private onPriced = (purchase: Purchase, rows: OrderRow[], com: MallSupplier): void => {
    if (purchase === 'buyNow') {
      this.placing = undefined;
      this.submitRef?.place(com, rows);
      return;
    }
    void this.setCart(com, rows);
    unit.Toast.show('已加入购物车');
  };

  protected async setCart(com: MallSupplier, rows: OrderRow[]): Promise<void> {
    const { cardInfo } = await mallRecord.getStore();
    await this.keep(mallRecord.updateStore({ cardInfo: withCartOf(com, cardInfo, rows) }));
  }

  /** Places some of a supplier's rows. The others stay in the cart. */
  protected placeCart(com: MallSupplier, rows: CartRow[], rest: CartRow[]): void {
    this.placing = { com, rest };
    this.submitRef?.place(com, rows);
  }

  /** What was changed while placing counts for the cart too; what was ordered has left it. */
  private settleCart(rows?: OrderRow[]): void {
    const { placing } = this;
    this.placing = undefined;
    if (placing && rows) void this.setCart(placing.com, [...rows, ...placing.rest]);
  }

  /** The overlays of every mall screen. */
  protected renderBase(): React.ReactNode {
    return (
      <>
        <CartAdding ref={(adding) => void (this.adding = adding)} rel={this.permissions} onPriced={this.onPriced} />
        <PlaceOrderModal
          ref={(dialog) => void (this.submitRef = dialog)}
          rel={this.permissions}
          onDone={() => this.settleCart([])}
          onExpired={() => this.settleCart([])}
          close={() => this.settleCart(this.submitRef?.rows)}
          showOrders={() => this.props.navigation.navigate('VodidiPurchaseDomestic')}
        />
      </>
    );
  }

  protected open(route: string, params: object = {}): void {
    const { authorityId, pointList } = this.routeParams;
    this.props.navigation.navigate(route, { authorityId, pointList, path: 'VodidiCollection', ...params });
  }
}
