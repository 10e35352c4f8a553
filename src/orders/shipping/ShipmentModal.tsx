import React from 'react';
import type { PageQuery, Params } from '@/api/endpoint';
import type { Order, OrderLine } from '@/api/records/ordering/orders';
import type { MeasuredLine, Shipment } from '@/api/records/ordering/shipping';
import type { Address } from '@/components/business/KtAddressList';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import { waitFor } from '@/components/overlay/waitFor';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { ReadLeft } from '@/documents/changes';
import type { LogisticsCategory } from '@/vocabulary/orders';
import { flatLines } from '../goods/orderLines';
import { Turns } from '../goods/Turns';
import type { Partners } from './addressBooks';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from './EditAddressLogistics';
import { type OrderToShip, quantityFault, shipmentBody, shipmentFault } from './shipmentBody';
import { ShipmentLines } from './ShipmentLines';
import { applyFigures, calculateVolumeAndWeight, measuredLine } from './volumes';

export interface ShipmentProps<Body = Shipment> extends ShippingDialogProps<Body> {
  orders: Order[];
  /** Their lines as colleagues have left them. */
  readLines?: () => Promise<OrderLine[]>;
  /** Lines can be left out. */
  showCheck?: boolean;
  /** Money as the user may see it. */
  money?: (text: string) => string;
}

interface State {
  orders: OrderToShip[];
  /** The dialog opens once the first figures are there. */
  isOpen: boolean;
}

const measuring = '正在计算商品体积、重量...';

/**
 * Ships one order or several: addresses and vehicle, and under them each order's lines with the quantity that goes now.
 * The server works out volume and weight, anew whenever a quantity changes.
 */
export class ShipmentModal<Props extends ShipmentProps<any> = ShipmentProps> extends EditAddressLogistics<Props, State> {
  override state: State = { isOpen: false, orders: this.props.orders.map((order) => ({ ...order, productList: this.listedLines(order) })) };
  protected override hiddenLogistics: LogisticsCategory[] = ['NO_VEHICLE', 'EXPRESS_DELIVERY'];
  protected departmentEnum: Shipment['departmentEnum'] = 'supplier';
  /** The lines come with their volume and weight. */
  protected isMeasured = false;
  /** The first delivery address is chosen by itself. Otherwise only a single one is. */
  protected takesFirstDelivery = false;
  private turns = new Turns();
  /** Lines whose quantity has changed since they were measured. */
  private changed = new Set<OrderLine>();
  private pause?: ReturnType<typeof setTimeout>;

  override componentDidMount(): void {
    void this.open();
  }

  override componentWillUnmount(): void {
    clearTimeout(this.pause);
  }

  getProductList(order: Order, childrenKey?: string): OrderLine[] {
    return flatLines(order, childrenKey);
  }

  /** Whether a line is among those that go, until the user says otherwise. */
  protected isTicked(_line: OrderLine): boolean {
    return true;
  }

  /** Whether anything of a line is left to go. A product may have gone already without its gifts. */
  protected isListed({ businessQuantity }: OrderLine): boolean {
    return businessQuantity !== 0;
  }

  private listedLines(order: Order): OrderLine[] {
    const lines = this.getProductList(order).filter((line) => this.isListed(line));
    const { supplierEnterpriseId, packingConfirm } = order;
    return lines.map((line) => ({
      packingConfirm,
      ...line,
      ...(supplierEnterpriseId && { supplierEnterpriseId }),
      check: this.isTicked(line),
      shipmentsQuantity: line.businessQuantity,
    }));
  }

  /** The platform's own logistics measures a shipment as its shipper does. */
  protected override get given(): ShippingValues {
    const { values, orders } = this.props;
    return { ...values, terms: { shipUnit: orders[0]?.shipperPubDTO?.unit, ...values?.terms } };
  }

  protected override get partners(): Partners {
    return this.props.orders[0] ?? {};
  }

  protected get lines(): OrderLine[] {
    return this.state.orders.flatMap(({ productList }) => productList);
  }

  /** A line as its volume and weight are asked for. Subclasses add fields. */
  protected measuredLine(line: OrderLine, shipment: number | string, onlyMark: number): MeasuredLine {
    return measuredLine(line, shipment, onlyMark);
  }

  protected async measure(lines: OrderLine[]): Promise<void> {
    const all = this.lines;
    const { check, rel } = this.props.rel?.perSearchRel ?? {};
    const entries = lines.map((line) => this.measuredLine(line, line.shipmentsQuantity ?? 0, all.indexOf(line)));
    applyFigures(lines, (await calculateVolumeAndWeight(entries, check ? rel : undefined)) ?? []);
  }

  private async open(): Promise<void> {
    if (!this.isMeasured && !(await waitFor(measuring, () => this.measure(this.lines)))) {
      this.props.close();
      return;
    }
    this.setState({ isOpen: true });
    await this.chooseOnlyAddresses();
  }

  override getDeilveryList(extra?: PageQuery & Params) {
    return super.getDeilveryList({ addressId: this.props.orders[0]?.senderAddressId, ...extra });
  }

  /** An address that leaves no choice is chosen, unless the user was faster. */
  private async chooseOnlyAddresses(): Promise<void> {
    const options = async (load?: () => Promise<{ itemList: Address[] }>) => (await load?.().catch(() => undefined))?.itemList ?? [];
    const [ships, deliveries] = await Promise.all([
      options(this.ship ? () => this.getShipList() : undefined),
      options(this.delivery ? () => this.getDeilveryList() : undefined),
    ]);
    const isClear = deliveries.length === 1 || this.takesFirstDelivery;
    const { ship = ships.length === 1 ? ships[0] : undefined, delivery = isClear ? deliveries[0] : undefined } = this.selected;
    this.select({ ship, delivery });
  }

  // Quantities

  /** A quantity counts as it is typed. Its volume and weight follow once the typing pauses. */
  computedTotalNum = (line: OrderLine, quantity: number): void => {
    this.isChanged = true;
    line.shipmentsQuantity = quantity;
    this.changed.add(line);
    clearTimeout(this.pause);
    this.pause = setTimeout(() => void this.measureChanged().catch(unit.Toast.show), 500);
  };

  private measureChanged(): Promise<void> {
    clearTimeout(this.pause);
    return this.turns.run(async () => {
      const lines = [...this.changed];
      if (!lines.length) return;
      this.changed.clear();
      try {
        await this.measure(lines);
      } catch (message) {
        lines.forEach((line) => this.changed.add(line));
        throw message;
      }
      this.forceUpdate();
    });
  }

  /** The user has left the field. What can't go stands there until it is corrected, and nothing is sent. */
  private leaveQuantity = (line: OrderLine, quantity: number): void => {
    this.computedTotalNum(line, quantity);
    this.forceUpdate();
    const fault = quantityFault(line);
    if (fault) unit.Toast.show(fault);
  };

  /** What was typed stays; where nothing was, all that is left goes. Once nothing is left, the lines stay for the server to refuse. */
  private update = (left: OrderLine[]): void => {
    const leftOf = ({ id }: OrderLine) => left.find((line) => isSame(line.id, id));
    if (!this.lines.some(leftOf)) return;
    for (const line of this.lines) {
      const { businessQuantity = 0 } = leftOf(line) ?? {};
      if (Number(businessQuantity) === Number(line.businessQuantity)) continue;
      const isWhole = Number(line.shipmentsQuantity) === Number(line.businessQuantity);
      line.businessQuantity = businessQuantity;
      if (isWhole) this.computedTotalNum(line, Number(businessQuantity));
    }
    this.forceUpdate();
  };

  private toggle = (line: OrderLine): void => {
    this.isChanged = true;
    line.check = !line.check;
    this.forceUpdate();
  };

  override onSubmit(): void {
    this.vehicleRef?.onSubmit((form) => void this.submit(form));
  }

  private async submit(form: LogisticsValues): Promise<void> {
    const fault = this.faultOf(form);
    if (fault) unit.Toast.show(fault);
    else if (await waitFor(measuring, () => this.measureChanged())) this.props.onSubmit(this.bodyOf(form));
  }

  protected faultOf(form: LogisticsValues): string | undefined {
    return shipmentFault(this.selected, form, this.lines) ?? this.linesFault();
  }

  /** What else keeps the lines from being sent. */
  protected linesFault(): string | undefined {
    return undefined;
  }

  protected bodyOf(form: LogisticsValues): object {
    return { ...shipmentBody(this.selected, form, this.state.orders, this.departmentEnum), ...this.moreFields() };
  }

  /** What a subclass adds to the request. */
  protected moreFields(): Partial<Shipment> {
    return {};
  }

  private lineFacts = (line: OrderLine) => this.factsOf(line);

  /** Further facts of a line. */
  protected factsOf(_line: OrderLine): { label: string; value: string }[] {
    return [];
  }

  override renderContent(): React.ReactNode {
    const { readLines, showCheck, money } = this.props;
    return (
      <>
        {readLines && <ReadLeft read={readLines} onRead={this.update} />}
        {this.state.orders.map((order, index) => (
          <ShipmentLines
            key={order.orderNo ?? index}
            order={order}
            showCheck={showCheck}
            money={money}
            factsOf={this.lineFacts}
            onCheck={this.toggle}
            onType={this.computedTotalNum}
            onQuantity={this.leaveQuantity}
          />
        ))}
      </>
    );
  }

  override render(): React.ReactNode {
    return this.state.isOpen && super.render();
  }
}
