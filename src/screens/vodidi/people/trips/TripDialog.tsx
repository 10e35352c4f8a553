import React from 'react';
import type { LegEntry } from '@/api/records/people/trips';
import type { FormField, UploadEntry } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import type { Asked } from '@/documents/ask';
import { documentUpload } from '@/components/form/uploadFields';
import { addLeg, datesOf, legFields, type LegForm, placesOf } from './legs';

export interface TripEntry {
  legs: LegEntry[];
  files: UploadEntry[];
}

interface Props extends Asked<TripEntry> {
  title: '新增' | '修改';
  given?: TripEntry;
}

type Below = { files?: UploadEntry[] };

const attachment: FormField<Below>[] = [{ type: 'upload', title: '上传附件', name: 'files', attr: documentUpload }];

/** Asks for the destinations of a trip, leg by leg. */
export const TripDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<Below, LegEntry, LegForm>
    title={title}
    head={() => []}
    fields={({ begun }) => legFields(begun)}
    add={addLeg}
    describe={(leg) => [
      { label: '日期', value: datesOf(leg) },
      { label: '行程', value: placesOf(leg) },
      { label: '事由', value: leg.purpose },
    ]}
    titleOf={(index) => `第${index + 1}段`}
    foot={attachment}
    given={given && { head: { files: given.files }, lines: given.legs }}
    refusal="请先添加数据"
    onSubmit={({ head, lines }) => onSubmit({ legs: lines, files: head.files ?? [] })}
    close={close}
  />
);
