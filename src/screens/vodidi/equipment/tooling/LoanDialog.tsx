import React from 'react';
import { call } from '@/api/endpoint';
import type { ToolingLoan, ToolingLoanEntry } from '@/api/records/equipment/tooling';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { lastLevel, namedChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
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

/** Which pieces of one type a department wants to borrow. */
export class LoanDialog extends React.Component<Props, { unitName?: string }> {
  override state = { unitName: this.props.loan?.frockBorrowMamagerProductEntities?.[0]?.unitName };
  private dialog: KtDialog<LoanValues> | null = null;

  private get rows(): FormField<LoanValues>[] {
    const { rel } = this.props;
    return [
      typeField('toolType'),
      {
        type: 'select',
        title: '工装信息',
        name: 'productName',
        required: true,
        within: { row: 'toolType', as: 'attributeTypeId', isNeeded: true },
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
      quantityField(this.state.unitName),
    ];
  }

  private change = ({ item, itemValues }: FormChange<LoanValues>): void => {
    if (item.name === 'toolType') this.setState({ unitName: itemValues.toolType?.unitName });
    if (item.name === 'toolType' || item.name === 'productName')
      this.dialog?.setRelationValues({ quantity: String(piecesIn(itemValues.productName).length || '') });
  };

  override render(): React.ReactNode {
    const { title, loan, onSubmit, close } = this.props;
    return (
      <KtDialog<LoanValues>
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        list={this.rows}
        values={
          loan && {
            toolType: namedChoice(loan.frockAttributeTypeName, loan.frockAttributeTypeId),
            productName: loan.frockBorrowMamagerProductEntities?.map(pieceChoice),
            depart: namedChoice(loan.departmentName, loan.departmentId),
            quantity: String(loan.planNum || ''),
          }
        }
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
