import type { StockOutDocument, StockOutState } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { user } from '@/core/user';
import type { Kind } from '@/documents/kind';
import { counted } from '../../receiving/stockInTabs';
import { counts } from '../stockOutLines';
import { close, dispatch, issue, openItems, remove, takeBack } from '../stockOutOperations';
import { customer, goodsField, plansOf, recordsOf, stockOutTabs, withCompanies } from '../stockOutTabs';
import { checkIssue, checkReturn } from './commodityChecks';

const planType = 'SALES_ORDER';
const warehouseNature = 'LOCAL';

const natures = [
  { label: '本地仓', value: 'LOCAL' },
  { label: '异地仓', value: 'OFF_SITE' },
];

/** Companies of the commercial edition have no warehouses elsewhere. */
const natureField = (): FormField[] =>
  user.isCommercial()
    ? []
    : [
        {
          type: 'picker',
          title: '类型',
          name: 'warehouseNature',
          value: natures[0],
          attr: { placeholder: natures[0]?.label, items: natures },
        },
      ];

const planSearch = (plateStatus: string) => (): FormField[] => {
  const nature = natureField();
  const query = { planType, plateStatus, ...(!nature.length && { warehouseNature }) } as const;
  const { selectStorageOutPlanPlates: plates, selectStorageOutPlanPage: plans } = vodidiStorage;
  const found = [
    select('车牌号', 'plateNumber', 'plateNumber', choices(plates, 'plateNumber', 'plateNumber', query)),
    select('单据号', 'planNumber', 'sourceFromNumber', choices(plans, 'sourceFromNumber', 'sourceFromNumber', query)),
  ];
  return [...nature, ...found.map((row) => ({ ...row, within: nature.map(({ name }) => ({ row: name, as: name })) })), periodField];
};

const recordSearch = (outType: StockOutState) => (): FormField[] => {
  const customers = choices(vodidiStorage.selectStorageOutCustomerList, 'customerName', 'customerName', { planType, outType });
  return [
    ...natureField(),
    // Records are searched by the customer's name.
    select('客户名称', 'customerName', 'customerName', customers),
    goodsField(planType, outType),
    periodField,
  ];
};

const source = {
  owner: customer,
  complete: withCompanies,
  searchNames: { date: ['startDate', 'endDate'] as const },
  documentOf: ({ billName, billNo }: StockOutDocument): [string?, string?] => [billName ?? '出库单号', billNo ?? ''],
};

const orderNumber = ({ consignType, sourceFromNumber }: StockOutDocument): [string, string] => [
  consignType === 'CONSIGN' ? '托运单号' : '单据号',
  sourceFromNumber ?? '',
];

const plans = (plateStatus: string) => ({
  ...plansOf(planType, { warehouseNature, plateStatus }),
  documentOf: orderNumber,
  search: planSearch(plateStatus),
  countsOf: [counts.issued, counts.returned],
});

const records = (outType: StockOutState) => ({ ...recordsOf(planType, outType, { warehouseNature }), search: recordSearch(outType) });

const issueFor = (isPlanned: boolean) =>
  issue({
    planType,
    settings: { moduleEnum: 'PRODUCT_OUTBOUND', batchParams: { stockType: 'QUALIFIED', updateType: 'CUSTOMER_STOCK' } },
    check: (doc, items) => checkIssue(doc, items, isPlanned),
    prepare: async (items) => openItems(items),
    isGreyWhenDone: true,
  });

/** Goods that were sold, or are let. */
export const commodity: Kind<StockOutDocument> = {
  title: '商品/租赁出库',
  scanRoute: 'VodidiStorageScanStockout',
  tabs: stockOutTabs(source, [
    { ...plans('CAR_NOT_ARRIVED'), total: counted('本日共有', '个托运单计划办理出库'), operations: [issueFor(true), close(planType)] },
    {
      ...plans('CAR_HAS_ARRIVED'),
      value: 'CAR_HAS_ARRIVED',
      title: '车已到',
      owner: (doc) => customer({ ...doc, createDate: doc.updateDate ?? doc.createDate }),
      total: counted('本日共有', '个托运单已办理出库'),
      operations: [dispatch, issueFor(false), close(planType)],
    },
    {
      ...records('OUT_OF_STORAGE'),
      total: counted('本日共有', '个托运单已办理出库'),
      quantityOf: ({ outPlanCount }) => outPlanCount,
      countsOf: [counts.cameBack, counts.warehouse, counts.batch],
      operations: [takeBack({ planType, check: checkReturn })],
    },
    { ...records('RETURNED'), total: counted('本日共有', '个托运单货品退回信息'), countsOf: [counts.warehouse, counts.batch] },
    {
      ...records('CASE_CLOSED'),
      documentOf: orderNumber,
      total: counted('本日共有', '个托运单已办理结案'),
      quantityOf: ({ outPlanCount }) => outPlanCount,
      countsOf: [counts.planned, counts.returned],
    },
    { ...records('DEFUNCT'), documentOf: orderNumber, total: counted('本日共有', '个托运单出库计划已失效'), operations: [remove] },
  ]),
};
