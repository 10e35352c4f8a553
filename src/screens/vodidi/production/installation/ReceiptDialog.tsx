import { isYes } from '@/core/flags';
import React from 'react';
import type { ReceiptSite } from '@/api/records/production/installation';
import { vodidiProduction } from '@/api/vodidiProduction';
import { staffField } from '@/components/business/staffFields';
import type { Chosen } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choices, type Named, select } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { boughtMaterial } from './boughtMaterial';
import { MaterialLines, quantityField } from './MaterialLines';
import {
  addMaterial,
  materialLabel,
  type MaterialLine,
  type MaterialValues,
  type ReceiptHead,
  receiptSiteId,
  receiptSiteLabel,
} from './materials';

interface Props extends Asked<Entered<ReceiptHead, MaterialLine>> {
  title: '新增' | '修改';
  given?: Entered<ReceiptHead, MaterialLine>;
}

const words = { material: '材料信息', quantity: '计划量' };

/** The field for a material of the project's list. If the project has no list, all bought materials are offered. */
function materialField(site: Chosen<ReceiptSite> | undefined): Named<'material'> {
  const { projectNo, projectBatch, installBomExists } = site ?? {};
  const listed = choices(vodidiProduction.productMessagePull, materialLabel, 'productId', { projectNo, projectBatch });
  const field = isYes(installBomExists) ? select(words.material, 'material', 'productName', listed) : boughtMaterial(words.material);
  return {
    ...field,
    isMarked: true,
    empties: ['planNum'],
    attr: { ...field.attr, refusal: () => (site?.value ? undefined : '请先选择安装项目') },
  };
}

/** Asks for the materials that are fetched for a project, and for the person who fetches them. */
export const ReceiptDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<ReceiptHead, MaterialLine, MaterialValues>
    title={title}
    head={({ lines }) => [
      {
        ...select(
          '安装项目',
          'projectNo',
          'projectName',
          choices(vodidiProduction.installManageReceiveProjectPull, receiptSiteLabel, receiptSiteId),
        ),
        required: true,
        disabled: lines.length > 0,
        empties: ['staffName'],
      },
      { ...staffField('领料人', 'staffName'), disabled: lines.length > 0 },
    ]}
    decisive={['projectNo']}
    fields={({ head, begun }) => [materialField(head.projectNo), quantityField(words.quantity, begun)]}
    add={(lines, values) => addMaterial(lines, values, words)}
    given={given}
    renderLines={(lines, _remove, replace) => <MaterialLines noun={words.quantity} lines={lines} onChange={replace} />}
    refusal="请添加数据"
    onSubmit={onSubmit}
    close={close}
  />
);
