import type { ExchangeDocument, ReturnShipping, ShippingPart } from '@/api/records/issuing/exchanges';
import type { Vehicle } from '@/api/records/ordering/shipping';
import type { Address } from '@/components/business/KtAddressList';
import type { Chosen, FormValues } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { getLogisticsOptions, isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import {
  type AddressBook,
  customerReceivers,
  type Partners,
  staffed,
  supplierReceivers,
  warehouseReceivers,
  warehouseSenders,
} from '@/orders/shipping/addressBooks';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from '@/orders/shipping/EditAddressLogistics';
import { addressText, freightFields } from '@/orders/shipping/shipmentBody';
import { transport } from '../../receiving/commodity/returnLogistics';
import { itemsOf } from './exchangeLines';
import { type Party, plateOf, receiverOf, senderOf } from './parties';

/** Which parts are entered: the receiver, the sender, the vehicle, or all three. */
export type ShippingMode = 'ship' | 'delivery' | 'logistics' | '';

/** Between whom goods travel: back to their supplier, in from a customer, or out to one. */
export const ways = {
  toSupplier: { senders: staffed(warehouseSenders), receivers: staffed(supplierReceivers) },
  fromCustomer: { senders: customerReceivers, receivers: warehouseReceivers },
  toCustomer: { senders: staffed(warehouseSenders), receivers: customerReceivers },
} satisfies Record<string, Record<'senders' | 'receivers', AddressBook>>;

export type Way = keyof typeof ways;

interface Props extends ShippingDialogProps<ReturnShipping> {
  doc: ExchangeDocument;
  mode: ShippingMode;
  way: Way;
}

/** What is missing in the parts that are entered. */
export function shippingFault(mode: ShippingMode, { delivery, ship }: ShippingValues, form: FormValues): string | undefined {
  const isEntered = (part: ShippingMode): boolean => !mode || mode === part;
  if (isEntered('delivery') && !delivery?.value) return '发货地址不能为空';
  if (isEntered('ship') && !ship?.value) return '收货地址不能为空';
  if (!isEntered('logistics')) return undefined;
  const category = form['logistics']?.value;
  if (!category) return '物流类别不能为空';
  if (needsVehicle(category) && !form['vehicle']?.value) return '车辆信息不能为空';
  return isPlatformLogistics(category) && !form['shipUnit']?.value ? '发货量单位不能为空' : undefined;
}

const senderFields = (address: Address): ReturnShipping => ({
  senderName: address.contactName,
  senderTel: address.phone,
  senderAddress: addressText(address) || (address.label ?? ''),
  senderAddressId: address.addressId,
  sendLongitude: address.longitude,
  sendLatitude: address.latitude,
});

const receiverFields = (address: Address): ReturnShipping => ({
  receiverName: address.contactName,
  receiverTel: address.phone,
  receiverAddress: addressText(address) || (address.label ?? ''),
  recipientAddressId: address.addressId,
  receiverLongitude: address.longitude,
  receiverLatitude: address.latitude,
});

/** Which part is changed. Undefined if it is new: the server has one method for changes, and one for additions. */
function changedPart(mode: ShippingMode, doc: ExchangeDocument): ShippingPart | undefined {
  if (mode === 'ship') return receiverOf(doc).address ? 'RECEIVING' : undefined;
  if (mode === 'delivery') return senderOf(doc).address ? 'SENDER' : undefined;
  return mode === 'logistics' && doc.logisticsCompanyType ? 'LOGISTICS' : undefined;
}

export function shippingBody(
  doc: ExchangeDocument,
  mode: ShippingMode,
  { delivery, ship }: ShippingValues,
  form: FormValues,
): ReturnShipping {
  const { storageOutPlanId, storageInputPlanId } = doc;
  const logisticsCompanyType = form['logistics']?.value;
  const updateType = changedPart(mode, doc);
  return {
    ...(storageOutPlanId ? { storageOutPlanId } : { storageInputPlanId }),
    ...(updateType && { updateType }),
    ...(delivery && senderFields(delivery)),
    ...(ship && receiverFields(ship)),
    ...(logisticsCompanyType && { logisticsCompanyType, ...transport(form, { ...doc, items: itemsOf(doc) }) }),
    ...(isPlatformLogistics(logisticsCompanyType) && freightFields(form)),
  };
}

/** A known address, as the dialog shows it. */
const addressOf = ({ name, tel, address }: Party): Address | undefined =>
  address ? { value: address, contactName: name, phone: tel, label: address } : undefined;

function vehicleOf(doc: ExchangeDocument): Chosen<Vehicle> | undefined {
  const plateNumber = plateOf(doc);
  return plateNumber ? { plateNumber, driverName: doc.driverName ?? '', driverPhone: doc.driverTel ?? '' } : undefined;
}

/** From where, to where and how the goods of a plan travel. */
export class ShippingDialog extends EditAddressLogistics<Props> {
  constructor(props: Props) {
    super(props);
    const { mode, way } = props;
    Object.assign(this, ways[way]);
    this.vehicle = { ...this.vehicle, logisticsOptions: getLogisticsOptions() };
    if (mode && mode !== 'delivery') this.delivery = null;
    if (mode && mode !== 'ship') this.ship = null;
    if (mode && mode !== 'logistics') this.vehicle = null;
  }

  /** The address books expect the supplier under `supplierId`. The plan has it as `customerId`. */
  protected override get partners(): Partners {
    const { doc } = this.props;
    return { ...doc, supplierId: doc.customerId };
  }

  protected override get given(): ShippingValues {
    const { doc, mode } = this.props;
    return {
      ...((!mode || mode === 'delivery') && { delivery: addressOf(senderOf(doc)) }),
      ...((!mode || mode === 'ship') && { ship: addressOf(receiverOf(doc)) }),
      logistics: doc.logisticsCompanyType,
      vehicle: vehicleOf(doc),
    };
  }

  override onSubmit(): void {
    const { doc, mode, onSubmit } = this.props;
    const submit = (form: FormValues): void => {
      const fault = shippingFault(mode, this.selected, form);
      if (fault) unit.Toast.show(fault);
      else onSubmit(shippingBody(doc, mode, this.selected, form));
    };
    if (this.vehicleRef) this.vehicleRef.onSubmit(submit);
    else submit({});
  }
}
