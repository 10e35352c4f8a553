/*
 * Pins down which operations the client itself withholds from a user without permissions. The
 * screen builders are replaced, so that each screen module exports its document kinds instead of
 * components. guardedIn then collects the operations of these kinds, and the result must equal the
 * tables below, including the order of the titles.
 */
import { type Kind, operationsOf } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { isGranted, titleOf } from '@/documents/run';
import * as equipment from '@/screens/vodidi/equipment/screens';
import * as production from '@/screens/vodidi/production/screens';

// Jest moves this call above the imports, so the screen modules already get the replaced builders
// when they load.
jest.mock('@/documents/screens', () => {
  const kindsOf = (kinds: Kind | Kind[]): Kind[] => [kinds].flat();
  return { ...jest.requireActual('@/documents/screens'), listOf: kindsOf, detailOf: kindsOf };
});

/** What users without any permission can't press, by the titles of the kinds. */
function guardedIn(screens: object): Record<string, string[]> {
  const page = { routeParams: {} } as Page;
  const kinds = Object.values(screens).filter(Array.isArray).flat() as Kind[];
  const guarded = kinds.map(({ title, add, tabs }): [string, string[]] => {
    const all: (Operation<any> | undefined)[] = [add, ...tabs.flatMap((tab) => [tab.add, tab.batch?.operation, ...operationsOf(tab, {})])];
    // A title that occurs in several tabs counts once, at its first place.
    return [title, [...new Set(all.flatMap((each) => (each && !isGranted(each, page) ? titleOf(each) : [])))]];
  });
  // Kinds without a withheld operation drop out, and of several with the same title the last one
  // stays.
  return Object.fromEntries(guarded.filter(([, titles]) => titles.length));
}
const steps = ['取消', '修改', '提交', '审批', '删除'];

test.each<[string, object, Record<string, string[]>]>([
  [
    'equipment',
    equipment,
    {
      内部维修: ['新增', '取消', '修改', '处理', '提交', '审批', '派工', '完工', '验收'],
      委外维修: ['新增', '取消', '修改', '提交', '审批', '验收', '决算'],
      工装借用: ['新增'],
      工装维修: ['修改'],
      工装报废: ['新增'],
      工艺装备申购: ['取消', '修改', '删除'],
      备件领用: ['新增', ...steps],
      工具领用: steps,
      工具报废: ['新增', ...steps],
      生产BOM: ['审批', '停用', '删除'],
      特殊主BOM: ['取消', '审批', '删除'],
      定制BOM: ['审批', '删除'],
      开放定制BOM: ['审批', '删除'],
      单位转换: steps,
    },
  ],
  ['production', production, { 安装任务进度: ['开始', '报告进度'], 销售预测订单: ['新增'] }],
])('in %s the server decides who may do what, but for these operations', (_subject, screens, guarded) => {
  expect(guardedIn(screens)).toEqual(guarded);
});
