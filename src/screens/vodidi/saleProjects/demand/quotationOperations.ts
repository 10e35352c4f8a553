import type { CustomerCompany, OfferedProduct } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import type { Quotation, QuotationEntry } from '@/api/records/saleProjects/quotations';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { getDistinctProductName, getUnitName, yuanPer } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { type Asked, dialog, form } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { priceFault, orderQuantityFault } from '@/orders/goods/quantityChecks';
import { customerPicker, productPicker } from '@/orders/tradeFields';
import { productRecord, withUnitType } from '../kit/productRecord';
import { PriceHistory } from './PriceHistory';

/** The operations of price requests. */

interface RequestForm {
  customer?: Chosen<CustomerCompany>;
  product?: Chosen<OfferedProduct>;
  priceAnalysis?: Choice;
  price?: Choice;
  num?: Choice;
}

function requestFields(product?: OfferedProduct): FormField<RequestForm>[] {
  // The unit of price and quantity is that of the chosen product.
  let unitName = getUnitName(product);
  return [
    { type: 'select', title: '客户名称', name: 'customer', required: true, attr: customerPicker('companyId') },
    {
      type: 'select',
      title: '商品信息',
      name: 'product',
      required: true,
      attr: productPicker(),
      empties: ['price', 'num'],
      onChange: (chosen: OfferedProduct) => void (unitName = getUnitName(chosen)),
    },
    { type: 'input', title: '价格分析', name: 'priceAnalysis', required: true, attr: { numberOfLines: 2, maxLen: 200 } },
    { type: 'input', title: '期望单价', name: 'price', required: true, number: 'byScreen', attr: { suffix: () => yuanPer(unitName) } },
    { type: 'input', title: '数量', name: 'num', required: true, number: 'byScreen', attr: { suffix: () => unitName } },
  ];
}

/** Price and quantity as they were typed. Throws what is wrong with them. */
function figures(price: Choice | undefined, quantity: Choice | undefined, unitType?: string) {
  const fault = priceFault(textOf(price), knownPriceDecimals()) ?? orderQuantityFault(textOf(quantity), unitType || undefined, '数量');
  if (fault) throw fault;
  return { unitPrice: textOf(price), orderQuantity: textOf(quantity) };
}

const requestBody = ({ customer, product, priceAnalysis, price, num }: RequestForm): QuotationEntry => ({
  purchaseEnterpriseId: customer?.value,
  purchaseEnterpriseName: customer?.label,
  relationId: customer?.relationId,
  materialId: product?.value,
  priceAnalysis: textOf(priceAnalysis),
  ...figures(price, num, product?.unitType),
});

export const add = adding({
  needed: 'never',
  ask: () => form('新增', requestFields()),
  send: (values, { pageId }) => call(vodidiOrder.saleOrderDemandPriceAdd, { ...requestBody(values), pageId }),
});

const firstPage = { currentPage: 1, pageSize: 20 };

/** The records behind a request. */
async function partsOf({ purchaseEnterpriseId, purchaseEnterpriseName, materialId }: Quotation, page: Page) {
  const [companies, product] = await Promise.all([
    page.read(call(vodidiSale.getCompanyInfoAll, { ...firstPage, condition: purchaseEnterpriseName ?? '' })),
    productRecord(materialId, page),
  ]);
  const company = readPage(companies).rows.find(({ companyId }) => isSame(companyId, purchaseEnterpriseId));
  return { company, product };
}

export const edit = editing({
  needed: 'never',
  ask: async (quotation: Quotation, page) => {
    const { company, product = quotation } = await partsOf(quotation, page);
    const { purchaseEnterpriseId, purchaseEnterpriseName, materialId, priceAnalysis, unitPrice, orderQuantity } = quotation;
    return form<RequestForm>('修改', requestFields(getUnitName(quotation) ? quotation : product), {
      customer: { ...company, label: purchaseEnterpriseName || company?.companyName || '', value: purchaseEnterpriseId },
      product: { ...product, label: getDistinctProductName(product), value: materialId },
      priceAnalysis,
      price: unitPrice,
      num: orderQuantity,
    });
  },
  send: ({ id, orderPriceNo }, values) => call(vodidiOrder.saleOrderDemandPriceUpdate, { ...requestBody(values), id, orderPriceNo }),
});

export const numbers = ({ orderPriceNo }: Quotation) => ({ orderPriceNos: [orderPriceNo] });

interface QuoteForm {
  unitPrice?: Choice;
  orderQuantity?: Choice;
}

const quoteFields = (unitName: string): FormField<QuoteForm>[] => [
  { type: 'input', title: '单价', name: 'unitPrice', required: true, number: 'byScreen', attr: { suffix: yuanPer(unitName) } },
  { type: 'input', title: '数量', name: 'orderQuantity', required: true, number: 'byScreen', attr: { suffix: unitName } },
];

export const quote = operation({
  needed: 'never',
  point: '修改',
  title: '报价',
  ask: async (row: Quotation, page) => {
    const quotation = await withUnitType(row, row.materialId, page);
    const question = form('报价', quoteFields(getUnitName(quotation)), { orderQuantity: String(quotation.orderQuantity ?? '') });
    return ({ onSubmit, close }: Asked<QuoteForm & Pick<Quotation, 'unitType'>>) =>
      question({ onSubmit: (values) => onSubmit({ ...values, unitType: quotation.unitType }), close });
  },
  send: ({ id, orderPriceNo }, { unitPrice, orderQuantity, unitType }) =>
    call(vodidiOrder.saleOrderDemandPriceQuote, { id, orderPriceNo, ...figures(unitPrice, orderQuantity, unitType) }),
});

/** Shows the former prices. On a card, the title of this button needs two lines. */
const history = (title: string, isForDetail: boolean) =>
  operation({
    needed: 'never',
    point: '查询',
    title,
    type: 'white',
    changesNothing: true,
    isFor: (_quotation: Quotation, { isDetail }) => isDetail === isForDetail,
    ask: (quotation, { permissions }) => dialog(PriceHistory, { quotation, rel: permissions.perSearchRel }),
  });

export const histories = [history('查看历史\n成交价格', false), history('查看历史成交价格', true)];

export const toOrder = operation({
  needed: 'never',
  point: '转订单',
  ask: '您是确定要转订单吗？',
  send: (quotation: Quotation) => call(vodidiOrder.saleOrderPriceTrans, numbers(quotation)),
});
