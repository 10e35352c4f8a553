import React from 'react';
import type { RequisitionLine, RequisitionType } from '@/api/records/equipment/requisitions';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import type { TableColumn } from '@/components/card/KtTable';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices, select } from '@/components/form/lookup';
import { getBaseUnitName, getDistinctProductName, getProductShowName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { shownQuantity } from '@/vocabulary/quantities';
import { addProduct, type RequisitionHead, type RequisitionValues } from './requisitionLines';

interface Props extends Asked<Entered<RequisitionHead, RequisitionLine>> {
  title: '新增' | '修改';
  productType: RequisitionType;
  given?: Entered<RequisitionHead, RequisitionLine>;
}

const columns: TableColumn<RequisitionLine>[] = [
  { name: '商品信息', align: 'left', render: ({ row }) => getProductShowName([getDistinctProductName(row), getBaseUnitName(row)]) || '--' },
  { name: '计划量', width: 96, render: ({ row }) => shownQuantity(row.planQuantity, ` ${row.unitName ?? ''}`) },
];

/** Asks which products a research project needs. */
export const RequisitionDialog = ({ title, productType, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<RequisitionHead, RequisitionLine, RequisitionValues>
    title={title}
    head={() => [
      {
        ...choiceField(
          '研发单号',
          'researchNo',
          'researchNo',
          choices(vodidiTechnology.getResearchNoListByConditionNew, 'researchNo', 'researchProjectId'),
          {},
        ),
        isMarked: true,
      },
    ]}
    fields={({ begun: { productName: product } }) => [
      {
        ...select(
          '商品信息',
          'productName',
          'productName',
          choices(vodidiTechnology.selectRequisitionProduct, 'productName', 'productId', { productType }),
        ),
        required: true,
        empties: ['planQuantity'],
      },
      {
        type: 'input',
        title: '计划量',
        name: 'planQuantity',
        isMarked: true,
        number: 'byScreen',
        attr: { suffix: product?.unitName || getBaseUnitName(product) },
      },
    ]}
    add={addProduct}
    given={given}
    renderLines={(lines, remove) => <LinesTable columns={columns} lines={lines} onRemove={remove} />}
    onSubmit={onSubmit}
    close={close}
  />
);
