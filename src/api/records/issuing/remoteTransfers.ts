import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { TransferItem } from './transfers';

/** How far a transfer is. What an installation project needs waits in "WAIT_RELOCATION" until it is sent. */
export type RemoteTransferState = 'WAIT_SUBMIT' | 'PENDING' | 'APPROVED' | 'EXPIRED' | 'OUT_CLOSING' | 'INPUT_CLOSING' | 'WAIT_RELOCATION';

export interface RemoteTransferItem extends TransferItem {
  remoteTransferItemId?: Id;
  /** Whether it belongs to the goods of an installation, or helps to install them. */
  productNature?: string;
  /** Some goods are counted in a second unit, too. */
  convertRatio?: Amount;
  convertUnitName?: string;
  oldUnitName?: string;
  convertPlanNum?: Amount;
  convertTransferQuantity?: Amount;
}

/** Who sends the goods. */
export interface TransferSender {
  senderId?: Id;
  senderName?: string;
  senderTel?: string;
  senderAddress?: string;
  sendLongitude?: Amount;
  sendLatitude?: Amount;
}

/** Who receives them. */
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

/** Goods that move to a warehouse elsewhere. */
export interface RemoteTransfer extends TransferSender, TransferReceiver, TransferCarrier {
  remoteTransferId?: Id;
  remoteTransferSn?: string;
  status?: RemoteTransferState;
  /** The number of the consignment or the stock-in plan that has come of it. */
  checkingSn?: string;
  warehouseOutId?: Id;
  warehouseOutName?: string;
  warehouseInputId?: Id;
  warehouseInputName?: string;
  companyId?: Id;
  /** "RDS" marks transfers whose lines stay as they are. */
  sourceRemoteType?: string;
  staff?: Staff;
  createUser?: string;
  businessTime?: WrittenDate;
  items?: RemoteTransferItem[];
}

/** Material that moves to the place where it is installed. The goods, and how they travel, are those of its transfer. */
export interface Relocation {
  relocationNo?: string;
  customerId?: Id;
  companyInfo?: { companyName?: string; logoUrl?: string; phone?: string };
  createDate?: WrittenDate;
  /** The installation project, and for how many of which product the material is. */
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

/** Whom and what a transfer travels with. */
export type TransferLogistics = Named & TransferSender & TransferReceiver & TransferCarrier;

/** The same for the part of an installation's material that leaves now. */
export interface RelocationShipment extends TransferLogistics {
  storageRemoteTransferItemList: { remoteTransferItemId: Id; transferQuantity: Typed }[];
}

/** Another sender, or another receiver. */
export type TransferParty = Named & { moduleId: number } & (TransferSender | TransferReceiver);
