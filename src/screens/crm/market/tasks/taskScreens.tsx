/*
 * Turns the kinds of tasks into the components for the app's routes. A list opens either the
 * screen of a task, with its subjects and records, or the details of the task itself. The state of
 * a task travels as `tabValue` in the route parameters, and `screenOf` uses it to choose between a
 * screen with entry forms and one without. Records under a task have a further screen, made from
 * the second subject of the task's pair.
 */
import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { demoDetail } from '@/components/page/DemoStub';
import type { Kind } from '@/documents/kind';
import { detailOf, listOf } from '@/documents/screens';
import { customerActivityTask, marketActivityTask, memberActivityTask } from './activities';
import { marketDevelopmentTask, marketingActivityTask } from './marketing';
import { otherServiceTask } from './otherService';
import { activityStates, marketingStates, satisfactionStates, serviceStates, surveyStates, taskList } from './taskLists';

/**
 * Copies the kind and its tabs without `add`. The original must stay unchanged, as `screenOf` uses
 * it for running tasks.
 */
const withoutEntries = (kind: Kind): Kind => ({ ...kind, tabs: kind.tabs.map(({ add: _add, ...tab }) => tab) });

/** The screen of one task. Records can only be added while the task is running. */
function screenOf(subjects: Kind[], [, running]: readonly string[]): React.ComponentType<PageProps> {
  // Both components are created once, outside the render function. If they were created during
  // rendering, React would see a new component type each time and would lose the state of the
  // screen.
  const Running = listOf(subjects);
  const Still = listOf(subjects.map(withoutEntries));
  // For a marketing activity the running state is `UNDERWAY`. Any other value, and a missing one
  // too, leads to the screen without entries.
  return (props) => (props.route.params?.tabValue === running ? <Running {...props} /> : <Still {...props} />);
}

/**
 * Kept in a constant because the list and the detail screen are made from the same kind.
 */
const survey = taskList({ title: '市场调查', taskType: 'MARKET_SURVEY', states: surveyStates });
const satisfaction = taskList({ title: '满意度调查', taskType: 'SATISFACTION_SURVEY', states: satisfactionStates });

export const CrmMarketingTaskActivity = listOf(
  taskList({ title: '营销活动', taskType: 'MARKETING_ACTIVITY', states: marketingStates, detailRoute: 'CrmMarketingTaskActivitySub' }),
);
export const CrmMarketingTaskActivitySub = screenOf(marketingActivityTask, marketingStates);
/**
 * Index 1 holds the records. The subject at index 0 has only tabs with `noDetail`, so nothing
 * opens from there.
 */
export const CrmMarketingTaskActivityDetail = detailOf(marketingActivityTask[1]!);

export const CrmMarketingTaskDevelopment = listOf(
  taskList({ title: '市场开发', taskType: 'MARKET_DEVELOPMENT', states: marketingStates, detailRoute: 'CrmMarketingTaskDevelopmentSub' }),
);
export const CrmMarketingTaskDevelopmentSub = screenOf(marketDevelopmentTask, marketingStates);
export const CrmMarketingTaskDevelopmentDetail = detailOf(marketDevelopmentTask[1]!);

/**
 * No `detailRoute` is given, so the name of the detail route must be this one with `Detail` behind
 * it.
 */
export const CrmMarketTaskSurvey = listOf(survey);
export const CrmMarketTaskSurveyDetail = detailOf(survey);

export const CrmMarketTaskActivity = listOf(
  taskList({ title: '市场活动', taskType: 'MARKET_ACTIVITY', states: activityStates, detailRoute: 'CrmMarketTaskActivitySub' }),
);
export const CrmMarketTaskActivitySub = screenOf(marketActivityTask, activityStates);
export const CrmMarketTaskActivityDetail = detailOf(marketActivityTask[1]!);

export const CrmMarketTaskCustomerActivity = listOf(
  taskList({ title: '客户活动', taskType: 'CUSTOMER_ACTIVITY', states: activityStates, detailRoute: 'CrmMarketTaskCustomerActivitySub' }),
);
export const CrmMarketTaskCustomerActivitySub = screenOf(customerActivityTask, activityStates);
export const CrmMarketTaskCustomerActivityDetail = detailOf(customerActivityTask[1]!);

export const CrmMarketTaskSupervision = listOf(taskList({ title: '市场督导', taskType: 'MARKET_SUPERVISION', states: marketingStates }));
export const CrmMarketTaskSupervisionDetail = demoDetail('市场督导-详情');

export const CrmLoyaltyTaskSatisfaction = listOf(satisfaction);
export const CrmLoyaltyTaskSatisfactionDetail = detailOf(satisfaction);

export const CrmLoyaltyTaskMemberActivity = listOf(
  taskList({ title: '会员活动', taskType: 'MEMBER_ACTIVITY', states: activityStates, detailRoute: 'CrmLoyaltyTaskMemberActivitySub' }),
);
export const CrmLoyaltyTaskMemberActivitySub = screenOf(memberActivityTask, activityStates);
export const CrmLoyaltyTaskMemberActivityDetail = detailOf(memberActivityTask[1]!);

export const CrmLoyaltyTaskService = listOf(taskList({ title: '其它服务', taskType: 'OTHER_SERVICE', states: serviceStates }));
/**
 * A service opens as lists of people, hence `listOf`. `screenOf` is not needed: these tabs have no
 * `add`, and their operation checks the state itself.
 */
export const CrmLoyaltyTaskServiceDetail = listOf(otherServiceTask);
