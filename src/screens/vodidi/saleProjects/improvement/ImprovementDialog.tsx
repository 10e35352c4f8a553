/*
 * Shows the dialog in which a customer's request for development is entered or changed, and hands
 * the draft to its opener. The values live in two places: the form keeps its own and is reached
 * through a ref, while the texts and attachments of all topics stand in one list in the state.
 * Submitting goes through the form first, and only its callback joins both parts. Adding and
 * removing items replace the list and never alter it in place.
 */
import React from 'react';
import type { Improvement, ImprovementItem, ImprovementTopic } from '@/api/records/saleProjects/improvements';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField } from '@/components/form/lookup';
import { filePaths } from '@/components/form/uploads';
import { askToSave } from '@/components/overlay/openWork';
import { phoneField } from '@/components/form/phoneField';
import { unit } from '@/core/unit';
import { askFor, type Asked, form } from '@/documents/ask';
import { uploadFields } from '@/components/form/uploadFields';
import { companies } from '../project/choiceFields';
import {
  addText,
  demandTypes,
  type ImprovementDraft,
  type ImprovementForm,
  itemsOn,
  MOST_ATTACHMENTS,
  priorities,
  toForm,
  topics,
} from './improvementForm';
import { TopicItems } from './TopicItems';

/**
 * The request decides the title and the starting values. Without it the dialog starts empty.
 */
interface Props extends Asked<ImprovementDraft> {
  /** The request that is changed. */
  request?: Improvement;
}

const textFields: FormField<{ content?: Choice }>[] = [
  {
    type: 'input',
    title: '请填写内容',
    name: 'content',
    required: true,
    attr: { maxLen: 50, numberOfLines: 5, flexDirection: 'column', placeholder: '' },
  },
];

/** Asks for development work that a customer wants. */
export class ImprovementDialog extends React.Component<Props, Pick<ImprovementDraft, 'items'>> {
  /**
   * This is the request's own array at first. It has to stay untouched, because render compares
   * the current items with it to find changes.
   */
  override state: Pick<ImprovementDraft, 'items'> = { items: this.props.request?.itemDTOS ?? [] };
  /**
   * Null until the form is mounted, and again after it is gone; submitting then does nothing.
   */
  private form: KtDialogPageList<ImprovementForm> | null = null;
  /**
   * Not part of the state, since nothing drawn depends on it. It stays true even if the old value
   * is typed in again.
   */
  private isChanged = false;

  /**
   * Built once for each dialog, so the fields and the lookup of customers stay the same objects
   * through all renders.
   */
  private fields: FormField<ImprovementForm>[] = [
    {
      ...choiceField('客户名称', 'customerName', 'customerName', companies(), { placeholder: '请选择客户名称' }),
      required: true,
      empties: ['managerName', 'phone', 'email'],
    },
    { type: 'input', title: '项目名称', name: 'projectName', required: true, attr: { maxLen: 50 } },
    { type: 'input', title: '涉及系统', name: 'system', required: true, attr: { maxLen: 50 } },
    { type: 'input', title: '涉及模块', name: 'module', attr: { maxLen: 50 } },
    { type: 'input', title: '对接人', name: 'managerName', required: true, attr: { maxLen: 20 } },
    phoneField('联系电话', 'phone'),
    { type: 'input', title: '邮箱', name: 'email', attr: { keyboardType: 'email-address' } },
    {
      type: 'select',
      title: '需求类型',
      name: 'demandType',
      required: true,
      attr: { list: demandTypes, showAdd: true, placeholder: '请选择或输入需求类型' },
    },
    { type: 'picker', title: '需求优先级', name: 'priority', required: true, attr: { items: priorities, placeholder: '请选择需求优先级' } },
    { type: 'date', title: '计划完成时间', name: 'planCompletionTime' },
  ];

  /**
   * An arrow function, because it is passed on as a bare callback both to the dialog and to the
   * question about saving.
   */
  private submit = (): void => this.form?.onSubmit((values) => this.props.onSubmit({ values, items: this.state.items }));

  private enterText(topic: ImprovementTopic): void {
    // addText throws on a text that the topic already has. That happens before setState is
    // reached, so the list stays as it was.
    void askFor(form('填写', textFields), ({ content }) => this.setState({ items: addText(this.state.items, topic, textOf(content)) }));
  }

  private attach(): void {
    // Attachments that came with the request count too. With three of them the check is 3 >= 3, so
    // the message appears and no upload form opens.
    if (itemsOn(this.state.items, 'annex_note').length >= MOST_ATTACHMENTS) {
      unit.Toast.show(`最多只能添加${MOST_ATTACHMENTS}个附件`);
      return;
    }
    void askFor(form('上传附件', uploadFields), ({ file, orderAccessoryName }) => {
      const attachment = String(orderAccessoryName?.value ?? '');
      // An item holds a single url, so the first path is the one that is kept.
      this.setState({ items: [...this.state.items, { detailType: 'annex_note', attachment, url: filePaths(file)[0] }] });
    });
  }

  /**
   * Compares objects and not contents, so of two items that look alike only the pressed one goes.
   * This works because itemsOn filters the list without copying its items.
   */
  private remove = (item: ImprovementItem): void => this.setState({ items: this.state.items.filter((other) => other !== item) });

  override render(): React.ReactNode {
    // Leaving asks about saving if the form was touched or the items differ from those the request
    // came with. Attachments and texts are added in different ways, so the topic's name picks the
    // form that opens.
    const { request, close } = this.props;
    return (
      <KtDialog
        title={request ? '修改' : '新增'}
        holds={() => this.isChanged || !unit.isEqual(this.state.items, request?.itemDTOS ?? [])}
        back={() => askToSave(this.submit, close)}
        close={close}
        onSubmit={this.submit}
      >
        <KtDialogPageList<ImprovementForm>
          ref={(form) => void (this.form = form)}
          list={this.fields}
          itemValue={request && toForm(request)}
          onChange={() => void (this.isChanged = true)}
        />
        {topics.map((topic) => (
          <TopicItems
            key={topic.name}
            {...topic}
            items={itemsOn(this.state.items, topic.name)}
            onAdd={() => (topic.name === 'annex_note' ? this.attach() : this.enterText(topic.name))}
            onRemove={this.remove}
          />
        ))}
      </KtDialog>
    );
  }
}
