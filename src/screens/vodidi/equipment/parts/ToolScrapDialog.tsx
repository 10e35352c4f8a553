import React from 'react';
import type { HandTool, HeldTool, ToolScrap } from '@/api/records/equipment/tools';
import { vodidiProduction } from '@/api/vodidiProduction';
import { departmentTreeField } from '@/components/business/staffFields';
import { lastLevel, namedChoice, textChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices, offeredFirst } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { onlyRow } from '@/components/list/readPage';
import { SearchPermission } from '@/components/page/SearchPermission';
import { isKnown } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { pieces } from '../kit/pieces';

export interface ToolScrapValues {
  depart?: Choice;
  productName?: Chosen<HandTool>;
  /** The receipt by which the department got the tool. */
  receiveNo?: Chosen<HeldTool>;
  quantity?: Choice;
}

interface Props extends Asked<ToolScrapValues> {
  /** The document that is changed. */
  scrap?: ToolScrap;
}

const entered = (scrap: ToolScrap): ToolScrapValues => {
  const { departmentId, departmentName, toolId, toolName, unitName, receiveNo, scrapableQuantity, quantity } = scrap;
  return {
    depart: namedChoice(departmentName, departmentId),
    productName: toolName ? { label: toolName, value: toolId, unitName } : undefined,
    receiveNo: receiveNo ? { label: receiveNo, value: receiveNo, scrapableQuantity } : undefined,
    quantity: textChoice(String(quantity ?? '')),
  };
};

const toolsOf = ({ depart }: ToolScrapValues) =>
  choices(vodidiProduction.toolStockToolPull, 'toolName', 'toolId', { departmentId: lastLevel(depart)?.value });

const receiptsOf = ({ depart, productName: tool }: ToolScrapValues) =>
  choices(vodidiProduction.toolReceiveSnPull, 'receiveNo', 'receiveNo', { departmentId: lastLevel(depart)?.value, toolId: tool?.value });

/** Asks which tool a department writes off. A single choice is made automatically. */
export function ToolScrapDialog({ scrap, onSubmit, close }: Props): React.ReactNode {
  const permission = React.use(SearchPermission);
  const only = async (list: ChoiceLoader): Promise<Choice | undefined> => onlyRow(await offeredFirst(list, permission));
  const fields = (held: ToolScrapValues): FormField<ToolScrapValues>[] => [
    {
      ...departmentTreeField('部门名称', 'depart'),
      propose: async (chosen) => (chosen.depart?.value ? { productName: await only(toolsOf(chosen)) } : undefined),
    },
    {
      ...choiceField('工具名称', 'productName', 'toolName', toolsOf(held), { emptyText: '该部门没有领用的工具' }),
      required: true,
      within: { row: 'depart', as: 'departmentId', isNeeded: true },
      empties: ['quantity'],
      propose: async (chosen) => (chosen.productName?.value ? { receiveNo: await only(receiptsOf(chosen)) } : undefined),
    },
    {
      ...choiceField('领用单号', 'receiveNo', 'receiveNo', receiptsOf(held), { emptyText: '该工具没有可报废的领用单' }),
      required: true,
      within: { row: 'productName', as: 'toolId', isNeeded: true },
    },
    {
      type: 'input',
      title: '报废数量',
      name: 'quantity',
      number: pieces,
      required: true,
      attr: {
        suffix: held.productName?.unitName ?? '',
        placeholder: isKnown(held.receiveNo?.scrapableQuantity) ? `最多${held.receiveNo?.scrapableQuantity}` : undefined,
      },
    },
  ];
  return (
    <KtDialog<ToolScrapValues>
      title={scrap ? '修改' : '申请'}
      list={fields}
      values={scrap && entered(scrap)}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
