import React from 'react';
import type { Order, OrderLine } from '@/api/orders';
import type { Address } from '@/components/business/KtAddressList';
import type { FormValues } from '@/components/form/formField';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { unit } from '@/core/unit';
import { getLogisticsOptions, type LogisticsCategory } from '@/vocabulary/orders';
import { flatLines } from '../kit/orderLines';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from './EditAddressLogistics';
import { shipmentBody, shipmentFault } from './shipmentBody';
import { ShipmentLines } from './ShipmentLines';
import { applyFigures, calculateVolumeAndWeight, type VolumeEntry, volumeEntry } from './volumes';

interface State {
  orders: Order[];
}

/** The orders to ship. Each holds its lines as `productList`; one of a single order is given by itself. */
export interface ShipmentGroup {
  list: Order[];
  showCheck?: boolean;
}

/**
 * Ships one order or several: addresses and vehicle, and under them each order's lines with the quantity that goes now.
 * The server works out volume and weight, anew whenever a quantity changes; nothing can be submitted meanwhile.
 */
export class ShipmentModal<Props extends ShippingDialogProps = ShippingDialogProps> extends EditAddressLogistics<Props, State> {
  override state = { submitDisabled: false, editTitle: '', orders: [] as Order[] };
  /** Kinds of logistics that this dialog does not offer. */
  protected hiddenLogistics: LogisticsCategory[] = ['NO_VEHICLE', 'EXPRESS_DELIVERY'];
  /** A delivery address is chosen by itself when it is the first, or only when it is the single one. */
  protected takesFirstDelivery = false;
  protected showCheck = false;
  private requests = 0;

  constructor(props: Props) {
    super(props);
    this.vehicle = { ...this.vehicle, logisticsOptions: getLogisticsOptions({ filter: this.hiddenLogistics }) };
  }

  getProductList(order: Order, childrenKey?: string): OrderLine[] {
    return flatLines(order, childrenKey);
  }

  protected get lines(): OrderLine[] {
    return this.state.orders.flatMap((order) => this.getProductList(order));
  }

  /** Further fields of what is asked of the server. */
  protected volumeEntry(line: OrderLine, shipment: number | string, onlyMark: number): VolumeEntry {
    return volumeEntry(line, shipment, onlyMark);
  }

  private ask(entries: VolumeEntry[]) {
    const { check, rel } = this.props.rel?.perSearchRel ?? {};
    return calculateVolumeAndWeight(entries, check ? rel : undefined);
  }

  /** The dialog opens once the first figures are there. */
  showOrders = async (values: ShippingValues, { list, showCheck = false }: ShipmentGroup): Promise<void> => {
    const lines = list.flatMap((order) => this.getProductList(order));
    lines.forEach((line) => void (line['shipmentsQuantity'] = line.businessQuantity));
    this.selected = {};
    try {
      applyFigures(lines, await this.ask(lines.map((line, index) => this.volumeEntry(line, line.businessQuantity ?? 0, index))));
    } catch (message) {
      unit.Toast.show(message);
      ToastLoading.hide();
      return;
    }
    const [order = {}] = list;
    this.rowItem = order;
    this.showCheck = showCheck;
    if (this.delivery) this.delivery = { ...this.delivery, params: { supplierId: order.supplierId, addressId: order.senderAddressId } };
    this.setState({ orders: list, submitDisabled: false }, () => this.dialogRef?.show(() => void this.fillAddresses(values)));
  };

  override show(values: ShippingValues = {}, shipped: Order | ShipmentGroup = {}): void {
    const group = 'list' in shipped ? shipped : { list: [shipped] };
    void this.showOrders(values, group);
  }

  /** An address that leaves no choice is chosen. */
  private async fillAddresses(values: ShippingValues): Promise<void> {
    const options = async (load?: () => Promise<{ itemList: Address[] }>) => (await load?.().catch(() => undefined))?.itemList ?? [];
    const [ships, deliveries] = await Promise.all([
      options(this.ship ? () => this.getShipList() : undefined),
      options(this.delivery ? () => this.getDeilveryList() : undefined),
    ]);
    const isClear = deliveries.length === 1 || this.takesFirstDelivery;
    this.fill({
      logistics: 'ECTOCYST',
      ...values,
      ship: values.ship ?? (ships.length === 1 ? ships[0] : undefined),
      delivery: values.delivery ?? (isClear ? deliveries[0] : undefined),
    });
  }

  /** The quantity that goes now has changed: only this line's figures do so too. */
  computedTotalNum = async (line: OrderLine, quantity: number): Promise<void> => {
    line['shipmentsQuantity'] = quantity;
    const request = ++this.requests;
    this.setState({ submitDisabled: true });
    ToastLoading.show('正在计算商品体积、重量...');
    try {
      applyFigures([line], await this.ask([this.volumeEntry(line, quantity, this.lines.indexOf(line))]));
    } catch (message) {
      unit.Toast.show(message);
    }
    ToastLoading.hide();
    if (request === this.requests) this.setState({ submitDisabled: false });
  };

  private toggle = (line: OrderLine): void => {
    line.check = line.check === false;
    this.forceUpdate();
  };

  protected get chosenLines(): OrderLine[] {
    return this.lines.filter(({ check }) => check !== false);
  }

  override onSubmit(): void {
    this.vehicleRef?.onSubmit((form) => {
      const fault = shipmentFault(this.selected, form, this.chosenLines);
      if (fault) unit.Toast.show(fault);
      else {
        const body = shipmentBody(this.selected, form, this.state.orders, (order) => this.getProductList(order));
        this.props.onSubmit?.({ ...body, ...this.moreFields() });
      }
    });
  }

  /** What a subclass adds to the request. */
  protected moreFields(): FormValues {
    return {};
  }

  override renderContent(): React.ReactNode {
    return this.state.orders.map((order, index) => (
      <ShipmentLines
        key={order.orderNo ?? index}
        order={order}
        lines={this.getProductList(order)}
        showCheck={this.showCheck}
        onCheck={this.toggle}
        onQuantity={(line, quantity) => void this.computedTotalNum(line, quantity)}
      />
    ));
  }
}
