import React from 'react';
import type { SupplierFile, SupplierFileType } from '@/api/records/purchasing/supplierFiles';
import { call } from '@/api/endpoint';
import { vodidiInspection } from '@/api/vodidiInspection';
import { vodidiOrder } from '@/api/vodidiOrder';
import { textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { deleting, editing } from '@/documents/usual';
import { documentUpload } from '@/components/form/uploadFields';
import { FilePreview, findPaper } from './FilePreview';

interface FileForm {
  name?: Choice;
  file?: UploadEntry[];
}

/** Whether purchasing keeps a file. Certificates and reports on quality belong to the inspectors. */
const isOwn = ({ sourceType }: SupplierFile): boolean => sourceType === 'SUPPLIER_INFORMATION_ADD';

const edit = editing({
  allows: isOwn,
  ask: ({ name, fileUrl }: SupplierFile) =>
    form<FileForm>(
      '修改',
      [
        { type: 'input', title: '资料名称', name: 'name', required: true, attr: { maxLen: 50 } },
        { type: 'upload', title: '文件', name: 'file', required: true, attr: documentUpload },
      ],
      { name, file: fileUrl ? [fileUrl] : [] },
    ),
  send: ({ id }, { name, file }) => call(vodidiInspection.updateSupplierFile, { id, name: textOf(name), fileUrl: filePaths(file)[0] }),
});

const remove = operation({
  ...deleting,
  allows: isOwn,
  send: ({ id }: SupplierFile) => call(vodidiInspection.deleteSupplierFile, { ids: [id] }),
});

const isPaper = ({ sourceType }: SupplierFile): boolean =>
  sourceType === 'QUALITY_FILE_CERTIFICATE' || sourceType === 'QUALITY_FILE_INSPECTION_REPORT';

function Preview({ doc, page }: { doc: SupplierFile; page: Page }): React.ReactNode {
  const path = isPaper(doc) ? () => findPaper(doc.sourceId, page) : doc.fileUrl;
  return path ? <FilePreview name={doc.name} page={page} path={path} missing="预览质量文件不存在！" /> : null;
}

type Search = (fileType: SupplierFileType) => FormField[];

const filesOf = (title: string, fileType: SupplierFileType, search: Search, operations: Operation<SupplierFile>[]) =>
  tab({
    title,
    value: fileType,
    list: call(vodidiInspection.listSupplierFilePage, { fileType }),
    detail: noDetail,
    search: () => search(fileType),
    searchNames: { materialName: 'id', supplierName: 'supplierId' },
    facts: ({ name, supplierName, createDate }) => [
      ['资料名称', name],
      ['供应商名称', supplierName],
      ['上传时间', createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
    ],
    CardExtra: Preview,
    operations,
  });

const byName: Search = (fileType) => [
  select('资料名称', 'materialName', 'fileName', choices(vodidiInspection.listFileName, 'name', 'id', { fileType })),
];

const bySupplier: Search = (fileType) => [
  choiceField(
    '供应商名称',
    'supplierName',
    'supplierName',
    choices(vodidiOrder.getSupPageDown, 'supplierName', 'supplierId', { fileType }),
    { placeholder: '请选择供应商名称' },
  ),
  periodField,
];

/** The company's own files about its suppliers. */
export const supplierInfo: Kind<SupplierFile> = {
  title: '供应商资料',
  searchesTabsApart: true,
  tabs: [
    filesOf('文档', 'DOCUMENT', byName, [remove, edit]),
    filesOf('视频', 'VIDEO', byName, [remove, edit]),
    filesOf('证书', 'CERTIFICATE', byName, []),
    filesOf('检验报告', 'INSPECTION_REPORT', byName, []),
  ],
};

/** The inspectors' files about the quality of suppliers' goods. */
export const supplierFiles: Kind<SupplierFile> = {
  title: '供应商质量档案',
  searchesTabsApart: true,
  tabs: [filesOf('证书', 'CERTIFICATE', bySupplier, []), filesOf('检验报告', 'INSPECTION_REPORT', bySupplier, [])],
};
