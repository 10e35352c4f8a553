import type { DepartmentPositions, DocumentEntry, DocumentFamily, ManagedDocument, Station } from '@/api/records/administration/documents';
import type { CodeRule, IssuedCode } from '@/api/records/saleProjects/contracts';
import { staffChoice } from '@/components/business/staffFields';
import { knownText, textOf } from '@/components/form/entries';
import type { Chosen, UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';

/** The numbers that are given by the company's rules. */
export type Numbered = 'documentCode' | 'versionNumber';

/** The values of a document's form. */
export interface DocumentForm extends Record<Numbered, Choice | undefined> {
  /** The name of a new document, or the document that is changed. */
  docName?: Choice;
  documentType?: Choice;
  depart?: { value?: Choice[] };
  positionName?: { value?: Chosen<Station>[] };
  confidentialityLevel?: Choice;
  publisherName?: Chosen<{ staffName: string; staffNo: string }>;
  sourceType?: Choice;
  uploadValue?: UploadEntry[];
  modifyContent?: Choice;
  /** What the rules have answered for the numbers: nothing, if there is none. */
  versionNumberIssued?: IssuedCode;
  documentCodeIssued?: IssuedCode;
  /** The present document, if it is changed. */
  changed?: ManagedDocument;
}

export const levels: Choice[] = [
  { label: '公开', value: 'PUBLIC' },
  { label: '内部', value: 'INTERNAL' },
  { label: '秘密', value: 'SECRET' },
  { label: '机密', value: 'CONFIDENTIAL' },
];

export const uploaded = 'LOCAL_UPLOAD';
export const sources: Choice[] = [
  { label: '本地上传', value: uploaded },
  { label: '纸质文件', value: 'PAPER' },
];

const stationChoice = (station: Station): Chosen<Station> => ({
  ...station,
  label: [station.deptName, station.stationName].filter(Boolean).join(' '),
  value: `${station.deptId ?? ''},${station.stationId ?? ''}`,
});

const once = <Entry extends Choice>(entries: Entry[]): Entry[] => [
  ...new Map(entries.map((entry) => [String(entry.value), entry])).values(),
];

/** The positions of all departments, each with the name of its department. */
export const positionChoices = (departments: DepartmentPositions[]): Chosen<Station>[] =>
  once(
    departments.flatMap(({ departmentId: deptId, departmentName: deptName, positionVOList }) =>
      (positionVOList ?? []).map(({ positionId: stationId, positionName: stationName }) =>
        stationChoice({ deptId, deptName, stationId, stationName }),
      ),
    ),
  );

/** The values of the form for an existing document, apart from its name. */
export function documentForm(document: ManagedDocument): GivenValues<DocumentForm> {
  const { documentType, versionNumber, documentCode, confidentialityLevel, sourceType, documentUrl, modifyContent } = document;
  const { publisherId: staffId, publisherName: staffName, publisherNo: staffNo } = document;
  const stations = document.stationList ?? [];
  return {
    documentType: knownText(documentType),
    depart: once(stations.map(({ deptId, deptName }) => ({ label: deptName ?? '', value: deptId }))),
    positionName: stations.map(stationChoice),
    versionNumber,
    documentCode,
    confidentialityLevel,
    sourceType,
    modifyContent,
    publisherName: staffName ? staffChoice({ staffId, staffName, staffNo }) : undefined,
    uploadValue: documentUrl ? [documentUrl] : [],
  };
}

interface Context {
  family: DocumentFamily;
  isChange: boolean;
  /** The record that is corrected. */
  corrected?: ManagedDocument;
}

/** The rules of those numbers that are new in this record. */
function rulesOf(values: DocumentForm, corrected?: ManagedDocument): CodeRule[] {
  return (['versionNumber', 'documentCode'] as const).flatMap((name) => {
    const { serialNumber, codeRuleId, currentPlaces } = values[`${name}Issued`] ?? {};
    const number = textOf(values[name]);
    const isNew = number === serialNumber && number !== corrected?.[name];
    return serialNumber && isNew ? [{ codeRuleId, currentPlaces }] : [];
  });
}

/** A document as the server takes it. */
export function documentEntry(values: DocumentForm, { family, isChange, corrected }: Context): DocumentEntry {
  const { docName, documentType, positionName, confidentialityLevel, publisherName, sourceType, uploadValue, modifyContent } = values;
  const isUploaded = sourceType?.value === uploaded;
  return {
    managementType: family,
    documentName: isChange ? docName?.label : textOf(docName),
    documentType: documentType?.label,
    versionNumber: textOf(values.versionNumber),
    documentCode: textOf(values.documentCode),
    confidentialityLevel: confidentialityLevel?.value,
    sourceType: sourceType?.value,
    publisherId: publisherName?.value,
    publisherName: publisherName?.staffName,
    publisherNo: publisherName?.staffNo,
    stationList: (positionName?.value ?? []).map(({ deptId, deptName, stationId, stationName }) => ({
      deptId,
      deptName,
      stationId,
      stationName,
    })),
    ...(isUploaded && { documentUrl: filePaths(uploadValue)[0] }),
    ...(isChange && { oldId: docName?.value, ...(isUploaded && { modifyContent: textOf(modifyContent) }) }),
    codeRuleList: rulesOf(values, corrected),
  };
}
