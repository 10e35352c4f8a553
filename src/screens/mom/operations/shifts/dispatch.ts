import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineDispatch } from '@/api/records/mom/lineShifts';
import { unit } from '@/core/unit';
import { askedUnder, form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { adding } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { orderCaption, prepareCaption } from '../../kit/caption';
import { lineSearch } from '../../kit/search';
import { dispatchFields, type DispatchForm } from './dispatchForm';

const add = adding({
  needed: 'never',
  ask: ({ permissions: { perAddRel } }) => askedUnder(perAddRel, form<DispatchForm>('生产调度', dispatchFields)),
  send: ({ product, target, team }) =>
    call(momProduction.dispatchProdLine, {
      prodLineSchedulingId: product?.prodLineSchedulingId,
      prodLineId: target?.value,
      groupId: team?.groupId,
      lineSchedulingId: team?.id,
    }),
});

/** Moves today's production from one line to another. */
export const dispatch: Kind<LineDispatch> = {
  title: '生产调度',
  prepare: prepareCaption,
  add,
  tabs: [
    tab<LineDispatch>({
      title: '生产调度',
      detail: noDetail,
      search: lineSearch,
      list: call(momProduction.getProdLineDispatchPage, {}),
      caption: ({ productName, createDate }) => ({ left: productName || '-', right: unit.formatDate(createDate, 'YYYY.MM.DD HH:mm') }),
      facts: (row) => [
        [orderCaption(), row.manufactureSn],
        ['订单号', row.orderSn],
        ['计划量', withUnitName(row.planQuantity, row.unitName)],
        ['生产线名称', row.prodLineName],
        ['调度至生产线名称', row.dispatchProdLineName],
        ['班组', row.groupName],
        ['调度人', row.staffName],
      ],
    }),
  ],
};
