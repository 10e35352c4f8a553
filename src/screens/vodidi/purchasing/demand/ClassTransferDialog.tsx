import React from 'react';
import type { PurchaseDemand } from '@/api/records/purchasing/demands';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { type SupplierAgreement, SupplierTerms } from '../kit/SupplierTerms';
import { usualTerms } from '../kit/usualTerms';
import { amountOf, type ClassTransfer, type ClassTransferForm } from './transfer';

interface Props extends Asked<ClassTransfer> {
  demand: PurchaseDemand;
  isComparison?: boolean;
  rel: PermissionRecord;
}

interface State {
  values: ClassTransferForm;
  /** What was agreed on with each supplier, by their ids. */
  agreed: Record<string, SupplierAgreement | undefined>;
}

/** Asks for the product and the supplier that meet a demand for a class of goods. */
export class ClassTransferDialog extends React.Component<Props, State> {
  override state: State = { values: {}, agreed: {} };
  private form: KtDialogPageList<ClassTransferForm> | null = null;

  private get fields(): FormField<ClassTransferForm>[] {
    const { demand, isComparison } = this.props;
    const { classId } = demand;
    const { supplierName, productName } = this.state.values;
    const suppliers = choices(vodidiSale.getCompanyInfoSupplierByClass, 'companyName', 'companyId', { classId });
    const products = choices(product.pageQueryAuthorizedProduct, getDistinctProductName, 'productId', {
      supplierId: supplierName?.value,
      classId,
    });
    const all: (FormField<ClassTransferForm> | false)[] = [
      {
        ...choiceField('供应商名称', 'supplierName', 'companyName', suppliers),
        required: true,
        empties: ['productName'],
        propose: this.proposeTerms,
      },
      {
        ...choiceField('商品信息', 'productName', 'condition', products, {
          refusal: () => (supplierName?.value ? undefined : '请先选择供应商'),
        }),
        required: true,
        empties: ['price', 'number', 'date'],
        propose: this.proposeFigures,
        isAwaited: true,
      },
      { type: 'input', title: '单价', name: 'price', required: true, number: 'byScreen', attr: { suffix: '元' } },
      !isComparison && {
        type: 'input',
        title: '数量',
        name: 'number',
        required: true,
        number: 'byScreen',
        attr: { suffix: productName?.baseUnitName ?? '单位' },
      },
      { type: 'input', title: '供货周期', name: 'date', number: 'byScreen', attr: { suffix: '天' } },
    ];
    return all.filter((field) => field !== false);
  }

  private proposeTerms = async ({ supplierName }: ClassTransferForm) => {
    const { demand, rel } = this.props;
    return supplierName?.value ? { usual: await usualTerms(demand.enterpriseId, supplierName.value, rel) } : undefined;
  };

  /** Proposes the supplier's last price for the product, and the number of days until its delivery. */
  private proposeFigures = async ({ productName, supplierName }: ClassTransferForm) => {
    const { rel } = this.props;
    const productId = productName?.productId ?? productName?.materialId;
    const supplierId = supplierName?.value;
    if (!productId) return undefined;
    const [price, delivery] = await Promise.all([
      vodidiOrder.getDemandLastPrice(withRel({ productId, orderType: 'Purchase', customerId: supplierId }, rel)),
      vodidiOrder.queryDeliveryTime(withRel({ productId, supplierId }, rel)),
    ]);
    return { price: String(price ?? ''), date: String(delivery?.deliveryTime ?? '') };
  };

  private submit = (values: ClassTransferForm): void =>
    this.props.onSubmit({ values, agreed: this.state.agreed[values.supplierName?.value], isComparison: this.props.isComparison });

  override render(): React.ReactNode {
    const { isComparison, rel, close } = this.props;
    const { values, agreed } = this.state;
    const supplierId = values.supplierName?.value;
    return (
      <KtDialog
        title={isComparison ? '转比价' : '转采购'}
        holds={Object.keys(agreed).length > 0}
        close={close}
        onSubmit={() => this.form?.onSubmit(this.submit)}
      >
        <KtDialogPageList<ClassTransferForm>
          ref={(form) => void (this.form = form)}
          list={this.fields}
          onChange={({ itemValues }) => this.setState({ values: itemValues })}
          onFill={(filled) => this.setState({ values: filled })}
        />
        {!isComparison && (
          <SupplierTerms
            total={amountOf(values)}
            supplierId={supplierId}
            usual={values.usual}
            agreed={agreed[supplierId]}
            rel={rel}
            isProposed
            onAgree={(terms) => this.setState({ agreed: { ...agreed, [supplierId]: terms } })}
          />
        )}
      </KtDialog>
    );
  }
}
