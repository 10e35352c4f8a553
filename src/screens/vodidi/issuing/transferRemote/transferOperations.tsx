import React from 'react';
import { call, type Call } from '@/api/endpoint';
import type { Relocation, RemoteTransfer, RemoteTransferItem } from '@/api/records/issuing/remoteTransfers';
import type { TransferGoods } from '@/api/records/issuing/transfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { AddressSettings } from '@/components/business/AddressSection';
import { type Address, KtAddressList, type KtAddressListProps, type Save } from '@/components/business/KtAddressList';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { pointNames, withRel } from '@/components/page/permissions';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { approval, approvalOperate, askedAbout, confirmation, dialog, form, type Question } from '@/documents/ask';
import { operation, readNow } from '@/documents/operation';
import { sendChange, tell } from '@/documents/sendOnce';
import { adding, approving, cancelling, deleting, editing, submitting } from '@/documents/usual';
import { isPlatformLogistics } from '@/vocabulary/orders';
import { productLabel } from '@/stock/productLabel';
import { transferReceivers, warehouseSenders } from '@/orders/shipping/addressBooks';
import { addressFault } from '@/orders/shipping/addressForms';
import { readPlaces } from '../transferForm/readPlaces';
import { TransferDialog } from '../transferForm/TransferDialog';
import { addLine, checkLines, toItem, toLines, type TransferEntry, type TransferSettings } from '../transferForm/transferLines';
import { RemoteTransferLogisticsDialog } from './RemoteTransferLogisticsDialog';
import { receiverOf, senderOf, shippedItems } from './transferLogistics';

/** The server decides who may do what with a transfer. */
const needed = 'never';

const settings: TransferSettings = { gradeQuery: { moveType: 'OFF_SITE' }, stockField: 'available' };

export const itemsOf = ({ items }: RemoteTransfer): RemoteTransferItem[] => items ?? [];

/** A transfer as the server takes it. */
function transferBody({ head: { outStock, inStock }, lines }: TransferEntry) {
  checkLines(lines);
  return {
    warehouseOutId: outStock?.value,
    warehouseOutName: outStock?.label,
    warehouseInputId: inStock?.value,
    warehouseInputName: inStock?.label,
    items: lines.map(toItem),
  };
}

export const add = adding({
  needed,
  ask: ({ permissions }) => dialog(TransferDialog, { title: '新增', settings, rel: permissions.perSearchRel }),
  send: (entry) => call(vodidiStorage.remoteTransferAdd, { ...transferBody(entry), SourceRemoteType: 'PC' }),
});

export const edit = editing({
  needed,
  type: 'white',
  ask: async (transfer: RemoteTransfer, page) => {
    const kept = itemsOf(transfer);
    const sourceProductIds = kept.map(({ sourceProductId }) => sourceProductId);
    const query = { warehouseOutTopId: transfer.warehouseOutId, moveType: 'OFF_SITE', sourceProductIds } as const;
    const [head, stocks] = await Promise.all([
      readPlaces(transfer, page),
      page.read(call(vodidiStorage.getSwapQuantityByGradeProductId, query)),
    ]);
    const entry = { head, lines: toLines(kept, stocks) };
    return dialog(TransferDialog, { title: '修改', settings, rel: page.permissions.perSearchRel, entry, kept });
  },
  send: ({ remoteTransferId }, entry) => call(vodidiStorage.remoteTransferUpdate, { ...transferBody(entry), remoteTransferId }),
});

export const submit = operation({
  ...submitting,
  needed,
  ask: '您确定提交吗?',
  send: ({ remoteTransferId }: RemoteTransfer, _answer, { pageId }) =>
    call(vodidiStorage.remoteTransferSubmit, { ids: [remoteTransferId], moduleId: pageId }),
});

export const cancel = operation({
  ...cancelling,
  point: pointNames.perSwitchRel,
  title: '取消',
  needed,
  send: ({ remoteTransferId }: RemoteTransfer) => call(vodidiStorage.remoteTransferCancel, { remoteTransferId }),
});

/** Transfers and relocations are approved by the same method, which needs to know which of them it gets. */
export const approve = (isRelocation: boolean) =>
  operation({
    ...approving,
    point: pointNames.perSwitchRel,
    title: '审批',
    needed,
    ask: () => approval({ canReject: true }),
    send: ({ remoteTransferId }: RemoteTransfer, { result, remark }) =>
      call(vodidiStorage.remoteTransferReview, {
        remoteTransferIds: remoteTransferId,
        review: approvalOperate[result],
        approvalRemark: remark,
        isRelocation,
      }),
  });

// How the goods travel

const logisticsTitle = ({ logisticsType }: RemoteTransfer): string => (logisticsType ? '修改物流信息' : '添加物流信息');

export const setLogistics = operation({
  point: '修改',
  needed,
  type: 'white',
  title: '物流信息',
  ask: (transfer: RemoteTransfer, { permissions }) =>
    dialog(RemoteTransferLogisticsDialog, { title: logisticsTitle(transfer), transfer, rel: permissions }),
  send: (_transfer, { logistics }) => call(vodidiStorage.addLogisticsForRemoteTransfer, logistics),
  stays: true,
});

/** Changes how an approved transfer travels. If the platform's own logistics carries it, it is changed there alone. */
export const changeLogistics = {
  ...setLogistics,
  allows: ({ logisticsType }: RemoteTransfer) => !isPlatformLogistics(logisticsType ?? ''),
};

/** Sends material to its installation, all of it or a part. */
export const ship = operation({
  point: '修改',
  needed,
  title: '发货',
  ask: (transfer: RemoteTransfer & Relocation, page) =>
    dialog(RemoteTransferLogisticsDialog, {
      title: logisticsTitle(transfer),
      transfer,
      rel: page.permissions,
      items: itemsOf(transfer),
      readItems: async () => {
        const now = await readNow(transfer, page);
        // The server gives a relocation with its transfer, which has the lines.
        return itemsOf({ ...now, ...now.transfer });
      },
    }),
  send: (transfer, { logistics, quantities }) =>
    call(vodidiStorage.saveDeliveryApplicationAddress, {
      ...logistics,
      storageRemoteTransferItemList: shippedItems(itemsOf(transfer), quantities),
    }),
});

/** One of the company's addresses. */
const chooseAddress =
  (list: AddressSettings & Pick<KtAddressListProps, 'type'>): Question<Address> =>
  ({ onSubmit, close }) => <KtAddressList {...list} onPress={onSubmit} onClose={close} />;

export const changeSender = operation({
  point: '修改',
  needed,
  type: 'white',
  title: '发货地址',
  ask: (_transfer: RemoteTransfer, { permissions }) =>
    chooseAddress({ type: 'delivery', listMethod: (query) => warehouseSenders.list(withRel(query, permissions.perSearchRel), {}) }),
  send: ({ remoteTransferId, senderName }, address, { pageId }) => {
    const body = { ...senderOf(address), remoteTransferId, moduleId: pageId };
    return senderName
      ? call(vodidiStorage.remoteTransferUpdateSender, { ...body, updateType: 'SENDER' })
      : call(vodidiStorage.remoteTransferAddSender, body);
  },
  stays: true,
});

/** Sends an entered address, and tells the user what is wrong with it. */
const saveAddress =
  (save: (address: Address) => Call): Save =>
  async (address, done, entered) => {
    const fault = addressFault(address);
    if (fault) tell(fault);
    else if (await sendChange(entered, save(address))) done();
  };

export const changeReceiver = operation({
  point: '修改',
  needed,
  type: 'white',
  title: '收货地址',
  ask: (_transfer: RemoteTransfer, { permissions }) => {
    const { list, add: create, change, toRecord, idOf } = transferReceivers;
    return chooseAddress({
      type: 'ship',
      listMethod: (query) => list(withRel(query, permissions.perSearchRel), {}),
      // An address needs no contact of the own staff.
      addMethod: saveAddress((address) => call(create, { ...toRecord(address, {}), linkmanId: -1 })),
      editMethod: saveAddress((address) => call(change, withRel({ ...toRecord(address, {}), ...idOf(address) }, permissions.perEditRel))),
    });
  },
  send: ({ remoteTransferId, receiverName }, address, { pageId }) => {
    const body = { ...receiverOf(address), remoteTransferId, moduleId: pageId };
    return receiverName
      ? call(vodidiStorage.remoteTransferUpdateSender, { ...body, updateType: 'RECEIVING' })
      : call(vodidiStorage.remoteTransferAddReceiver, body);
  },
  stays: true,
});

// Single lines

const askToDrop = (item: RemoteTransferItem) => () => askedAbout({ document: getDistinctProductName(item) }, confirmation(deleting.ask));

/** Takes a line out of a transfer that waits for approval. */
export const dropLine = (item: RemoteTransferItem) =>
  operation({
    ...deleting,
    point: pointNames.perSwitchRel,
    needed,
    ask: askToDrop(item),
    send: ({ remoteTransferId }: RemoteTransfer) =>
      call(vodidiStorage.remoteTransferRemove, { remoteTransferId, remoteTransferItemId: item.remoteTransferItemId }),
    stays: true,
  });

/** Takes material off the list of what an installation needs. */
export const dropMaterial = (item: RemoteTransferItem) =>
  operation({
    ...deleting,
    needed,
    ask: askToDrop(item),
    send: (_transfer: RemoteTransfer) => call(vodidiStorage.removeTransferItemById, { remoteTransferItemId: item.remoteTransferItemId }),
    stays: true,
  });

interface Material {
  good: Chosen<TransferGoods>;
  number: Choice;
}

const materialFields = ({ warehouseOutId, warehouseInputId }: RemoteTransfer, { good }: Partial<Material>): FormField<Material>[] => {
  const query = () => ({ warehouseIdOut: warehouseOutId, warehouseIdInput: warehouseInputId });
  const goods = select(
    '安装辅料',
    'good',
    'selectName',
    choices(vodidiStorage.stockAllProductListSwap, productLabel, 'sourceProductId', query),
  );
  return [
    { ...goods, required: true, empties: ['number'] },
    {
      type: 'input',
      title: '数量',
      name: 'number',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: getUnitName(good) },
    },
  ];
};

/** Adds further material to the list of what an installation needs. */
export const addMaterial = operation({
  point: '新增',
  needed,
  type: 'white',
  title: '添加辅料',
  ask: (transfer: RemoteTransfer) => form<Material>('新增', (held) => materialFields(transfer, held)),
  send: ({ remoteTransferId }, entered, { pageId }) =>
    call(vodidiStorage.saveTransferItemList, { remoteTransferId, items: addLine([], entered, [], settings).map(toItem), moduleId: pageId }),
  stays: true,
});
