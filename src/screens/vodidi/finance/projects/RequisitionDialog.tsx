import React from 'react';
import type { ProjectMaterial, ProjectRequisition } from '@/api/records/finance/projectRequisitions';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { QuantityLines } from '@/components/business/QuantityLines';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { ProductLine } from '@/components/card/KtProductItem';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { getDistinctProductName, getProductShowName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { addMaterial, type Drawer, type MaterialValues, plannedOf, toEntry } from './requisitionLines';

interface Props extends Asked<Entered<Drawer, ProjectMaterial>> {
  /** The requisition that is changed. Its head stays, except for fields that are still empty. */
  requisition?: ProjectRequisition;
}

export const materialLine = ({ productImg, ...line }: ProjectMaterial): ProductLine => ({
  productName: getDistinctProductName(line),
  picture: productImg ? unit.getUploadUrl(productImg) : undefined,
});

/** Asks which material is drawn for a project. */
export function RequisitionDialog({ requisition, onSubmit, close }: Props): React.ReactNode {
  const given = requisition && toEntry(requisition);
  const sources = choices(
    vodidiFixedAssets.collar.findSourceNoPage,
    ({ comeNo, projectName }) => getProductShowName([comeNo, projectName]),
    'comeNo',
  );
  const materials = choices(vodidiFixedAssets.collar.findGoodsPage, getDistinctProductName, 'productId');
  return (
    <LinesDialog<Drawer, ProjectMaterial, MaterialValues>
      title={requisition ? '修改' : '新增'}
      head={({ lines }) =>
        [
          { ...choiceField('项目单号', 'sourceNo', 'comeNo', sources), required: true },
          departmentField('领用部门', 'department'),
          staffField('领用人', 'staffName', { department: 'department' }),
        ].map((field) => ({ ...field, disabled: given ? Boolean(given.head[field.name]?.value) : lines.length > 0 }))
      }
      // Any material can be chosen, whatever the project.
      fields={({ begun: { product } }) => [
        { ...choiceField('物料信息', 'product', 'selectName', materials), required: true, empties: ['planNum'] },
        {
          type: 'input',
          title: '计划量',
          name: 'planNum',
          required: true,
          number: 'byScreen',
          attr: { suffix: getUnitName(product) || '单位' },
        },
      ]}
      add={addMaterial}
      given={given}
      renderLines={(lines, _remove, replace) => (
        <QuantityLines<ProjectMaterial>
          lines={lines}
          show={materialLine}
          noun="计划量"
          unitOf={getUnitName}
          textOf={({ planNum }) => String(planNum ?? '')}
          enter={(line, text) => ({ ...line, planNum: plannedOf(text.trim(), line.unitType) })}
          onChange={replace}
        />
      )}
      refusal="请先添加数据，再确定！"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
