/*
 * Asks which goods go into a packing, under which bill of lading, and with what weight and volume.
 * Two forms work together: the dialog's own holds the bill number, and a nested one below the
 * goods holds the measures. Changed lines yield new totals, which are proposed to the nested form,
 * and submitting passes through both forms before the caller is answered.
 */
import React from 'react';
import { StyleSheet } from 'react-native';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { packedFault, type Packing, type PackingValues } from './exportLines';
import { WeighedLines } from './WeighedLines';
import { totalsOf, useWeighed, type WeighedLine } from './weighing';

interface Props extends Asked<Packing> {
  /** The goods that have left the warehouse, and are not packed yet. */
  given: WeighedLine[];
  /** The same as colleagues have left it. */
  readLines: () => Promise<WeighedLine[]>;
}

/**
 * This row isn't required, so goods can be packed without a number.
 */
const fields: FormField<PackingValues>[] = [{ type: 'input', title: '提单号', name: 'sn', attr: { maxLen: 64 } }];

const measures: FormField<PackingValues>[] = [
  { type: 'input', title: '净重', name: 'weight2', required: true, number: 'byScreen', attr: { suffix: 'Kg' } },
  { type: 'input', title: '体积', name: 'volume', required: true, number: 'byScreen', attr: { suffix: 'm³' } },
];

/** Asks which goods are packed. Weight and volume are proposed from the goods, until the user enters measured ones. */
export function PackDialog({ given, readLines, onSubmit, close }: Props): React.ReactNode {
  // Empty until the nested form is mounted, hence the optional calls below.
  const measured = React.useRef<KtDialogPageList<PackingValues>>(null);
  // The total called weight goes into the field weight2; volume keeps its name.
  const { lines, change, update, submit } = useWeighed(given, ({ weight, volume }) =>
    measured.current?.propose({ weight2: weight, volume }),
  );
  const start = totalsOf(given);
  // The measures are spread last, over the dialog's values, and come from the nested form, so they
  // are what the user sees there and not fresh totals.
  const pack = (values: PackingValues): void =>
    void submit((weighed) => measured.current?.onSubmit((sizes) => onSubmit({ values: { ...values, ...sizes }, lines: weighed })));
  return (
    <KtDialog<PackingValues> title="装箱" holds={false} list={fields} onSubmit={pack} close={close}>
      <ReadLeft read={readLines} onRead={update} />
      <WeighedLines lines={lines} canRemove faultOf={packedFault} onChange={change} />
      <KtDialogPageList<PackingValues>
        ref={measured}
        list={measures}
        itemValue={{ weight2: start.weight, volume: start.volume }}
        style={styles.measures}
      />
    </KtDialog>
  );
}

const styles = StyleSheet.create({ measures: { marginTop: 8 } });
