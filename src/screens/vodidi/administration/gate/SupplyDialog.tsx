import React from 'react';
import { vodidiStorage } from '@/api/vodidiStorage';
import { QuantityLines } from '@/components/business/QuantityLines';
import { departmentTreeField, staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choices, select } from '@/components/form/lookup';
import { ungranted } from '@/components/page/permissions';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { addSupply, type AskedSupply, type RecipientForm, supplyFault, type SupplyForm } from './supplyLines';

interface Props extends Asked<Entered<RecipientForm, AskedSupply>> {
  /** The request that is changed. Its department and its employee stay. */
  given?: Entered<RecipientForm, AskedSupply>;
}

const products = choices(vodidiStorage.getProductSelect, getDistinctProductName, 'sourceProductId');

const fields = ({ product }: Partial<SupplyForm>): FormField<SupplyForm>[] => [
  { ...select('用品', 'product', 'productName', products, { permission: ungranted }), required: true, empties: ['number'] },
  {
    type: 'input',
    title: '数量',
    name: 'number',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', suffix: getUnitName(product) },
  },
];

const show = ({ productName, picture }: AskedSupply) => ({ className: productName, picture: unit.getUploadUrl(picture) });

/** Asks for safety supplies for a member of a department's staff. */
export function SupplyDialog({ given, onSubmit, close }: Props): React.ReactNode {
  const [head] = React.useState(() =>
    [departmentTreeField('部门', 'department'), staffField('员工姓名', 'staffName', { department: 'department' })].map((field) => ({
      ...field,
      disabled: Boolean(given?.head[field.name]?.value),
    })),
  );
  return (
    <LinesDialog<RecipientForm, AskedSupply, SupplyForm>
      title={given ? '修改' : '新增'}
      head={() => head}
      fields={({ begun }) => fields(begun)}
      add={addSupply}
      given={given}
      renderLines={(lines, _remove, replace) => (
        <QuantityLines<AskedSupply>
          lines={lines}
          show={show}
          unitOf={({ unitName }) => unitName}
          faultOf={supplyFault}
          onChange={replace}
        />
      )}
      refusal="请先添加数据"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
