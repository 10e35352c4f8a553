import type { SpecialConsignment } from '@/api/records/specialSales/specialOrders';
import { type AddressBook, customerReceivers } from './addressBooks';
import { purchaseAddress } from './addressForms';
import { SaleEditDelivery } from './SaleEditDelivery';

/** "收货地址" of such a consignment. */
export class SpecialEditDelivery extends SaleEditDelivery {
  /** The book is that of any customer, but takes new addresses of these under a supplier's names. */
  protected override receivers: AddressBook = {
    ...customerReceivers,
    toRecord: (address, { supplierId }) => purchaseAddress(address, supplierId),
  };

  /** Consignments of special orders hold the place to which they go as the sender's. */
  protected override get partners(): SpecialConsignment {
    const row = this.props.consignment;
    return {
      ...row,
      recipientName: row.recipientName ?? row.senderName,
      recipientPhone: row.recipientPhone ?? row.senderPhone,
      recipientAddressId: row.senderAddressId,
      recipientAddress: row.senderAddress,
      recipientProvinceCode: row.senderProvinceCode,
      recipientCityCode: row.senderCityCode,
      recipientAreaName: row.senderAreaCode,
    };
  }
}
