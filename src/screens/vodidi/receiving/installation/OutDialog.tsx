import React from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Input } from '@/components/base/Input';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import { withRel } from '@/components/page/permissions';
import { showPicker } from '@/components/picker/showPicker';
import { color, surface } from '@/components/theme';
import { unit } from '@/core/unit';
import { waitFor } from '@/components/overlay/waitFor';
import { type InstallItem, type InstallRecord, itemsOf, planOf } from './installRecords';
import { outboundLines, outFault, type OutLine, returnLines, submittedLines } from './outLines';

interface Props {
  /** "PRODUCTION_ORDER" for pickings, "USE" for requisitions. */
  planType: string;
  sourceType: string;
  /** Another product of the class may be issued in place of the planned one. */
  hasSubstitutes?: boolean;
  relOf: (point: string) => PermissionRecord;
  onDone: () => void;
}

interface State {
  title: '出库' | '退回';
  record: InstallRecord;
  outList: OutLine[];
}

/** Issues what a plan holds, or takes an issue back, line by line. */
export class OutDialog extends React.Component<Props, State> {
  override state: State = { title: '出库', record: {}, outList: [] };
  private dialog: KtDialog | null = null;

  outbound = async (record: InstallRecord): Promise<void> => {
    const items = itemsOf(record);
    await waitFor('正在加载中...', async () => {
      const substitutes = this.props.hasSubstitutes ? await this.substitutesOf(items, planOf(record).serviceName) : {};
      this.show('出库', record, outboundLines(items, substitutes));
    });
  };

  sendBack = (record: InstallRecord): void => {
    if (record.sendStatus === 'stop') unit.Toast.show('已结案,不能退回');
    else this.show('退回', record, returnLines(itemsOf(record)));
  };

  private async substitutesOf(items: InstallItem[], serviceName?: string): Promise<Record<string, InstallItem[]>> {
    const body = items.map(({ sourceProductId, storageOutPlanItemId }) => ({
      sourceProductIds: sourceProductId,
      storageOutPlanItemId,
      serviceName,
    }));
    return ((await vodidiStorage.productClassifyListHaveExistToo(body)) ?? {}) as Record<string, InstallItem[]>;
  }

  private show(title: State['title'], record: InstallRecord, outList: OutLine[]): void {
    this.setState({ title, record, outList }, () => this.dialog?.show());
  }

  private edit(index: number, change: Partial<OutLine>): void {
    this.setState(({ outList }) => ({ outList: outList.map((line, place) => (place === index ? { ...line, ...change } : line)) }));
  }

  /** Lets the user issue another product for a line. */
  private renderPicker = ({ list, checkedIndex }: OutLine, index: number): void => {
    const items = list
      .map(({ productInfo }, place) => ({ label: productInfo, value: place }))
      .filter(({ value }) => value !== checkedIndex);
    showPicker({ items, placeholder: '更换货品', onSubmit: ({ value }) => this.edit(index, { checkedIndex: value }) });
  };

  private onOutSubmit = async (): Promise<void> => {
    const { title, record, outList } = this.state;
    const { planType, sourceType, relOf, onDone } = this.props;
    const fault = outFault(outList, title);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const isOutbound = title === '出库';
    const items = submittedLines(outList).map(({ item, list, checkedIndex, productInfoNum }) => ({
      storageOutPlanItemId: item.storageOutPlanItemId,
      storageOutItemId: item.storageOutItemId,
      sourceProductId: list[checkedIndex]?.sourceProductId,
      [item.convertRatio ? 'convertCount' : 'count']: Number(productInfoNum),
    }));
    const body = withRel(
      isOutbound
        ? { storageOutPlanId: record.storageOutPlanId, planType, sourceType, storageOutItemList: items }
        : { storageOutId: record.storageOutId, planType, sourceType, storageOutItemList: items },
      relOf(title),
    );
    const isDone = await waitFor('正在提交中...', () =>
      isOutbound ? vodidiStorage.storageOutAll(body) : vodidiStorage.returnLibrary(body),
    );
    if (!isDone) return;
    this.dialog?.close();
    unit.Toast.show('操作成功');
    onDone();
  };

  override render(): React.ReactNode {
    const { title, outList } = this.state;
    const columns = [
      {
        name: '货品信息',
        align: 'left' as const,
        render: ({ row: { list, checkedIndex }, index }: { row: OutLine; index: number }) => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="更换货品"
            disabled={list.length < 2}
            onPress={() => this.renderPicker(outList[index]!, index)}
          >
            <Text style={styles.text}>{list[checkedIndex]?.productInfo}</Text>
            {list.length > 1 && <Text style={styles.link}>更换货品</Text>}
          </Pressable>
        ),
      },
      {
        name: `${title}量`,
        width: 100,
        render: ({ row, index }: { row: OutLine; index: number }) => (
          <Input
            accessibilityLabel={`${row.list[row.checkedIndex]?.productInfo ?? ''} ${title}量`}
            keyboardType="decimal-pad"
            selectTextOnFocus
            value={row.productInfoNum}
            onChangeText={(productInfoNum) => this.edit(index, { productInfoNum })}
            style={styles.input}
          />
        ),
      },
      { name: '可操作量', key: 'sy_planCount', width: 76 },
    ];
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={title} autoClose={false} onSubmit={() => void this.onOutSubmit()}>
        <KtPolicyTable columns={columns} data={outList} />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, color: color.black2 },
  link: { fontSize: 12, lineHeight: 20, color: color.main },
  input: { width: 84, height: 36, borderWidth: 1, borderColor: surface.line, borderRadius: 6, textAlign: 'center' },
});
