import { textOf } from '@/components/form/entries';
import type { FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

/** An item of a report, by the names of its rows. */
export type Item = Record<string, string | undefined>;

/** A row of the dialog in which an item is entered. */
export interface ItemRow extends FormField {
  title: string;
  /** The fault if the row is empty. Without it, the row can stay empty. */
  missing?: string;
}

/** A heading of a report with its items. Two items cannot begin with the same text. */
export interface Section {
  title: string;
  /** The report's field for these items. */
  list: string;
  /** If there is only one row, the server expects the items as plain texts. */
  rows: readonly [ItemRow, ...ItemRow[]];
  repeated: string;
  /** If there are no items, the field is left out. */
  isOptional?: boolean;
}

/** The items of a report, by the fields of its headings. */
export type Lists = Record<string, Item[] | undefined>;

const text = (title: string, name: string, missing?: string): ItemRow => ({
  type: 'input',
  title,
  name,
  missing,
  isMarked: Boolean(missing),
  attr: { numberOfLines: 3, flexDirection: 'column' },
});

/** A row for the time: a day, or a text. */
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

/** The entered item, without spaces around its texts. Throws what is missing. */
export function itemOf({ rows }: Section, values: FormValues): Item {
  const faulty = rows.find(({ name, missing }) => missing && !textOf(values[name]));
  if (faulty) throw faulty.missing;
  return Object.fromEntries(rows.map(({ name }) => [name, values[name] && textOf(values[name])]));
}

/** The items with a new one, or with a changed one at its place. Throws if the text is listed already. */
export function withItem({ rows: [{ name }], repeated }: Section, items: Item[], item: Item, place = items.length): Item[] {
  if (items.some((other, index) => index !== place && other[name]?.trim() === item[name])) throw repeated;
  return [...items.slice(0, place), item, ...items.slice(place + 1)];
}

/** The items of a report under a heading. */
export function itemsIn(report: object, { list, rows }: Section): Item[] {
  const stored: (string | Item | null)[] = (report as Record<string, any>)[list] ?? [];
  return stored
    .filter((item) => item !== null)
    .map((item) => (typeof item === 'string' ? { [rows[0].name]: item } : Object.fromEntries(rows.map(({ name }) => [name, item[name]]))));
}

export const listsOf = (report: object, sections: Section[]): Lists =>
  Object.fromEntries(sections.map((section) => [section.list, itemsIn(report, section)]));

/** The items as the server takes them. */
export const storedLists = (lists: Lists, sections: Section[]): Record<string, (string | Item | undefined)[]> =>
  Object.fromEntries(
    sections.flatMap(({ list, rows, isOptional }) => {
      const items = lists[list] ?? [];
      const stored = rows.length === 1 ? items.map((item) => item[rows[0].name]) : items;
      return isOptional && !items.length ? [] : [[list, stored]];
    }),
  );
