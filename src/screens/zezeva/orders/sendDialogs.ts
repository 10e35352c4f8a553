import { account } from '@/api/account';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { MeasuredLine } from '@/api/records/ordering/shipping';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Address } from '@/components/business/KtAddressList';
import {
  type AddressBook,
  customerReceivers,
  partnerAddress,
  supplierSenders,
  toPage,
  warehouseAddress,
  warehouseReceivers,
  warehouseSenders,
} from '@/orders/shipping/addressBooks';
import type { Sent } from '@/orders/shipping/EditAddressLogistics';
import { EditDelivery } from '@/orders/shipping/EditDelivery';
import { SendModal } from '@/orders/shipping/SendModal';
import { ShipmentModal } from '@/orders/shipping/ShipmentModal';

/** The addresses from which the agent's seller sends. */
const sellersSenders: AddressBook = {
  ...supplierSenders,
  list: async (query, { supplierEnterpriseId: companyId }) =>
    toPage(await vodidiStorage.customerReceivingAddressListSearch({ ...query, companyId }), warehouseAddress),
  toRecord: (address, partners) => ({
    ...supplierSenders.toRecord(address, partners),
    sourceType: 'ECTOCYST',
    makeUse: 'ENABLE',
    addressType: 'DELIVER',
  }),
};

/** The addresses at which the customer of an agent's order receives goods. */
const buyersReceivers: AddressBook = {
  ...warehouseReceivers,
  contacts: undefined,
  list: async (query, { purchaseEnterpriseId: companyId }) =>
    toPage(await vodidiStorage.customerReceivingAddressListSearch({ ...query, companyId }), warehouseAddress),
  toRecord: (address, partners) => ({ ...warehouseReceivers.toRecord(address, partners), companyId: partners.purchaseEnterpriseId }),
};

/** "申请发货": an agent asks the seller to send goods to the customer. */
export class AgentSendModal extends SendModal {
  protected override senders = sellersSenders;
  protected override receivers = buyersReceivers;

  protected override measuredLine(...line: Parameters<ShipmentModal['measuredLine']>): MeasuredLine {
    return { ...super.measuredLine(...line), zezevaApply: true };
  }

  /** The address is always stored as one for receiving, whatever it was before. */
  override editShip(address: Address, ...sent: Sent): Promise<void | false> {
    return super.editShip({ ...address, addressType: 'OBTAIN' }, ...sent);
  }
}

/** "发货地址" for goods that an agent has sent. Here, the server needs the customer's id. */
export class AgentEditDelivery extends EditDelivery {
  protected override get senderId() {
    return this.props.consignment.customerId;
  }
}

/** The addresses from which a trading account sends. */
const ownSenders: AddressBook = {
  ...warehouseSenders,
  contacts: undefined,
  list: async ({ currentPage: current = 1, pageSize: size = 20, ...query }, { supplierId }) =>
    toPage(await vodidiStorage.addressListSearchByCompanyIdByUser({ ...query, current, size, supplierId }), warehouseAddress),
};

/** The addresses at which a trading account's customers receive goods. The trading account can't remove them. */
const ownCustomers: AddressBook = {
  ...customerReceivers,
  list: async (
    { currentPage: _page, pageSize: _size, ...query },
    { purchaseEnterpriseId, customerId, orderCategory, orderMerchandiseDTO },
  ) => {
    const isChained = orderCategory === 'Super_Chain_Order';
    const customer = isChained ? orderMerchandiseDTO?.[0]?.customerEnterpriseId : customerId;
    const asked = { ...query, purchaseEnterpriseId, customerId: customer, orderCategory };
    return toPage(await account.customerReceivingAddressListSearchPlusSuperLink(asked), partnerAddress);
  },
  remove: undefined,
};

/** "代客发货": a trading account sends the goods that its customers have ordered. */
export class TradingSaleSendModal extends ShipmentModal {
  protected override departmentEnum = 'sale_customer' as const;
  protected override senders = ownSenders;
  protected override receivers = ownCustomers;

  /** Only accepted lines are ticked. Other lines of the order may already be at a later state. */
  protected override isTicked({ orderStatus }: OrderLine): boolean {
    return orderStatus === 'ACCEPT_ORDER_STATUS';
  }
}
