import { useIsFocused } from '@react-navigation/native';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { TraceScan } from '@/api/records/scanning/traceScans';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtProductItem } from '@/components/card/KtProductItem';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import { SwipeRow } from '@/components/list/SwipeRow';
import { waitFor } from '@/components/overlay/waitFor';
import type { PageProps } from '@/components/page/pageProps';
import { withRel } from '@/components/page/permissions';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { role } from '@/components/theme';
import { loadRegions, regionTable } from '@/core/regions';
import { unit } from '@/core/unit';
import { CodeField } from '@/components/scanner/CodeField';
import { call, pagedAs } from '@/api/endpoint';
import { enteredFor, sendChange } from '@/documents/sendOnce';
import { originName } from './originName';

/** Tells where products come from, by the codes on them. Scans stay in the list until somebody deletes them. */
class TraceScans extends ListPage<TraceScan, { isFocused: boolean }, { canScroll: boolean }> {
  override state = { canScroll: true };
  /** The codes that are being looked up. A terminal often reads a label twice: the second time counts for nothing. */
  private traced = new Set<string>();

  override list = this.createList({
    load: pagedAs(vodidiBarcode.listScanTrace, async (params) => {
      // oxlint-disable-next-line local/unknown-is-not-none -- without the names of regions the list is still worth reading.
      const [scans] = await Promise.all([vodidiBarcode.listScanTrace(params), loadRegions().catch(() => undefined)]);
      return scans;
    }),
  });

  private trace = (barcodeNum: string): void => {
    if (this.traced.has(barcodeNum)) return;
    this.traced.add(barcodeNum);
    void waitFor('正在加载中...', async () => {
      await vodidiBarcode.scanTraceSource(withRel({ barcodeNum }, this.perSearchRel));
      await this.getList();
      this.list.showFirst();
    }).then(() => this.traced.delete(barcodeNum));
  };

  /** False if the scan was not deleted: then its row stays open. */
  private delete = async (scan: TraceScan): Promise<boolean> => {
    const request = call(vodidiBarcode.delScanTrace, withRel({ traceScanId: scan.traceScanId }, this.permissions.perDelRel));
    const deleted = await sendChange(enteredFor(scan), request, { done: '操作成功!' });
    void this.readAgain();
    return Boolean(deleted);
  };

  override listProps(): KtDataListProps<TraceScan> {
    return { ...super.listProps(), scrollEnabled: this.state.canScroll };
  }

  override renderItem({ item }: { item: TraceScan }): React.ReactElement {
    const { barcodeNum, productName, productImg, originCode, supplierName, createDate } = item;
    const line = {
      productName,
      productExtendList: barcodeNum ? [barcodeNum] : [],
      picture: productImg ? unit.getUploadUrl(productImg) : undefined,
      expandList: [
        { label: '产地', value: originName(regionTable, originCode) || '-' },
        { label: '供应商', value: supplierName || '-' },
        { label: '时间', value: createDate ? unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') : '-' },
      ],
    };
    return (
      <SwipeRow onDelete={() => this.delete(item)} allowScroll={(canScroll) => this.setState({ canScroll })}>
        <View style={styles.row}>
          <KtProductItem data={line} numColumns={1} />
        </View>
      </SwipeRow>
    );
  }

  override renderContent(): React.ReactNode {
    const { navigation, isFocused } = this.props;
    const scan = (): void => void scannerLayer.showScanner(({ barcodeNum }) => this.trace(barcodeNum));
    return (
      <>
        <Header title="扫码溯源" onBack={() => navigation.goBack()} right={<HeaderIcon name="scan" label="扫码" onPress={scan} />} />
        <CodeField isActive={isFocused} onRead={this.trace} />
        {super.renderContent()}
      </>
    );
  }
}

export function VodidiSaleScanTraceability(props: PageProps): React.ReactNode {
  return <TraceScans {...props} isFocused={useIsFocused()} />;
}

const styles = StyleSheet.create({
  row: { backgroundColor: role.surface, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
});
