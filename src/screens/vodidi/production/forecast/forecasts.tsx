import React from 'react';
import { call } from '@/api/endpoint';
import type { Forecast, ForecastState } from '@/api/records/production/forecasts';
import type { Order } from '@/api/records/ordering/orders';
import { vodidiMrp } from '@/api/vodidiMrp';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { approvalResult, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, readNow } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { PaymentTerm } from '@/orders/OrderCells';
import { shownQuantity } from '@/vocabulary/quantities';
import { ConversionDialog } from './ConversionDialog';
import { ForecastDialog } from './ForecastDialog';
import { PartTable } from './PartTable';

const idsOf = ({ id }: Forecast) => ({ ids: [id] });

/** The page has no permission for switching, so these are sent under the one to change. */
const changing = { point: '修改', needed: 'never' } as const;

// Operations

const add = adding({ isSilent: true, ask: () => dialog(ForecastDialog, {}), send: (entry) => call(vodidiMrp.foreSave, entry) });

const edit = editing({
  needed: 'never',
  isSilent: true,
  ask: (forecast: Forecast) => dialog(ForecastDialog, { forecast }),
  send: ({ id }, entry) => call(vodidiMrp.foreUpdate, { ...entry, id }),
});

const schedule = operation({
  ...changing,
  title: '排程',
  ask: '您确认要进行排程吗?',
  send: (forecast: Forecast) => call(vodidiMrp.foreQueue, idsOf(forecast)),
});

const convert = operation({
  ...changing,
  title: '转订单',
  ask: async (forecast: Forecast, page) => {
    const { perSearchRel: rel } = page.permissions;
    return dialog(ConversionDialog, { forecast, readForecast: () => readNow(forecast, page), decimals: await unitPriceDecimal(rel), rel });
  },
  send: (_forecast, order) => call(vodidiMrp.foreConvertOrder, order),
});

// What is shown

function facts({ status, billNo, queueNo, productName, number, convertNumber, unitName }: Forecast): Fact[] {
  const counted = (quantity: typeof number): string => shownQuantity(quantity, unitName);
  const isWaiting = status === 'WAIT_APPROVE';
  return [
    isWaiting ? ['申请单号', billNo] : ['预测单号', queueNo],
    ['产品信息', productName],
    ['数量', counted(number)],
    ...(isWaiting ? [] : [['已转订单量', counted(convertNumber)] satisfies Fact]),
  ];
}

/** The terms of payment, if the forecast names them. */
const termsFact = ({ payTerm, maxPayDayAfterReceipt, paymentTerms }: Forecast): Fact[] =>
  payTerm === undefined || payTerm === null
    ? []
    : [{ label: '付款条件', render: () => <PaymentTerm order={{ payTerm, maxPayDayAfterReceipt, paymentTerms } as Order} money={yuan} /> }];

const search = (status: ForecastState) => (): FormField[] => {
  const products = choices(vodidiMrp.foreQueryListProduct, 'productName', 'productId', { status });
  return [choiceField('产品信息', 'product', 'staffName', products, { multiple: true, placeholder: '请选择' }), periodField];
};

const inState = (title: string, status: ForecastState) =>
  tab<Forecast>({
    title,
    value: status,
    list: call(vodidiMrp.foreQueryList, { status }),
    complete: withMakers,
    // Tasks only know the number of a forecast.
    detail: ({ id, dispatchNo, _sourceType }) =>
      _sourceType === 'approval' || !id ? call(vodidiMrp.queryByBillNo, { billNo: dispatchNo }) : call(vodidiMrp.queryByMainId, { id }),
    // Once orders were made from a forecast, their approval is shown.
    approvals: (forecast) =>
      forecast.status === 'CONVERT_ORDER'
        ? { billNo: forecast.sourceBillNo, approvalType: 'AutoPriceOrderApproval' }
        : { billNo: forecast.billNo, approvalType: 'FORECASTING_QUEUE_MANAGEMENT' },
    search: search(status),
    searchNames: { product: 'productIdList' },
    owner: makerOf,
    facts,
    onDetail: {
      headFacts: (forecast) => [...facts(forecast), ...termsFact(forecast)],
      facts: () => [],
      Extra: ({ doc }) => <PartTable title="通用件信息" parts={doc.items ?? []} />,
    },
  });

/** Forecasts of the quantities that will be sold. Orders are made from them part by part. */
export const forecasts = approvedKind({
  title: '销售预测订单',
  pageId: 8659,
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'WAIT_APPROVE'),
    inState('待排程', 'WAIT_QUEUE'),
    inState('转订单', 'CONVERT_ORDER'),
    inState('已完成', 'CONVERTED'),
    inState('已失效', 'INVALID'),
  ],
  stateName: 'status',
  states: { waiting: 'WAIT_APPROVE', passed: 'WAIT_QUEUE', failed: 'INVALID' },
  canReject: true,
  add,
  edit,
  steps: { all: changing },
  submit: (forecast, { pageId }) => call(vodidiMrp.foreSubmit, { ...idsOf(forecast), moduleId: pageId }),
  approve: (forecast, { result, remark }) =>
    call(vodidiMrp.foreApprove, { ...idsOf(forecast), approvalResult: approvalResult[result], ...(remark && { approvalRemark: remark }) }),
  operations: () => ({ WAIT_QUEUE: [schedule], CONVERT_ORDER: [convert] }),
});
