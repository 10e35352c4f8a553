import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { TransferItem } from './transfers';

/** The state of a transfer. Material for an installation project waits in "WAIT_RELOCATION" until it is sent. */
export type RemoteTransferState = 'WAIT_SUBMIT' | 'PENDING' | 'APPROVED' | 'EXPIRED' | 'OUT_CLOSING' | 'INPUT_CLOSING' | 'WAIT_RELOCATION';

export interface RemoteTransferItem extends TransferItem {
  remoteTransferItemId?: Id;
  /** Whether the goods are installed, or only used for the installation. */
  productNature?: string;
  /** Only set for goods that are also counted in a second unit. */
  convertRatio?: Amount;
  convertUnitName?: string;
  oldUnitName?: string;
  convertPlanNum?: Amount;
  convertTransferQuantity?: Amount;
}

/** The sender of the goods. */
export interface TransferSender {
  senderId?: Id;
  senderName?: string;
  senderTel?: string;
  senderAddress?: string;
  sendLongitude?: Amount;
  sendLatitude?: Amount;
}

/** The receiver of the goods. */
export interface TransferReceiver {
  receiverId?: Id;
  receiverName?: string;
  receiverTel?: string;
  receiverAddress?: string;
  receiverLongitude?: Amount;
  receiverLatitude?: Amount;
}

/** A vehicle with its driver, or the terms of the platform's own logistics. */
export interface TransferCarrier {
  logisticsType?: string;
  logisticsCompanyName?: string;
  carSn?: string;
  driverId?: Id;
  driverName?: string;
  driverTel?: string;
  transType?: string | number;
  unitTransType?: string | number;
  transQuantity?: Amount;
  pubTransFee?: Amount;
}

/** Goods that are moved to a remote warehouse. */
export interface RemoteTransfer extends TransferSender, TransferReceiver, TransferCarrier {
  remoteTransferId?: Id;
  remoteTransferSn?: string;
  status?: RemoteTransferState;
  /** The number of the consignment or the stock-in plan that was made from the transfer. */
  checkingSn?: string;
  warehouseOutId?: Id;
  warehouseOutName?: string;
  warehouseInputId?: Id;
  warehouseInputName?: string;
  companyId?: Id;
  /** "RDS" marks transfers whose lines can't be changed. */
  sourceRemoteType?: string;
  staff?: Staff;
  createUser?: string;
  businessTime?: WrittenDate;
  items?: RemoteTransferItem[];
}

/** Material that is moved to the place of installation. Its goods and its logistics are those of the transfer. */
export interface Relocation {
  relocationNo?: string;
  customerId?: Id;
  companyInfo?: { companyName?: string; logoUrl?: string; phone?: string };
  createDate?: WrittenDate;
  /** The installation project. The material is for `quantity` pieces of `belongProductName`. */
  projectSn?: string;
  belongProductName?: string;
  quantity?: Amount;
  plateStatus?: string;
  transfer?: RemoteTransfer;
}

export interface RemoteTransferEntry extends Pick<
  RemoteTransfer,
  'warehouseOutId' | 'warehouseOutName' | 'warehouseInputId' | 'warehouseInputName'
> {
  items: TransferItem[];
}

export interface RemoteTransferReview {
  remoteTransferIds?: Id;
  review: 'Agree' | 'Refuse' | 'ALREADY_REJECT';
  approvalRemark: string;
  /** The goods are for an installation. */
  isRelocation: boolean;
}

type Named = Pick<RemoteTransfer, 'remoteTransferId'>;

/** The sender, the receiver and the carrier of a transfer. */
export type TransferLogistics = Named & TransferSender & TransferReceiver & TransferCarrier;

/** The logistics for the part of an installation's material that leaves now. */
export interface RelocationShipment extends TransferLogistics {
  storageRemoteTransferItemList: { remoteTransferItemId: Id; transferQuantity: Typed }[];
}

/** Changes the sender or the receiver of a transfer. */
export type TransferParty = Named & { moduleId: number } & (TransferSender | TransferReceiver);
