import React from 'react';
import type { CustomProduct, Sizes } from '@/api/records/specialSales/customPurchases';
import type { FieldSettings } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import { sizeFault, sizeField, sizesOf } from '../personalized/sizes';

/** All measures as a text, such as "长3200×宽600", and one by one. */
export type SizeEntry = { label?: string; value?: Sizes };

type Measures = Record<string, Choice | undefined>;

/** Asks for each measure of a product. */
export const sizeDialog =
  (product: CustomProduct, sizeUnit: string, before?: SizeEntry): NonNullable<FieldSettings['dialog']> =>
  ({ onSubmit, close }) => {
    const sizes = sizesOf(product);
    const fields = sizes.map((size) => sizeField(size, sizeUnit));
    const submit = (values: Measures): void => {
      const texts = sizes.map((size) => [size, String(values[size.name]?.value ?? '')] as const);
      const fault = texts.map(([size, text]) => sizeFault(size, text)).find(Boolean);
      if (fault) {
        unit.Toast.show(fault);
        return;
      }
      onSubmit({
        label: texts.map(([{ title }, text]) => `${title}${text}`).join('×'),
        value: Object.fromEntries(texts.map(([{ name }, text]) => [name, text])),
      });
    };
    return <KtDialog<Measures> title="可选尺寸" list={fields} values={before?.value as Measures} onSubmit={submit} close={close} />;
  };
