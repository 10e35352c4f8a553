/*
 * Lets a user confirm or change the products a target customer wants. Both operations ask with the
 * same form and build their body with `targetsOf`; they differ in where the id of the survey
 * record comes from. Confirming has to read it from the server first, while changing takes it from
 * the customer's row.
 */
import { call, pagedAs, prepared } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import type { LifeCustomer, OfferedProduct, TargetEntry } from '@/api/records/crm/lifeCycle';
import { textChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { getDistinctProductName } from '@/core/productTexts';
import { form, type Question } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { editing } from '@/documents/usual';
import { refusePast, wanted } from './definitions';

const intentions = ['强烈', '一般', '较低'].map(textChoice);

/** The field for how much a customer wants to buy something. */
export const intentionField = {
  type: 'picker',
  title: '购买意愿',
  name: 'purchaseIntention',
  required: true,
  attr: { items: intentions },
} satisfies Named<'purchaseIntention'>;

interface TargetValues {
  date?: Choice;
  purchaseIntention?: Choice;
  /** The chosen products. */
  target?: { value?: OfferedProduct[] };
}

/** The products that a customer can be offered. The server's lists have gaps. */
function productsFor({ crmCompanyId }: LifeCustomer): ChoiceLoader {
  // The loader's choices carry the product id as their value, and the id is read with `?.` because
  // a list entry can be missing.
  const load = choices(crmCompany.getProductForPage, getDistinctProductName, (product) => product?.productId, { customerId: crmCompanyId });
  return pagedAs(load, async (params) => {
    // Without a customer id the picker stays empty and no request is made.
    if (!crmCompanyId) return [];
    const { rows, page, pages } = readPage(await load(params));
    // Entries without an id are dropped, but the page numbers stay the server's. A page may thus
    // show fewer rows than were sent, and paging still goes on to the last page.
    return { itemList: rows.filter(({ value }) => value), currentPage: page, totalPage: pages };
  });
}

/**
 * Takes the title first, then the customer, whose present date, intention and products fill the
 * form in advance.
 */
const askForTargets =
  (title: string) =>
  (customer: LifeCustomer): Question<TargetValues> => {
    const rows: FormField<TargetValues>[] = [
      { type: 'date', title: '预计下单时间', name: 'date', required: true },
      intentionField,
      { ...choiceField('目标商品', 'target', 'productName', productsFor(customer), { multiple: true }), required: true },
    ];
    const { estimatedOrderTime, purchaseIntention, targetProductList } = customer;
    // Saved products get the same label and value as the picker's choices, so they can stand as
    // chosen ones.
    const target = targetProductList?.map((product) => ({ ...product, label: getDistinctProductName(product), value: product.productId }));
    return form(title, rows, { date: estimatedOrderTime, purchaseIntention, target });
  };

/**
 * The form asks once for intention and date, and both are copied to every product: two products
 * with "强烈" become two entries that each say "强烈". A past date throws before any body is built.
 */
function targetsOf({ crmCompanyId = '' }: LifeCustomer, customerAnalysisDetailId: string, entered: TargetValues): TargetEntry {
  const { date, purchaseIntention, target } = entered;
  refusePast(date?.value);
  const customerProductDTOs = (target?.value ?? []).map((product) => wanted(product, purchaseIntention?.value, date?.value));
  return { crmCompanyId, customerAnalysisDetailId, customerProductDTOs };
}

/** Confirms what a customer wants to buy, which makes them a target customer. */
export const confirmTargets = operation({
  point: '新增',
  needed: 'never',
  title: '确认目标商品',
  ask: askForTargets('确认目标商品'),
  send: (customer: LifeCustomer, entered: TargetValues, { read }) => {
    const survey = call(crmCompany.pageQuerySeedCustomerAnalysisDetail, {
      currentPage: 1,
      pageSize: 20,
      customerId: customer.crmCompanyId,
      customerLifeStatus: 'SEED_CUSTOMER',
      analysisType: 'Demand_Survey',
      definitionFlag: 'DEFINITION',
    });
    // The body needs the survey's id, so the survey is read first and `targetsOf` runs after it,
    // including its date check. If no survey is found, the id is an empty string.
    return prepared(async () => {
      const [found] = readPage(await read(survey)).rows;
      return call(crmCompany.addCustomerTargetCommodity, targetsOf(customer, found?.customerAnalysisDetailId ?? '', entered));
    });
  },
});

export const changeTargets = editing({
  needed: 'never',
  title: '修改目标商品',
  stays: false,
  ask: askForTargets('修改目标商品'),
  // The row already holds `customerAnalysisDetailId`, so one request is enough here.
  send: (customer: LifeCustomer, entered: TargetValues) =>
    call(crmCompany.updateCustomerTargetCommodity, targetsOf(customer, customer.customerAnalysisDetailId ?? '', entered)),
});
