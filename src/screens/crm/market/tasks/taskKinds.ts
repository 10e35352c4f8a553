import type { ActivityType, TaskSource } from '@/api/records/crm/tasks';

/** What the screens for a task's records must know about a kind of tasks. */
export interface TaskKind {
  /** The name of the task's id in routes. */
  idName: 'marketingCampaignId' | 'marketDevelopmentId' | 'marketActivityId';
  /** The source of the leads and orders from such tasks. */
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
