import React from 'react';
import type { ClaimLine, CostItem } from '@/api/records/people/trips';
import type { FormField, UploadEntry } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { documentUpload } from '@/components/form/uploadFields';
import { addClaimLine, type Claim, claimFields, type ClaimForm, costName, invoiceName } from './claims';

/** The values of an earlier claim. */
export type GivenClaim = Omit<Claim, 'items'>;

interface Props extends Asked<Claim> {
  title: '报销' | '修改';
  /** The kinds of costs that can be claimed. */
  items: CostItem[];
  given?: GivenClaim;
}

type Below = { files?: UploadEntry[] };

const attachments: FormField<Below>[] = [{ type: 'upload', title: '上传附件', name: 'files', attr: { ...documentUpload, num: 10 } }];

/** Asks for the costs of a trip, invoice by invoice. */
export const ClaimDialog = ({ title, items, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<Below, ClaimLine, ClaimForm>
    title={title}
    head={() => []}
    fields={() => claimFields(items)}
    add={(lines, values) => addClaimLine(lines, values, items)}
    describe={({ item, consumptionLocationName, receiptCount, receiptType, money }) => [
      { label: '费用单位', value: consumptionLocationName ?? '' },
      { label: '发票', value: `${receiptCount}张 ${invoiceName(receiptType)}` },
      { label: costName(item), value: unit.currency(money) },
    ]}
    titleOf={(index) => `第${index + 1}笔`}
    foot={attachments}
    given={given && { head: { files: given.files }, lines: given.lines }}
    refusal="请先添加数据"
    onSubmit={({ head, lines }) => onSubmit({ lines, files: head.files ?? [], items })}
    close={close}
  />
);
