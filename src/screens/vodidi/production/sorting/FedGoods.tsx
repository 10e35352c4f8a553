import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { FedKeys, PackRequest, ScannedProduct } from '@/api/records/production/sorting';
import type { Printer } from '@/api/records/receiving/stockIn';
import { vodidiProduction } from '@/api/vodidiProduction';
import { Icon } from '@/components/base/Icon';
import { AboveBar } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import { askToGiveUp } from '@/components/overlay/openWork';
import { behindWait } from '@/components/overlay/waitFor';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { isRefused, tellUncounted } from '@/components/scanner/tellUncounted';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { dialog } from '@/documents/ask';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import { operation, type Page } from '@/documents/operation';
import { run } from '@/documents/run';
import type { Entered } from '@/documents/sendOnce';
import { askForPrinter, onLinePrinters, printing } from '@/stock/outbound/printing';
import { CodeField } from '@/components/scanner/CodeField';
import { alreadyFed, feed, feedAgain, type FedRow, holdsCode, toRows, traitsOf, unpacked, wasScanned } from './fedGoods';
import { PackDialog } from './PackDialog';

/** The goods of a sorting task. Further ones are scanned here, until all are packed. */
export class FedGoods extends ListPage<FedRow> implements Page {
  readonly isDetail = false;

  /** The scanned goods. The server doesn't know them until they are packed. */
  private scanned: ScannedProduct[] = [];
  /** The goods that were sent to be packed last. */
  private packed: PackRequest['items'] = [];
  private readAt = documentsVersion();
  private last: Promise<unknown> = Promise.resolve();

  override list = this.createList({
    load: () => {
      this.readAt = documentsVersion();
      return this.readRows();
    },
  });

  private readRows = async (): Promise<FedRow[]> => {
    const fed = await this.read(call(vodidiProduction.outboundProductPage, { taskId: this.taskId }));
    return feedAgain(toRows(fed ?? []), this.scanned);
  };

  private get taskId(): string {
    return (this.routeParams as { id?: string }).id ?? '';
  }

  /** Does nothing: `ReadAgain` reads the list again after a change. */
  override _onUpdate = (): void => {};

  private holdsScanned = (): boolean => this.list.rows.some(wasScanned);

  private readAnew = (scanned: ScannedProduct[] = []): Promise<void> => {
    this.scanned = scanned;
    return this.list.refresh();
  };

  override onRefresh = (): void => {
    if (this.holdsScanned()) askToGiveUp(() => void this.readAnew());
    else void this.readAnew();
  };

  private keysOf = ({ gradeId, itemId, barcodeNum }: FedRow): FedKeys => ({ taskId: this.taskId, gradeId, itemId, barcodeNum });

  // Operations

  private pack = operation({
    point: '新增',
    needed: 'never',
    title: '包装',
    done: '分拣操作成功',
    stays: true,
    wait: '正在加载中...',
    ask: async (rows: FedRow[], page) => {
      const [packNames, printers] = await Promise.all([page.read(call(vodidiProduction.sortingPackNames, {})), onLinePrinters(page)]);
      return dialog(PackDialog, { taskId: this.taskId, rows, readRows: this.readRows, packNames: packNames ?? [], printers });
    },
    send: (_rows, request) => {
      this.packed = request.items;
      return call(vodidiProduction.sortingPackTask, request);
    },
  });

  private print = operation({
    ...printing,
    title: '打印',
    ask: askForPrinter,
    send: (row: FedRow, linePrinterConnectionDto: Printer) =>
      call(vodidiProduction.sortingPackPrint, { ...this.keysOf(row), linePrinterConnectionDto }),
  });

  private erase = operation({
    point: '删除',
    needed: 'never',
    title: '移除',
    ask: '您确认要移除该产品吗?',
    stays: true,
    send: (row: FedRow) => call(vodidiProduction.sortingPackRemove, this.keysOf(row)),
  });

  /** Does one step after the other: a terminal reads faster than the server answers. Codes read during packing belong to the next packs. */
  private inTurn(step: () => Promise<unknown>): Promise<unknown> {
    this.last = this.last.then(step, step);
    return this.last;
  }

  private runPack = (): void =>
    void unlessBusy(this.pack, () =>
      this.inTurn(async () => {
        const entered: Entered = {};
        const isPacked = await run(this.pack, this.list.rows, this, entered);
        // If the answer was lost, it is unknown which codes were packed. The server tells when they are scanned again.
        if (isPacked || entered.isInDoubt) await this.readAnew(unpacked(this.scanned, this.packed));
      }),
    );

  private runErase = async (row: FedRow): Promise<void> => {
    if (await run(this.erase, row, this)) this.scanned = this.scanned.filter(({ barcodeNum }) => !holdsCode(row, barcodeNum));
  };

  private readCode = (scanNo: string): void => {
    if (isRefused(scanNo)) return;
    void this.inTurn(async () => {
      try {
        const ask = (): Promise<ScannedProduct | undefined> =>
          this.read(call(vodidiProduction.sortingPackScan, { scanNo, taskId: this.taskId }));
        const scanned = await behindWait('正在加载中...', ask);
        unit.Toast.show('扫码成功');
        if (!scanned) return;
        this.list.rows = feed(this.list.rows, scanned);
        this.scanned.push(scanned);
        this.forceUpdate();
      } catch (refusal) {
        if (refusal === alreadyFed) unit.Toast.show(refusal);
        else await tellUncounted(scanNo, refusal);
      }
    });
  };

  private scan = (): void => void scannerLayer.showScanner(({ barcodeNum }) => this.readCode(barcodeNum));

  // Drawing

  override listProps(): KtDataListProps<FedRow> {
    return { ...super.listProps(), headerTotal: '', emptyText: '没有已上料的产品' };
  }

  override renderItem({ item }: { item: FedRow }): React.ReactElement {
    const { productName, leftNumber, rightNumber } = item;
    const name = productName || '--';
    if (!rightNumber) {
      return (
        <View style={styles.row}>
          <Text style={[styles.name, styles.fill]}>{name}</Text>
          <Text style={[styles.name, styles.none]}>0</Text>
        </View>
      );
    }
    return (
      <View style={styles.row}>
        <View style={styles.fill}>
          {/* Goods may differ only at the end of their names, and each has its own labels. */}
          <Text style={styles.name}>{name}</Text>
          {traitsOf(item).map((text) => (
            <Text key={text} style={styles.trait}>
              {text}
            </Text>
          ))}
        </View>
        <Text accessibilityLabel={`已包装${leftNumber}，剩余${rightNumber}`} style={styles.name}>
          {leftNumber}/{rightNumber}
        </Text>
        <Touch
          accessibilityRole="button"
          accessibilityLabel={`打印${name}`}
          onPress={() => void run(this.print, item, this)}
          style={styles.button}
        >
          <Icon name="print" style={styles.icon} />
        </Touch>
        <Touch accessibilityRole="button" accessibilityLabel={`移除${name}`} onPress={() => void this.runErase(item)} style={styles.button}>
          <Icon name="erasure" style={styles.icon} />
        </Touch>
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    const hasRows = this.list.rows.length > 0;
    const list = super.renderContent();
    return (
      <>
        <UnsavedPage holds={this.holdsScanned} />
        <ReadAgain isActive={this.props.isActive} readAt={() => this.readAt} onOutdated={() => void this.getList()} />
        {hasRows && <CodeField isActive={this.props.isActive ?? true} onRead={this.readCode} />}
        {hasRows ? <AboveBar>{list}</AboveBar> : list}
        {hasRows && (
          <KtDetailButton
            list={[
              { title: '扫码上料', type: 'white', onPress: this.scan },
              { title: '包装', onPress: this.runPack },
            ]}
          />
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 56,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  fill: { flex: 1 },
  name: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  none: { color: role.danger },
  trait: { fontSize: 12, lineHeight: 18, color: role.quiet },
  button: { alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 22, color: role.action },
});
