import { call } from '@/api/endpoint';
import type { FeeSide, ProcessingFee, ProcessingFeeQuery } from '@/api/records/specialSales/processingFees';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { asListed, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { goodsOf, productLine } from '@/orders/orderGoods';

interface Fees {
  title: string;
  side: FeeSide;
  /** The payment status of each tab, by its title. */
  tabs: Record<string, ProcessingFeeQuery['paymentStatus']>;
  /** The company that pays, or is paid. */
  partner: 'purchaseEnterprise' | 'supplierEnterprise';
  /** Settings of the tabs in which this kind differs. */
  own?: Partial<Tab<ProcessingFee>>;
}

/** What is paid for the processing of goods that belong to somebody else. */
export function feesFor({ title, side, tabs, partner, own }: Fees): Kind<ProcessingFee> {
  const [id, name] = [`${partner}Id`, `${partner}Name`] as const;
  const search = (query: ProcessingFeeQuery) => () => {
    const partners = choices(vodidiOrder.pageQueryEntrustFiduciaryPaymentCustomer, name, id, query);
    return [choiceField('客户名称', 'customerName', 'condition', partners), periodField];
  };
  return {
    title,
    tabs: Object.entries(tabs).map(([tabTitle, paymentStatus]) => {
      const query = { ...side, paymentStatus };
      return tab<ProcessingFee>({
        title: tabTitle,
        value: paymentStatus,
        list: call(vodidiOrder.pageQueryEntrustFiduciaryPayment, query),
        search: search(query),
        searchNames: { customerName: id },
        detail: asListed,
        owner: ({ createDate, ...order }) => ({
          company: { name: order[name], date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
        }),
        caption: ({ orderNo }) => ({ left: `订单号：${orderNo ?? ''}` }),
        lines: (order, page) => goodsOf(order).map((line) => productLine(line, page)),
        sum: ({ orderDealTotalPrice: fee }) => `加工费：${knownCurrency(fee, { format: true }) ?? '--'}`,
        ...own,
      });
    }),
    prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  };
}

/** Fees that customers pay for the processing of their own goods. */
export const customerFees = {
  side: { orderType: 'Sale', orderCategory: 'Fiduciary_Order' },
  tabs: { 待收款: 'UnReceive', 已收款: 'Receive' },
  partner: 'purchaseEnterprise',
} as const;

export const processingFees = feesFor({ title: '加工费', ...customerFees, own: { detail: noDetail } });
