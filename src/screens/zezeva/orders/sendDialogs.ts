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
import { EditDelivery } from '@/orders/shipping/EditDelivery';
import { SendModal } from '@/orders/shipping/SendModal';
import { ShipmentModal } from '@/orders/shipping/ShipmentModal';

/** From where a seller sends whose agent one is. */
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

/** Where the customer receives for whom the order was placed. */
const buyersReceivers: AddressBook = {
  ...warehouseReceivers,
  contacts: undefined,
  list: async (query, { purchaseEnterpriseId: companyId }) =>
    toPage(await vodidiStorage.customerReceivingAddressListSearch({ ...query, companyId }), warehouseAddress),
  toRecord: (address, partners) => ({ ...warehouseReceivers.toRecord(address, partners), companyId: partners.purchaseEnterpriseId }),
};

/** "申请发货": an agent has the seller send to the customer. */
export class AgentSendModal extends SendModal {
  protected override senders = sellersSenders;
  protected override receivers = buyersReceivers;

  protected override measuredLine(...line: Parameters<ShipmentModal['measuredLine']>): MeasuredLine {
    return { ...super.measuredLine(...line), zezevaApply: true };
  }

  /** Whatever the address was kept as, here somebody receives. */
  override editShip(address: Address, done: () => void): Promise<void> {
    return super.editShip({ ...address, addressType: 'OBTAIN' }, done);
  }
}

/** "发货地址" of what an agent has sent. The server asks for the customer here. */
export class AgentEditDelivery extends EditDelivery {
  protected override get senderId() {
    return this.props.consignment.customerId;
  }
}

/** From where a trading account sends. */
const ownSenders: AddressBook = {
  ...warehouseSenders,
  contacts: undefined,
  list: async ({ currentPage: current = 1, pageSize: size = 20, ...query }, { supplierId }) =>
    toPage(await vodidiStorage.addressListSearchByCompanyIdByUser({ ...query, current, size, supplierId }), warehouseAddress),
};

/** Where its customers receive. They are only removed by whoever keeps them. */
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

/** "代客发货": a trading account sends what its customers have ordered. */
export class TradingSaleSendModal extends ShipmentModal {
  protected override departmentEnum = 'sale_customer' as const;
  protected override senders = ownSenders;
  protected override receivers = ownCustomers;

  /** Of an accepted order some lines may be further on. */
  protected override isTicked({ orderStatus }: OrderLine): boolean {
    return orderStatus === 'ACCEPT_ORDER_STATUS';
  }
}
