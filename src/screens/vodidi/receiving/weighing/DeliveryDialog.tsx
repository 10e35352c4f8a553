import React from 'react';
import type { Asked } from '@/documents/ask';
import { LinkedForm } from '@/documents/LinkedForm';
import type { DeliveryForm, DeliveryValues } from './deliveryForm';

interface Props extends Asked<DeliveryValues> {
  title: '新增' | '修改';
  form: DeliveryForm;
  values: DeliveryValues;
}

/** Which vehicle carries what. */
export function DeliveryDialog({ title, form, values, onSubmit, close }: Props): React.ReactNode {
  return <LinkedForm<DeliveryValues> title={title} fields={() => form.fields} values={values} onSubmit={onSubmit} close={close} />;
}
