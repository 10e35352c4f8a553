import React from 'react';
import { StyleSheet, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { LabellingLine } from '@/api/records/scanning/labelling';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Button } from '@/components/base/Button';
import { KtProductItem, type ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choices, offeredFirst, select } from '@/components/form/lookup';
import { KtDataList } from '@/components/list/KtDataList';
import { readAll } from '@/components/list/readAll';
import { waitFor } from '@/components/overlay/waitFor';
import { BasePage } from '@/components/page/BasePage';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { shownSum } from '@/vocabulary/quantities';
import { dialog } from '@/documents/ask';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import { operation, type Page } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { SumLine } from '@/documents/SumLine';
import { onLinePrinters } from '@/stock/outbound/printing';
import { StorageScannerInput } from '@/stock/outbound/StorageScannerInput';
import { taxRateText } from '@/vocabulary/orders';
import type { LabelledGoods, LabellingWork } from './labellingWork';
import { LabellingDialog } from './LabellingDialog';
import { warehousesFor } from './labellingPlaces';
import { productLabel } from './pieces';

/** The supplier whose goods come in, with the plan and the order. */
interface Source {
  supplier?: Choice;
  plan?: Choice;
  order?: Choice;
}

interface State {
  source: Source;
  hasPlans: boolean;
  /** All lines of which the plan still awaits something. */
  lines: LabellingLine[];
}

const ordersOf = (lines: LabellingLine[]): Choice[] =>
  [...new Set(lines.map(({ sourceRelationOrderSn }) => sourceRelationOrderSn))].flatMap((value) =>
    value ? [{ label: value, value }] : [],
  );

/** The chosen order stays as long as something of it is awaited. After that, another is chosen if there is only one. */
function orderOf(lines: LabellingLine[], before?: Choice): Choice | undefined {
  const orders = ordersOf(lines);
  return orders.find(({ value }) => value === before?.value) ?? (orders.length === 1 ? orders[0] : undefined);
}

const shown = (line: LabellingLine): ProductLine => ({
  className: productLabel(line),
  productExtendList: line.productDecode ? [line.productDecode] : [],
  taxRate: taxRateText(line.taxRate),
  picture: line.productImg ? unit.getUploadUrl(line.productImg) : undefined,
});

/** The goods that a supplier's plan awaits. Each line comes in on its own, and gets its labels. */
export class LabellingPage extends BasePage<{ work: LabellingWork }, State> implements Page {
  readonly isDetail = false;
  override state: State = { source: {}, hasPlans: false, lines: [] };
  private readAt = documentsVersion();
  private lastPrinter: LabelledGoods['printer'];

  private stockIn = operation({
    point: '新增',
    needed: 'never',
    title: '入库',
    icon: 'stockin-barcode',
    ask: async (line: LabellingLine, page) => {
      const rel = page.permissions.perSearchRel;
      const [printers, warehouses] = await Promise.all([onLinePrinters(page), warehousesFor(line, rel)]);
      const { lastPrinter } = this;
      return dialog(LabellingDialog, {
        work: this.props.work,
        line,
        readLine: () => this.readLine(line),
        warehouses,
        printers,
        lastPrinter,
        rel,
      });
    },
    send: (line, goods: LabelledGoods) => {
      this.lastPrinter = goods.printer;
      return this.props.work.stockIn(line, goods);
    },
    wait: '正在入库中...',
    stays: true,
  });

  // Where the goods come from

  private plansOf(supplier?: Choice): ChoiceLoader {
    const query = { customerId: supplier?.value, inputWay: this.props.work.inputWay };
    return choices(vodidiBarcode.getUncertainSizeOrdersWarehousingPlanSn, 'warehousingPlanSn', 'warehousingPlanSn', query);
  }

  private readLines(plan: Choice): Promise<LabellingLine[]> {
    const { inputWay } = this.props.work;
    return readAll((current) =>
      this.read(call(vodidiBarcode.getUncertainSizeOrdersItems, { current, size: 20, planNumber: plan.value, inputWay })),
    );
  }

  /** A line as it is now. The server names only those of which something is awaited. */
  private async readLine(line: LabellingLine): Promise<LabellingLine> {
    const { plan } = this.state.source;
    const lines = plan ? await this.readLines(plan) : [];
    const isSame = (other: LabellingLine): boolean =>
      other.storageInputPlanItemId === line.storageInputPlanItemId && other.storageInspectionItemId === line.storageInspectionItemId;
    return lines.find(isSame) ?? { ...line, noInboundQuantity: 0 };
  }

  private get rows(): FormField[] {
    const { source, hasPlans, lines } = this.state;
    const suppliers = choices(vodidiStorage.getReturnCustomerSelect, 'customerName', 'customerId', {
      tabType: 'ARRIVED',
      inboundCategory: 'COMMODITY_STORAGE',
    });
    const orders = ordersOf(lines);
    const noPlans = source.supplier ? '没有待入库的计划' : '请先选择供应商';
    return [
      select('供应商', 'supplier', 'customerName', suppliers),
      {
        type: 'select',
        title: '入库计划',
        name: 'plan',
        disabled: !hasPlans,
        attr: { placeholder: hasPlans ? '请选择入库计划' : noPlans, showSearchBar: false, list: this.plansOf(source.supplier) },
      },
      {
        type: 'select',
        title: '来源单号',
        name: 'order',
        disabled: !orders.length,
        waitsFor: !source.plan && '入库计划',
        attr: { placeholder: '请选择来源单号', list: orders },
      },
    ];
  }

  private change = ({ item }: FormChange): void => {
    const { source } = this.state;
    if (item.name === 'supplier') void this.enterSupplier(item['supplier']);
    else if (item.name === 'plan') void waitFor('正在加载中...', () => this.enterPlan(item['plan']!));
    else this.setState({ source: { ...source, order: item['order'] } });
  };

  /** Chooses a supplier. If their plans cannot be read, the choice is taken back. */
  private enterSupplier(supplier?: Choice): Promise<boolean> {
    this.setState({ source: { supplier }, hasPlans: false, lines: [] });
    return waitFor('正在加载中...', async () => {
      const plans = await offeredFirst(this.plansOf(supplier), this.perSearchRel).catch((message: unknown) => {
        this.setState({ source: {} });
        throw message;
      });
      this.setState({ hasPlans: plans.length > 0 });
      if (plans.length === 1) await this.enterPlan(plans[0]);
    });
  }

  private async enterPlan(plan: Choice): Promise<void> {
    const { supplier } = this.state.source;
    this.setState({ source: { supplier, plan }, lines: [] });
    const lines = await this.readLines(plan).catch((message: unknown) => {
      this.setState({ source: { supplier } });
      throw message;
    });
    this.setState({ source: { supplier, plan, order: orderOf(lines) }, lines });
  }

  /** Reads the plan again. Once all of its goods are in, the supplier's next plan follows. */
  private readAgain = async (): Promise<void> => {
    this.readAt = documentsVersion();
    const { supplier, plan } = this.state.source;
    if (!plan) return;
    const lines = await this.readLines(plan).catch(tellUnread);
    if (!lines || this.state.source.plan !== plan) return;
    if (lines.length) this.setState(({ source }) => ({ source: { ...source, order: orderOf(lines, source.order) }, lines }));
    else await this.enterSupplier(supplier);
  };

  // The goods

  private renderLine = ({ item }: { item: LabellingLine }): React.ReactElement => (
    <View style={styles.line}>
      <KtProductItem
        data={shown(item)}
        right={buttonsOf([this.stockIn], item, this).map((button) => (
          <Button key={button.title} {...button} isSmall />
        ))}
      />
    </View>
  );

  override renderContent(): React.ReactNode {
    const { source, lines } = this.state;
    const { isInputFixed } = this.props.work;
    // Goods that name no order come with any.
    const ofOrder = lines.filter(({ sourceRelationOrderSn: sn }) => !sn || sn === source.order?.value);
    const input = <StorageScannerInput list={this.rows} itemValue={{ ...source }} onChange={this.change} />;
    const awaited = ofOrder.map(({ noInboundQuantity }) => noInboundQuantity);
    return (
      <>
        <KtDataList
          {...(isInputFixed ? { HeaderComponent: input } : { ListHeaderComponent: input })}
          data={ofOrder}
          renderItem={this.renderLine}
          emptyText="请选择要入库的计划和来源单号"
          onRefresh={() => void this.readAgain()}
          ListFooterComponent={awaited.length ? <SumLine text={`待入库合计：${shownSum(awaited)}`} /> : null}
        />
        <ReadAgain isActive={this.props.isActive} readAt={() => this.readAt} onOutdated={() => void this.readAgain()} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  line: { backgroundColor: role.surface, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
});
