import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

/** The fields that all documents about the company's capital have in common. */
export interface CapitalDocument {
  billNo?: string;
  createUser?: string;
  createDate?: WrittenDate;
}

/** Submits documents for approval. */
export interface Submission {
  idList: (Id | undefined)[];
  pageId: number;
}

export interface BillNumbersQuery<State> {
  state?: State;
  selectStr?: string;
}

// Profit and reserves

export type ReserveState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Audit' | 'Complete' | 'Invalid';

export interface ReserveDocument extends CapitalDocument {
  state?: ReserveState;
}

export interface ReserveQuery {
  state?: ReserveState;
  billNo?: string;
}

/** An approver's decision: the document's new state, and the reason. */
export interface ReserveVerdict {
  state: string;
  approvalRemark?: string;
}

export type BonusType = 'CashBonus' | 'ProfitToShares';

export interface DistributedSums {
  /** The income tax that is withheld. `actualMoney` is the rest, which the shareholders get. */
  taxationSum?: Amount;
  actualMoney?: Amount;
}

/** Profit that the shareholders get, in money or as shares. */
export interface CashBonus extends ReserveDocument, DistributedSums {
  id?: Id;
  cashBonusId?: Id;
  propertyId?: Id;
  type?: BonusType;
  /** The amount that could be distributed when the document was entered. */
  canAllotMoney?: Amount;
  thisAllotMoney?: Amount;
}

export interface CashBonusEntry extends Pick<CashBonus, 'cashBonusId' | 'propertyId' | 'type'> {
  canAllotMoney: number;
  thisAllotMoney: number;
  pageId?: number;
}

export type ProvisionType = 'Legal' | 'Arbitrarily';

/** Profit that is put aside as a surplus reserve. */
export interface ReserveProvision extends ReserveDocument {
  surplusReservesId?: Id;
  propertyId?: Id;
  surplusReservesType?: ProvisionType;
  /** The part of the undistributed profit that is put aside. */
  provisionRatio?: Amount;
  noAllotMoney?: Amount;
}

export interface ReserveProvisionEntry extends Pick<ReserveProvision, 'surplusReservesId' | 'propertyId' | 'surplusReservesType'> {
  provisionRatio: number;
  noAllotMoney: number;
  pageId?: number;
}

/** What one shareholder gets of a distribution. */
export interface ShareholderPart {
  shareholderName?: string;
  companyTaxation?: Amount;
  shareholderMoney?: Amount;
}

/** What the reserves are used for: to make up a loss, or as capital. */
export type ReserveUse = 'Remedy_Loss' | 'Enlarge_Scale';

export interface ReserveFigures {
  /** The amount that can be used to make up losses. `moneyLoss` is the loss. */
  moneySum?: Amount;
  moneyLoss?: Amount;
  moneyLegal?: Amount;
  moneyArbitrarily?: Amount;
  /** The amount that can become capital. */
  moneyCan?: Amount;
}

export interface OffsetLoss extends ReserveDocument {
  offsetLossId?: Id;
  money?: Amount;
  moneyLoss?: Amount;
}

export type OffsetLossEntry = Omit<ReserveFigures, 'moneyCan'> & { money: number; offsetLossId?: Id; pageId?: number };

export interface EnlargedCapital extends ReserveDocument, DistributedSums {
  enlargeCapitalId?: Id;
  moneyPay?: Amount;
  /** The price of a share. */
  moneyOne?: Amount;
}

export type EnlargedCapitalEntry = Omit<ReserveFigures, 'moneyLoss'> & {
  moneyOne: number;
  moneyPay: number;
  enlargeCapitalId?: Id;
  pageId?: number;
};

// Investments in other companies

/** The state of the approval. After the approval, the investment itself has a state. */
export type VerifyStatus = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';
export type InvestmentStatus = 'WAIT_INVESTMENT' | 'ALREADY_INVESTMENT';
export type ReductionStatus = 'WAIT_REDUCTION' | 'ALREADY_REDUCTION';

export interface InvestedCustomer {
  customerId?: Id;
  customerName?: string;
}

/** What the company has invested in a customer, and can take back. */
export interface CustomerInvestment extends InvestedCustomer {
  validMoney?: Amount;
  validNumber?: Amount;
}

interface Stake extends CapitalDocument, InvestedCustomer {
  money?: Amount;
  stockAmount?: Amount;
  verifyStatus?: VerifyStatus;
}

export interface CashInvestment extends Stake {
  investmentCashId?: Id;
  investmentStatus?: InvestmentStatus;
}

export interface InvestmentReduction extends Stake {
  investmentReductionId?: Id;
  reductionStatus?: ReductionStatus;
}

export interface StakeEntry extends InvestedCustomer {
  money: Typed;
  stockAmount: Typed;
  pageId?: number;
}

export interface CashQuery {
  investmentStatusEnum?: string;
  verifyStatusEnum?: string;
  investmentCashId?: Id;
  billNo?: string;
}

export interface ReductionQuery {
  reductionStatus?: string;
  verifyStatus?: string;
  investmentReductionId?: Id;
  billNo?: string;
}

export interface Verification {
  verifyStatus: string;
  approvalRemark?: string;
}

/** The category of goods to which an asset belongs. */
export interface AssetGoods {
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
  gradeId?: Id;
  gradeName?: string;
  stardId?: Id;
  stardName?: string;
  modelId?: Id;
  modelName?: string;
  colorId?: Id;
  colorName?: string;
  unitId?: Id;
  unitName?: string;
}

/** A fixed asset that can be set aside for an investment. */
export interface InvestableAsset {
  fixedId?: Id;
  assetsName?: string;
  assetsNo?: string;
  /** "HOUSE": a building. */
  assetsCategory?: string;
  originValue?: Amount;
  accumulatedDepreciation?: Amount;
  assetsReduce?: Amount;
  netValue?: Amount;
  goodInfo?: AssetGoods & { picturePath?: string; materialId?: Id; subjectId?: Id; subjectName?: string };
}

interface NamedAsset {
  fixedAssetsId?: Id;
  fixedAssetsName?: string;
  fixedAssetsType?: 'REAL_ESTATE' | 'MOVABLE_PROPERTY';
  sourceProductId?: Id;
}

export interface AssetAside extends AssetGoods, NamedAsset {
  assetsValue?: Amount;
  accumulatedDepreciation?: Amount;
  assetsImpairment?: Amount;
  /** The book value. */
  assetsClearAmount?: Amount;
  imageUrl?: string;
  assetsSubjectId?: Id;
  assetsSubjectName?: string;
}

/** A fixed asset on its way into another company: set aside, applied for, handed over. */
export interface AssetInvestment extends CapitalDocument, InvestedCustomer, NamedAsset {
  investmentAssetsCleanId?: Id;
  /** Undefined while the asset is only set aside. */
  investmentFixedAssetsId?: Id;
  investmentStatus?: InvestmentStatus;
  outStockStatus?: 'WAIT_OUT_STOCK' | 'ALREADY_OUT_STOCK';
  verifyStatus?: VerifyStatus;
  assetsClearAmount?: Amount;
  bookMoney?: Amount;
  fairMoney?: Amount;
  stockAmount?: Amount;
  /** Whether another approver has already begun. */
  isWaitApp?: boolean;
}

export interface AssetInvestmentQuery {
  /** "CLEAN" means assets that are set aside. */
  state?: 'CLEAN' | 'WAIT_AUDIT' | 'WAIT_INVESTMENT' | 'ALREADY_FAIL';
  investmentFixedAssetsId?: Id;
  investmentAssetsCleanId?: Id;
  billNo?: string;
}

export interface AssetApplication extends InvestedCustomer, NamedAsset {
  investmentAssetsCleanId?: Id;
  /** The book value. Undefined if it is unknown. */
  bookMoney?: number;
  fairMoney: Typed;
  stockAmount: Typed;
  pageId?: number;
}

// Shareholders of the company itself

export type EquityState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

export interface Shareholder {
  stockId?: Id;
  stockName?: string;
  /** The number of shares. */
  stockCount?: Amount;
  stockAccountTitle?: string;
  stockAccount?: string;
}

/** What happens to the shares: they are given back, transferred, or paid for in money or goods. */
export type EquityChangeType = 'REDUCTION' | 'TRANSFER' | 'CASH' | 'GOODS';

export interface EquityQuery {
  changeType: EquityChangeType;
  exeStatus?: EquityState;
  goodsId?: Id;
  billNo?: string;
}

export interface EquityChange extends CapitalDocument, Shareholder {
  /** The id of the document, for all of these types. */
  goodsId?: Id;
  exeStatus?: EquityState;
  /** The new owner of transferred shares. */
  inStockId?: Id;
  inStockName?: string;
  money?: Amount;
}

export interface EquityEntry extends Pick<EquityChange, 'stockId' | 'stockName' | 'inStockId' | 'inStockName' | 'goodsId'> {
  changeType: EquityChangeType;
  stockCount: Typed;
  money?: Typed;
  pageId?: number;
}

export interface EquityVerdict {
  idList: (Id | undefined)[];
  status: string;
  approvalRemark?: string;
}

/** Goods that a shareholder can contribute. */
export interface ContributedGoods {
  className?: string;
  goodsName?: string;
  brandName?: string;
  colorName?: string;
  baseUnitName?: string;
  productId?: Id;
  goodsRelaId?: Id;
  brandId?: Id;
  baseUnitId?: Id;
  classId?: Id;
  /** "Quantity_Unit": counted in whole pieces. */
  unitType?: string;
}

export interface GoodsContribution extends EquityChange, ContributedGoods {
  id?: Id;
  shareholderCategory?: string;
  goodsNum?: Amount;
  fairValue?: Amount;
}

export interface GoodsContributionEntry extends Omit<ContributedGoods, 'className' | 'productId' | 'unitType'>, Shareholder {
  id?: Id;
  goodsId?: Id;
  shareholderCategory?: string;
  picPath: string;
  goodsNum: Typed;
  fairValue: Typed;
  stockCount: Typed;
  moduleId: number;
}
