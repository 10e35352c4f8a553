/*
 * Fetches the goods of one invoice once the dialog has mounted, and shows them when they arrive.
 * `load` moves `phase` from 'before' to 'after' or 'error', and `renderGoods` chooses between the
 * list, the phase view and a retry from `goods` and `phase`. The retry runs the same `load` again.
 */
import React from 'react';
import { call } from '@/api/endpoint';
import type { Invoice, InvoicedGoods } from '@/api/records/finance/invoices';
import { vodidiFinance } from '@/api/vodidiFinance';
import { Touch } from '@/components/base/Touch';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListFailedView } from '@/components/list/KtListFailedView';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { InvoicedGoodsList } from './InvoicedGoodsList';

interface Props extends Asked<void> {
  invoice: Invoice;
  page: Page;
}

/** Shows the goods of an invoice. */
export class GoodsDialog extends React.Component<Props, { goods: InvoicedGoods[]; phase: ListPhase }> {
  override state = { goods: [], phase: 'before' as ListPhase };

  override componentDidMount(): void {
    void this.load();
  }

  /**
   * A failure ends here as a phase and a toast, so the callers drop the promise with `void`.
   */
  private load = async (): Promise<void> => {
    const { invoice, page } = this.props;
    // On a retry this replaces the failed view with `PhaseView` while the request runs.
    this.setState({ phase: 'before' });
    try {
      // A null answer becomes an empty array, so it ends in 'after' with `PhaseView`, not in the
      // list.
      const goods = (await page.read(call(vodidiFinance.getInvoicedShopDetailById, { id: invoice.id }))) ?? [];
      this.setState({ goods, phase: 'after' });
    } catch (message) {
      this.setState({ phase: 'error' });
      unit.Toast.show(message);
    }
  };

  private renderGoods(): React.ReactNode {
    const { goods, phase } = this.state;
    if (goods.length > 0) return <InvoicedGoodsList goods={goods} isWaiting={false} />;
    if (phase !== 'error') return <PhaseView phase={phase} />;
    return (
      <Touch accessibilityRole="button" onPress={() => void this.load()}>
        <KtListFailedView desc="加载失败，点击重试" />
      </Touch>
    );
  }

  override render(): React.ReactNode {
    return (
      <KtDialog title="商品信息" holds={false} showButton={false} close={this.props.close}>
        {this.renderGoods()}
      </KtDialog>
    );
  }
}
