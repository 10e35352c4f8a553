import type { Opportunity } from '@/api/records/crm/tasks';
import { sellers } from './customers';
import { nextTaskRecord, tasks } from './tasks';
import { daysAgo } from '../dates';
import { at } from '../record';

const contents = [
  '城东酒店明年翻新，需要瓷砖约三千平方米，四月招标',
  '瓷质砖新标准下月实施，吸水率要求提高',
  '对手下周起在苏州降价百分之五',
  '开发区扶持绿色建材，可申请补贴',
];

/** The types of opportunities. The last one is unknown to the client. */
const types = ['PURCHASE_INFO', 'INDUSTRY_INFO', 'OTHER_INFO', 'POLICY_INFO'];

/** Business opportunities, the latest first. `relationId` names the marketing activity from which one comes. */
export const opportunities: (Opportunity & { relationId?: string })[] = (['RELEASED', 'RELEASED', 'USED'] as const).flatMap(
  (opportunityStatus, place) =>
    types.map((opportunityType, index) => {
      const { staffId: addPeopleId, staffName: addPeopleName } = at(sellers, index + place);
      return {
        id: nextTaskRecord(),
        opportunityType,
        opportunityStatus,
        opportunityContent: contents[index],
        addPeopleId,
        addPeopleName,
        ...(place === 1
          ? { source: 'CUSTOMER_INTRODUCTION', recommendPeopleName: '沈立' }
          : { source: place ? undefined : at(['MEETING', 'EXHIBITION', 'ADVERTISING'], index), recommendPeopleName: undefined }),
        createDate: daysAgo(9 + index).getTime(),
        updateDate: place ? daysAgo(index).getTime() : undefined,
        logoUrl: undefined,
        ...(place !== 1 && { relationId: tasks[0]!.taskId }),
      };
    }),
);
