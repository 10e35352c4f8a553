import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import type { DocumentEntry, DocumentFamily, ManagedDocument } from '@/api/records/administration/documents';
import type { CodeQuery, IssuedCode } from '@/api/records/saleProjects/contracts';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffField } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choiceField, choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { documentUpload } from '@/components/form/uploadFields';
import { documentEntry, type DocumentForm, documentForm, levels, type Numbered, positionChoices, sources, uploaded } from './documentEntry';
import { nextCode, type Renewable } from './nextCode';
import { tickingAll } from './tickingAll';

interface Props extends Asked<Renewable<DocumentEntry>> {
  family: DocumentFamily;
  /** What the documents are called: "文件" or "制度". */
  noun: string;
  /** Whether a published document is changed. Otherwise a new one is written. */
  isChange: boolean;
  /** The record that is corrected. */
  corrected?: ManagedDocument;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

interface State {
  /** The numbers that cannot be typed, since a rule has given them, or will. */
  locked: Numbered[];
}

/** The rows that are filled in anew when another document is chosen. Its numbers are treated separately. */
const ofDocument: (keyof DocumentForm)[] = [
  ...(['documentType', 'depart', 'positionName', 'confidentialityLevel', 'publisherName'] as const),
  ...(['sourceType', 'uploadValue', 'modifyContent'] as const),
];

/** Asks for a document. The chosen type decides on the number of its version, and then the publisher on its own number. */
export class DocumentDialog extends React.Component<Props, State> {
  override state: State = { locked: this.props.corrected ? [] : ['documentCode', 'versionNumber'] };
  private dialog: KtDialog<DocumentForm> | null = null;
  private issued: Partial<Record<Numbered, IssuedCode>> = {};
  /** The last request for each number. An earlier answer may come later, and is ignored. */
  private newest: { [name in Numbered]?: object } = {};
  private departments = this.departmentRow();
  private positions = tickingAll(this.loadPositions());

  private departmentRow(): FormField<DocumentForm> {
    const field = departmentField('适用部门', 'depart', call(vodidiHuman.getMainDepartmentInOrganizationStructure, {}));
    return { ...field, attr: { ...field.attr, ...tickingAll(field.attr?.list as ChoiceLoader) } };
  }

  /** The positions to choose from. The server lists them by department. */
  private loadPositions(): ChoiceLoader {
    return pagedAs(vodidiHuman.getPositionListByDepartmentId, async ({ departmentIdList, ...asked }) => {
      const ids = (departmentIdList as Choice[]).map(({ value }) => value);
      const answer = await vodidiHuman.getPositionListByDepartmentId({ ...asked, departmentIdList: ids });
      return { ...answer, itemList: positionChoices(readPage(answer).rows) };
    });
  }

  // Numbers

  /** Locks a number, or opens it for typing. In a corrected record, all numbers can be typed. */
  private lock(name: Numbered, isLocked: boolean): void {
    if (this.props.corrected) return;
    this.setState(({ locked }) => {
      const others = locked.filter((other) => other !== name);
      return { locked: isLocked ? [...others, name] : others };
    });
  }

  private forget(name: Numbered): void {
    this.newest[name] = {};
    delete this.issued[name];
    this.dialog?.clear([name]);
    this.lock(name, true);
  }

  /** Fills in the next number. Without a rule for it, the user types one. */
  private async issue(name: Numbered, query: Pick<CodeQuery, 'codeType' | 'publisherName'>, type?: Choice): Promise<void> {
    const { family: codeCategory, rel } = this.props;
    this.forget(name);
    const request = this.newest[name];
    const code = await nextCode({ codeCategory, codeCategoryName: type?.label, ...query }, rel);
    if (this.newest[name] !== request) return;
    this.issued[name] = code;
    this.dialog?.propose({ [name]: code.serialNumber });
    if (!code.serialNumber) this.lock(name, false);
  }

  // Changes

  /** A change begins with the present values of the document. */
  private followDocument = async ({ docName }: Partial<DocumentForm>) => {
    this.forget('documentCode');
    this.forget('versionNumber');
    if (!docName?.value) return undefined;
    const document = await vodidiControl.getDocumentManagementById(withRel({ managementId: docName.value }, this.props.rel));
    if (!document) throw `${docName.label ?? ''}不存在或已被删除`;
    // The document keeps its number. The next version is typed.
    this.lock('documentCode', Boolean(document.documentCode));
    this.lock('versionNumber', false);
    return { ...documentForm(document), modifyContent: undefined };
  };

  private change = ({ item, itemValues }: FormChange<DocumentForm>): void => {
    const { documentType, publisherName } = itemValues;
    if (item.name === 'documentType') {
      this.forget('documentCode');
      void this.issue('versionNumber', { codeType: 'DOCUMENT_VERSION_CODE' }, documentType);
    }
    if (item.name === 'publisherName') void this.issueNumber(publisherName, documentType);
  };

  private issueNumber = (publisher: DocumentForm['publisherName'], type?: Choice): Promise<void> =>
    this.issue('documentCode', { codeType: 'DOCUMENT_CODE', publisherName: publisher?.staffName }, type);

  // Drawing

  private nameRow(): FormField<DocumentForm> {
    const { family: managementType, noun, isChange } = this.props;
    if (!isChange) return { type: 'input', title: `${noun}名称`, name: 'docName', required: true, attr: { maxLen: 50 } };
    const published = choices(vodidiControl.listDocumentManagementPage, 'documentName', ({ managementId }) => String(managementId), {
      managementType,
      documentStatus: 'ALREADY_RELEASE',
    });
    return {
      ...select(`变更${noun}`, 'docName', 'documentName', published),
      required: true,
      empties: ofDocument,
      follow: this.followDocument,
    };
  }

  private numberRow(title: string, name: Numbered, before: string): FormField<DocumentForm> {
    const disabled = this.state.locked.includes(name);
    return { type: 'input', title, name, required: true, disabled, attr: { maxLen: 50, placeholder: disabled ? before : undefined } };
  }

  private fields = ({ sourceType }: Partial<DocumentForm>): FormField<DocumentForm>[] => {
    const { noun, isChange } = this.props;
    // Documents name their type, without its id.
    const types = choices(vodidiControl.listFileTypeNamePage, 'documentTypeName', 'documentTypeName');
    const upload: FormField<DocumentForm>[] = [
      { type: 'upload', title: `${noun}附件`, name: 'uploadValue', required: true, attr: documentUpload },
      ...(isChange
        ? [{ type: 'input', title: '修改内容', name: 'modifyContent', required: true, attr: { numberOfLines: 3, maxLen: 200 } } as const]
        : []),
    ];
    return [
      this.nameRow(),
      { ...select(`${noun}类型`, 'documentType', 'documentTypeName', types), required: true, empties: ['publisherName'] },
      this.departments,
      {
        ...choiceField('适用岗位', 'positionName', 'positionName', this.positions.list as ChoiceLoader, this.positions),
        required: true,
        within: { row: 'depart', as: 'departmentIdList', isNeeded: true },
      },
      this.numberRow('版本号', 'versionNumber', `选择${noun}类型后自动生成`),
      staffField('发布人', 'publisherName'),
      this.numberRow(`${noun}编号`, 'documentCode', '选择发布人后自动生成'),
      { type: 'picker', title: '保密级别', name: 'confidentialityLevel', required: true, attr: { items: levels } },
      { type: 'picker', title: `${noun}来源`, name: 'sourceType', required: true, attr: { items: sources } },
      ...(sourceType?.value === uploaded ? upload : []),
    ];
  };

  private get values() {
    const { corrected, isChange } = this.props;
    if (!corrected) return undefined;
    const { documentName, oldId } = corrected;
    return { ...documentForm(corrected), docName: isChange ? namedChoice(documentName, oldId) : documentName };
  }

  private submit = (values: DocumentForm): void => {
    const { family, isChange, corrected, onSubmit } = this.props;
    const renew = async (): Promise<void> => {
      const number = this.issued.documentCode?.serialNumber;
      // A number that was typed by the user stays.
      if (number && number === textOf(values.documentCode)) await this.issueNumber(values.publisherName, values.documentType);
    };
    onSubmit({ values: documentEntry(values, { family, isChange, corrected, issued: this.issued }), renew });
  };

  override render(): React.ReactNode {
    const { corrected, noun, isChange, close } = this.props;
    return (
      <KtDialog<DocumentForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title={corrected ? '修改' : isChange ? `新增${noun}变更` : '新增'}
        list={this.fields}
        values={this.values}
        onChange={this.change}
        onSubmit={this.submit}
        close={close}
      />
    );
  }
}
