/*
 * Collects a requisition of goods in two parts: a head with department, receiver and remark, and
 * lines that each hold a product and its quantity. An entered line goes through `addGoods` and is
 * then listed in `QuantityLines`, whose changes replace the lines held by the dialog. A given
 * requisition is turned into the starting entry by `toEntry`; without one the dialog is for a new
 * requisition.
 */
import React from 'react';
import { call } from '@/api/endpoint';
import type { MaterialUse } from '@/api/records/equipment/maintenance';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import { QuantityLines } from '@/components/business/QuantityLines';
import { departmentField, staffField } from '@/components/business/staffFields';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { addGoods, enteredGoods, faultOf, labelOf, type WorkEntry, type WorkLine } from '../../production/rework/workGoods';
import { type MaterialEntry, type Receiver, toEntry } from './materialEntry';

interface Props extends Asked<MaterialEntry> {
  /** The requisition that is changed. */
  requisition?: MaterialUse;
}

/**
 * Bound once when the module loads, so renders share one loader. The department isn't fixed here;
 * it comes from the head's `department` field.
 */
const theirStaff = call(vodidiHuman.selectStaffListByMainDepartIdBeforeNext, {});

/** Asks for goods for upkeep, and for the person who gets them. */
export function MaterialDialog({ requisition, onSubmit, close }: Props): React.ReactNode {
  // `labelOf` gives the text of a product, `productId` its value. The chosen product also decides
  // the unit shown after the quantity, with 单位 as long as none is known.
  const goods = choices(vodidiProduction.getProductList, labelOf, 'productId');
  return (
    <LinesDialog<Receiver, WorkLine, WorkEntry>
      title={requisition ? '修改' : '新增'}
      head={() => [
        departmentField('领用部门', 'department'),
        staffField('领用人', 'staff', { department: 'department', from: theirStaff }),
        { type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 2, maxLen: 200 } },
      ]}
      // The goods don't depend on the person.
      fields={({ begun: { product } }) => [
        { ...choiceField('商品名称', 'product', 'productName', goods), required: true, empties: ['planNum'] },
        {
          type: 'input',
          title: '数量',
          name: 'planNum',
          required: true,
          number: 'byScreen',
          attr: { placeholder: '请填写', suffix: getUnitName(product) || '单位' },
        },
      ]}
      add={addGoods}
      given={requisition && toEntry(requisition)}
      refusal="请先添加数据"
      renderLines={(lines, _remove, replace) => (
        <QuantityLines<WorkLine> lines={lines} show={enteredGoods} unitOf={getUnitName} faultOf={faultOf} onChange={replace} />
      )}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
