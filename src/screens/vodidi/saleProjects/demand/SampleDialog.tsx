import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtProductListBottomQuantity } from '@/components/card/KtProductListBottom';
import type { Choice, FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { buyerPicker, productPicker } from './lookups';
import { addSample, attributeId, countedIn, type SampleForm, type SampleLine, type Samples, shownSample } from './sampleLines';

interface Props extends Asked<Samples> {
  /** What was applied for already. It stays with its customer as long as anything is left of it. */
  given?: Samples;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

interface State extends Samples {
  product?: SampleForm['product'];
}

type CustomerForm = Pick<Samples, 'customer'>;

const commentFields: FormField<{ comments?: Choice }>[] = [
  { type: 'input', title: '备注', name: 'comments', attr: { numberOfLines: 3, maxLen: 100 } },
];

/** Asks of which products a customer gets samples. */
export class SampleDialog extends React.Component<Props, State> {
  override state: State = this.props.given ?? { lines: [] };
  private customer: KtDialogPageList<CustomerForm> | null = null;
  private goods: KtDialogPageList<SampleForm> | null = null;
  private comments: KtDialogPageList<{ comments?: Choice }> | null = null;

  private customerFields(): FormField<CustomerForm>[] {
    const { given, rel } = this.props;
    return [
      {
        type: 'select',
        title: '客户名称',
        name: 'customer',
        required: true,
        disabled: Boolean(given?.customer) && this.state.lines.length > 0,
        attr: buyerPicker(rel),
      },
    ];
  }

  private goodsFields(): FormField<SampleForm>[] {
    const { customer, product } = this.state;
    const isReady = Boolean(customer?.value);
    return [
      {
        type: 'select',
        title: '样品名称',
        name: 'product',
        required: true,
        disabled: !isReady,
        attr: {
          ...productPicker(this.props.rel, undefined, attributeId),
          placeholder: isReady ? '请选择样品名称' : '请先选择客户名称',
        },
      },
      {
        type: 'input',
        title: '数量',
        name: 'orderNum',
        required: true,
        attr: { keyboardType: 'numeric', placeholder: '请填写数量', suffix: countedIn(product) },
      },
    ];
  }

  private changeCustomer = ({ itemValues }: FormChange<CustomerForm>): void => {
    this.goods?.setValues();
    this.setState({ customer: itemValues.customer, product: undefined });
  };

  private changeGoods = ({ item, itemValues: { product } }: FormChange<SampleForm>): void => {
    if (item.name !== 'product') return;
    this.goods?.clearValues(['orderNum']);
    this.setState({ product });
  };

  private add = (entered: SampleForm, done?: () => void): void => {
    try {
      this.setState({ lines: addSample(this.state.lines, entered), product: undefined }, done);
      this.goods?.setValues();
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  private changeLines = (lines: SampleLine[]): void => this.setState({ lines });

  private hand = (): void =>
    this.comments?.onSubmit(({ comments }) => {
      const { customer, lines } = this.state;
      this.props.onSubmit({ customer, lines, comments: String(comments?.value ?? '') });
    });

  /** What was entered and not added yet counts, too. */
  private submit = (): void =>
    this.customer?.onSubmit(() => {
      if (this.goods?.isEmpty()) this.hand();
      else this.goods?.onSubmit((entered) => this.add(entered, this.hand));
    });

  override render(): React.ReactNode {
    const { given, close } = this.props;
    const { lines } = this.state;
    const total = unit.math.add(...lines.map(({ quantity }) => quantity));
    return (
      <KtDialog opened title={given ? '修改' : '新增'} close={close} onSubmit={this.submit}>
        <KtDialogPageList<CustomerForm>
          ref={(form) => void (this.customer = form)}
          list={this.customerFields()}
          itemValue={{ customer: given?.customer }}
          onChange={this.changeCustomer}
        />
        <KtDialogPageList<SampleForm> ref={(form) => void (this.goods = form)} list={this.goodsFields()} onChange={this.changeGoods} />
        <KtAddBtn onPress={() => this.goods?.onSubmit((entered) => this.add(entered))} />
        {lines.length > 0 && (
          <>
            <QuantityLines lines={lines} show={shownSample} onChange={this.changeLines} />
            <KtProductListBottomQuantity totalQuantity={unit.currency(total, { prefix: '' })} />
          </>
        )}
        <KtDialogPageList ref={(form) => void (this.comments = form)} list={commentFields} itemValue={{ comments: given?.comments }} />
      </KtDialog>
    );
  }
}
