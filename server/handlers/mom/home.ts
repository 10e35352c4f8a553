import { alerts } from '../../world/mom/alerts';
import { openTasks } from '../../world/mom/tasks';
import type { Handlers } from '../handler';
import { page } from '../page';

/** The home of manufacturing. */
export const momHome = {
  momCommon: { selectMyTaskNew: ({ task }, userName) => openTasks(userName, task) },
  momControl: { getAlertInfoList: (asked) => page(alerts, asked) },
} satisfies Handlers;
