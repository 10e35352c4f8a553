import React from 'react';
import type { VisitDetail } from '@/api/records/crm/visits';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { unlessTyped } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { phoneField } from '@/components/form/phoneField';
import { knownOf, type PersonForm, personOf } from './recordEntries';

interface Props {
  title: string;
  /** The field in which a person is chosen or typed. */
  name: FormField<PersonForm>;
  /** Several people can be added without closing the dialog. */
  canGoOn: boolean;
  /** False if the person can't be added. The user is told why. */
  add: (read: () => Partial<VisitDetail>) => boolean;
  close: () => void;
}

/** Asks for a person who took part in a visit. */
export function PersonDialog({ title, name, canGoOn, add, close }: Props): React.ReactNode {
  const form = React.useRef<KtDialogPageList<PersonForm>>(null);
  const hasAdded = React.useRef(false);
  const fields = ({ staffName: chosen }: Partial<PersonForm>): FormField<PersonForm>[] => [
    { ...name, empties: unlessTyped(chosen, ['job', 'phone']), propose: ({ staffName }) => knownOf(staffName) },
    { type: 'input', title: '职务', name: 'job', required: true, attr: { maxLen: 20 } },
    { ...phoneField('电话', 'phone'), required: true },
  ];
  const addPerson = (): boolean => add(() => personOf(form.current?.values ?? {}));
  const submit = (): void => {
    // If all people were added already, this button only closes the dialog.
    if ((hasAdded.current && form.current?.holdsLine(false) === 'no') || addPerson()) close();
  };
  const goOn = (): void => {
    if (!addPerson()) return;
    hasAdded.current = true;
    form.current?.replace();
  };
  const buttons = [
    { title: '取消', type: 'white', goesBack: true } as const,
    ...(canGoOn ? [{ title: '继续添加', type: 'white', onPress: goOn } as const] : []),
    { title: '提交', onPress: submit },
  ];
  return (
    <KtDialog title={title} holds={false} close={close} BottomComponent={<KtDetailButton list={buttons} />}>
      <KtDialogPageList<PersonForm> ref={form} list={fields} />
    </KtDialog>
  );
}
