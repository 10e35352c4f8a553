import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ButtonProps } from '@/components/base/Button';
import type { FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { createApprovalRows } from '@/components/page/approvalRows';
import { type PageAuthority, pointRel, type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { InstallAction, InstallButton, InstallKind } from './installKinds';
import type { InstallRecord } from './installRecords';
import { OutDialog } from './OutDialog';
import { RequisitionDialog } from './RequisitionDialog';

interface Props {
  kind: InstallKind;
  /** The page under whose permissions it is done. */
  page: PageAuthority;
  /** A record has moved on. */
  onDone: () => void;
}

const approvalResults: Record<string, string> = { Already_Fail: 'Refuse', ALREADY_REJECT: 'ALREADY_REJECT' };

/** What is done with pickings and requisitions, in their lists and on their details. */
export class InstallOperations extends React.Component<Props> {
  private out: OutDialog | null = null;
  private entry: RequisitionDialog | null = null;
  private approval: KtDialog | null = null;
  private rowItem: InstallRecord = {};

  relOf = (point: string): PermissionRecord => {
    const rel = pointRel(this.props.page, point);
    return { check: Boolean(rel), rel };
  };

  showAddModal = (): void => this.entry?.showAddModal();

  buttonsOf = (buttons: InstallButton[], record: InstallRecord): ButtonProps[] =>
    buttons.map(({ title, type, action, question }) => ({
      title,
      type,
      disabled: !this.relOf(title).check,
      onPress: () => {
        const run = (): void => void this.run(action, record);
        if (question) ktOperateBtn.confirm(question, [{ text: '取消' }, { text: '确认', onPress: run }]);
        else run();
      },
    }));

  private run(action: InstallAction, record: InstallRecord): unknown {
    const { installId, storageOutId, storageOutPlanId } = record;
    const moduleId = this.props.page.authorityId ?? '';
    switch (action) {
      case 'outbound':
        return this.out?.outbound(record);
      case 'sendBack':
        return this.out?.sendBack(record);
      case 'edit':
        return this.entry?.showEdit(record);
      case 'approve':
        this.rowItem = record;
        return this.approval?.show();
      case 'submit':
        return this.send('提交', vodidiStorage.updateSceneInstallUseBySubmit, { ids: [installId], moduleId });
      case 'cancel':
        return this.send('取消', vodidiStorage.updateSceneInstallUseByCancel, { storageOutPlanId });
      case 'close':
        return this.send('结案', vodidiStorage.storageOutClosedAll, { commodityQuantity: 1, planType: 'USE', storageOutPlanId });
      case 'delete':
        return installId === undefined
          ? this.send('删除', vodidiStorage.deleteDefunct, { ids: [storageOutId] })
          : this.send('删除', vodidiStorage.deleteInstallPickingByIds, { ids: [installId] });
    }
  }

  private async send(point: string, call: (body: Params) => Promise<unknown>, body: Params): Promise<boolean> {
    const isDone = await waitFor('正在加载中...', () => call(withRel(body, this.relOf(point))));
    if (isDone) {
      unit.Toast.show('操作成功');
      this.props.onDone();
    }
    return isDone;
  }

  private onBmApprovalSubmit = async ({ approvalType, approvalRemark }: FormValues): Promise<void> => {
    if (!approvalType?.value) {
      unit.Toast.show('请选择审批结果');
      return;
    }
    const isDone = await this.send('审批', vodidiStorage.updateSceneInstallUseByApproval, {
      ids: [this.rowItem.storageOutPlanId ?? ''],
      moduleId: this.props.page.authorityId ?? '',
      approvalOperate: approvalResults[approvalType.value] ?? 'Agree',
      approvalRemark: approvalRemark?.value ?? '',
    });
    if (isDone) this.approval?.close();
  };

  override render(): React.ReactNode {
    const { kind, page, onDone } = this.props;
    const { planType, sourceType, hasSubstitutes } = kind;
    return (
      <>
        <OutDialog ref={(dialog) => void (this.out = dialog)} {...{ planType, sourceType, hasSubstitutes, onDone }} relOf={this.relOf} />
        <RequisitionDialog ref={(dialog) => void (this.entry = dialog)} page={page} relOf={this.relOf} onDone={onDone} />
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
