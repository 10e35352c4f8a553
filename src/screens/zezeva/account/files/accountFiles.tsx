import React from 'react';
import { account } from '@/api/account';
import { type Call, call } from '@/api/endpoint';
import type { ContractFile, CustomerFile, MaterialType, QualityFile, SaleMaterial } from '@/api/records/zezeva/tradingFiles';
import { vodidiInspection } from '@/api/vodidiInspection';
import { vodidiOrder } from '@/api/vodidiOrder';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { PageAnswer } from '@/components/list/readPage';
import { getDistinctProductName, getProductShowName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type CardProps, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { findPaper } from '@/screens/vodidi/purchasing/files/FilePreview';
import { FileCard, type FileRow } from './FileCard';

const filesOf = <Doc,>(
  title: string,
  value: string,
  list: Call<PageAnswer<Doc>>,
  rowOf: (doc: Doc, page: Page) => FileRow,
  more: Partial<Tab<Doc>>,
) =>
  tab<Doc>({
    title,
    value,
    list,
    detail: noDetail,
    total: (count) => `共有${count}份${title}`,
    Card: ({ doc, page }: CardProps<Doc>) => <FileCard {...rowOf(doc, page)} page={page} />,
    ...more,
  });

const byName = (title: string, name: string) => (): FormField[] => [{ type: 'input', title, name }];

const paperTypes: Record<string, string> = { SIGN_CERTIFICATE: '合格证', SIGN_FACTORY_SHEET: '检验报告' };

const paperRow = (paper: QualityFile, page: Page): FileRow => ({
  // The real type of the file is unknown until the file is requested.
  picture: fileTypeIcons.getFileIcon('.pdf'),
  name:
    paper.businessType === 'SIGN_FACTORY_SHEET'
      ? getDistinctProductName({ ...paper, specificationName: paper.specificationsName })
      : getProductShowName([paper.goodsName, paper.specificationsName]),
  lines: [`订单号: ${paper.orderNo ?? ''}`, `供应商: ${paper.customerName ?? ''}`, `类型: ${paperTypes[paper.businessType ?? ''] ?? ''}`],
  path: () => findPaper(paper.certificateId, page),
});

function stored({ path: file, wordPath }: ContractFile | SaleMaterial): Pick<FileRow, 'path' | 'picture' | 'ground'> {
  const path = file || wordPath;
  return { path, picture: fileTypeIcons.getFileIcon(path), ground: fileTypeIcons.getFileGround(path) };
}

function contractRow(contract: ContractFile): FileRow {
  const numbers = (contract.contractNoDetailDTOS ?? []).map(({ orderNo }) => orderNo).filter(Boolean);
  const orders = `订单号: ${numbers.join('，')}`;
  return {
    ...stored(contract),
    name: contract.contractName,
    lines: [
      numbers.length > 1 ? { long: orders } : orders,
      `供应商: ${contract.supplierName ?? ''}`,
      `类型: ${contract.contractType === 'Sales_Contract' ? '销售合同' : '采购合同'}`,
    ],
  };
}

const materialRow = (material: SaleMaterial): FileRow => ({
  ...stored(material),
  name: material.materialName,
  lines: [material.companyName ?? '', unit.formatDate(material.createDate)],
});

const rowsOf: Record<MaterialType, (material: SaleMaterial) => FileRow> = {
  DOCUMENT: materialRow,
  // Its picture needs all the room.
  VIDEO: (video) => ({ ...materialRow(video), ground: undefined }),
};

const materials = (title: string, materialType: MaterialType) =>
  filesOf(
    title,
    materialType,
    call(account.saleMaterialListForBusinessMan, { approveStatus: 'ALREADY_APPLY', materialType }),
    rowsOf[materialType],
    { search: byName('资料名称', 'materialName') },
  );

/** Documents that suppliers share with their customers. */
export const materialsOfSuppliers: Kind = {
  title: '供应商资料',
  tabs: [
    filesOf('质量文件', 'MASS', call(vodidiInspection.getSaleMaterialCustomerPage, {}), paperRow, {
      search: byName('商品名称', 'goodsName'),
    }),
    filesOf('合同', 'AGREEMENT', call(vodidiOrder.getContractSale, {}), contractRow, { search: byName('合同名称', 'contractName') }),
    materials('文档', 'DOCUMENT'),
    materials('视频', 'VIDEO'),
  ],
};

const ofCustomers = (title: string, fileType: MaterialType) =>
  filesOf(
    title,
    fileType,
    call(vodidiOrder.zezevaQueryPage, { fileType }),
    (file: CustomerFile) => rowsOf[fileType]({ ...file, companyName: file.enterpriseName }),
    {
      search: () => [
        choiceField(
          '客户名称',
          'customerName',
          'customerName',
          choices(vodidiOrder.zezevaQueryPageDown, 'enterpriseName', 'enterpriseId', { fileType }),
          { placeholder: '请选择客户名称' },
        ),
        periodField,
      ],
      searchNames: { customerName: 'enterpriseId' },
    },
  );

/** Documents and videos about the customers of a trading account. */
export const customerDocuments: Kind = { title: '客户资料', tabs: [ofCustomers('文档', 'DOCUMENT'), ofCustomers('视频', 'VIDEO')] };
