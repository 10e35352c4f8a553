import React from 'react';
import type { DeliveryChange } from '@/api/orderChanges';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import { LinesForm } from '../../receiving/kit/LinesForm';
import { columnsDelivery } from './ChangedLines';
import { lineField, orderFields, type OrderValues } from './changedOrder';
import type { EntryProps } from './changeOperations';
import { addDate, type DateValues, type EnteredDates } from './deliveryChange';

type Props = EntryProps<EnteredDates, EnteredDates>;

interface State {
  order: OrderValues;
  /** The order is settled, since there are lines. */
  hasLines: boolean;
}

/** Asks for other days on which lines of an order are to be delivered. */
export class DeliveryChangeDialog extends React.Component<Props, State> {
  override state: State = { order: this.props.given?.order ?? {}, hasLines: Boolean(this.props.given?.lines.length) };
  private lines: LinesForm<DeliveryChange, DateValues> | null = null;

  private fields: FormField<DateValues>[] = [
    { ...lineField<DateValues>('productInfo', this.props.rel, () => this.state.order), required: false, isMarked: true },
    { type: 'date', title: '订单交期', name: 'orderDate', isMarked: true, attr: { placeholder: '请选择' } },
  ];

  private add = (values: DateValues, lines: DeliveryChange[], take: (lines: DeliveryChange[]) => void): void => {
    try {
      take(addDate(lines, this.state.order, values));
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  private renderLines = (lines: DeliveryChange[], remove: (index: number) => void): React.ReactNode =>
    lines.length > 0 && (
      <KtPolicyTable<DeliveryChange>
        data={lines}
        columns={[
          ...columnsDelivery,
          {
            width: 56,
            render: ({ row, index }) => <DeleteIcon name={row.productName} onPress={() => remove(index)} />,
          },
        ]}
      />
    );

  override render(): React.ReactNode {
    const { title, rel, given, onSubmit, close } = this.props;
    const { order, hasLines } = this.state;
    return (
      <KtDialog opened title={title} close={close} onSubmit={() => this.lines?.submit((lines) => onSubmit({ order, lines }))}>
        <KtDialogPageList<OrderValues>
          list={orderFields(rel, () => this.state.order, hasLines)}
          itemValue={order}
          onChange={({ itemValues }) => this.setState({ order: itemValues }, () => this.lines?.fill())}
        />
        <LinesForm<DeliveryChange, DateValues>
          ref={(lines) => void (this.lines = lines)}
          fields={this.fields}
          selected={given?.lines}
          add={this.add}
          onLines={(lines) => this.setState({ hasLines: lines.length > 0 })}
          renderLines={this.renderLines}
        />
      </KtDialog>
    );
  }
}
