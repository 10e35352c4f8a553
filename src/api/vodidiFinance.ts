import { group, json, type Page, type PageQuery } from './endpoint';
import type { ExchangeRate } from './records/trade/foreignTrade';
import type { DocumentNumber, FinanceQuery, FinanceState, GovernmentBill, Id, TaxRefund } from './records/finance/documents';
import type { ElectricityCost, ElectricityCostEntry, ElectricityState } from './records/finance/electricityCosts';
import type { Balances, Creditor, MonthIndicators, Payable, PayableQuery, PayableSum, YearFigures } from './records/finance/figures';
import type { InventorySurplus, SurplusEntry, SurplusGoods } from './records/finance/inventorySurplus';
import type {
  BillHandling,
  BillMove,
  BillRecord,
  BillRecordEntry,
  BillRecordState,
  CashBill,
  PaymentState,
  ReceiptState,
} from './records/finance/receipts';
import type { EntryCurrency, EntrySource, SpecialEntry, SpecialEntryBody } from './records/finance/specialEntries';
import type { Invoice, InvoiceBill, InvoicedGoods, InvoiceSource } from './records/finance/invoices';
import type { CashAccount, CashAccountQuery } from './records/issuing/vehicleSales';

/** Which documents a search finds the numbers of. */
type NumberQuery = PageQuery & { status?: string; selectStr?: string };

/** What moves a document on: its id, and the page under whose rules that is approved. */
interface Submission {
  idList: (Id | undefined)[];
  pageId: number;
}

/** An approver's verdict, under the name by which the method knows it. */
type Decision<Key extends string, State extends string> = { [Name in Key]: State } & { approvalRemark?: string };

/** An accounting subject with those below it. */
export interface SubjectNode {
  label?: string;
  value?: string | number;
  children?: SubjectNode[];
}

export const vodidiFinance = group('vodidiFinance', {
  allotReceiptPayment: json<BillMove, void>(),
  getAllSubject: json(),
  appHomePageImportantDataAcquisition: json<object, MonthIndicators | undefined>(),
  batchApprove: json(),
  assetsCleanAdd: json(),
  addBankLoan: json(),
  updateBankLoan: json(),
  addBankLoanByType: json(),
  updateBankLoanByType: json(),
  getBankLoanDetailByType: json(),
  billListSearch: json<NumberQuery, Page<DocumentNumber> | undefined>(),
  getBillNoByCashBonus: json(),
  billNoGet: json<NumberQuery, Page<DocumentNumber> | undefined>(),
  billNoListGet: json<NumberQuery, Page<DocumentNumber> | undefined>(),
  /** `billTypeName`: only what is of that type. */
  billTypeListGet: json<PageQuery & { billTypeName?: string; selectStr?: string }, Page<EntrySource> | undefined>(),
  cashModify: json(),
  cashBonusAdd: json(),
  cashBonusAudit: json(),
  cashBonusCancel: json(),
  cashBonusDel: json(),
  cashBonusUpdate: json(),
  getCashBonusById: json(),
  getCashBonusByBillNo: json(),
  getCashStockNameList: json(),
  getClassNameList: json<PageQuery & { verifyStatus?: FinanceState }, Page<SurplusGoods> | undefined>(),
  getCurrencyInfoBySupplier: json<{ customerType: string; businessId: Id; subjectId: number }, EntryCurrency[] | undefined>(),
  currencyTypeListSearch: json<{ currencyType: string }, { itemList?: { currencyAttributesId: number; currency: string }[] } | undefined>(),
  currentNameGet: json<NumberQuery, Page<{ label?: string; value?: Id }> | undefined>(),
  getCurrentYearRecPayInfoByincomeStatement: json<object, YearFigures | undefined>(),
  getCustomerList: json(),
  getCustomerInvestmentList: json(),
  getCustomerSubjectBalnace: json(),
  elecCostingPage: json<FinanceQuery & { status?: ElectricityState }, Page<ElectricityCost>>(),
  elecCostingNoGet: json<NumberQuery, Page<DocumentNumber> | undefined>(),
  elecCostingAdd: json<ElectricityCostEntry & { pageId: number }, void>(),
  elecCostingUpdate: json<ElectricityCostEntry & { pageId: number } & Pick<ElectricityCost, 'elecCostingId'>, void>(),
  elecCostingCheck: json<{ billNoList: ElectricityCost['billNo'][] } & Decision<'status', ElectricityState>, void>(),
  elecCostingCancel: json<Pick<ElectricityCost, 'elecCostingId'>, void>(),
  /** Takes back one that was approved. */
  elecCostingCancelApproved: json<Pick<ElectricityCost, 'elecCostingId'>, void>(),
  elecCostingDelete: json<Pick<ElectricityCost, 'elecCostingId'>, void>(),
  enlargeCapitalAdd: json(),
  enlargeCapitalAudit: json(),
  enlargeCapitalCancel: json(),
  enlargeCapitalDel: json(),
  enlargeCapitalUpdate: json(),
  enlargeCapitalBillNoSelect: json(),
  fixedAssetsModify: json(),
  fixedAssetsVerify: json(),
  generalRateListSearch: json<{ rateType: string }, { rate: number | string }[] | undefined>(),
  /** Makes a picture of a QR code with that content, and answers where it is stored. */
  generateInvoicedShareQrCode: json<{ id?: string | number; content: string }, string | null | undefined>(),
  goodBatchApproval: json(),
  goodBatchSubmit: json(),
  governmentBillPage: json<FinanceQuery & { status?: FinanceState }, Page<GovernmentBill>>(),
  governmentBillAdd: json<Omit<GovernmentBill, 'status'> & { pageId: number }, void>(),
  governmentBillUpdate: json<Omit<GovernmentBill, 'status'> & { pageId: number }, void>(),
  governmentBillSubmit: json<Submission, void>(),
  governmentBillAudit: json<Pick<GovernmentBill, 'governmentBillId'> & Decision<'status', FinanceState>, void>(),
  governmentBillCancel: json<Pick<GovernmentBill, 'governmentBillId'>, void>(),
  governmentBillDelete: json<Pick<GovernmentBill, 'governmentBillId'>, void>(),
  handleReceiptPayment: json<BillHandling, void>(),
  homePageImportantDataAcquisition: json<object, Balances | undefined>(),
  getInternetCashAccount: json<CashAccountQuery, Page<CashAccount>>(),
  inventorySurplusPage: json<FinanceQuery & { verifyStatus?: FinanceState; productId?: Id }, Page<InventorySurplus>>(),
  inventoryBatchSubmit: json<Submission, void>(),
  inventorySurplusAdd: json<SurplusEntry & { pageId: number }, void>(),
  inventorySurplusApproval: json<{ ids?: Id } & Decision<'verifyStatus', FinanceState>, void>(),
  inventorySurplusEdit: json<SurplusEntry & { pageId: number } & Pick<InventorySurplus, 'inventorySurplusId'>, void>(),
  inventorySurplusCancel: json<Pick<InventorySurplus, 'inventorySurplusId'>, void>(),
  inventorySurplusDelete: json<Pick<InventorySurplus, 'inventorySurplusId'>, void>(),
  investmentApply: json(),
  getInvoicedShopDetailById: json<Pick<Invoice, 'id'>, InvoicedGoods[] | null | undefined>(),
  getInvoiceOutDetailById: json<Pick<Invoice, 'id'>, Invoice | null | undefined>(),
  getInvoiceOutList: json<InvoiceSource, Page<Invoice>>(),
  loanBatchSubmit: json(),
  offsetLossAdd: json(),
  offsetLossAudit: json(),
  offsetLossCancel: json(),
  offsetLossDel: json(),
  offsetLossUpdate: json(),
  offsetLossBillNoSelect: json(),
  batchSubmitOne: json(),
  getOutInvoiceShopDetailById: json<Pick<InvoiceBill, 'shopIds'>, InvoicedGoods[] | null | undefined>(),
  payBatchSubmit: json<Submission, void>(),
  selectPaymentVerification: json<PayableQuery, Page<Payable>>(),
  paymentVerificationSum: json<PayableQuery, PayableSum | undefined>(),
  porBatchSubmitOne: json(),
  prePayment: json(),
  profitBatchSubmitTwo: json(),
  provisionSurplusReservesAdd: json(),
  provisionSurplusReservesAudit: json(),
  provisionSurplusReservesCancel: json(),
  provisionSurplusReservesDel: json(),
  provisionSurplusReservesUpdate: json(),
  getProvisionSurplusReservesBillNo: json(),
  getProvisionSurplusReservesByBillNo: json(),
  getPurchaseInvoiceOutDetailById: json(),
  getRateByName: json<{ name: string }, ExchangeRate | undefined>(),
  receiptPage: json<FinanceQuery & { status?: ReceiptState }, Page<CashBill<ReceiptState>>>(),
  receiptNoGet: json<NumberQuery, Page<DocumentNumber> | undefined>(),
  receiptAudit: json<Pick<CashBill, 'cashBillId'> & Decision<'status', ReceiptState>, void>(),
  receiptCancel: json<Pick<CashBill, 'cashBillId'>, void>(),
  receiptDelete: json<Pick<CashBill, 'cashBillId'>, void>(),
  paymentPage: json<FinanceQuery & { status?: PaymentState }, Page<CashBill<PaymentState>>>(),
  paymentNoGet: json<NumberQuery, Page<DocumentNumber> | undefined>(),
  paymentAudit: json<Pick<CashBill, 'cashBillId'> & Decision<'status', PaymentState>, void>(),
  paymentCancel: json<Pick<CashBill, 'cashBillId'>, void>(),
  paymentDelete: json<Pick<CashBill, 'cashBillId'>, void>(),
  receiptPaymentPage: json<FinanceQuery & { state?: BillRecordState }, Page<BillRecord>>(),
  receiptPaymentNoGet: json<NumberQuery, Page<DocumentNumber> | undefined>(),
  getReceiptTypeTree: json<object, SubjectNode[] | undefined>(),
  addReceiptPayment: json<BillRecordEntry & { pageId: number }, void>(),
  auditReceiptPayment: json<{ receiptPaymentIds: (Id | undefined)[] } & Decision<'state', BillRecordState>, void>(),
  updateReceiptPayment: json<BillRecordEntry & { pageId: number } & Pick<BillRecord, 'receiptPaymentId'>, void>(),
  cancelReceiptPayment: json<Pick<BillRecord, 'receiptPaymentId'>, void>(),
  deleteReceiptPayment: json<Pick<BillRecord, 'receiptPaymentId'>, void>(),
  getReductionCustomerNameList: json(),
  getShareholderInfoByBillNo: json(),
  specialEntryPage: json<FinanceQuery & { status?: FinanceState; currentId?: Id }, Page<SpecialEntry>>(),
  specialEntryAdd: json<SpecialEntryBody, void>(),
  specialEntryUpdate: json<SpecialEntryBody & Pick<SpecialEntry, 'specialEntryId'>, void>(),
  specialSubmit: json<Submission, void>(),
  specialEntryStatusUpdate: json<{ idStr?: Id } & Decision<'status', '1' | '2' | '5'>, void>(),
  specialEntryCancel: json<Pick<SpecialEntry, 'specialEntryId'>, void>(),
  specialEntryDelete: json<Pick<SpecialEntry, 'specialEntryId'>, void>(),
  getStockInfoList: json(),
  getStockNameList: json(),
  addStockGoods: json(),
  updateStockGoods: json(),
  findSubjectBySubjectNameAndDepart: json(),
  /** All subjects, or those of the fixed assets alone. */
  getSubjectCascade: json<{ subjectType?: 'FIXED_ASSETS' }, SubjectNode[] | undefined>(),
  taxRefundPage: json<FinanceQuery & { status?: FinanceState }, Page<TaxRefund>>(),
  taxRefundAdd: json<Pick<TaxRefund, 'money'> & { pageId: number }, void>(),
  taxRefundUpdate: json<Pick<TaxRefund, 'money' | 'taxRefundId'> & { pageId: number }, void>(),
  taxRefundSubmit: json<Submission, void>(),
  taxRefundAudit: json<Pick<TaxRefund, 'taxRefundId'> & Decision<'status', FinanceState>, void>(),
  taxRefundCancel: json<Pick<TaxRefund, 'taxRefundId'>, void>(),
  taxRefundDelete: json<Pick<TaxRefund, 'taxRefundId'>, void>(),
  batchSubmit: json<Submission, void>(),
  getSupplierList: json<PageQuery & { pageIndex?: number; supplierName?: string }, Page<Creditor>>(),
  getTransferStockNameList: json(),
  batchSubmitTwo: json(),
  getWaitInvoiceOutDetailById: json<Pick<InvoiceBill, 'id'>, InvoiceBill | null | undefined>(),
  getWaitInvoiceOutList: json<InvoiceSource, Page<InvoiceBill>>(),
});
