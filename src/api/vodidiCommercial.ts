import { group, json, type Page, type Params } from './endpoint';

/** One day of the amounts. A day without any is a gap. */
export interface DailyAmounts {
  orderDate: string;
  orderMoney?: number;
  orderSendMoney?: number;
  paymentMoney?: number;
}

/** An order, a shipment or a payment of a customer. */
export interface CommercialRow {
  id?: number | string;
  billNo?: string;
  customerName?: string;
  date?: string;
  money?: number;
  status?: string;
}

export interface CommercialCustomer {
  customerId?: number | string;
  customerName?: string;
  companyLogoUrl?: string;
  phone?: string;
  createDate?: string;
}

export interface CommercialPage extends Page<CommercialRow> {
  totalMoney?: number;
}

/** What the commercial edition's own tabs show. */
export const vodidiCommercial = group('vodidiCommercial', {
  querySubjectList: json<Params, { subjectId: number | string; subjectName: string }[] | undefined>(),
  queryCustomerOrderList: json<Params, CommercialPage | undefined>(),
  queryCustomerSendList: json<Params, CommercialPage | undefined>(),
  queryCustomerPaymentList: json<Params, CommercialPage | undefined>(),
  queryCustomerList: json<Params, Page<CommercialCustomer> | undefined>(),
  queryDailyAmounts: json<{ startTime: string; endTime: string } & Params, DailyAmounts[] | undefined>(),
});
