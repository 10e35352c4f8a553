import React from 'react';
import { ownStaff } from '@/api/ownStaff';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import { BasePage } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { color } from '@/components/theme';
import { appStore } from '@/core/store/appStore';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import { newcomers, readCustomers, readLeads } from './newCustomers';
import { StatisticsPanel, TitleRow } from './StatisticsPanel';

interface State {
  customers?: Awaited<ReturnType<typeof readCustomers>>;
  leads?: Awaited<ReturnType<typeof readLeads>>;
  hasFailed?: boolean;
}

/** How many new customers and leads the user has. */
export class CrmStatisticsNewCustomer extends BasePage<object, State> {
  override state: State = {};
  private readAt = documentsVersion();

  override componentDidMount(): void {
    void this.load();
  }

  private fail = (message: unknown): void => {
    tellUnread(message);
    this.setState({ hasFailed: true });
  };

  private load = async (): Promise<void> => {
    this.readAt = documentsVersion();
    this.setState({ hasFailed: false });
    const staff = await ownStaff().catch(this.fail);
    if (!staff) return;
    const { staffId } = staff;
    // Without the user's staff id, the server would count the customers of all colleagues.
    if (!staffId) {
      unit.Toast.show('没有找到您的员工信息，无法统计');
      return;
    }
    // If one of the two can't be read, the other one is still shown.
    await Promise.all([
      readCustomers(staffId, this.perSearchRel).then((customers) => this.setState({ customers }), this.fail),
      readLeads(staffId, this.perSearchRel).then((leads) => this.setState({ leads }), this.fail),
    ]);
  };

  override renderContent(): React.ReactNode {
    const { customers, leads, hasFailed } = this.state;
    const { staffName } = appStore.getState().account.staffInfo;
    return (
      <>
        <DetailView title="新客户统计" onRefresh={this.load} onBack={this.props.navigation.goBack}>
          <TitleRow title="新增客户" caption={staffName ?? ''} />
          <StatisticsPanel dot={color.main} title="客户" caption="由我跟踪" figures={newcomers(customers)} />
          <StatisticsPanel dot="#ff8628" title="线索" caption="由我跟踪" figures={newcomers(leads)} />
          {hasFailed && <KtListFooterView data={[customers, leads]} onRetry={() => void this.load()} />}
        </DetailView>
        <ReadAgain readAt={() => this.readAt} onOutdated={() => void this.load()} />
      </>
    );
  }
}
