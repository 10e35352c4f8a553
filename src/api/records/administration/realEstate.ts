import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '../../endpoint';
import type { OwnedBill, OwnedRecord, OwnedState } from './owned';

/** A building or a piece of land, as the register of fixed assets has it. */
export interface ImmovableAsset {
  assetName?: string;
  assetNo?: string;
}

export interface ImmovableQuery extends PageQuery<'currentPage' | 'pageIndex' | 'pageSize'> {
  assetsName?: string;
  assetName?: string;
  immovableStatus?: string;
}

/** A building in the register of fixed assets. */
export interface RealEstate extends ImmovableAsset, OwnedBill {
  immovablesId?: Id;
  immovableStatus?: OwnedState;
  contractNo?: string;
  area?: number | string;
}

export type RealEstateEntry = Pick<RealEstate, 'immovablesId' | 'assetName' | 'assetNo' | 'contractNo' | 'area'>;

interface Deal<State extends string> extends ImmovableAsset, OwnedRecord<State> {
  customerId?: Id;
  customerName?: string;
}

/** Property that the company rents out. */
export interface Rent extends Deal<OwnedState | 'Already_Rent' | 'Take_Back'> {
  rentId?: Id;
  /** The first and the last day. Some answers have them as `rentStartTime` and `rentEndTime`. */
  time?: WrittenDate[];
  rentStartTime?: WrittenDate;
  rentEndTime?: WrittenDate;
  monthMoney?: Amount;
  depositMoney?: Amount;
  /** In months. */
  rentCycle?: Amount;
  takeBackTime?: WrittenDate;
  surplusMoney?: Amount;
}

/** Property that is sold. */
export interface Sale extends Deal<OwnedState | 'Already_Sale'> {
  saleId?: Id;
  saleMoney?: Amount;
}

type Entered = ImmovableAsset & Pick<Rent, 'customerId' | 'customerName'>;
export type RentEntry = Entered & Pick<Rent, 'rentId' | 'rentStartTime' | 'rentEndTime' | 'monthMoney' | 'depositMoney' | 'rentCycle'>;
export type SaleEntry = Entered & Pick<Sale, 'saleId' | 'saleMoney'>;
export type TakingBack = Pick<Rent, 'rentId' | 'takeBackTime' | 'surplusMoney'>;
