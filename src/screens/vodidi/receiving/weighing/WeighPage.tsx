import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ButtonProps } from '@/components/base/Button';
import type { FormField } from '@/components/form/formField';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { DetailView } from '@/components/page/DetailView';
import type { RouteParams } from '@/components/page/pageProps';
import { withRel } from '@/components/page/permissions';
import { socket, type StompClient } from '@/core/socket';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import { DocumentPage } from '../DocumentPage';
import { DeliveryDialog } from './DeliveryDialog';
import { WeighCard } from './WeighCard';
import { type WeighType, weighTabs } from './weighTabs';
import { readWeight, type Weighing } from './weights';
import { WeightDialog } from './WeightDialog';

/** The vehicles at one stage of their weighing, or one of them. The weighbridge's readings come in live. */
export abstract class WeighPage extends DocumentPage<Weighing> {
  abstract weighType: WeighType;
  /** The last reading. */
  weight?: number;
  clientSocket?: StompClient;
  deliveryRef: DeliveryDialog | null = null;
  weightRef: WeightDialog | null = null;

  get tab() {
    return weighTabs.find(({ value }) => value === this.getTabState()) ?? weighTabs[0];
  }

  override list = this.createList({
    params: () => ({ type: this.weighType, status: this.tab.value }),
    load: async (params) => (await vodidiStorage.weightList(params)) as PageAnswer<Weighing>,
  });

  protected override fetch({ id }: RouteParams): Promise<unknown> {
    return vodidiStorage.weightDetail(withRel({ id, type: this.weighType }, this.perSearchRel));
  }

  override componentDidMount(): void {
    this.searchList = [this.carField];
    super.componentDidMount();
    if (this.tab.buttons.length) this.listen();
  }

  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.clientSocket?.disconnect();
  }

  private listen(): void {
    const client = socket.clientSocket();
    this.clientSocket = client;
    const subscribe = (): void => client.subscribe(socket.stockDiBangWeight(appStore.getState()), ({ body }) => this.read(body));
    client.connect({}, subscribe, unit.warn);
  }

  private read(body: string): void {
    const reading = readWeight(body);
    if (reading === undefined) return;
    this.weight = reading;
    this.weightRef?.read(reading);
  }

  private get carField(): FormField {
    const list = async (params: Params) => {
      const query = withRel({ status: this.tab.value, type: this.weighType, ...params }, this.perSearchRel);
      const { rows, page, pages } = readPage((await vodidiStorage.getCarNoPut(query)) as PageAnswer<string>);
      return { itemList: rows.map((carNo) => ({ label: carNo, value: carNo })), currentPage: page, totalPage: pages };
    };
    const attr = { list, searchName: 'carNo', currentPageName: 'current', params: { size: 20 } };
    return { type: 'select', title: '车牌号', name: 'carNo', attr };
  }

  // Operations

  override showAdd(): void {
    void this.deliveryRef?.show();
  }

  getBtnList = (weighing: Weighing): ButtonProps[] => {
    const isFirst = this.tab.value === 'WAIT_WEIGHT';
    const isWeighed = Boolean(weighing.tare || weighing.netWeight);
    const weigh = (title: string) => () => this.weightRef?.show(title, weighing, isFirst, this.weight);
    const actions: Record<string, () => void> = {
      修改: isFirst ? () => void this.deliveryRef?.show(weighing) : weigh('修改'),
      过磅: weigh('过磅'),
      确认: () => this.confirm(weighing),
    };
    return this.tab.buttons.map((title) => ({
      title,
      type: 'white',
      disabled: !isFirst && title !== '过磅' && !isWeighed,
      onPress: actions[title],
    }));
  };

  private enter = async (body: Params, weighing?: Weighing): Promise<void> => {
    const isDone = weighing?.id
      ? await this.operate(vodidiStorage.weightUpdate, { ...body, id: weighing.id }, this.perEditRel, this.readAgain)
      : await this.operate(vodidiStorage.weightAdd, body, this.perAddRel);
    if (isDone) this.deliveryRef?.close();
  };

  private weigh = async (weights: Params, { id }: Weighing): Promise<void> => {
    const body = { id, status: this.tab.value, type: this.weighType, ...weights };
    const after = this.tab.value === 'WAIT_WEIGHT' ? this.getListFun : this.readAgain;
    if (await this.operate(vodidiStorage.weighed, body, this.perSwitchRel, after)) this.weightRef?.close();
  };

  private confirm({ id, productInfoDTO }: Weighing): void {
    const { sourceId, planId } = productInfoDTO ?? {};
    const send = () => this.operate(vodidiStorage.weightConfirm, { id, type: this.weighType, sourceId, planId }, this.perSwitchRel);
    ktOperateBtn.confirm('您确认已经过磅了吗？', [{ text: '取消' }, { text: '确认', onPress: () => void send() }]);
  }

  // Drawing

  override renderItem({ item }: { item: Weighing }): React.ReactElement {
    return <WeighCard weighing={item} buttons={this.getBtnList(item)} onPress={() => this.openDetail(item, this.tab.value)} />;
  }

  private renderDetail(): React.ReactNode {
    const { item, refreshing } = this.state;
    return (
      <DetailView
        buttons={item && this.getBtnList(item)}
        refreshing={refreshing}
        onRefresh={this.refreshData}
        onBack={() => this.props.navigation.goBack()}
      >
        {item && <WeighCard weighing={item} />}
      </DetailView>
    );
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        {this.type === 'list' ? super.renderContent() : this.renderDetail()}
        <DeliveryDialog
          ref={(dialog) => void (this.deliveryRef = dialog)}
          type={this.weighType}
          rel={this.perSearchRel}
          onSubmit={(body, weighing) => void this.enter(body, weighing)}
        />
        <WeightDialog
          ref={(dialog) => void (this.weightRef = dialog)}
          rel={this.perSearchRel}
          onSubmit={(weights, weighing) => void this.weigh(weights, weighing)}
        />
      </>
    );
  }
}
