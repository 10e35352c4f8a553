import React from 'react';
import type { GrantLine } from '@/api/records/people/pay';
import { vodidiStorage } from '@/api/vodidiStorage';
import { departmentTreeField } from '@/components/business/staffFields';
import { QuantityLines } from '@/components/business/QuantityLines';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choices, select } from '@/components/form/lookup';
import { ungranted } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { addGrant, type GrantForm, planCountOf, shownGrant } from './grantLines';

const goods = choices(vodidiStorage.getProductSelect, getDistinctProductName, 'productId');

const rows = ({ product }: Partial<GrantForm>): FormField<GrantForm>[] => [
  departmentTreeField('部门', 'departmentName'),
  { ...select('福利商品', 'product', 'productName', goods, { permission: ungranted }), required: true, empties: ['planCount'] },
  { type: 'input', title: '数量', name: 'planCount', required: true, number: 'byScreen', attr: { suffix: product?.unitName ?? '' } },
];

interface Props extends Asked<GrantLine[]> {
  title: '新增' | '修改';
  lines?: GrantLine[];
}

/** Asks for the goods that departments get. */
export const GrantDialog = ({ title, lines: given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, GrantLine, GrantForm>
    title={title}
    head={() => []}
    fields={({ begun }) => rows(begun)}
    add={addGrant}
    given={given && { head: {}, lines: given }}
    refusal="请先添加数据"
    renderLines={(lines, _remove, replace) => (
      <QuantityLines
        lines={lines}
        show={shownGrant}
        unitOf={({ unitName }) => unitName ?? ''}
        textOf={({ planCount }) => String(planCount ?? '')}
        enter={(line, text) => ({ ...line, planCount: planCountOf(text.trim(), line.unitType) })}
        onChange={replace}
      />
    )}
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);
