import type { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';

/** Another warehouse has other locations: the lines for the last one go only if the user agrees. */
export function askForOther<Values extends object>(
  form: Pick<KtDialogPageList<Values>, 'set'> | null,
  last: Partial<Values>,
  chosen: Partial<Values>,
  change: () => void,
): void {
  // Until the user agrees the row names the last warehouse, also if the question is left by the phone's back key.
  form?.set(last);
  const agree = (): void => {
    form?.set(chosen);
    change();
  };
  ktOperateBtn.confirm('更换仓库后，已填写的货品信息需要重新填写，您确认要更换吗？', [{ text: '取消' }, { text: '确认', onPress: agree }]);
}
