import React from 'react';
import type { ReturnReason } from '@/api/records/afterSale/returns';
import { UploadPicker } from '@/components/form/UploadPicker';
import { textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import type { Fact } from '@/documents/kind';

/** The fault of returned goods, with a description and pictures. */
export interface ReasonForm {
  complaintItem?: Choice;
  message?: Choice;
  photo?: UploadEntry[];
}

export const reasonFields = (required = false): FormField<ReasonForm>[] => [
  { type: 'input', title: '投诉项目', name: 'complaintItem', required },
  { type: 'input', title: '不良信息', name: 'message', required, attr: { numberOfLines: 3 } },
  { type: 'upload', title: '照片', name: 'photo', attr: { fileType: 'image', num: 5 } },
];

export const toReason = ({ complaintItem, message, photo }: ReasonForm) => ({
  complaintItem: textOf(complaintItem),
  issueDescription: textOf(message),
  issuePic: filePaths(photo).join(';'),
});

const pathsOf = ({ issuePic }: ReturnReason): string[] => (issuePic ?? '').split(';').filter(Boolean);

/** An existing reason, as the form holds it. */
export const givenReason = (reason: ReturnReason): ReasonForm => ({
  complaintItem: { label: reason.complaintItem ?? '', value: reason.complaintItem ?? '' },
  message: { label: reason.issueDescription ?? '', value: reason.issueDescription ?? '' },
  photo: pathsOf(reason),
});

/** A fact with this text, or none if the text is missing. */
export const said = (label: string, text: string | undefined): Fact[] => (text ? [[label, text]] : []);

export function reasonFacts(reason: ReturnReason): Fact[] {
  const paths = pathsOf(reason);
  return [
    ...said('投诉项目', reason.complaintItem),
    ...said('不良信息', reason.issueDescription),
    ...(paths.length ? [{ label: '照片', render: () => <UploadPicker disabled list={paths} previewWidth={56} /> }] : []),
  ];
}
