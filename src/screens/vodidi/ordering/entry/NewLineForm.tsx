import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import { chosenPackings } from '../kit/packing';
import type { LineValues, NewLine } from './draftRecords';
import type { OrderDraft } from './OrderDraft';
import type { Product } from './orderSide';
import { loadOffer, noOffer, type ProductOffer } from './productOffer';

/** What the fields hold, as a line to add. */
export function toNewLine(values: LineValues, { packings, chain }: ProductOffer): NewLine {
  const { product = {}, price, orderNum, policy, demandDeliveryTime: day } = values;
  return {
    product,
    price: price?.value,
    quantity: String(orderNum?.value ?? ''),
    packings: chain,
    hasPackings: packings.length > 0,
    policy: policy?.type,
    demandDeliveryTime: day?.value && unit.formatDate(day.value, 'YYYY-MM-DD 00:00:00'),
  };
}

interface Props {
  draft: OrderDraft;
  fields: (offer: ProductOffer) => FormField<LineValues>[];
  toLine: (values: LineValues, offer: ProductOffer) => NewLine;
  /** Runs a look-up behind the wait toast. */
  wait: (text: string, step: () => Promise<unknown>) => Promise<boolean>;
  /** True when the order has taken the line. */
  onAdd: (line: NewLine) => Promise<boolean>;
}

/** The fields of the next line, and the bar that adds it to the order. */
export class NewLineForm extends React.Component<Props, { offer: ProductOffer }> {
  override state = { offer: noOffer };
  private list: KtDialogPageList<LineValues> | null = null;

  clear = (): void => {
    this.list?.setValues();
    this.setState({ offer: noOffer });
  };

  private onChange = ({ item }: FormChange<LineValues>): void => {
    if (item.name === 'product') void this.changeProduct(item.product);
    if (item.name === 'packageName') {
      this.setState(({ offer }) => ({ offer: { ...offer, chain: chosenPackings(offer.packings, item.packageName?.value) } }));
    }
  };

  private async changeProduct(product: Product = {}): Promise<void> {
    this.list?.setValues({ product });
    this.setState({ offer: { ...noOffer, product } });
    await this.props.wait('数据加载中...', async () => {
      const offer = await loadOffer(this.props.draft, product);
      if (this.state.offer.product === product) this.setState({ offer }, () => this.showOffer(offer));
    });
  }

  private showOffer({ price, chain }: ProductOffer): void {
    this.list?.setRelationValues({ price, packageName: chain.length ? chain : undefined });
  }

  private add = async (values: LineValues): Promise<void> => {
    if (await this.props.onAdd(this.props.toLine(values, this.state.offer))) this.clear();
  };

  override render(): React.ReactNode {
    return (
      <>
        <KtDialogPageList<LineValues>
          ref={(list) => void (this.list = list)}
          list={this.props.fields(this.state.offer)}
          onChange={this.onChange}
        />
        <KtAddBtn onPress={() => this.list?.onSubmit((values) => void this.add(values))} />
      </>
    );
  }
}
