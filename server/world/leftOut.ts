/** The payments of earlier terms: new ones leave none of them behind. */
export const noPayments = {
  firstPayTime: undefined,
  firstPayMoney: undefined,
  secondPayTime: undefined,
  secondPayMoney: undefined,
  thirdPayTime: undefined,
  thirdPayMoney: undefined,
};

/** The same for assets. */
export const noAssetPayments = {
  days: undefined,
  firstDate: undefined,
  firstMoney: undefined,
  secondDate: undefined,
  secondMoney: undefined,
  lastDate: undefined,
  lastMoney: undefined,
};

/** What the server leaves out of an order that somebody has only begun. */
export const onlyBegun = {
  payTerm: undefined,
  supplierName: undefined,
  orderMerchandiseDTO: undefined,
  isPayed: undefined,
  tax: undefined,
  discountTotalPrice: undefined,
  createUser: undefined,
};
