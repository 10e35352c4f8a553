import React from 'react';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { driverChoice, freightFields, type FreightForm } from './freightForm';

interface Props extends Asked<FreightForm> {
  title: '新增' | '修改';
  page: Page;
  given?: Partial<FreightForm>;
}

/** Asks what a carrier charges. The document by which the goods move says who drives; a transfer has to be asked for it. */
export function FreightDialog({ title, page, given, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtDialog<FreightForm>>(null);

  const change = ({ item, itemValues: { deliveryApplyNo: document, transportType } }: FormChange<FreightForm>): void => {
    if (item.name !== 'deliveryApplyNo' || !document?.value) return;
    if (transportType.value !== 'REMOTETRANSFER') {
      const { driverName, numberPlate: plateNumber } = document;
      dialog.current?.setRelationValues({ numberPlate: driverChoice({ driverName, plateNumber }) });
      return;
    }
    const { id, remoteTypeEnum } = document;
    void waitFor('数据加载中...', async () => {
      const driver = await page.read(call(vodidiStorage.selectDriverAndPlateNumberByRemoteSn, { id, remoteTypeEnum }));
      if (driver && Object.keys(driver).length) dialog.current?.setRelationValues({ numberPlate: driverChoice(driver) });
    });
  };

  return (
    <KtDialog<FreightForm>
      ref={dialog}
      opened
      title={title}
      list={freightFields(page.permissions.perSearchRel)}
      values={given}
      onChange={change}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
