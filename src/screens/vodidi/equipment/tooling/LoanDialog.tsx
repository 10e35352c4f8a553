import React from 'react';
import { call } from '@/api/endpoint';
import type { ToolingLoan, ToolingLoanEntry } from '@/api/records/equipment/tooling';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { knownText, lastLevel, namedChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type Choice, matching } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { send } from '@/documents/run';
import { pieceChoice, piecesIn, quantityField, quantityOf, sentPieces, typeField } from './tooling';

export interface LoanValues {
  toolType?: Chosen<{ unitName?: string }>;
  productName?: Choice;
  depart?: Choice;
  quantity?: Choice;
}

interface Props extends Asked<LoanValues> {
  title: string;
  loan?: ToolingLoan;
  rel: PermissionRecord;
}

export function loanEntry({ toolType, productName, depart, quantity }: LoanValues): ToolingLoanEntry {
  const department = lastLevel(depart);
  return {
    frockAttributeTypeId: toolType?.value,
    frockAttributeTypeName: toolType?.label,
    departmentId: department?.value,
    departmentName: department?.label,
    planNum: quantityOf(quantity, productName),
    frockBorrowMamagerProductEntities: sentPieces(productName),
  };
}

const entered = (loan: ToolingLoan) => {
  const pieces = loan.frockBorrowMamagerProductEntities;
  return {
    toolType: namedChoice(loan.frockAttributeTypeName, loan.frockAttributeTypeId, { unitName: pieces?.[0]?.unitName }),
    productName: pieces?.map(pieceChoice),
    depart: namedChoice(loan.departmentName, loan.departmentId),
    quantity: String(loan.planNum || ''),
  };
};

const rows = ({ toolType }: LoanValues, rel: PermissionRecord): FormField<LoanValues>[] => [
  typeField('toolType'),
  {
    type: 'select',
    title: '工装信息',
    name: 'productName',
    required: true,
    within: { row: 'toolType', as: 'attributeTypeId', isNeeded: true },
    follow: ({ productName }) => ({ quantity: knownText(piecesIn(productName).length) }),
    attr: {
      multiple: true,
      searchName: 'productName',
      list: async ({ attributeTypeId, productName }) => {
        const asked = { attributeTypeId: attributeTypeId as string };
        const pieces = await send(call(vodidiStorage.findFrockBorrowProductNoByAttributeTypeId, asked), rel);
        return matching((pieces ?? []).map(pieceChoice), productName);
      },
    },
  },
  {
    type: 'cascader',
    title: '借用部门',
    name: 'depart',
    required: true,
    within: { row: 'toolType', as: 'attributeTypeId', isNeeded: true },
    attr: {
      changeOnSelect: true,
      data: async ({ attributeTypeId }) => {
        const longList = await send(call(vodidiStorage.findLineGroupIdList, { attributeTypeId: attributeTypeId as string }), rel);
        if (!longList?.length) return [];
        return (await send(call(vodidiHuman.getMainDepartmentOrganizationByDepartIds, { longList }), rel)) ?? [];
      },
    },
  },
  quantityField(toolType?.unitName),
];

/** Asks which pieces of tooling a department wants to borrow. All are of one type. */
export const LoanDialog = ({ title, loan, rel, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<LoanValues> title={title} list={(held) => rows(held, rel)} values={loan && entered(loan)} onSubmit={onSubmit} close={close} />
);
