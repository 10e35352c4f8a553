import { call } from '@/api/endpoint';
import type { ProcessingFee, ProcessingFeeQuery } from '@/api/records/specialSales/processingFees';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { asListed, type Kind, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { goodsOf, productLine } from '../../ordering/orders/orderGoods';

const search =
  (query: ProcessingFeeQuery) =>
  ({ permissions }: Page): FormField[] => {
    const customers = choices(vodidiOrder.pageQueryEntrustFiduciaryPaymentCustomer, 'purchaseEnterpriseName', 'purchaseEnterpriseId', () =>
      withRel(query, permissions.perSearchRel),
    );
    return [choiceField('客户名称', 'customerName', 'condition', customers, { currentPageName: 'pageIndex' }), periodField];
  };

function feesIn(title: string, paymentStatus: ProcessingFeeQuery['paymentStatus']) {
  const query = { orderType: 'Sale', orderCategory: 'Fiduciary_Order', paymentStatus } as const;
  return tab<ProcessingFee>({
    title,
    value: paymentStatus,
    list: call(vodidiOrder.pageQueryEntrustFiduciaryPayment, query),
    search: search(query),
    searchNames: { customerName: 'purchaseEnterpriseId' },
    detail: asListed,
    owner: ({ purchaseEnterpriseName, createDate }) => ({
      company: { name: purchaseEnterpriseName ?? undefined, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
    }),
    caption: ({ orderNo }) => ({ left: `订单号：${orderNo ?? ''}` }),
    lines: (order, page) => goodsOf(order).map((line) => productLine(line, page)),
    sum: ({ orderDealTotalPrice }) => `加工费：${unit.currency(orderDealTotalPrice ?? 0, { format: true })}`,
  });
}

/** What customers pay for the processing of their own goods. */
export const processingFees: Kind<ProcessingFee> = {
  title: '加工费',
  tabs: [feesIn('待收款', 'UnReceive'), feesIn('已收款', 'Receive')],
  paging: { pageNames: ['pageIndex', 'pageSize'] },
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
};
