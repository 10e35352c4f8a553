import React from 'react';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { SceneCall } from '@/api/records/mom/lineShifts';
import { textOf } from '@/components/form/entries';
import type { UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { adding } from '@/documents/usual';
import { startTab } from '../../kit/startPage';
import { CallCard, urgencies } from './CallCard';

interface CallForm {
  callType?: Choice;
  urgentType?: Choice;
  photo?: UploadEntry[];
  description?: Choice;
}

const urgencyChoices = Object.entries(urgencies).map(([value, label]) => ({ label, value }));

export const raise = adding({
  needed: 'never',
  title: '呼叫',
  ask: async (page) => {
    const found = await page.read(call(momProduction.getAttrSceneCallPage, { pageIndex: 1, pageSize: 200, callTypeName: '' }));
    const types = (found?.records ?? []).map(({ id, callTypeName }) => ({ label: callTypeName ?? '', value: id }));
    return form<CallForm>('请选择呼叫类型', [
      { type: 'picker', title: '呼叫类型', name: 'callType', required: true, attr: { items: types } },
      { type: 'picker', title: '紧急程度', name: 'urgentType', required: true, attr: { items: urgencyChoices } },
      { type: 'upload', title: '上传图片', name: 'photo', attr: { fileType: 'image', num: 2 } },
      { type: 'input', title: '说明', name: 'description', attr: { numberOfLines: 4, maxLen: 30 } },
    ]);
  },
  send: ({ callType, urgentType, photo, description }) => {
    const [picture1 = '', picture2 = ''] = filePaths(photo);
    return call(momProduction.add, {
      description: textOf(description),
      callTypeName: callType?.label,
      attrSceneCallId: callType?.value,
      emergencyDegree: urgentType?.value,
      picture1,
      picture2,
    });
  },
});

/** Calls for help from the lines, and how they were handled. They are handled on another screen. */
export const calls: Kind<SceneCall> = {
  title: '现场呼叫',
  tabs: [
    startTab('呼叫', '0'),
    tab<SceneCall>({
      title: '呼叫处理',
      value: '1',
      detail: noDetail,
      list: call(momProduction.getProdSceneCallPage, {}),
      Card: ({ doc }) => <CallCard call={doc} />,
    }),
  ],
};
