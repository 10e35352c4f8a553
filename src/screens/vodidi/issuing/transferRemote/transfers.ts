import type { WrittenDate } from '@/core/unit/dates';
import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { Relocation, RemoteTransfer, RemoteTransferState } from '@/api/records/issuing/remoteTransfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Operation } from '@/documents/operation';
import { productLabel } from '@/stock/productLabel';
import { counts, moved, movedQuantity, quantity, removable, removableMaterial, transferLine } from './transferItems';
import { logisticsBlock } from './LogisticsBlock';
import {
  add,
  addMaterial,
  approve,
  cancel,
  changeLogistics,
  changeReceiver,
  changeSender,
  dropLine,
  dropMaterial,
  edit,
  itemsOf,
  setLogistics,
  ship,
  submit,
} from './transferOperations';

const states = { waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' };

/** The number of a transfer in lists. If a consignment or a receipt was made from it, that number is shown. */
export function captionOf({ checkingSn, logisticsType, remoteTransferSn }: RemoteTransfer): { left: string } {
  if (!checkingSn) return { left: `移库单号:  ${remoteTransferSn ?? ''}` };
  const isConsignment = logisticsType === 'AUTOTROPHY' || logisticsType === 'ECTOCYST';
  return { left: `${isConsignment ? '托运单号' : '入库计划单号'}:  ${checkingSn}` };
}

const madeAt = (time?: WrittenDate): string => unit.formatDate(time, 'YYYY-MM-DD HH:mm');

interface Settings<Doc> extends Omit<Partial<Tab<Doc>>, 'operations'> {
  operations?: Operation<RemoteTransfer>[];
  /** The operation that changes how the transfer travels. */
  logistics?: Operation<RemoteTransfer>;
}

// Between warehouses

const transferSearch = (status: RemoteTransferState) => (): FormField[] => [
  select(
    '仓库名称',
    'warehouseName',
    'warehouseName',
    choices(vodidiStorage.remoteTransferListSearchWarehouse, 'warehouseName', 'warehouseId', { remoteTransferStatusEnum: status }),
  ),
  select(
    '商品信息',
    'productName',
    'selectName',
    choices(vodidiStorage.selectProductByRemoteTransfer, productLabel, 'sourceProductId', { type: status }),
  ),
  periodField,
];

const transfersIn = (title: string, status: RemoteTransferState, { logistics, onDetail, ...own }: Settings<RemoteTransfer> = {}) =>
  tab<RemoteTransfer>({
    title,
    value: status,
    list: call(vodidiStorage.remoteTransferListSearch, { status }),
    complete: withMakers,
    search: transferSearch(status),
    searchNames: { warehouseName: 'warehouseOutId', productName: 'productId' },
    detail: ({ remoteTransferId, _sourceType, dispatchNo }) =>
      call(
        vodidiStorage.storageTransferDetail,
        _sourceType === 'approval' || !remoteTransferId ? { remoteTransferSn: dispatchNo } : { remoteId: remoteTransferId },
      ),
    owner: ({ staff, businessTime }) => ({ person: { ...staff, tel: staff?.phone, date: madeAt(businessTime) } }),
    caption: captionOf,
    lines: (transfer) => itemsOf(transfer).map((item) => transferLine(item)),
    approvals: ({ remoteTransferSn }, { dispatchNo }) => ({ billNo: remoteTransferSn ?? dispatchNo, approvalType: 'TRANSFER_APPROVAL' }),
    ...own,
    onDetail: {
      Extra: logisticsBlock(logistics),
      facts: ({ checkingSn, remoteTransferSn, warehouseOutName, warehouseInputName }) => [
        ...(checkingSn ? [['移库单号', remoteTransferSn] satisfies Fact] : []),
        ['移出仓', warehouseOutName],
        ['移入仓', warehouseInputName],
      ],
      ...onDetail,
    },
  });

/** Shows the moved quantities, and on the details also the planned ones. */
const closed: Settings<RemoteTransfer> = {
  lines: (transfer) => itemsOf(transfer).map((item) => transferLine(item, moved)),
  onDetail: {
    lines: (transfer) => itemsOf(transfer).map((item) => ({ ...transferLine(item, moved), expandList: [counts.planned(item)] })),
  },
};

/** Goods that move to a warehouse elsewhere. */
export const transfers: Kind<RemoteTransfer> = {
  title: '异地移库',
  pageId: 1309,
  subject: { value: 'local', approvalType: 'TRANSFER_APPROVAL' },
  stateName: 'status',
  states,
  add,
  tabs: [
    transfersIn('待提交', 'WAIT_SUBMIT', {
      caption: ({ remoteTransferSn }) => captionOf({ remoteTransferSn }),
      operations: [cancel, setLogistics, edit, submit],
      logistics: setLogistics,
    }),
    transfersIn('待审批', 'PENDING', {
      operations: [cancel, setLogistics, approve(false)],
      logistics: setLogistics,
      onDetail: { lineRight: removable(dropLine) },
    }),
    transfersIn('已通过', 'APPROVED', { operations: [changeLogistics, changeSender, changeReceiver], logistics: changeLogistics }),
    transfersIn('出库结案', 'OUT_CLOSING', closed),
    transfersIn('入库结案', 'INPUT_CLOSING', closed),
    transfersIn('已失效', 'EXPIRED'),
  ],
};

// To installations

type Material = RemoteTransfer & Relocation;

/** Adds to relocations the goods and the logistics of their transfers. Where both have a field, the transfer's counts. */
async function withTransfers(relocations: Material[]): Promise<Material[]> {
  const known = await accountHelpers.company.getCompanyListByIds(relocations, 'customerId');
  return known.map((relocation) => ({ ...relocation, ...relocation.transfer }));
}

const materialSearch = (state: RemoteTransferState) => (): FormField[] => {
  const materials = choices(vodidiStorage.listInstallProductNamePage, productLabel, 'sourceProductId', { type: state });
  const field = select('安装材料名称', 'material', 'selectName', materials);
  return [{ ...field, attr: { ...field.attr, placeholder: '请选择', params: { relocationState: state } } }];
};

const relocationsIn = (title: string, relocationState: RemoteTransferState, { logistics, onDetail, ...own }: Settings<Material> = {}) =>
  tab<Material>({
    title,
    value: relocationState,
    list: call(vodidiStorage.listInstallRelocationPage, { relocationState }),
    complete: withTransfers,
    search: materialSearch(relocationState),
    searchNames: { material: 'productId' },
    detail: ({ remoteTransferSn, _sourceType, dispatchNo }) =>
      call(vodidiStorage.transferItemById, {
        remoteTransferSn: _sourceType === 'approval' ? dispatchNo : (remoteTransferSn ?? dispatchNo),
      }),
    owner: ({ companyInfo, createDate }) => ({
      company: { name: companyInfo?.companyName, avatar: companyInfo?.logoUrl, tel: companyInfo?.phone, date: madeAt(createDate) },
    }),
    caption: ({ relocationNo }) => ({ left: `移库单号:  ${relocationNo ?? ''}` }),
    lines: (relocation) => itemsOf(relocation).map((item) => transferLine(item)),
    lineRight: quantity,
    approvals: ({ remoteTransferSn, relocationNo }, { dispatchNo }) => ({
      billNo: remoteTransferSn ?? relocationNo ?? dispatchNo,
      approvalType: 'TRANSFER_APPROVAL_SCENE',
    }),
    ...own,
    onDetail: {
      Extra: logisticsBlock(logistics),
      lines: (relocation) => itemsOf(relocation).map((item) => ({ ...transferLine(item), expandList: [counts.nature(item)] })),
      facts: ({ checkingSn, projectSn, belongProductName, quantity: count }) => [
        ...(checkingSn ? [['托运单号', checkingSn] satisfies Fact] : []),
        ['项目单号', projectSn],
        ['所属产品', belongProductName],
        ['数量', count],
      ],
      ...onDetail,
    },
  });

/** Shows the moved quantities, and on the details also the planned ones. */
const closedRelocation: Settings<Material> = {
  lineRight: movedQuantity,
  onDetail: {
    lineRight: quantity,
    lines: (relocation) =>
      itemsOf(relocation).map((item) => ({ ...transferLine(item), expandList: [counts.movedInBoth(item), counts.nature(item)] })),
  },
};

/** Material that moves to the places where it is installed. */
export const relocations: Kind<Material> = {
  title: '现场安装移库',
  pageId: 1309,
  subject: { value: 'onSiteInstall', approvalType: 'TRANSFER_APPROVAL_SCENE' },
  // The relocation has a state of its own, which its transfer doesn't always share.
  keepsTab: true,
  stateOf: ({ status }) => status,
  states,
  tabs: [
    relocationsIn('待移库', 'WAIT_RELOCATION', {
      operations: [ship, addMaterial],
      lineRight: removableMaterial(dropMaterial),
      // The approval of a relocation hasn't been asked for yet.
      approvals: undefined,
      onDetail: {
        lines: (relocation) =>
          itemsOf(relocation).map((item) => ({
            ...transferLine(item),
            expandList: [counts.plannedInBoth(item), counts.movedInBoth(item), counts.nature(item)],
          })),
      },
    }),
    // Relocations that their approver has sent back.
    relocationsIn('待提交', 'WAIT_SUBMIT', { operations: [cancel, setLogistics, submit], logistics: setLogistics }),
    relocationsIn('待审批', 'PENDING', { operations: [cancel, setLogistics, approve(true)], logistics: setLogistics }),
    relocationsIn('已通过', 'APPROVED'),
    relocationsIn('出库结案', 'OUT_CLOSING', closedRelocation),
    relocationsIn('入库结案', 'INPUT_CLOSING', closedRelocation),
    relocationsIn('已失效', 'EXPIRED'),
  ],
};
