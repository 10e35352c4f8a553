import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ButtonProps } from '@/components/base/Button';
import type { FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { createApprovalRows } from '@/components/page/approvalRows';
import { type PermissionRecord, type PermissionRecords, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { type CollarUse, type CollarUseAction, collarUseButtons } from './collarUse';
import { CollarUseDialog } from './CollarUseDialog';

interface Props {
  rel: PermissionRecords & { pageId: number };
  onDone: () => void;
}

const approvalResults: Record<string, string | undefined> = { Already_Ratify: 'AGREE', Already_Fail: 'DISAGREE', ALREADY_REJECT: 'REJECT' };

/** What is done with requisitions, in their list and on their detail. */
export class CollarUseOperations extends React.Component<Props> {
  private entry: CollarUseDialog | null = null;
  private approval: KtDialog | null = null;
  private rowItem: CollarUse = {};

  showAdd = (): void => this.entry?.showAdd();

  getBtnList = (row: CollarUse): ButtonProps[] =>
    (collarUseButtons[row.tabValue ?? ''] ?? []).map(({ action, ...button }) => ({ ...button, onPress: () => this.run(action, row) }));

  private run(action: CollarUseAction, row: CollarUse): void {
    const { rel } = this.props;
    const ids = { idList: [row.collarUseId] };
    switch (action) {
      case 'edit':
        void this.entry?.showEdit(row);
        break;
      case 'approve':
        this.rowItem = row;
        this.approval?.show();
        break;
      case 'submit':
        void this.send(vodidiStorage.collarUseSubmit, { ...ids, moduleId: rel.pageId }, rel.perSwitchRel);
        break;
      case 'cancel':
        ktOperateBtn.cancel(() => void this.send(vodidiStorage.collarUseCancel, ids, rel.perSwitchRel));
        break;
      case 'delete':
        ktOperateBtn.delete(() => void this.send(vodidiStorage.collarUseDelete, ids, rel.perDelRel));
    }
  }

  private async send(call: (body: Params) => Promise<unknown>, body: Params, permission: PermissionRecord): Promise<boolean> {
    const isDone = await waitFor('正在提交中...', () => call(withRel(body, permission)));
    if (isDone) {
      unit.Toast.show('操作成功');
      this.props.onDone();
    }
    return isDone;
  }

  private onBmApprovalSubmit = async ({ approvalType, approvalRemark }: FormValues): Promise<void> => {
    const { collarUseId, tabValue = 'TWAIT_AUDIT' } = this.rowItem;
    const body = {
      state: tabValue,
      approvalResult: approvalResults[approvalType?.value],
      approvalRemark: approvalRemark?.value ?? '',
      collarUseIdList: [collarUseId],
    };
    if (await this.send(vodidiStorage.batchUpdateState, body, this.props.rel.perSwitchRel)) this.approval?.close();
  };

  override render(): React.ReactNode {
    const { rel, onDone } = this.props;
    return (
      <>
        <CollarUseDialog ref={(dialog) => void (this.entry = dialog)} rel={rel} pageId={rel.pageId} onDone={onDone} />
        <KtDialog
          ref={(dialog) => void (this.approval = dialog)}
          title="审批"
          list={createApprovalRows()}
          autoClose={false}
          onSubmit={(values) => void this.onBmApprovalSubmit(values)}
        />
      </>
    );
  }
}
