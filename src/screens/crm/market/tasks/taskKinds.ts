import type { ActivityType, TaskSource } from '@/api/records/crm/tasks';

/** What those who record something in a task have to know of its kind. */
export interface TaskKind {
  /** Under which name routes hold the task's id. */
  idName: 'marketingCampaignId' | 'marketDevelopmentId' | 'marketActivityId';
  /** Of the leads and orders that it brings. */
  source?: TaskSource;
  activityType?: ActivityType;
}

export const marketingActivity = { idName: 'marketingCampaignId', source: 'MARKETING_ACTIVITY' } satisfies TaskKind;
export const marketDevelopment = { idName: 'marketDevelopmentId', source: 'MARKET_DEVELOPMENT' } satisfies TaskKind;
export const marketActivity = {
  idName: 'marketActivityId',
  source: 'MARKET_ACTIVITIES',
  activityType: 'MARKET_ACTIVITY',
} satisfies TaskKind;
export const customerActivity = {
  idName: 'marketActivityId',
  source: 'CUSTOMER_ACTIVITY',
  activityType: 'CUSTOMER_ACTIVITY',
} satisfies TaskKind;
export const memberActivity = { idName: 'marketActivityId', activityType: 'MEMBER_ACTIVITY' } satisfies TaskKind;
