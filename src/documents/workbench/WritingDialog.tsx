import React from 'react';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import type { Asked } from '../ask';
import { checkWriting, type Writing } from './fileRules';

interface WritingForm {
  name?: Choice;
  content?: Choice;
}

/** A text, and whether it differs from the one that the editor began with. */
export type Written = Writing & { isChanged: boolean };

interface Props extends Asked<Written> {
  title: string;
  given?: Writing;
}

const fields: FormField<WritingForm>[] = [
  { type: 'input', title: '标题', name: 'name', isMarked: true },
  { type: 'input', title: '内容', name: 'content', isMarked: true, attr: { numberOfLines: 12, maxLen: 1e4, flexDirection: 'column' } },
];

/** The editor of documents that are written in the application. */
export class WritingDialog extends React.Component<Props> {
  private form: KtDialogPageList<WritingForm> | null = null;

  private read(): Written {
    const { name, content } = this.form?.values ?? {};
    const writing = { name: textOf(name), content: String(content?.value ?? '') };
    return { ...writing, isChanged: !unit.isEqual(writing, this.props.given ?? { name: '', content: '' }) };
  }

  private submit = (): void => {
    const written = this.read();
    try {
      checkWriting(written);
      this.props.onSubmit(written);
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  override render(): React.ReactNode {
    const { title, given, close } = this.props;
    return (
      <KtDialog title={title} holds={false} close={close} onSubmit={this.submit}>
        <KtDialogPageList<WritingForm> ref={(form) => void (this.form = form)} list={fields} itemValue={given} />
      </KtDialog>
    );
  }
}
