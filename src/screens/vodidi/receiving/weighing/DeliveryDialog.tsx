import React from 'react';
import type { Asked } from '@/documents/ask';
import { KtDialog } from '@/components/form/KtDialog';
import type { DeliveryForm, DeliveryValues } from './deliveryForm';

interface Props extends Asked<DeliveryValues> {
  title: '新增' | '修改';
  form: DeliveryForm;
  values: DeliveryValues;
}

/** Enters which vehicle carries which goods. */
export function DeliveryDialog({ title, form, values, onSubmit, close }: Props): React.ReactNode {
  return <KtDialog<DeliveryValues> title={title} list={() => form.fields} values={values} onSubmit={onSubmit} close={close} />;
}
