import React from 'react';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choices, select } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { boughtMaterial } from './boughtMaterial';
import { MaterialLines, quantityField } from './MaterialLines';
import { addMaterial, type BomHead, type MaterialLine, type MaterialValues } from './materials';
import { siteField } from './siteField';

interface Props extends Asked<Entered<BomHead, MaterialLine>> {
  title: '新增' | '修改';
  given?: Entered<BomHead, MaterialLine>;
}

const words = { material: '安装材料名称', quantity: '用量' };

/** Asks for the materials to install a product of a project. */
export const BomDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<BomHead, MaterialLine, MaterialValues>
    title={title}
    head={({ head: { sourceNum }, lines }) => {
      const { projectName, projectNo, payBatch } = sourceNum ?? {};
      const products = choices(vodidiOrder.getProjectProduct, 'productName', 'productId', { projectName, projectNo, payBatch });
      return [
        { ...siteField('sourceNum'), disabled: lines.length > 0 },
        {
          ...select('产品名称', 'productName', 'productName', products),
          required: true,
          disabled: lines.length > 0,
          within: { row: 'sourceNum', as: 'projectNo', isNeeded: true },
        },
      ];
    }}
    fields={({ begun }) => [boughtMaterial(words.material), quantityField(words.quantity, begun)]}
    add={(lines, values) => addMaterial(lines, values, words)}
    given={given}
    renderLines={(lines, _remove, replace) => <MaterialLines noun={words.quantity} lines={lines} onChange={replace} />}
    refusal="请添加数据"
    onSubmit={onSubmit}
    close={close}
  />
);
