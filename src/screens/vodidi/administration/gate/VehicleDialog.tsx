import React from 'react';
import type { VehicleWay } from '@/api/records/administration/gate';
import { tarvixSafe } from '@/api/tarvixSafe';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { addVehicleLine, type GoodsForm, type VehicleForm, type VehicleLine, wayRules } from './vehicleLines';

interface Props extends Asked<Entered<VehicleForm, VehicleLine>> {
  way: VehicleWay;
}

/** The look-ups for plans and their goods. `goodsBy` is the query field for the plan in the look-up for goods. */
const lookUps = {
  ARRIVAL: {
    plans: (customerId?: string) =>
      choices(
        vodidiStorage.getConnectOrderAddIn,
        ({ type, sourceRelationOrderSn, warehousingPlanSn }) =>
          type === 'IN_REWORK_WAREHOUSE' ? sourceRelationOrderSn : warehousingPlanSn,
        'storageInputPlanId',
        { customerId },
      ),
    goods: () =>
      choices(
        vodidiStorage.getGoodMessInAdd,
        getDistinctProductName,
        ({ sourceProductId, storageInputPlanItemId }) => sourceProductId ?? storageInputPlanItemId,
      ),
    goodsBy: 'storageInputPlanId',
  },
  DEPARTURE: {
    plans: (customerId?: string) => choices(vodidiStorage.getConnectOrderAddOut, 'sourceFromNumber', 'storageOutPlanId', { customerId }),
    goods: () =>
      choices(
        vodidiStorage.getGoodMessOutAdd,
        getDistinctProductName,
        ({ goodsId, sourceProductId, itemId = '' }) => `${goodsId ?? sourceProductId ?? ''} ${itemId}`,
      ),
    goodsBy: 'stockOutPlanId',
  },
};

const columns = (noun: string): TableColumn<VehicleLine>[] => [
  { name: '单号', width: 112, render: ({ row }) => row.order.label },
  { name: '商品信息', align: 'left', render: ({ row }) => row.goods.label },
  { name: noun, width: 72, render: ({ row }) => `${row.quantity}${getUnitName(row.goods)}` },
];

/** Asks which vehicle brings or collects goods, and which goods these are. */
export function VehicleDialog({ way, onSubmit, close }: Props): React.ReactNode {
  const { noun, plannedOf, isWhole } = wayRules[way];
  const { plans, goods, goodsBy } = lookUps[way];
  const [customers] = React.useState(() =>
    choices(
      tarvixSafe.getConnectCustomerAdd,
      ({ label, customerType }) => `${label ?? ''}${customerType === 'INTERNATIONAL' ? ' (G)' : ''}`,
      'value',
    ),
  );

  /** The driver and the customer cannot be changed after the first goods: all goods on the vehicle share them. */
  const head = ({ lines }: Entered<VehicleForm, VehicleLine>): FormField<VehicleForm>[] =>
    [
      { type: 'input', title: '司机姓名', name: 'driverName', attr: { maxLen: 20 } } as const,
      { type: 'input', title: '车牌号', name: 'carSn', attr: { maxLen: 10 } } as const,
      { type: 'input', title: '手机号', name: 'phone', attr: { maxLen: 11, keyboardType: 'phone-pad' } } as const,
      choiceField('客户名称', 'connectCustomer', 'customerName', customers),
    ].map((field) => ({ ...field, required: true, disabled: lines.length > 0 }));

  const planned = ({ goodMess }: Partial<GoodsForm>) => goodMess && { number: plannedOf(goodMess) ?? '' };

  const fields = (customerId: string | undefined, begun: Partial<GoodsForm>): FormField<GoodsForm>[] => [
    {
      ...choiceField('单号', 'connectOrder', 'orderNo', plans(customerId), {
        showSearchBar: false,
        placeholder: customerId ? '请选择单号' : '请先选择客户名称',
      }),
      required: true,
      disabled: !customerId,
    },
    {
      ...choiceField('商品信息', 'goodMess', 'productName', goods(), { showSearchBar: false }),
      required: true,
      within: { row: 'connectOrder', as: goodsBy, isNeeded: true },
      empties: ['number'],
      // For an order that leaves as a whole, only the planned quantity is possible.
      ...(isWhole(begun.connectOrder) ? { follow: planned } : { propose: planned }),
    },
    {
      type: 'input',
      title: noun,
      name: 'number',
      required: true,
      disabled: isWhole(begun.connectOrder),
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: getUnitName(begun.goodMess) },
    },
  ];

  return (
    <LinesDialog<VehicleForm, VehicleLine, GoodsForm>
      title="新增"
      head={head}
      decisive={['connectCustomer']}
      fields={({ head: { connectCustomer }, begun }) => fields(connectCustomer?.value, begun)}
      add={(lines, values, held) => addVehicleLine(way, lines, values, held)}
      renderLines={(lines, remove) => <LinesTable columns={columns(noun)} lines={lines} onRemove={remove} />}
      refusal="请先添加数据"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
