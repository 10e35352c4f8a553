import React from 'react';
import type { ScannedMaterial } from '@/api/records/mom/loadings';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { SerialSearchDialog } from '../steps/SerialSearchDialog';
import { nameOfClass } from './Loading';

interface Values {
  material?: { label: string };
  sortNo?: { label: string; value: string[] };
}

interface Props extends Asked<string[]> {
  material: ScannedMaterial;
  /** The pieces that can go in, or come out again. */
  offered: string[];
}

/** Asks which pieces go in, if they have numbers. */
export function PiecesDialog({ material, offered, onSubmit, close }: Props): React.ReactNode {
  const [chosen, choose] = React.useState<string[]>([]);
  const rows: FormField<Values>[] = [
    { type: 'text', title: '原料名称', name: 'material' },
    {
      type: 'dialog',
      title: '序列号',
      name: 'sortNo',
      isMarked: true,
      attr: {
        dialog: (asked) => (
          <SerialSearchDialog
            offered={offered}
            chosen={chosen}
            onSubmit={(numbers) => asked.onSubmit({ label: numbers.join('、'), value: numbers })}
            close={asked.close}
          />
        ),
      },
    },
  ];
  return (
    <KtDialog<Values>
      title="扫码上料"
      list={rows}
      values={{ material: nameOfClass(material) }}
      onChange={({ itemValues }) => choose(itemValues.sortNo?.value ?? [])}
      onSubmit={({ sortNo }) => onSubmit(sortNo?.value ?? [])}
      close={close}
    />
  );
}
