import { ktOperateBtn } from '../overlay/ktOperateBtn';
import type { FormField } from './formField';

/** Whether a line that was begun and not added counts when the user confirms. `perhaps`: the user is asked. */
export type HeldLine = 'surely' | 'perhaps' | 'no';

interface Form {
  holdsLine: (isFirst: boolean, rows?: FormField[]) => HeldLine;
}

export const askToAdd = (add: () => void, leave: () => void): void =>
  ktOperateBtn.confirm('还有一条内容没有添加，要一起提交吗？', [
    { text: '不添加', onPress: leave },
    { text: '添加', onPress: add },
  ]);

/** Goes on with the line that was begun, or without it. `rows` are the rows of a line, if the form has others, too. */
export function settleLine(form: Form | null | undefined, isFirst: boolean, add: () => void, leave: () => void, rows?: FormField[]): void {
  const held = form?.holdsLine(isFirst, rows) ?? 'no';
  if (held === 'surely') add();
  else if (held === 'perhaps') askToAdd(add, leave);
  else leave();
}
