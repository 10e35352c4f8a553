import React from 'react';
import type { StockInItem } from '@/api/records/receiving/stockIn';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { type Crew, type Helpers, helpersOf, workersOf } from '@/stock/dispatch/crew';
import { StaffRows } from '@/stock/dispatch/StaffRow';
import { ChoiceRow } from '@/stock/outbound/ChoiceRow';
import { GoodsDialog } from '@/stock/placing/GoodsDialog';
import { type PlacedGoods, placedWithLeft, quantityFault, toPlacedGoods } from '@/stock/placing/placing';
import { shownQuantity } from '@/vocabulary/quantities';
import type { Received } from '../StockInDialog';

interface Props extends Asked<Received> {
  items: StockInItem[];
  /** The same as they are by now. */
  readItems: () => Promise<StockInItem[]>;
  crew: Crew;
}

/** `num` is what is returned of the product, `entered` the same as text. */
type ReturnedGoods = PlacedGoods & { num?: number; entered?: string };

interface State {
  helpers: Helpers;
  goods: ReturnedGoods[];
  isListed: boolean;
  /** The product whose quantity is being entered. */
  opened?: ReturnedGoods;
}

interface ReturnValues {
  number?: Choice;
}

const returnFields = ({ unitName }: StockInItem): FormField<ReturnValues>[] => [
  { type: 'input', title: '退回量', name: 'number', number: 'byScreen', attr: { suffix: unitName } },
];

/** Why this quantity of a product cannot go back. 0 is always allowed. */
export const returnFault = (item: StockInItem, text: string): string | undefined =>
  Number(text) === 0 ? undefined : quantityFault(item, text, []);

/** "退回": how much of each product goes back, without warehouse or location, and who moves it. */
export class ReturnDialog extends React.Component<Props, State> {
  override state: State = { helpers: helpersOf(this.props.crew), goods: this.props.items.map(toPlacedGoods), isListed: false };

  private given = this.entered;

  private get entered(): unknown {
    const { helpers, goods } = this.state;
    return [helpers, goods];
  }

  private holds = (): boolean => !unit.isEqual(this.entered, this.given);

  private enter = ({ number }: ReturnValues): void => {
    const { opened } = this.state;
    const text = String(number?.value || 0);
    const fault = opened && returnFault(opened, text);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    this.setState(({ goods }) => ({
      goods: goods.map((product) =>
        product === opened
          ? { ...product, num: Number(text), entered: `退回量：${shownQuantity(Number(text), product.unitName)}` }
          : product,
      ),
      opened: undefined,
    }));
  };

  /** Says how much there is left. What was entered stays. */
  private update = (items: StockInItem[]): void => this.setState(({ goods }) => ({ goods: placedWithLeft(goods, items) }));

  private submit = (): void => {
    const { helpers, goods } = this.state;
    const items = goods.map(({ storageInputPlanItemId, num = 0 }) => ({ storageInputPlanItemId, qualifiedQuantity: num }));
    if (goods.some(({ num }) => num)) this.props.onSubmit({ workers: workersOf(helpers), items });
    else unit.Toast.show('请添加数据');
  };

  override render(): React.ReactNode {
    const { crew, readItems, close } = this.props;
    const { helpers, goods, isListed, opened } = this.state;
    return (
      <KtDialog title="退回" onSubmit={this.submit} holds={this.holds} close={close}>
        <ReadLeft read={readItems} onRead={this.update} />
        <StaffRows names={crew.names} dialogTitle="退回" helpers={helpers} onChange={(changed) => this.setState({ helpers: changed })} />
        <ChoiceRow title="货品信息" required state="去退回" onPress={() => this.setState({ isListed: true })} />
        {isListed && (
          <GoodsDialog
            goods={goods}
            toDo="去退回"
            onOpen={(product) => this.setState({ opened: product })}
            close={() => this.setState({ isListed: false })}
          />
        )}
        {opened && (
          <KtDialog<ReturnValues>
            title={opened.productName}
            list={returnFields(opened)}
            values={{ number: String(opened.num ?? opened.noInboundQuantity ?? '') }}
            onSubmit={this.enter}
            close={() => this.setState({ opened: undefined })}
          />
        )}
      </KtDialog>
    );
  }
}
