import React from 'react';
import { call, pagedAs } from '@/api/endpoint';
import type { DocumentEntry, DocumentFamily, ManagedDocument } from '@/api/records/administration/documents';
import type { IssuedCode } from '@/api/records/saleProjects/contracts';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffField } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Followed, FormField, GivenValues } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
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

/** The rows that are filled in anew when another document is chosen. Its numbers follow from them. */
const ofDocument: (keyof DocumentForm)[] = [
  ...(['documentType', 'depart', 'positionName', 'confidentialityLevel', 'publisherName'] as const),
  ...(['sourceType', 'uploadValue', 'modifyContent'] as const),
];

/** Asks for a document. The chosen type decides on the number of its version, and then the publisher on its own number. */
export class DocumentDialog extends React.Component<Props> {
  private dialog: KtDialog<DocumentForm> | null = null;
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

  /** The next number. Without a rule for it, the user types one. */
  private async issue(name: Numbered, { documentType, publisherName }: Partial<DocumentForm>): Promise<GivenValues<DocumentForm>> {
    const { family: codeCategory, rel } = this.props;
    const isCode = name === 'documentCode';
    const issued = await nextCode(
      {
        codeCategory,
        codeCategoryName: documentType?.label,
        codeType: isCode ? 'DOCUMENT_CODE' : 'DOCUMENT_VERSION_CODE',
        ...(isCode && { publisherName: publisherName?.staffName }),
      },
      rel,
    );
    return { [name]: issued.serialNumber, [`${name}Issued`]: issued };
  }

  private proposeVersion = (held: Partial<DocumentForm>): Followed<DocumentForm> => {
    const { documentType, changed } = held;
    if (!documentType?.value) return undefined;
    // The next version of a document is typed.
    if (documentType.label === changed?.documentType) return { versionNumber: changed?.versionNumber, versionNumberIssued: {} };
    return this.issue('versionNumber', held);
  };

  private proposeCode = (held: Partial<DocumentForm>): Followed<DocumentForm> => {
    const { documentType, publisherName, changed } = held;
    if (!publisherName?.value) return undefined;
    // A changed document keeps its number, unless its type or publisher is another one.
    const isAsBefore = changed && documentType?.label === changed.documentType && isSame(publisherName.value, changed.publisherId);
    if (isAsBefore) return { documentCode: changed.documentCode, documentCodeIssued: changed.documentCode ? undefined : {} };
    return this.issue('documentCode', held);
  };

  /** A change begins with the present values of the document. */
  private followDocument = async ({ docName }: Partial<DocumentForm>) => {
    if (!docName?.value) return undefined;
    const changed = await vodidiControl.getDocumentManagementById(withRel({ managementId: docName.value }, this.props.rel));
    if (!changed) throw `${docName.label ?? ''}不存在或已被删除`;
    return { ...documentForm(changed), modifyContent: undefined, changed };
  };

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

  /** A number that a rule has given, or will, can't be typed, except in a corrected record. */
  private numberRow(title: string, name: Numbered, issued: IssuedCode | undefined, before: string): FormField<DocumentForm> {
    const disabled = !this.props.corrected && (!issued || Boolean(issued.serialNumber));
    return { type: 'input', title, name, required: true, disabled, attr: { maxLen: 50, placeholder: disabled ? before : undefined } };
  }

  private fields = ({ sourceType, versionNumberIssued, documentCodeIssued }: Partial<DocumentForm>): FormField<DocumentForm>[] => {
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
      {
        ...select(`${noun}类型`, 'documentType', 'documentTypeName', types),
        required: true,
        empties: ['versionNumber', 'publisherName', 'documentCode'],
        propose: this.proposeVersion,
      },
      this.departments,
      {
        ...choiceField('适用岗位', 'positionName', 'positionName', this.positions.list as ChoiceLoader, this.positions),
        required: true,
        within: { row: 'depart', as: 'departmentIdList', isNeeded: true },
      },
      this.numberRow('版本号', 'versionNumber', versionNumberIssued, `选择${noun}类型后自动生成`),
      { ...staffField('发布人', 'publisherName'), empties: ['documentCode'], propose: this.proposeCode },
      this.numberRow(`${noun}编号`, 'documentCode', documentCodeIssued, '选择发布人后自动生成'),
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
      const number = values.documentCodeIssued?.serialNumber;
      // A number that was typed by the user stays.
      if (number && number === textOf(values.documentCode)) this.dialog?.set(await this.issue('documentCode', values));
    };
    onSubmit({ values: documentEntry(values, { family, isChange, corrected }), renew });
  };

  override render(): React.ReactNode {
    const { corrected, noun, isChange, close } = this.props;
    return (
      <KtDialog<DocumentForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title={corrected ? '修改' : isChange ? `新增${noun}变更` : '新增'}
        list={this.fields}
        values={this.values}
        onSubmit={this.submit}
        close={close}
      />
    );
  }
}
