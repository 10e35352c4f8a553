import type { SpecialConsignment } from '@/api/records/specialSales/specialOrders';
import { type AddressBook, customerReceivers } from './addressBooks';
import { purchaseAddress } from './addressForms';
import { SaleEditDelivery } from './SaleEditDelivery';

/** "收货地址" of a consignment of goods that are made for their customer. */
export class SpecialEditDelivery extends SaleEditDelivery {
  /** The customer's usual addresses. New ones are sent with the field names of a supplier's address. */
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
