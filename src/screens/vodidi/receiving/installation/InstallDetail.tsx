import React from 'react';
import { StyleSheet } from 'react-native';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextList } from '@/components/card/KtTextList';
import { BasePage, baseState } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { installLine } from './InstallCard';
import { factsOf, findTab, type InstallKind, requisition } from './installKinds';
import { InstallOperations } from './InstallOperations';
import { type InstallRecord, itemsOf } from './installRecords';

/** A requisition that its approver has sent back. */
const rejected = 'ALREADY_REJECT';

/** One picking or requisition, with what can be done in its state. */
export class InstallDetail extends BasePage<{ kind: InstallKind }, { itemObj?: InstallRecord; refreshing: boolean }> {
  override state: BasePage['state'] & { itemObj?: InstallRecord; refreshing: boolean } = { ...baseState, refreshing: false };
  private tab = findTab(this.props.kind, this.routeParams.tabValue);
  private operations: InstallOperations | null = null;

  override componentDidMount(): void {
    void this.getData();
  }

  getData = async (): Promise<void> => {
    const { tab } = this;
    const { kind } = this.props;
    if (!tab) return;
    const ids = Object.fromEntries(tab.detailIds.map((name) => [name, this.routeParams[name]]));
    const isIssue = tab.detailIds.includes('storageOutId');
    try {
      const query = { ...ids, ...(isIssue && kind.detailSource) };
      const itemObj = (await tab.detail(withRel(query, this.perSearchRel))) as InstallRecord | undefined;
      if (itemObj) this.setState({ itemObj });
      if (kind === requisition) await this.loadTrail(itemObj ?? {});
    } catch (message) {
      unit.Toast.show(message);
      this.setState({ itemObj: this.routeParams });
    }
    this.setState({ refreshing: false });
  };

  private hasTrail({ planStatus }: InstallRecord): boolean {
    return this.tab?.title !== '待提交' || planStatus === rejected;
  }

  private async loadTrail(record: InstallRecord): Promise<void> {
    const { _sourceType, dispatchNo } = this.routeParams;
    const own = this.tab?.title === '已结案' ? record.sourceFromNumber : record.billNo;
    const billNo = _sourceType === 'approval' ? dispatchNo : own;
    if (!billNo || !this.hasTrail(record)) return;
    await this.auditStaffSearch(withRel({ billNo, approvalType: 'STORAGE_AND_TRANSPORTATION_USE' }, this.perSearchRel));
  }

  private refresh = (): void => this.setState({ refreshing: true }, () => void this.getData());

  override renderContent(): React.ReactNode {
    const { kind } = this.props;
    const { itemObj, refreshing, auditList } = this.state;
    const { tab } = this;
    const com = { name: itemObj?.customerName ?? '', date: itemObj?.createDate && unit.formatDate(itemObj.createDate, 'YYYY-MM-DD') };
    return (
      <>
        <DetailView
          buttons={itemObj && tab && this.operations?.buttonsOf(tab.buttons, itemObj)}
          refreshing={refreshing}
          onRefresh={this.refresh}
          onBack={() => this.props.navigation.goBack()}
        >
          {itemObj && tab && (
            <>
              <KtDetailHeader type="company" staff={{ com }} />
              <KtProductList list={itemsOf(itemObj).map((item) => installLine(item, tab))} />
              <KtTextList title="业务信息" list={factsOf(tab, itemObj)} style={styles.block} />
              {kind === requisition && this.hasTrail(itemObj) && <KtApprovalLine list={auditList} row={itemObj} />}
            </>
          )}
        </DetailView>
        <InstallOperations
          ref={(operations) => void (this.operations = operations)}
          kind={kind}
          page={this.routeParams}
          onDone={() => this.detailGoback()}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({ block: { marginTop: 10 } });
