import React from 'react';
import { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { donationFields, type DonationForm } from './donationForm';

interface Props extends Asked<DonationForm> {
  title: '新增' | '修改';
  rel: PermissionRecord;
  given?: Partial<DonationForm>;
}

/** Asks what is given away, counted as the product is. */
export function DonationDialog({ title, rel, given, onSubmit, close }: Props): React.ReactNode {
  const [product, setProduct] = React.useState(given?.productName);
  return (
    <KtDialog<DonationForm>
      opened
      title={title}
      list={donationFields(rel, product?.unitName)}
      values={given}
      onChange={({ itemValues }) => setProduct(itemValues.productName)}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
