import type { Id, PageQuery } from '../../endpoint';
import type { OwnedRecord, OwnedState, Text } from './owned';

/** A building or a piece of land, as the register of fixed assets has it. */
export interface ImmovableAsset {
  assetName?: Text;
  assetNo?: Text;
}

export interface ImmovableQuery extends PageQuery<'currentPage' | 'pageIndex' | 'pageSize'> {
  assetsName?: string;
  assetName?: string;
  immovableStatus?: string;
}

/** A building that is entered in that register. */
export interface RealEstate extends ImmovableAsset, OwnedRecord<OwnedState> {
  immovablesId?: Id;
  contractNo?: Text;
  area?: number | Text;
}

export type RealEstateEntry = Pick<RealEstate, 'immovablesId' | 'assetName' | 'assetNo' | 'contractNo' | 'area'>;

interface Deal<State extends string> extends ImmovableAsset, OwnedRecord<State> {
  customerId?: Id;
  customerName?: Text;
}

/** Property that is let. */
export interface Rent extends Deal<OwnedState | 'Already_Rent' | 'Take_Back'> {
  rentId?: Id;
  rentStartTime?: Text;
  rentEndTime?: Text;
  monthMoney?: number | Text;
  depositMoney?: number | Text;
  /** Months. */
  rentCycle?: number | Text;
  takeBackTime?: Text;
  surplusMoney?: number | Text;
}

/** Property that is sold. */
export interface Sale extends Deal<OwnedState | 'Already_Sale'> {
  saleId?: Id;
  saleMoney?: number | Text;
}

type Entered = ImmovableAsset & Pick<Rent, 'customerId' | 'customerName'>;
export type RentEntry = Entered & Pick<Rent, 'rentId' | 'rentStartTime' | 'rentEndTime' | 'monthMoney' | 'depositMoney' | 'rentCycle'>;
export type SaleEntry = Entered & Pick<Sale, 'saleId' | 'saleMoney'>;
export type TakingBack = Pick<Rent, 'rentId' | 'takeBackTime' | 'surplusMoney'>;
