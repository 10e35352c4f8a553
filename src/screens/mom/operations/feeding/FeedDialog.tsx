import React from 'react';
import type { FeedingRecord, ScannedPack } from '@/api/records/mom/feeding';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import { ask, type Asked, confirmation } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { excessByHand, excessByScan, fedQuantity, lineOf, plannedRest } from './feeds';

interface FeedForm {
  productName?: Choice;
  quantity?: Choice;
}

/** The record that is fed, and the pack that the material comes from. Without a pack, it is fed by hand. */
export interface Source {
  record: FeedingRecord;
  pack?: ScannedPack;
}

export interface Fed extends Source {
  quantity: number;
}

interface Props extends Asked<Fed> {
  title: string;
  source: Source;
  /** Reads the record and the pack again, with what colleagues have fed meanwhile. */
  readSource: () => Promise<Source>;
}

const proposed = ({ record, pack }: Source): string => (pack ? String(pack.quantity) : plannedRest(lineOf(record)));

/** How much of a material is fed. More than was planned is fed on purpose only. */
export function FeedDialog({ title, source, readSource, onSubmit, close }: Props): React.ReactNode {
  const form = React.useRef<KtDialog<FeedForm>>(null);
  const [{ record, pack }, setSource] = React.useState(source);
  const line = lineOf(record);
  const { materialName: material, unitName } = pack ?? line;
  const suffix = unitName || '单位';
  const list: FormField<FeedForm>[] = [
    { type: 'text', title: '原料名称', name: 'productName' },
    { type: 'input', title: '投料量', name: 'quantity', required: true, number: 'byScreen', attr: { suffix } },
  ];
  const update = (now: Source): void => {
    setSource(now);
    form.current?.propose({ quantity: proposed(now) });
  };
  const submit = async ({ quantity: entered }: FeedForm): Promise<void> => {
    try {
      // A pack may be weighed while the plan counts pieces.
      const unitType = unitName === record.unitName ? record.unitType : undefined;
      const fed = fedQuantity(entered?.value, unitType, pack && Number(pack.quantity), suffix, proposed({ record, pack }));
      const excess = pack ? excessByScan(line, fed) : excessByHand(line, fed);
      const question = confirmation(`总投料量超过${excess}${suffix}，是否继续投料`, '是', '否');
      if (!excess || (await ask(question, async () => true))) onSubmit({ record, pack, quantity: fed });
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };
  return (
    <KtDialog<FeedForm>
      ref={form}
      holds={false}
      title={title}
      list={list}
      values={{ productName: { label: material ?? '', value: material ?? '' }, quantity: proposed(source) }}
      onSubmit={(values) => void submit(values)}
      close={close}
    >
      <ReadLeft read={readSource} onRead={update} />
    </KtDialog>
  );
}
