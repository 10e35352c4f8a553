import { call } from '@/api/endpoint';
import type { Grumble } from '@/api/records/crm/grumbles';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { asListed, type Kind, tab } from '@/documents/kind';
import { GrumbleCard } from './GrumbleCard';

const answerable = { contentType: 'REPLY' } as const;

/** Complaints of customers, with the replies. */
export const grumbles: Kind<Grumble> = {
  title: '客户吐槽',
  tabs: [
    tab<Grumble>({
      title: '客户吐槽',
      detail: asListed,
      Card: GrumbleCard,
      owner: ({ purchaserName }) => ({ company: { name: purchaserName } }),
      facts: ({ content }) => [['吐槽内容', content]],
      list: call(vodidiOrder.queryComplaintInformationComplain, answerable),
      search: () => [
        choiceField(
          '客户名称',
          'customerName',
          'condition',
          choices(vodidiOrder.queryComplainCustomerName, 'costomerName', 'costomerId', { ...answerable }),
        ),
        periodField,
      ],
      searchNames: { date: ['startDate', 'endDate'] },
    }),
  ],
};
