import type { TaskSubject } from '@/api/records/production/tasks';

/** The ways to schedule production. A menu in the header switches between them. */
export interface Subject {
  value: TaskSubject;
  title: string;
  /** The names of the subject in work tasks. */
  approvalType?: readonly string[];
  /** Whether a schedule is given to lines as a whole, item by item, or to several lines at once. */
  dispatch: 'order' | 'items' | 'several';
  /** The orders are made for projects and plans. When they are closed, a team and a shift are entered. */
  isPlanned?: boolean;
  /** The goods are received by people, who are listed with the staff, and not by a warehouse. */
  hasKeepers?: boolean;
  /** Single items of an order are started, and not the whole order. */
  startsItems?: boolean;
}

const ofItems = { dispatch: 'order', hasKeepers: true, startsItems: true } as const;

export const subjects: readonly Subject[] = [
  { value: 'NATURAL_FIXED', title: '自然/固定日期排单', dispatch: 'items', approvalType: ['PRODUCTIVE_TASK', 'PRODUCTIVE_SPECIFY_DATE'] },
  { value: 'OTHER', title: '其他', dispatch: 'items', approvalType: ['PRODUCTIVE_PLAN_SCHEDULING', 'PRODUCTIVE_PROJECT_PRODUCTION'] },
  {
    value: 'SPECIAL_PRIMARY_PRODUCT',
    title: '特殊初级产品',
    dispatch: 'several',
    hasKeepers: true,
    approvalType: ['PRODUCTIVE_SPECIAL_PRODUCTS'],
  },
  { value: 'SCHEDULE_BY_HOURS', title: '按小时排单', dispatch: 'order' },
  { value: 'PROJECT_ORDER', title: '项目订单', dispatch: 'order', isPlanned: true },
  { value: 'PRODUCTION_PLAN_ORDER', title: '生产计划单', dispatch: 'order', isPlanned: true },
  { value: 'APPOINT', title: '指定日期排单', ...ofItems },
  { value: 'NATURAL', title: '自然排单', ...ofItems },
  { value: 'PRIMARY_GOODS', title: '初级产品', ...ofItems },
  { value: 'TEXTILE', title: '纺织产品', ...ofItems },
];
