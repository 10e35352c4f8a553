import { textOf } from '@/components/form/entries';
import type { FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

/** One thing that a report says, by the names of its rows. */
export type Item = Record<string, string | undefined>;

/** A row of the dialog in which an item is entered. */
export interface ItemRow extends FormField {
  title: string;
  /** What the user reads when it is left empty. Without it, it may be. */
  missing?: string;
}

/** A heading of a report with its items. No two of them begin with the same text. */
export interface Section {
  title: string;
  /** What the report calls its list. */
  list: string;
  /** Items of one row are plain texts to the server. */
  rows: readonly [ItemRow, ...ItemRow[]];
  repeated: string;
  /** The report is saved without the list while that is empty. */
  isOptional?: boolean;
}

/** The items of a report by its lists. */
export type Lists = Record<string, Item[] | undefined>;

const text = (title: string, name: string, missing?: string): ItemRow => ({
  type: 'input',
  title,
  name,
  missing,
  isMarked: Boolean(missing),
  attr: { numberOfLines: 3, flexDirection: 'column' },
});

/** By when: a day, or in words. */
const time = (title: string, name: string, missing: string): ItemRow => ({ ...text(title, name, missing), attr: {} });

export const completeStates = [
  { label: '未完成', value: 'PENDING' },
  { label: '部分完成', value: 'PARTIALLY_COMPLETED' },
  { label: '已完成', value: 'COMPLETED' },
] satisfies Choice[];

const again = '请勿重复添加';

export const dailySections: Section[] = [
  {
    title: '本日重点工作',
    list: 'dailyFocusList',
    repeated: again,
    rows: [
      text('本日重点工作', 'focus', '本日重点工作不能为空'),
      {
        type: 'picker',
        title: '完成状况',
        name: 'completeStatus',
        missing: '完成状况不能为空',
        isMarked: true,
        attr: { items: completeStates },
      },
    ],
  },
  { title: '当日工作总结', list: 'dailyWorkSummaryList', repeated: again, rows: [text('当日工作总结', 'dailyWorkSummary', '请填写')] },
  {
    title: '明日工作展望',
    list: 'tomorrowWorkOutlookList',
    repeated: again,
    rows: [text('明日工作展望', 'tomorrowWorkOutlook', '请填写')],
  },
  {
    title: '建议或说明事项',
    list: 'recommendationList',
    repeated: again,
    isOptional: true,
    rows: [text('建议或说明事项', 'recommendation', '请填写')],
  },
];

export const weeklySections: Section[] = [
  {
    title: '本周工作任务',
    list: 'workItemList',
    repeated: '工作任务重复',
    rows: [
      text('工作任务', 'workTasks', '工作任务不能为空'),
      time('需完成时间', 'tasksTime', '需完成时间不能为空'),
      text('实际完成情况（自评）', 'actualPerformance', '实际完成情况（自评）不能为空'),
      text('存在问题', 'existingProblems'),
      text('改进措施', 'improvementMeasures'),
    ],
  },
  {
    title: '本人经验总结',
    list: 'myExperienceSummaryList',
    repeated: '本人经验总结重复',
    rows: [text('本人经验总结', 'experience', '本人经验总结不能为空')],
  },
  {
    title: '下周作业计划',
    list: 'workPlanList',
    repeated: '预计工作任务重复',
    rows: [
      text('预计工作任务', 'expectWorkTasks', '预计工作任务不能为空'),
      time('预计完成时间', 'expectTasksTime', '预计完成时间不能为空'),
    ],
  },
  {
    title: '建议或说明事项',
    list: 'recommendationList',
    repeated: '建议或说明事项重复',
    isOptional: true,
    rows: [text('建议或说明事项', 'recommendation', '建议或说明事项不能为空')],
  },
];

/** What was entered, without blanks around it. Throws what is missing. */
export function itemOf({ rows }: Section, values: FormValues): Item {
  const faulty = rows.find(({ name, missing }) => missing && !textOf(values[name]));
  if (faulty) throw faulty.missing;
  return Object.fromEntries(rows.map(({ name }) => [name, values[name] && textOf(values[name])]));
}

/** The items with one more, or with another one at a place. Throws when that stands there already. */
export function withItem({ rows: [{ name }], repeated }: Section, items: Item[], item: Item, place = items.length): Item[] {
  if (items.some((other, index) => index !== place && other[name]?.trim() === item[name])) throw repeated;
  return [...items.slice(0, place), item, ...items.slice(place + 1)];
}

/** What a report holds under a heading. */
export function itemsIn(report: object, { list, rows }: Section): Item[] {
  const stored: (string | Item | null)[] = (report as Record<string, any>)[list] ?? [];
  return stored
    .filter((item) => item !== null)
    .map((item) => (typeof item === 'string' ? { [rows[0].name]: item } : Object.fromEntries(rows.map(({ name }) => [name, item[name]]))));
}

export const listsOf = (report: object, sections: Section[]): Lists =>
  Object.fromEntries(sections.map((section) => [section.list, itemsIn(report, section)]));

/** The same lists as the server takes them. */
export const storedLists = (lists: Lists, sections: Section[]): Record<string, (string | Item | undefined)[]> =>
  Object.fromEntries(
    sections.flatMap(({ list, rows, isOptional }) => {
      const items = lists[list] ?? [];
      const stored = rows.length === 1 ? items.map((item) => item[rows[0].name]) : items;
      return isOptional && !items.length ? [] : [[list, stored]];
    }),
  );
