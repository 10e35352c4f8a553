import type { SupplierFile, SupplierFileType } from '@/api/records/purchasing/supplierFiles';
import { daysAgo } from '../dates';
import { suppliers } from '../partners';
import { idsAfter } from '../record';

/** Files about suppliers. */

export type StoredFile = SupplierFile & { fileType: SupplierFileType };

const nextId = idsAfter(71_000);

const file = (fileType: SupplierFileType, supplier: number, name: string, days: number, more: SupplierFile): StoredFile => ({
  id: nextId(),
  fileType,
  name,
  createDate: daysAgo(days, '15:30').getTime(),
  supplierId: suppliers[supplier]!.companyId,
  supplierName: suppliers[supplier]!.companyName,
  ...more,
});

const own = { sourceType: 'SUPPLIER_INFORMATION_ADD' } as const;
const certificate = { sourceType: 'QUALITY_FILE_CERTIFICATE', fileUrl: undefined } as const;
const report = { sourceType: 'QUALITY_FILE_INSPECTION_REPORT' } as const;

export const supplierFiles: StoredFile[] = [
  file('DOCUMENT', 0, '供货能力说明', 3, { ...own, fileUrl: 'sample.pdf' }),
  file('DOCUMENT', 2, '产品样册', 12, { ...own, fileUrl: 'sample.xlsx' }),
  // This file comes from another system, so it can't be changed here.
  file('DOCUMENT', 4, '营业执照', 40, { fileUrl: 'certificates/license.png' }),
  file('VIDEO', 0, '厂区介绍', 9, { ...own, fileUrl: 'sample.mp4' }),
  // The platform leaves out empty fields.
  file('VIDEO', 3, '', 15, { ...own, name: undefined, supplierName: undefined, fileUrl: undefined, createDate: undefined }),
  file('CERTIFICATE', 0, '质量管理体系证书', 60, { ...certificate, sourceId: '1' }),
  file('CERTIFICATE', 5, '产品合格证', 33, { ...certificate, sourceId: '2' }),
  file('CERTIFICATE', 6, '已作废证书', 90, { ...certificate, sourceId: '3' }),
  file('INSPECTION_REPORT', 2, '涂料有害物质检验报告', 21, { ...report, sourceId: '4', fileUrl: 'sample.pdf' }),
];

/** The paths of the inspectors' papers. One paper is missing. */
export const papers: Record<string, string> = { 1: 'sample.pdf', 2: 'certificates/license.png', 4: 'sample.pdf' };
