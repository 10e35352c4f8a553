import { alert, type AlertOption } from './alert';

type Action = () => void;

/** Confirmations of all screens: at most one is shown, and every button closes it. */
export const ktOperateBtn = {
  aletCommon: (title = '', message = '', buttons: AlertOption[] = []): void => alert(title, message, buttons),

  confirm: (message: string, buttons: AlertOption[]): void => ktOperateBtn.aletCommon('', message, buttons),

  cancel: (onConfirm?: Action, onCancel?: Action): void => askBeforeAction('您确认要取消吗?', onConfirm, onCancel),

  delete: (onConfirm?: Action, onCancel?: Action): void => askBeforeAction('您确认要删除吗?', onConfirm, onCancel),

  approval: (onAgree?: Action, onReject?: Action, onCancel?: Action): void =>
    ktOperateBtn.aletCommon('审批意见', '', [
      { text: '同意', onPress: onAgree, confirms: true },
      { text: '拒绝', onPress: onReject },
      { text: '取消', onPress: onCancel, confirms: false },
    ]),
};

function askBeforeAction(message: string, onConfirm?: Action, onCancel?: Action): void {
  ktOperateBtn.aletCommon('', message, [
    { text: '取消', onPress: onCancel },
    { text: '确认', onPress: onConfirm },
  ]);
}
