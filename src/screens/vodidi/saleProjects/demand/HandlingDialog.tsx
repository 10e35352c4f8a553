import React from 'react';
import type { Demand } from '@/api/records/purchasing/demands';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getUnitName } from '@/core/productTexts';
import { type Asked, askFor, dialog } from '@/documents/ask';
import { ChoiceRow } from '@/stock/outbound/ChoiceRow';
import { type AgreedTerms, termsFor, toTerms, valuesFor } from '../kit/agreedTerms';
import { type Handling, type HandlingForm, schemeOf, schemes, totalOf } from './handling';
import { productPicker } from '@/orders/tradeFields';

interface Props extends Asked<Handling> {
  demand: Demand;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

interface State {
  values: HandlingForm;
  /** The terms of payment that were agreed on for each scheme. */
  agreed: Record<string, AgreedTerms | undefined>;
}

/** Asks how a demand is met: with which product, at what price and on which terms. */
export class HandlingDialog extends React.Component<Props, State> {
  override state: State = { values: {}, agreed: {} };
  private form: KtDialogPageList<HandlingForm> | null = null;

  private fields(): FormField<HandlingForm>[] {
    const { demand } = this.props;
    const { schemeType, productInfo } = this.state.values;
    const { hasProduct = false, isSold = false } = schemeOf(schemeType?.value) ?? {};
    const placeholder = schemeType ? '-' : '请先选择处理方案';
    const products = productPicker(demand.classId);
    return [
      {
        type: 'picker',
        title: '处理方案',
        name: 'schemeType',
        required: true,
        attr: { items: [...schemes], placeholder: '请选择处理方案' },
        empties: ['productInfo', 'unitPrice', 'quantity'],
      },
      { type: 'text', title: '客户名称', name: 'client' },
      {
        type: 'select',
        title: '商品信息',
        name: 'productInfo',
        required: hasProduct,
        disabled: !hasProduct,
        attr: { ...products, placeholder: hasProduct ? products.placeholder : placeholder },
        follow: this.checkProduct,
        propose: this.proposePrice,
        empties: ['unitPrice', 'quantity'],
      },
      {
        type: 'input',
        title: '单价',
        name: 'unitPrice',
        required: isSold,
        number: 'byScreen',
        disabled: !isSold,
        attr: { placeholder: isSold ? '请填写单价' : placeholder, suffix: '元' },
      },
      {
        type: 'input',
        title: '数量',
        name: 'quantity',
        required: hasProduct,
        number: 'byScreen',
        disabled: !hasProduct,
        attr: { placeholder: hasProduct ? '请填写数量' : placeholder, suffix: getUnitName(productInfo) },
      },
    ];
  }

  private isSold = ({ schemeType, productInfo }: HandlingForm): boolean =>
    Boolean(productInfo?.productId && schemeOf(schemeType?.value)?.isSold);

  /** Refuses a product without a list of materials: it cannot be made. */
  private checkProduct = async (held: HandlingForm): Promise<void> => {
    const { classId, productId } = held.productInfo ?? {};
    if (this.isSold(held)) await product.checkProductBom(withRel({ classId, productId }, this.props.rel));
  };

  /** Proposes the price at which the customer bought the product last. */
  private proposePrice = async (held: HandlingForm) => {
    const { demand, rel } = this.props;
    if (!this.isSold(held)) return undefined;
    const query = { productId: held.productInfo?.productId, orderType: 'Sale', customerId: demand.purchaseEnterpriseId } as const;
    return { unitPrice: String((await vodidiOrder.getDemandLastPrice(withRel(query, rel))) ?? '') };
  };

  /** Opens the terms of payment. Instalments divide the total that price and quantity give now. */
  private showTerms = (): void => {
    const values = this.form?.values ?? {};
    const total = totalOf(values);
    const { agreed } = this.state;
    const scheme = values.schemeType?.value;
    const before = agreed[scheme];
    const terms = { values: valuesFor(before, total), payConditon: before?.values['payType']?.value, item: { discountPrice: total } };
    this.setState({ values });
    void askFor(dialog(KtPaymentTerms, terms), ({ values: entered }) =>
      this.setState({ agreed: { ...agreed, [scheme]: { values: entered, terms: toTerms(entered), total } } }),
    );
  };

  private submit = (values: HandlingForm): void => this.props.onSubmit({ values, agreed: this.state.agreed[values.schemeType?.value] });

  override render(): React.ReactNode {
    const { demand, close } = this.props;
    const { values, agreed } = this.state;
    const payType = termsFor(agreed[values.schemeType?.value], totalOf(values))?.values['payType'];
    const isSold = schemeOf(values.schemeType?.value)?.isSold;
    return (
      <KtDialog title="需求处理" holds={Object.keys(agreed).length > 0} close={close} onSubmit={() => this.form?.onSubmit(this.submit)}>
        <KtDialogPageList<HandlingForm>
          ref={(form) => void (this.form = form)}
          list={this.fields()}
          itemValue={{ client: demand.purchaseEnterpriseName || '-' }}
          onChange={({ itemValues }) => this.setState({ values: itemValues })}
          onFill={(filled) => this.setState({ values: filled })}
        />
        <ChoiceRow
          title="付款条件"
          required={isSold}
          disabled={!isSold}
          state={payType?.label ?? (isSold ? '请选择' : '-')}
          onPress={this.showTerms}
        />
      </KtDialog>
    );
  }
}
