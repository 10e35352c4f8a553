import React from 'react';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { deliveredProducts, isComing, orderField, partnerField } from '../returnable/lookups';
import { reasonFields } from '../returnable/reason';
import type { ComplaintValues } from './complaintEntry';
import type { ComplaintSide } from './complaintSide';

interface Props extends Asked<ComplaintValues> {
  title: '新增' | '修改';
  side: ComplaintSide;
  rel: PermissionRecord;
  /** The values of an existing complaint. */
  given?: ComplaintValues;
}

const firstPage = { currentPage: 1, pageSize: 20 };

/** Asks for a complaint about a product that was delivered with an order. */
export function ComplaintDialog({ title, side, rel, given, onSubmit, close }: Props): React.ReactNode {
  /** The query for orders and products: the other company, and the order once it is chosen. */
  const queryOf = ({ customer, orderNo }: ComplaintValues): { orderType: ComplaintSide['orderType']; orderNo?: string } => ({
    orderType: side.orderType,
    [side.partner]: customer?.value,
    orderNo: orderNo?.value,
  });

  const followPartner = async (held: ComplaintValues) => {
    if (!held.customer?.value) return undefined;
    const orders = await vodidiOrder.pageQueryDeliveredOrder(withRel({ ...firstPage, ...queryOf(held) }, rel));
    return { noOrder: readPage(orders).rows.length ? undefined : '没有可投诉的订单' };
  };

  const followOrder = async (held: ComplaintValues) => {
    const query = queryOf(held);
    if (!query.orderNo) return undefined;
    if (await isComing(side, query.orderNo, rel)) {
      unit.Toast.show('当前采购订单存在入库未结案，请结案后重新操作！');
      return { noProduct: '采购订单存在入库未结案' };
    }
    const products = await vodidiOrder.pageQueryDeliveredProduct(withRel({ ...firstPage, ...query }, rel));
    return { noProduct: readPage(products).rows.length ? undefined : '没有可投诉的商品' };
  };

  const fields = (held: ComplaintValues): FormField<ComplaintValues>[] => {
    const orders = orderField(side, 'orderNo', 'customer');
    const settings = (barred: string | undefined, missing: string | undefined) => ({
      placeholder: barred ?? '请选择',
      refusal: () => missing,
    });
    const noPartner = held.customer?.value ? undefined : `请先选择${side.partnerTitle}`;
    const noOrder = held.orderNo?.value ? undefined : `请先选择${side.orderTitle}`;
    return [
      { ...partnerField(side, 'customer'), required: true, empties: ['noOrder'], follow: followPartner },
      {
        ...orders,
        required: true,
        disabled: Boolean(held.noOrder),
        attr: { ...orders.attr, ...settings(held.noOrder, noPartner) },
        empties: ['noProduct'],
        follow: followOrder,
      },
      {
        ...choiceField(
          '商品信息',
          'product',
          'condition',
          deliveredProducts(() => queryOf(held)),
          settings(held.noProduct, noPartner ?? noOrder),
        ),
        required: true,
        disabled: Boolean(held.noProduct),
        within: { row: 'orderNo', as: 'orderNo' },
      },
      ...(reasonFields(true) as FormField<ComplaintValues>[]),
    ];
  };

  return <KtDialog<ComplaintValues> title={title} list={fields} values={given} onSubmit={onSubmit} close={close} />;
}
