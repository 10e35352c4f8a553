import React from 'react';
import type { Requisition } from '@/api/records/administration/requisitions';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { product } from '@/api/product';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { QuantityLines } from '@/components/business/QuantityLines';
import { departmentTreeField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { type ChoiceLoader, matching } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { pagedAs } from '@/api/endpoint';
import {
  addRequisitionLine,
  type EnteredGoods,
  type EnteredLine,
  type RequisitionHead,
  requisitionLine,
  toForm,
  withCount,
} from './requisitionLines';

interface Props extends Asked<Entered<RequisitionHead, EnteredLine>> {
  /** The requisition that is changed. */
  requisition?: Requisition;
}

/** Asks for goods that a department needs, perhaps for a project. */
export function RequisitionDialog({ requisition, onSubmit, close }: Props): React.ReactNode {
  const { head, lines } = React.useMemo(() => toForm(requisition ?? {}), [requisition]);

  // The server ignores the search text, so its answer is searched here.
  const projects: ChoiceLoader = pagedAs(vodidiFixedAssets.project.findProjectNoInfo, async ({ orderNo, ...params }) => {
    const named = choices(
      vodidiFixedAssets.project.findProjectNoInfo,
      ({ projectNoName, projectNo }) => unit.getFormatShowName([projectNoName, projectNo]),
      'projectNo',
    );
    const answer = readPage(await named(params));
    return { itemList: matching(answer.rows, orderNo), currentPage: answer.page, totalPage: answer.pages };
  });
  const products = choices(
    product.pageQueryAuthorizedProduct,
    ({ productName, baseUnitName }: TradedProduct) => unit.getFormatShowName([productName, baseUnitName]),
    'productId',
    { orderType: 'Purchase' },
  );

  const headFields: FormField<RequisitionHead>[] = [
    choiceField('关联项目', 'orderNo', 'orderNo', projects, { placeholder: '请选择项目单号' }),
    departmentTreeField('领用部门', 'department'),
  ];
  const fields = ({ begun }: { begun: Partial<EnteredGoods> }): FormField<EnteredGoods>[] => [
    {
      ...choiceField('商品信息', 'goodMess', 'condition', products, { placeholder: '请选择商品' }),
      required: true,
      empties: ['inputCount'],
    },
    {
      type: 'input',
      title: '计划量',
      name: 'inputCount',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: begun.goodMess?.baseUnitName ?? '' },
    },
  ];

  return (
    <LinesDialog<RequisitionHead, EnteredLine, EnteredGoods>
      title={requisition ? '修改' : '新增'}
      head={() => headFields}
      decisive={['department']}
      fields={fields}
      add={addRequisitionLine}
      given={{ head, lines }}
      renderLines={(entered, _remove, change) =>
        entered.length > 0 && (
          <QuantityLines
            lines={entered}
            noun="计划量"
            show={requisitionLine}
            unitOf={getUnitName}
            textOf={({ inputCount }) => inputCount}
            enter={(line, text) => withCount(line, text.trim())}
            onChange={change}
          />
        )
      }
      refusal="请先添加数据"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
