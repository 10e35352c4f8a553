import type { Call } from '@/api/endpoint';
import type { AlertOption } from '@/components/overlay/alert';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { documentsChanged } from '@/documents/changes';

const UNKNOWN = '没有收到服务器的回复，本次操作可能已经成功。请先到订单列表核对，不要直接重复操作。';
const AGAIN = '上次提交没有收到回复。请先到订单列表核对，确认没有该订单后再提交。';

/** What is known of an earlier submission of the same goods. */
export interface Doubt {
  /** No answer came. */
  isInDoubt?: boolean;
  /** Keeps the doubt with the goods, where these outlast the dialog. */
  keep?: (isInDoubt: boolean) => Promise<unknown>;
}

/**
 * The submission of one order.
 *
 * A second press never sends a second order. When no answer came, nobody knows whether the order stands: the user is told
 * so and led to the list, and has to say so expressly to send it again.
 */
export class Submission {
  private state: 'open' | 'sending' | 'accepted' = 'open';
  /** No answer came to a try. That a later one is refused doesn't end the doubt: the first may be the reason for it. */
  private isInDoubt: boolean;

  constructor(
    private showOrders: () => void,
    private doubt: Doubt = {},
    /** Throws if a colleague has changed the order that is sent. */
    private checkAsRead?: () => Promise<void>,
  ) {
    this.isInDoubt = Boolean(doubt.isInDoubt);
  }

  /** `order` throws what is wrong with the order. */
  async send(order: () => Call, onAccepted: () => void, isRepeated = false): Promise<void> {
    if (this.state !== 'open') return;
    if (this.isInDoubt && !isRepeated) {
      this.tell(AGAIN, { text: '再次提交', onPress: () => void this.send(order, onAccepted, true) });
      return;
    }
    this.state = 'sending';
    let isLost = false;
    ToastLoading.show('订单提交中...');
    try {
      const { method, body } = order();
      // After a lost answer, it may be the user's own change.
      if (!this.isInDoubt) await this.checkAsRead?.();
      // The application may be closed before the answer comes.
      await this.doubt.keep?.(true);
      await method(body);
      this.state = 'accepted';
      this.isInDoubt = false;
    } catch (message) {
      this.state = 'open';
      isLost = isUnanswered(message);
      this.isInDoubt ||= isLost;
      if (!isLost) unit.Toast.show(message);
      // A colleague may have been faster.
      documentsChanged();
    }
    if (!this.isInDoubt) await this.doubt.keep?.(false);
    ToastLoading.hide();
    if (this.state === 'accepted') onAccepted();
    if (isLost) this.tell(UNKNOWN, { text: '留在此页' });
  }

  private tell(message: string, other: AlertOption): void {
    ktOperateBtn.aletCommon('提交结果未知', message, [other, { text: '查看订单', onPress: this.showOrders }]);
  }
}
