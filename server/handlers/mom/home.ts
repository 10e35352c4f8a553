import { alerts } from '../../world/mom/alerts';
import { openTasks } from '../../world/mom/tasks';
import type { Handlers } from '../handler';
import { page } from '../page';

/** What the home of manufacturing shows. */
export const momHome = {
  momCommon: { selectMyTaskNew: ({ task }, userName) => openTasks(userName, task) },
  momControl: { getAlertInfoList: (asked) => page(alerts, asked) },
} satisfies Handlers;
