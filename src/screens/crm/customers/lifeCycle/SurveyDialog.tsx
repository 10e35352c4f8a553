import React from 'react';
import { product as productApi } from '@/api/product';
import type { UploadEntry } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { filePaths } from '@/components/form/uploads';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { addSurveyed, type SurveyLine, type SurveyValues } from './definitions';
import { intentionField } from './targets';

interface Head {
  file?: UploadEntry[];
}

export interface Survey {
  /** The document's stored path. */
  document: string;
  lines: SurveyLine[];
}

interface Props extends Asked<Survey> {}

/** Asks which products a customer wants, when, and for how much. */
export function SurveyDialog({ onSubmit, close }: Props): React.ReactNode {
  const products = choices(productApi.getDealListPlus, getDistinctProductName, 'productId');
  return (
    <LinesDialog<Head, SurveyLine, SurveyValues>
      title="新增需求调研"
      head={() => [{ type: 'upload', title: '调研文档', name: 'file', attr: { fileType: 'all', num: 1 } }]}
      fields={() => [
        { ...choiceField('商品名称', 'product', 'productName', products), required: true, empties: ['price'] },
        intentionField,
        { type: 'date', title: '预计下单时间', name: 'estimatedOrderTime', required: true },
        { type: 'range', title: '单价接受范围', name: 'price', required: true, attr: { suffix: '元' } },
      ]}
      add={addSurveyed}
      titleOf={(index) => (index ? undefined : '以下为添加的调研信息')}
      describe={(line) => [
        { label: '商品名称', value: line.productNameShow },
        { label: '购买意愿', value: line.purchaseIntention },
        { label: '预计下单时间', value: line.estimatedOrderTime },
        { label: '单价接受范围', value: `${line.minPrice}元～${line.maxPrice}元` },
      ]}
      refusal="请添加调研信息"
      onSubmit={({ head, lines }) => onSubmit({ document: filePaths(head.file)[0] ?? '', lines })}
      close={close}
    />
  );
}
