import React from 'react';
import { call } from '@/api/endpoint';
import type { InstallGoods, InstallMaterial, InstallService, InstallState, MaterialState } from '@/api/records/afterSale/installServices';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { adding } from '@/documents/usual';
import { companyField } from '../../saleProjects/project/choiceFields';
import { installedColumns, installerColumns } from '../kit/serviceTables';
import { said } from '../returnable/reason';
import { GoodsDialog } from './GoodsDialog';

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField];

const toLine = ({ productName, installAmount, unitName, picturePath }: InstallGoods): ProductLine => ({
  productName,
  quantity: `${installAmount ?? ''}${unitName ?? ''}`,
  picture: unit.getUploadUrl(picturePath),
});

const Installed = ({ doc: { productList, employeeList } }: { doc: InstallService }): React.ReactNode => (
  <>
    <LinesTable title="安装商品" columns={installedColumns} lines={productList ?? []} />
    <LinesTable title="安装人员" columns={installerColumns} lines={employeeList ?? []} />
  </>
);

const serviceIn = (title: string, status: InstallState) =>
  tab({
    title,
    value: status,
    list: call(vodidiOrder.installServicePage, { status }),
    detail: ({ id }) => call(vodidiOrder.installServiceDetail, { id }),
    search: () => search,
    owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
    caption: ({ billNo }) => ({ left: `安装单号：${billNo ?? ''}` }),
    lines: ({ productList }) => (productList ?? []).map(toLine),
    facts: ({ employeeList }) => said('安装人员', (employeeList ?? []).map(({ employeeName }) => employeeName).join('、')),
    onDetail: { lines: undefined, facts: undefined, headFacts: ({ billNo }) => [['安装单号', billNo]], Extra: Installed },
  });

/** Installations of goods at customers. */
export const installServices: Kind<InstallService> = {
  title: '安装服务',
  detailTitle: '服务详情',
  add: adding({
    needed: 'never',
    ask: () => dialog(GoodsDialog, { owner: { ...companyField('owner'), required: true } }),
    send: ({ head: { owner }, lines }) =>
      call(vodidiOrder.installServiceSave, { customerId: owner?.value, customerName: owner?.label ?? '', productList: lines }),
  }),
  stateName: 'status',
  tabs: [
    serviceIn('待审批', '1'),
    serviceIn('待派工', '2'),
    serviceIn('已派工', '3'),
    serviceIn('服务中', '4'),
    serviceIn('已完成', '5'),
    serviceIn('已失效', '6'),
  ],
};

const materialIn = (title: string, status: MaterialState) =>
  tab({
    title,
    value: status,
    list: call(vodidiOrder.installMaterialPage, { status }),
    detail: noDetail,
    search: () => search,
    owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
    caption: ({ billNo }) => ({ left: `领用单号：${billNo ?? ''}` }),
    lines: ({ itemList }) => (itemList ?? []).map(toLine),
    facts: ({ serviceNo }) => [['安装单号', serviceNo]],
  });

/** An installation with its customer, since its number alone says nothing. */
const nameOf = ({ billNo, customerName }: InstallService): string => [billNo, customerName].filter(Boolean).join(' ');

/** Materials that installers take from the warehouse. */
export const installMaterials: Kind<InstallMaterial> = {
  title: '安装材料领用',
  add: adding({
    needed: 'never',
    ask: () => {
      const services = choices(vodidiOrder.installServicePage, nameOf, 'billNo');
      return dialog(GoodsDialog, { owner: { ...choiceField('安装单号', 'owner', 'billNo', services), required: true } });
    },
    send: ({ head: { owner }, lines }) => call(vodidiOrder.installMaterialSave, { serviceNo: owner?.value ?? '', itemList: lines }),
  }),
  tabs: [materialIn('待领用', '1'), materialIn('已领用', '2'), materialIn('已失效', '3')],
};
