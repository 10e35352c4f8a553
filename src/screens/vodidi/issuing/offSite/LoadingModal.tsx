import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { MovedGoods, TransferLine } from '@/api/records/issuing/offSiteOrders';
import { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { ReadLeft, withLeft } from '@/documents/changes';
import { GoodsList, GoodsText } from '@/stock/outbound/GoodsList';
import { LocationModal } from './LocationModal';
import { type Direction, toMove, unitOf } from './movedGoods';
import { movedName } from './offSiteLines';

interface Props extends Asked<MovedGoods[]> {
  title: string;
  lines: TransferLine[];
  /** The same as they are by now, without those of which nothing is left. */
  readLines: () => Promise<TransferLine[]>;
  direction: Direction;
  rel: PermissionRecord;
}

interface State {
  lines: TransferLine[];
  /** What was entered for each line, by its place: two lines may differ in their batch alone. */
  entries: MovedGoods[][];
  /** The place of the line whose locations are being entered. */
  opened?: number;
}

/** "装车" and "入库": the goods of a transfer, each with the locations that it leaves or goes to. */
export class LoadingModal extends React.Component<Props, State> {
  override state: State = { lines: this.props.lines, entries: this.props.lines.map(() => []) };

  /** Says how much there is left to move. What was entered stays. */
  private update = (now: TransferLine[]): void =>
    this.setState(({ lines }) => ({ lines: withLeft(lines, now, () => ({ planQuantity: 0, outQuantity: 0 }), 'itemId', 'batch') }));

  private take = (entered: MovedGoods[]): void =>
    this.setState(({ entries, opened }) => ({
      entries: entries.map((before, place) => (place === opened ? entered : before)),
      opened: undefined,
    }));

  private openText(line: TransferLine): string {
    const { direction } = this.props;
    return `${direction === 'out' ? '剩余计划量' : '未入库量'}：${toMove(line, direction)}${unitOf(line)}`;
  }

  private renderCenter = (line: TransferLine): React.ReactNode => (
    <>
      {Boolean(line.orderSn) && <Text style={styles.order}>订单号：{line.orderSn}</Text>}
      <GoodsText
        goods={{ ...line, productName: movedName(line), details: line.batch ? [`批号：${line.batch}`] : [], entered: this.openText(line) }}
      />
    </>
  );

  override render(): React.ReactNode {
    const { title, readLines, direction, rel, onSubmit, close } = this.props;
    const { lines, entries, opened } = this.state;
    return (
      <KtDialog title={title} holds={entries.some((entered) => entered.length)} onSubmit={() => onSubmit(entries.flat())} close={close}>
        <ReadLeft read={readLines} onRead={this.update} />
        <GoodsList
          goods={lines}
          nameOf={movedName}
          links={['去添加 >', '已添加 >']}
          isDone={(line) => Boolean(entries[lines.indexOf(line)]?.length)}
          onOpen={(_line, place) => this.setState({ opened: place })}
          renderCenter={this.renderCenter}
        />
        {opened !== undefined && (
          <LocationModal
            line={lines[opened]!}
            direction={direction}
            rel={rel}
            entries={entries[opened]!}
            onSubmit={this.take}
            close={() => this.setState({ opened: undefined })}
          />
        )}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ order: { fontSize: 12, lineHeight: 18, color: role.quiet } });
