import React from 'react';
import { dropTyped, enterTyped, holdTyped } from '@/components/base/typed';
import type { FormField } from '@/components/form/formField';
import { FormRow } from '@/components/form/FormRow';
import { TypedCode } from './TypedCode';

interface Props {
  title: string;
  party: string;
  onEnter: (party: string) => Promise<void>;
  onRead: (code: string) => void;
}

/** The field in which the user enters the department that gets the goods. */
export function PartyRow({ title, party, onEnter, onRead }: Props): React.ReactNode {
  const [typed] = React.useState(() => new TypedCode());
  const [text, setText] = React.useState<string>();
  React.useEffect(() => () => dropTyped(typed), [typed]);
  const field: FormField = { type: 'input', title, name: 'party' };
  const enter = async (last: string): Promise<void> => {
    const [entered, code] = typed.split(last);
    setText(undefined);
    if (entered.trim() !== party) await onEnter(entered.trim());
    // This code is the first one of the work that begins with the entry.
    if (code) onRead(code);
  };
  const change = (_field: FormField, changed: string, isDone: boolean): void => {
    if (isDone) {
      enterTyped(typed);
      return;
    }
    typed.type(changed, party);
    setText(changed);
    holdTyped(typed, () => {
      void enter(changed);
      return true;
    });
  };
  return <FormRow field={field} entry={{ value: text ?? party }} labelWidth={80} onOpen={() => undefined} onText={change} />;
}
