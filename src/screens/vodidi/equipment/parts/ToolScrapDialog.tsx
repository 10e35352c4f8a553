import React from 'react';
import type { HandTool, HeldTool, ToolScrap } from '@/api/records/equipment/tools';
import { vodidiProduction } from '@/api/vodidiProduction';
import { departmentTreeField } from '@/components/business/staffFields';
import { lastLevel, namedChoice, textChoice } from '@/components/form/entries';
import type { Choice, Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices, offeredFirst } from '@/components/form/lookup';
import { onlyRow } from '@/components/list/readPage';
import { behindWait } from '@/components/overlay/waitFor';
import { SearchPermission } from '@/components/page/SearchPermission';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { pieces } from '../kit/pieces';

export interface ToolScrapValues {
  depart?: Choice;
  productName?: Chosen<HandTool>;
  /** What the department was given, of which it writes some off. */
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

/** Asks which tool a department writes off. */
export function ToolScrapDialog({ scrap, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtDialog<ToolScrapValues>>(null);
  const [values, setValues] = React.useState<ToolScrapValues>(() => (scrap ? entered(scrap) : {}));
  const [start] = React.useState(values);
  /** Only the last choice counts, however late its answers come. */
  const latest = React.useRef<Choice>(undefined);
  const permission = React.use(SearchPermission);

  const toolsOf = (depart?: Choice) =>
    choices(vodidiProduction.toolStockToolPull, 'toolName', 'toolId', { departmentId: lastLevel(depart)?.value });
  const receiptsOf = (depart?: Choice, tool?: Choice) =>
    choices(vodidiProduction.toolReceiveSnPull, 'receiveNo', 'receiveNo', { departmentId: lastLevel(depart)?.value, toolId: tool?.value });

  const fill = (found: ToolScrapValues): void => {
    dialog.current?.setRelationValues(found);
    setValues((held) => ({ ...held, ...found }));
  };

  /** What leaves no choice is filled in. */
  const chooseDepartment = async (depart?: Choice): Promise<void> => {
    latest.current = depart;
    if (!depart) return;
    const only = async (load: ReturnType<typeof toolsOf>): Promise<Choice | undefined> => {
      const found = onlyRow(await offeredFirst(load, permission));
      return latest.current === depart ? found : undefined;
    };
    await behindWait('正在加载中...', async () => {
      const productName = await only(toolsOf(depart));
      if (!productName) return;
      fill({ productName });
      const receiveNo = await only(receiptsOf(depart, productName));
      if (receiveNo && dialog.current) fill({ receiveNo });
    }).catch(unit.Toast.show);
  };

  const rows: FormField<ToolScrapValues>[] = [
    { ...departmentTreeField('部门名称', 'depart'), onChange: (depart) => void chooseDepartment(depart) },
    {
      ...choiceField('工具名称', 'productName', 'toolName', toolsOf(values.depart), { emptyText: '该部门没有领用的工具' }),
      required: true,
      within: { row: 'depart', as: 'departmentId', isNeeded: true },
      onChange: () => void (latest.current = undefined),
    },
    {
      ...choiceField('领用单号', 'receiveNo', 'receiveNo', receiptsOf(values.depart, values.productName), {
        emptyText: '该工具没有可报废的领用单',
      }),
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
        suffix: values.productName?.unitName ?? '',
        placeholder: values.receiveNo ? `最多${values.receiveNo.scrapableQuantity ?? 0}` : undefined,
      },
    },
  ];
  return (
    <KtDialog<ToolScrapValues>
      ref={dialog}
      title={scrap ? '修改' : '申请'}
      list={rows}
      values={start}
      onChange={({ itemValues }) => setValues(itemValues)}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
