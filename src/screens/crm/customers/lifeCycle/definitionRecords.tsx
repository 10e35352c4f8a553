/*
 * Builds two sets of tabs about one customer: the definition of a seed customer, where analyses
 * and surveys can be added, and the records of a target customer, which can only be read. Both
 * sets share the builders `analysisTab` and `surveyTab`, whose last argument overrides the
 * defaults. The customer comes from the route parameters through `openedFor`, and the requests for
 * lists and for new records take their customer id from there. The request built by `surveys`
 * serves three purposes: it fills the tab, supplies the head above it, and finds the id that a new
 * survey is attached to.
 */
import type { Amount } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import { call, pagedAs, prepared } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import type { CompetingProduct, Definition, DefinitionQuery, TargetChange } from '@/api/records/crm/lifeCycle';
import { KtComCard } from '@/components/card/KtComCard';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import type { TableColumn } from '@/components/card/KtTable';
import { labelOf } from '@/components/form/entries';
import { readPage } from '@/components/list/readPage';
import { role } from '@/components/theme';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import { type HeadProps, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding } from '@/documents/usual';
import { CompetitorDialog, type Competitors } from './CompetitorDialog';
import { customerSizes } from './definitions';
import { documentFact } from './documentFact';
import { targetFacts } from './lifeCycle';
import { openedFor, totalWithName } from './openedFor';
import { type Survey, SurveyDialog } from './SurveyDialog';

/**
 * Takes the type of analysis first and the page later, because the customer is known only once a
 * screen is open. The result of the first step fits the `list` of a tab.
 */
const definitions = (analysisType: DefinitionQuery['analysisType']) => (page: Page) =>
  call(crmCompany.pageQuerySeedCustomerAnalysisDetail, {
    customerId: openedFor(page).companyId,
    definitionFlag: 'DEFINITION',
    analysisType,
  });

const analyses = definitions('Vie_Product_Analysis');
const surveys = definitions('Demand_Survey');

// Entering records

const addAnalysis = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(CompetitorDialog, { rel: permissions.perSearchRel }),
  send: ({ customerSizeType, products }: Competitors, page) =>
    call(crmCompany.addCustomerVieProductAnalysis, {
      crmCompanyId: openedFor(page).companyId,
      customerSizeType,
      customerProductDTOs: products,
    }),
});

/**
 * Sending takes two requests: the first finds the customer's existing survey record, the second
 * adds the entered lines under its id. The id must be known before the second request can be
 * built, hence `prepared`.
 */
const addSurvey = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(SurveyDialog, { rel: permissions.perSearchRel }),
  send: ({ document, lines }: Survey, page) =>
    prepared(async () => {
      // Takes the first row alone. A customer without a survey has no row, so `known` is undefined
      // and the id is sent as an empty string.
      const [known] = readPage(await page.read(surveys(page))).rows;
      // `productNameShow` exists for display in the dialog. It is split off each line here, so the
      // server gets the remaining fields unchanged.
      return call(crmCompany.addCustomerDemandSurvey, {
        crmCompanyId: openedFor(page).companyId,
        customerAnalysisDetailId: known?.customerAnalysisDetailId ?? '',
        demandDocument: document,
        customerProductDTOs: lines.map(({ productNameShow: _name, ...product }) => product),
      });
    }),
});

// Lists of records

const writtenBy = (date: Definition['createDate'], name?: string) => ({
  left: [unit.formatDate(date, 'YYYY.MM.DD'), name].filter(Boolean).join(' '),
});

/**
 * The price falls back with `||`, so an empty text counts as missing too. A row with neither price
 * nor unit reads "-元/单位".
 */
const columns: TableColumn<CompetingProduct>[] = [
  { name: '竞品厂商信息', key: 'customerSupplierName' },
  { name: '竞品产品名称', key: 'className' },
  { name: '单价估算', render: ({ row }) => `${row.sales || '-'}元/${row.unitName || '单位'}` },
];

const CompetitorTable = ({ doc }: { doc: Definition }): React.ReactNode => (
  <KtPolicyTable columns={columns} data={doc.vieProductList ?? []} style={styles.table} />
);

/**
 * `own` is spread last and therefore wins over the defaults, even where it sets a key to
 * undefined. `headed` relies on this to remove the total.
 */
const analysisTab = (value: string, own: Partial<Tab<Definition>> = {}) =>
  tab<Definition, Definition>({
    title: '竞品分析',
    value,
    add: addAnalysis,
    list: analyses,
    total: totalWithName,
    detail: noDetail,
    caption: ({ createDate, addPeople }) => writtenBy(createDate, addPeople),
    facts: ({ customerSizeType }) => [['客户规模', labelOf(customerSizes, customerSizeType)]],
    CardExtra: CompetitorTable,
    ...own,
  });

/**
 * One known end is enough to show a range: from 5 without an upper end gives "5元～元", and with
 * neither end the text is empty. A numeric 0 counts as missing in the test but is still printed
 * beside another end, so 0 and 20 give "0元～20元".
 */
const priceRange = (from?: Amount, to?: Amount): string => (from || to ? `${from ?? ''}元～${to ?? ''}元` : '');

/**
 * Has no `add` by default, unlike `analysisTab`. The seed customer's screen passes `addSurvey` in,
 * while the target customer's screen leaves the tab read-only.
 */
const surveyTab = (value: string, own: Partial<Tab<Definition>> = {}) =>
  tab<Definition, Definition>({
    title: '需求调研',
    value,
    list: surveys,
    total: totalWithName,
    detail: noDetail,
    caption: ({ createDate, addPeople }) => writtenBy(createDate, addPeople),
    lines: ({ demandProductList }) =>
      (demandProductList ?? []).map((product) => ({
        productName: getDistinctProductName(product),
        expandList: [
          { label: '购买意愿', value: product.purchaseIntention },
          { label: '预计下单时间', value: unit.formatDate(product.estimatedOrderTime) },
          { label: '单价接受范围', value: priceRange(product.minPrice, product.maxPrice) },
        ],
      })),
    facts: ({ demandDocument }) => [documentFact(demandDocument)],
    ...own,
  });

/** Finds out what a seed customer needs, and who supplies them now. */
export const seedDefinition: Kind<Definition> = { title: '客户定义', tabs: [analysisTab('0'), surveyTab('1', { add: addSurvey })] };

/** The customer, above the records about them. */
function CustomerHead({ page, figure }: HeadProps<Definition>): React.ReactNode {
  // The empty default lets the date and the facts below be worked out even if the route brought no
  // row.
  const { targetItem = {} } = openedFor(page);
  // `figure` is the first record of the tab's list, and is undefined when that list is empty.
  if (!figure) return null;
  // The date and the facts come from the row that the route carried, while the name and logo come
  // from the record that was read.
  const date = unit.formatDate(targetItem.createDate, 'YYYY.MM.DD');
  return (
    <View style={styles.head}>
      <KtComCard com={{ name: figure.companyName, avatar: figure.logoUrl, date }} showRight={false} />
      <KtTextItemList list={targetFacts(targetItem).map(toRow)} style={styles.facts} textStyle={styles.fact} />
    </View>
  );
}

/**
 * Turns a tab into one with a customer above its records. It reads the same list as the tab and
 * hands the first row to `CustomerHead`. The total is switched off since it would repeat the
 * customer's name. `analysisTab` would otherwise still offer its `add`, as nothing here overrides
 * it.
 */
const headed = (list: typeof analyses): Partial<Tab<Definition, Definition>> => ({
  // Without any record, the head is hidden.
  figure: async (page) => readPage(await page.read(list(page))).rows[0]!,
  Head: CustomerHead,
  total: undefined,
});

/** The changes of a target customer. The server sends all of them in the first record of a page. */
const changes = tab<TargetChange>({
  title: '查看修改记录',
  value: '2',
  detail: noDetail,
  // The rows of this tab are nested one level down, so the function given to `pagedAs` returns the
  // change list of the first record instead of the records themselves. A customer without records,
  // or a record without changes, gives an empty list.
  list: (page) => ({
    method: pagedAs(
      crmCompany.getCustomerContractForPage,
      async (asked) => readPage(await crmCompany.getCustomerContractForPage(asked)).rows[0]?.targetProductChangeDTOS ?? [],
    ),
    body: {
      customerId: openedFor(page).companyId,
      signType: 'UNSIGNED',
      definitionFlag: 'DEFINITION',
      analysisType: 'Demand_Survey',
      customerLifeStatus: 'TARGET_CUSTOMER',
    },
  }),
  caption: ({ updateDate, operateStaffName }) => writtenBy(updateDate, operateStaffName),
  facts: ({ purchaseIntention, estimatedOrderTime, targetProductList }) => [
    ['购买意愿', purchaseIntention],
    ['预计下单时间', unit.formatDate(estimatedOrderTime)],
    ['目标商品', targetProductList?.map(getDistinctProductName).join('\n')],
  ],
});

/** The records by which a customer became a target customer, and the changes since then. */
export const targetRecords: Kind = { title: '查看', tabs: [analysisTab('0', headed(analyses)), surveyTab('1', headed(surveys)), changes] };

/**
 * `overflow: 'hidden'` clips the customer card to the rounded corners of the head.
 */
const styles = StyleSheet.create({
  table: { marginHorizontal: 12, marginBottom: 12 },
  head: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  facts: { paddingHorizontal: 12, paddingBottom: 8 },
  fact: { fontSize: 14, lineHeight: 20 },
});
