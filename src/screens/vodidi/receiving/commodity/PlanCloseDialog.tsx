import React from 'react';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Layer } from '@/core/overlay/Layer';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { closingBody } from '../stockInCalls';
import { ClosePolicyAlert, type ClosePolicy } from './ClosePolicyAlert';

interface Props {
  /** The plan's id. */
  id?: string | number;
  switchRel: PermissionRecord;
  /** What was not received cannot be written off. */
  disabled: boolean;
  onClose: () => void;
  /** The plan is closed. */
  onSubmit: () => void;
}

/** Closes a plan of which something has not been received. */
function PlanCloseDialog({ id, switchRel, disabled, onClose, onSubmit }: Props): React.ReactNode {
  const close = async (policy: ClosePolicy): Promise<void> => {
    const body = closingBody('COMMODITY_STORAGE', { storageInputPlanId: id }, policy);
    if (await waitFor('正在提交中...', () => vodidiStorage.warehousingPlanClosing(withRel(body, switchRel)))) onSubmit();
  };
  return <ClosePolicyAlert disabled={disabled} onSubmit={(policy) => void close(policy)} cancel={onClose} />;
}

export function showPlanClose(props: Omit<Props, 'onClose'>): void {
  const layer = Layer.show(() => <PlanCloseDialog {...props} onClose={() => layer.close()} />);
}
