import React from 'react';
import type { LocalTransferItem, TransferPlace } from '@/api/records/issuing/localTransfers';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choices, select } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { LinesForm } from '@/components/form/LinesForm';
import { type BatchStock, getBatchNoList } from '@/stock/outbound/stock';
import { getCanInventoryLossBatchStock } from '@/stock/outbound/stockLookups';
import { goodsName } from '@/stock/productLabel';
import { addMove, describeMove, type Move, type MoveValues, openToMove } from './moves';

/** The locations from which a line's goods can go, and those to which they can. */
export interface MovePlaces {
  from: TransferPlace[];
  to: TransferPlace[];
}

interface Props {
  item: LocalTransferItem;
  places: MovePlaces;
  rel: PermissionRecord;
  /** The moves that were entered before. */
  moves: Move[];
  /** Moves of other lines with the same goods: they may leave the same location. */
  others?: Move[];
  onSubmit: (moves: Move[]) => void;
  close: () => void;
}

/** Moves the goods of one line, from and to as many locations as needed. */
export class LineDialog extends React.Component<Props> {
  private lines: LinesForm<Move, MoveValues> | null = null;

  private drivers = choices(vodidiHuman.getStaffNameListByPosNameAndDate, 'staffName', 'staffId', { positionName: '叉车工' });

  private fields = (moves: Move[], held: MoveValues): FormField<MoveValues>[] => {
    const { places, item, others } = this.props;
    const drivers = select('叉车工', 'staffName', 'staffName', this.drivers);
    const batches = getBatchNoList(held.batches);
    const propose = (chosen: MoveValues) =>
      chosen.outLocation?.value?.length
        ? { moveNumber: openToMove(item, chosen.batches ?? [], moves, chosen, others) || undefined }
        : undefined;
    return [
      {
        type: 'cascader',
        title: '移出库位',
        name: 'outLocation',
        required: true,
        attr: { placeholder: '请选择移出库位', data: places.from },
        follow: async (chosen) => {
          const place = chosen.outLocation?.value?.at(-1);
          if (!place) return { batchNo: undefined };
          const found = await this.readBatches(place.value);
          const numbered = getBatchNoList(found);
          // A batch that was chosen before stays if this location has it, too. A single batch is chosen automatically.
          const batchNo = numbered.find(({ batch }) => batch === chosen.batchNo?.batch) ?? (found.length === 1 ? numbered[0] : undefined);
          return { batches: found, batchNo };
        },
        propose,
      },
      { type: 'select', title: '批号', name: 'batchNo', attr: { placeholder: '请选择批号', list: batches }, propose },
      { type: 'input', title: '移库量', name: 'moveNumber', required: true, number: 'byScreen', attr: { suffix: item.unitName ?? '' } },
      { type: 'cascader', title: '移入库位', name: 'inLocation', required: true, attr: { placeholder: '请选择移入库位', data: places.to } },
      { ...drivers, attr: { ...drivers.attr, multiple: true } },
    ];
  };

  /** What the location holds of each batch. */
  private async readBatches(warehouseId: TransferPlace['value']): Promise<BatchStock[]> {
    const { sourceProductId, gradeProductId, stockType } = this.props.item;
    const asked = {
      gradeProductId: gradeProductId || 0,
      sourceProductId,
      warehouseId,
      stockType: stockType || 'QUALIFIED',
      updateType: 'CUSTOMER_STOCK',
    };
    return getCanInventoryLossBatchStock({ moduleEnum: 'TRANSFER_THIS_WAREHOUSE', batchStockParam: [asked] }, this.props.rel);
  }

  private add = (values: MoveValues, moves: Move[], take: (moves: Move[]) => void): void => {
    try {
      take(addMove(this.props.item, moves, values, this.props.others));
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  override render(): React.ReactNode {
    const { item, moves, onSubmit, close } = this.props;
    return (
      <KtDialog title={goodsName(item)} holds={false} onSubmit={() => this.lines?.submit(onSubmit)} close={close}>
        <LinesForm<Move, MoveValues>
          ref={(lines) => void (this.lines = lines)}
          fields={this.fields}
          // The next location often gives the same batch.
          valuesFor={() => ({ batchNo: this.lines?.form?.values.batchNo })}
          selected={moves}
          add={this.add}
          titleOf={(index) => `移库位置${unit.serialNumber(index + 1, 2)}`}
          describe={(move) => describeMove(move, item.unitName)}
        />
      </KtDialog>
    );
  }
}
