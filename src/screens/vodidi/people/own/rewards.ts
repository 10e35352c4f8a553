import { call } from '@/api/endpoint';
import type { Reward } from '@/api/records/people/own';
import { vodidiHuman } from '@/api/vodidiHuman';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { type Kind, noDetail, tab } from '@/documents/kind';

const types: Record<NonNullable<Reward['type']>, string> = {
  REAWARD: '奖励',
  NEGATIVE_EXAMINATION: '负考核',
  OTHER: '其他',
  DEDUCT_PERCENTAGE: '提成',
};

/** Rewards and penalties of the signed-in user. */
export const rewards: Kind<Reward> = {
  title: '我的考核',
  tabs: [
    tab({
      title: '考核',
      list: call(vodidiHuman.getMyExamineList, {}),
      detail: noDetail,
      total: (count) => `共有${count}条考核`,
      search: () => [
        choiceField('考核单号', 'billNo', 'billNo', choices(vodidiHuman.getExamTopicList, 'billNo', 'billNo', { condition: '' }), {
          placeholder: '请选择',
        }),
        periodField,
      ],
      facts: ({ billNo, type, price, createDate }) => [
        ['考核单号', billNo],
        ['类型', type && types[type]],
        ['金额', price && yuan(price)],
        ['时间', unit.formatDate(createDate)],
      ],
    }),
  ],
};
