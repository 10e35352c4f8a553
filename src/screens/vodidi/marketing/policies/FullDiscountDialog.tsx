import React from 'react';
import type { PolicyParty, PolicyProduct } from '@/api/records/marketing/salePolicies';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { LinesForm } from '@/components/form/LinesForm';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { parties, products } from './sides';
import { ChosenLines } from './ChosenLines';
import { addStep, type FullDiscount, shownStep, type StepForm } from './fullDiscount';

const fields: FormField<StepForm>[] = [
  { type: 'input', title: '下单金额', name: 'money', required: true, number: 'byScreen', attr: { suffix: '元' } },
  {
    type: 'input',
    title: '折扣率',
    name: 'rate',
    required: true,
    number: { decimals: 2, most: 100, fault: '折扣大于0小于100的浮点型(保留两位小数)' },
    // It is the part that is paid, not the part that is taken off.
    attr: { suffix: '%', placeholder: '九五折填95' },
  },
];

const columns: TableColumn<string>[] = [
  { name: '下单金额', render: ({ row }) => shownStep(row).money },
  { name: '折扣率', render: ({ row }) => `按${shownStep(row).rate}付款` },
];

interface Props extends Asked<FullDiscount> {
  /** The policy that is changed. */
  given?: FullDiscount;
}

/** Asks for the discounts on orders from certain amounts on, and for the products and the customers. */
export class FullDiscountDialog extends React.Component<Props> {
  private steps: LinesForm<string, StepForm> | null = null;
  private products: ChosenLines<PolicyProduct> | null = null;
  private customers: ChosenLines<PolicyParty> | null = null;

  private submit = (): void =>
    this.steps?.submit((steps) =>
      this.products?.submit((chosen) => this.customers?.submit((customers) => this.props.onSubmit({ steps, products: chosen, customers }))),
    );

  override render(): React.ReactNode {
    const { given, close } = this.props;
    return (
      <KtDialog title={given ? '修改' : '新增'} holds={false} close={close} onSubmit={this.submit}>
        <LinesForm<string, StepForm>
          ref={(steps) => void (this.steps = steps)}
          fields={fields}
          selected={given?.steps}
          add={(values, steps, take) => take(addStep(steps, values))}
          renderLines={(steps, remove) => <LinesTable title="满折" columns={columns} lines={steps} onRemove={remove} />}
        />
        <ChosenLines ref={(chosen) => void (this.products = chosen)} side={products} given={given?.products ?? []} />
        <ChosenLines ref={(chosen) => void (this.customers = chosen)} side={parties} given={given?.customers ?? []} />
      </KtDialog>
    );
  }
}
