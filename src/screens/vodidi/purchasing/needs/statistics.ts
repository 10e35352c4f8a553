import { call } from '@/api/endpoint';
import type { FigureQuery, PurchaseFigure } from '@/api/records/purchasing/purchaseNeeds';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choiceField, choices } from '@/components/form/lookup';
import { knownCurrency } from '@/core/unit/money';
import { companyOwner } from '@/documents/owners';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { neededLine } from './neededLine';

const view = (title: string, type: FigureQuery['type']) =>
  tab({
    title,
    value: type,
    list: call(vodidiOrder.purchaseStatisticsPage, { type }),
    detail: noDetail,
    search: () => {
      const several = { multiple: true, placeholder: '请选择' };
      return [
        choiceField('供应商名称', 'supplierName', 'customerName', choices(vodidiOrder.selectSupplierName, 'supplierName', 'supplierId'), {
          ...several,
        }),
        choiceField('商品信息', 'productName', 'condition', choices(vodidiOrder.queryGoods, 'productName', 'productId'), several),
      ];
    },
    searchNames: { supplierName: 'supplierIds', productName: 'productIds' },
    owner: ({ supplierName, createDate }) => companyOwner(supplierName, createDate),
    lines: (figure) => [neededLine(figure)],
    facts: ({ orderNo, amount }) => [
      ...(type === '1' ? [['采购单号', orderNo] as [string, string]] : []),
      ['采购金额', knownCurrency(amount, { format: true }) ?? '--'],
    ],
  });

/** Bought goods, by supplier. */
export const statistics: Kind<PurchaseFigure> = { title: '采购统计', tabs: [view('汇总', '0'), view('明细', '1')] };
