import React from 'react';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import { ask, type Asked, confirmation } from '@/documents/ask';
import { fedQuantity } from './feeds';

interface FeedForm {
  productName?: Choice;
  quantity?: Choice;
}

interface Props extends Asked<number> {
  title: string;
  material?: string;
  /** What is proposed. */
  quantity: string;
  unitName?: string;
  unitType?: string;
  /** What is left in the pack. */
  most?: number;
  excessOf: (quantity: number) => number;
}

/** How much of a material is fed. More than was planned is fed on purpose only. */
export function FeedDialog({ title, material, quantity, unitName, unitType, most, excessOf, onSubmit, close }: Props): React.ReactNode {
  const suffix = unitName || '单位';
  const list: FormField<FeedForm>[] = [
    { type: 'text', title: '原料名称', name: 'productName' },
    { type: 'input', title: '投料量', name: 'quantity', required: true, number: 'byScreen', attr: { suffix } },
  ];
  const submit = async ({ quantity: entered }: FeedForm): Promise<void> => {
    try {
      const fed = fedQuantity(entered?.value, unitType, most, suffix);
      const excess = excessOf(fed);
      const question = confirmation(`总投料量超过${excess}${suffix}，是否继续投料`, '是', '否');
      if (!excess || (await ask(question, async () => true))) onSubmit(fed);
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };
  return (
    <KtDialog<FeedForm>
      title={title}
      list={list}
      values={{ productName: { label: material ?? '', value: material ?? '' }, quantity }}
      onSubmit={(values) => void submit(values)}
      close={close}
    />
  );
}
