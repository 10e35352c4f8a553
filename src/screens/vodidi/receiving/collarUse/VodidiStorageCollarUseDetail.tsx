import React from 'react';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextList } from '@/components/card/KtTextList';
import { BasePage, baseState } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { type CollarUse, collarUseTabs, formatItem, stateOf } from './collarUse';
import { CollarUseOperations } from './CollarUseOperations';

/** One requisition. */
export default class VodidiStorageCollarUseDetail extends BasePage<object, { record?: CollarUse }> {
  override state: BasePage['state'] & { record?: CollarUse } = baseState;
  private operations: CollarUseOperations | null = null;

  override componentDidMount(): void {
    void this.getData();
  }

  private getData = async (): Promise<void> => {
    const { collarUseId, dispatchNo } = this.routeParams;
    try {
      const record = (await vodidiStorage.collarUseDetail(withRel({ collarUseId, billNo: dispatchNo }, this.perSearchRel))) as
        | CollarUse
        | undefined;
      this.setState({ record });
    } catch (message) {
      unit.Toast.show(message);
      this.setState({ record: this.routeParams as CollarUse });
    }
  };

  override renderContent(): React.ReactNode {
    const { record } = this.state;
    const tabValue = stateOf(this.routeParams, record) || undefined;
    const { staffName, departmentName, createDate, items = [], sourceNum, billNo } = record ?? {};
    const facts = [
      { label: '领用单号', value: billNo },
      { label: '来源单号', value: sourceNum || '-' },
      { label: '状态', value: collarUseTabs.find(({ value }) => value === tabValue)?.title },
    ];
    return (
      <>
        <DetailView
          title="领用申请详情"
          buttons={record && this.operations?.getBtnList({ ...record, tabValue })}
          onBack={() => this.props.navigation.goBack()}
        >
          {record && (
            <>
              <KtDetailHeader
                staff={{ user: { staffName, departmentName, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') } }}
              />
              <KtProductList list={items.map(formatItem)} />
              <KtTextList title="业务信息" list={facts} style={{ marginTop: 10 }} />
            </>
          )}
        </DetailView>
        <CollarUseOperations ref={(operations) => void (this.operations = operations)} rel={this} onDone={() => this.detailGoback()} />
      </>
    );
  }
}
