import { byPage, group, type Id, json, type PageOf } from './endpoint';

/** The amounts of one day. Days without amounts are missing. */
export interface DailyAmounts {
  orderDate: string;
  orderMoney?: number;
  orderSendMoney?: number;
  paymentMoney?: number;
}

/** An order, a shipment or a payment of a customer. */
export interface CommercialRow {
  billNo?: string;
  customerName?: string;
  date?: string;
  money?: number;
  status?: string;
}

export interface CommercialPage extends PageOf<CommercialRow> {
  totalMoney?: number;
}

/** A period, and the customer whose business is asked for. Without a customer, all customers are included. */
export interface CommercialQuery {
  startTime?: string;
  endTime?: string;
  subjectId?: Id;
  customerIds?: Id[];
  customerId?: Id;
  productIds?: Id[];
}

export interface CommercialCustomer {
  customerId?: Id;
  customerName?: string;
  companyLogoUrl?: string;
  phone?: string;
  createDate?: string;
}

/** Each list has its own name for the typed part of a customer's name. */
interface CustomerQuery {
  customerType?: string;
  customerName?: string;
  condition?: string;
}

/** What the commercial edition's own tabs show. */
export const vodidiCommercial = group('vodidiCommercial', {
  querySubjectList: json<object, { subjectId: Id; subjectName: string }[] | undefined>(),
  queryCustomerOrderList: byPage<CommercialQuery, CommercialPage | undefined>(),
  queryCustomerSendList: byPage<CommercialQuery, CommercialPage | undefined>(),
  queryCustomerPaymentList: byPage<CommercialQuery, CommercialPage | undefined>(),
  queryCustomerList: byPage<CustomerQuery, PageOf<CommercialCustomer> | undefined>(),
  queryDailyAmounts: json<{ startTime: string; endTime: string }, DailyAmounts[] | undefined>(),
});
