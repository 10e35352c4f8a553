import React from 'react';
import type { StockInItem } from '@/api/records/receiving/stockIn';
import { LineInput } from '@/components/base/LineInput';
import { KtTable, type TableCell, type TableColumn } from '@/components/card/KtTable';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { backStockFault, type BackStockRow, rowsLeft, toBackStock } from './backStock';
import { goodsName } from '@/stock/productLabel';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props extends Asked<BackStockRow[]> {
  items: StockInItem[];
  /** The same as they are by now. */
  readItems: () => Promise<StockInItem[]>;
}

/** "退库": how much of each received product leaves the stock again. */
export class BackStockDialog extends React.Component<Props, { rows: BackStockRow[] }> {
  override state = { rows: this.props.items.map(toBackStock) };
  private given = this.state.rows;

  private enter(place: number, returnNumber: string): void {
    this.setState(({ rows }) => ({ rows: rows.map((row, index) => (index === place ? { ...row, returnNumber } : row)) }));
  }

  private update = (items: StockInItem[]): void => this.setState(({ rows }) => ({ rows: rowsLeft(rows, items) }));

  private columns: TableColumn<BackStockRow>[] = [
    // One product may have come in by several batches, or to several places.
    {
      name: '货品名称',
      align: 'left',
      render: ({ row }) =>
        [goodsName({ ...row, productName: row.productName || row.goodsName }), row.warehouseName, row.batch].filter(Boolean).join('\n'),
    },
    { name: '已入库量', width: 90, render: ({ row }) => shownQuantity(row.qualifiedQuantity, row.unitName) },
    {
      name: '退库量',
      width: 110,
      render: ({ row, index }: TableCell<BackStockRow>) => (
        <LineInput
          accessibilityLabel={`${row.productName ?? ''}退库量`}
          keyboardType="numeric"
          value={row.returnNumber}
          onEnter={(text) => this.enter(index, text.trim())}
          isBoxed
        />
      ),
    },
  ];

  private submit = (): void => {
    const { rows } = this.state;
    const fault = backStockFault(rows);
    if (fault) unit.Toast.show(fault);
    else this.props.onSubmit(rows);
  };

  override render(): React.ReactNode {
    return (
      <KtDialog title="退库" holds={this.state.rows !== this.given} onSubmit={this.submit} close={this.props.close}>
        <ReadLeft read={this.props.readItems} onRead={this.update} />
        <KtTable columns={this.columns} data={this.state.rows} />
      </KtDialog>
    );
  }
}
