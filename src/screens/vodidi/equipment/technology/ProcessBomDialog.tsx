import React from 'react';
import { account } from '@/api/account';
import type { BomProduct } from '@/api/records/equipment/materialBoms';
import type { ProcessBom, ProvidedMaterial } from '@/api/records/equipment/processBoms';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';

/** The server's value for materials that the company gives to the supplier. */
export const ours = 'OURPROVIDE';

export interface ProcessBomValues {
  customerName?: Choice;
  productName?: Chosen<BomProduct>;
  /** The materials that the company provides. */
  setMaterial?: { label?: string; value?: Chosen<ProvidedMaterial>[] };
}

interface Props extends Asked<ProcessBomValues> {
  /** The list that is changed. */
  bom?: ProcessBom;
}

const materialChoice = (material: ProvidedMaterial): Chosen<ProvidedMaterial> => ({
  ...material,
  label: material.productName ?? '',
  value: material.productId,
});

const entered = ({ customerName, customerId, productName, productId, bomId, items }: ProcessBom) => ({
  customerName: namedChoice(customerName, customerId),
  productName: productName ? { label: productName, value: productId, bomId } : undefined,
  setMaterial: (items ?? []).filter(({ materialProvideWay }) => materialProvideWay === ours).map(materialChoice),
});

const rows = ({ productName: product }: ProcessBomValues): FormField<ProcessBomValues>[] => [
  {
    ...choiceField(
      '供应商名称',
      'customerName',
      'companyName',
      choices(account.getSupplierCompanyInfoPage, 'companyName', 'companyId'),
      {},
    ),
    isMarked: true,
  },
  {
    ...choiceField(
      '产品信息',
      'productName',
      'condition',
      choices(vodidiTechnology.getProductSelect, 'productName', 'productId', { status: 'EFFECTIVE' }),
      {},
    ),
    isMarked: true,
  },
  {
    type: 'select',
    title: '托外物料设置',
    name: 'setMaterial',
    isMarked: true,
    within: { row: 'productName', as: 'productId', isNeeded: true },
    attr: {
      multiple: true,
      placeholder: '请选择我方提供的物料',
      searchName: 'productName',
      showSearchBar: true,
      list: async ({ rel, productName }) => {
        const materials = await vodidiTechnology.listProcessBomMaterial({ bomId: product?.bomId, rel });
        return { itemList: matching((materials ?? []).map(materialChoice), productName) };
      },
    },
  },
];

/** Asks for a product, its supplier, and the materials that the supplier gets. */
export const ProcessBomDialog = ({ bom, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<ProcessBomValues>
    title={bom ? '修改' : '新增'}
    list={(held) => rows(held)}
    values={bom && entered(bom)}
    onSubmit={onSubmit}
    close={close}
  />
);
