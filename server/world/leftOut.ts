/** Empties all instalments, so that none are left when the payment terms change. */
export const noPayments = {
  firstPayTime: undefined,
  firstPayMoney: undefined,
  secondPayTime: undefined,
  secondPayMoney: undefined,
  thirdPayTime: undefined,
  thirdPayMoney: undefined,
};

/** Empties all instalments of an asset. */
export const noAssetPayments = {
  days: undefined,
  firstDate: undefined,
  firstMoney: undefined,
  secondDate: undefined,
  secondMoney: undefined,
  lastDate: undefined,
  lastMoney: undefined,
};

/** The fields that the server leaves out of the draft of an order. */
export const onlyBegun = {
  payTerm: undefined,
  supplierName: undefined,
  orderMerchandiseDTO: undefined,
  isPayed: undefined,
  tax: undefined,
  discountTotalPrice: undefined,
  createUser: undefined,
};
