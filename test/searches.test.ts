import { type Call, connectApi, type Params } from '@/api/endpoint';
import { type FormEntry, type FormField, type FormValues, settingsOf } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { searchParams } from '@/components/list/searchParams';
import { pagePermissions } from '@/components/page/granted';
import { aboutOf } from '@/documents/about';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { type Drawing, type Kind, operationsOf, type Tab, valueOf } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { isGranted } from '@/documents/run';
import { searchIn } from '@/documents/searchIn';
import { businessScreens } from '@/screens/businessScreens';
import { handlers } from '../server/handlers/index';

const mockScreen = (kinds: Kind | Kind[]): Kind[] => [kinds].flat();
jest.mock('@/documents/screens', () => ({ ...jest.requireActual('@/documents/screens'), listOf: mockScreen, detailOf: mockScreen }));
/** The kinds of all lists of documents, by the routes of the lists. */
let lists: Map<string, Kind[]>;

beforeAll(() => {
  const answer = async (path: string, body: unknown) => handlers.get(path.replace(/^\//, ''))!(body, 'wangfang', 0);
  connectApi({ get: answer, post: answer });
  // Each screen is loaded when its name is first read.
  const screens = Object.values(businessScreens).flatMap((load) => Object.entries<unknown>(load()));
  const drawn = screens.filter((screen): screen is [string, Kind[]] => Array.isArray(screen[1]));
  lists = new Map(drawn.map(([name, kinds]) => [name.replace(/Detail$/, ''), kinds]));
  // On a new machine, all screens have to be compiled first.
}, 180_000);

const read = async <Answer>({ method, body }: Call<Answer>, conditions: Params = {}): Promise<Answer> => method({ ...body, ...conditions });
const page = { routeParams: {}, pageId: 7, permissions: pagePermissions({}), isDetail: false, read } as unknown as Page;

/** All rows of a list as one text. */
const shown = async (list: Promise<PageAnswer<unknown>>): Promise<string> =>
  readPage(await list)
    .rows.map((row) => JSON.stringify(row))
    .join();

const listIn = ({ list }: Tab<object>, conditions?: Params) => read(typeof list === 'function' ? list(page) : list, conditions);
const listed = (tab: Tab<object>, conditions?: Params) => shown(listIn(tab, conditions));

const unknown = '99zz';

/** A search value that no document has. */
function nowhere(field: FormField): FormEntry {
  if (field.type === 'daterange')
    return { value: ['2001-01-01'], startTime: '2001-01-01 00:00:00', endTime: '2001-01-01 23:59:59' } as FormEntry;
  if (field.type === 'month') return { value: '2001-01' };
  const none = { label: unknown, value: unknown };
  return settingsOf(field).multiple ? { value: [none] } : none;
}

/** Whether typing above a row's choices changes the choices. */
async function searchesChoices(field: FormField): Promise<boolean> {
  const { list, searchName = 'searchValue', showSearchBar = true } = settingsOf(field);
  if (typeof list !== 'function' || !showSearchBar) return true;
  const offered = (asked: Params) => shown((list as ChoiceLoader)(asked));
  const all = await offered({});
  return !all || (await offered({ [searchName]: unknown })) !== all;
}

test('every condition of a search sheet changes what its list shows, and a typed text what it offers', async () => {
  const ignored: string[] = [];
  for (const { title, tabs } of new Set([...lists.values()].flat())) {
    for (const tab of tabs) {
      // Some lists belong to another record, and are refused without it.
      const all = await listed(tab).catch(() => '');
      const fields = all ? (tab.search?.(page) ?? []) : [];
      for (const field of fields) {
        const place = `${title} > ${tab.title} > ${field.title}`;
        const conditions = searchParams({ [field.name]: nowhere(field) } as FormValues, fields, tab.searchNames);
        if ((await listed(tab, conditions)) === all) ignored.push(`${place}: ${JSON.stringify(conditions)}`);
        if (!(await searchesChoices(field))) ignored.push(`${place}: its choices`);
      }
    }
  }
  expect(lists.size).toBeGreaterThan(400);
  expect(ignored).toEqual([]);
}, 180_000);

test('a picker that offers only what stands in its tab says so', () => {
  /** What stands above the choices of the first picker, in each tab. */
  const titles = (route: string) =>
    lists.get(route)!.flatMap((kind) => kind.tabs.map((tab) => settingsOf(searchIn(kind, tab, page)[0]!).title));
  expect(titles('VodidiOvertimeRest')).toEqual([
    undefined,
    '员工姓名（待提交）',
    '员工姓名（审批中）',
    '员工姓名（已生效）',
    '员工姓名（已失效）',
  ]);
  expect(titles('CrmLoyaltyPointExchange')).toEqual([undefined, undefined]);
});

/** The documents of a tab as its list shows them. Some lists belong to another record, and are refused without it. */
async function docsIn(tab: Tab<object>, reader = page): Promise<object[]> {
  const { rows } = readPage(await listIn(tab).catch(() => []));
  return (await tab.complete?.(rows, reader)) ?? rows;
}

test('the menu entry of a list has the permissions of all its buttons', async () => {
  const grey = new Set<string>();
  for (const [route, kinds] of lists) {
    const pointList = authoritiesOf(menuTables, [route]);
    // Without an entry, a list gets the permissions of the page that opens it.
    if (!pointList.length) continue;
    const granted = { ...page, routeParams: { authorityId: 1, pointList } };
    for (const { tabs, add, others = [] } of kinds) {
      for (const tab of tabs) {
        const ofDocuments = (await docsIn(tab)).flatMap((doc) => operationsOf(tab, doc));
        const operations: (Operation<any> | undefined)[] = [add, tab.add, ...others, tab.batch?.operation, ...ofDocuments];
        for (const each of operations) if (each && !isGranted(each, granted)) grey.add(`${route}: ${String(each.point)}`);
      }
    }
  }
  expect([...grey]).toEqual([]);
}, 180_000);

test('a form that covers its card says which document it is for', async () => {
  const alike = new Set<string>();
  for (const [route, kinds] of lists) {
    for (const { tabs, prepare } of kinds) {
      await prepare?.(page).catch(() => {});
      for (const tab of tabs) {
        const changed = (await docsIn(tab)).filter((doc) => operationsOf(tab, doc).length > 0);
        const said = changed.map((doc) => JSON.stringify(aboutOf(doc, { ...page, tab, chosen: () => [] } as unknown as Page)));
        if (new Set(said).size < said.length) alike.add(route);
      }
    }
  }
  expect([...alike].sort()).toEqual([
    // Each of these lists belongs to a customer.
    'CrmCustomerEarlyChance',
    'CrmCustomerEarlyExpectation',
    'CrmCustomerStableChance',
    'CrmCustomerStableInteraction',
    'CrmCustomerStrategyChance',
    // Their cards differ by quantities, files or shifts alone, or open a page.
    'MomProcedureReport',
    'MomScanReportCharacter',
    'MomScanReportProcess',
    'VodidiDailyStudyList',
    'VodidiSaleProductProjectDocument',
    'VodidiSaleServiceProjectDocument',
    'VodidiScheduleWork',
  ]);
}, 180_000);

test('a document that waits for an approval is found by its number alone', async () => {
  const lost = new Set<string>();
  for (const [route, kinds] of lists) {
    for (const { tabs, states } of kinds) {
      for (const tab of tabs.filter((each) => valueOf(each) === states?.waiting)) {
        const numbers = (await docsIn(tab)).map((doc) => tab.approvals?.(doc, {})?.billNo).filter(Boolean);
        // Whoever ignores the number gets the first document.
        const dispatchNo = numbers.at(-1);
        const found = dispatchNo && (await read(tab.detail({ dispatchNo, _sourceType: 'approval' })).catch(() => undefined));
        if (dispatchNo && !JSON.stringify(found ?? '').includes(dispatchNo)) lost.add(route);
      }
    }
  }
  // The server only finds these by their id, which their approvals know.
  expect([...lost]).toEqual(['VodidiControlCodeRule', 'VodidiControlDocumentManagement', 'CrmCustomerClueIncentive']);
}, 180_000);

/** Whether a drawing tells an amount of money. */
function tellsMoney({ lines, sum, headFacts, facts }: Drawing<object>, doc: object, reader: Page): boolean {
  const prices = (lines?.(doc, reader) ?? []).flatMap(({ price, disPrice }) => [price, disPrice]);
  const texts = JSON.stringify([sum?.(doc, reader), headFacts?.(doc, reader), facts?.(doc, reader)]);
  return prices.some((price) => Number(price) > 0) || /¥|\d元/.test(texts);
}

test('from whom it is secret what sales orders cost, it is kept in all lists and details', async () => {
  const told = new Set<string>();
  for (const [route, kinds] of lists) {
    for (const kind of kinds) {
      const reader = { ...page, read: async () => true } as unknown as Page;
      await kind.prepare?.(reader).catch(() => {});
      for (const tab of kind.tabs) {
        const orders = (await docsIn(tab, reader)).filter((doc) => /"XS\d/.test(JSON.stringify(doc)));
        const drawings = [tab, { ...tab, ...tab.onDetail }];
        if (orders.some((order) => drawings.some((drawing) => tellsMoney(drawing, order, reader)))) told.add(route);
      }
    }
  }
  // Whoever collects, pays or agrees on the money has to know it. Purchases and the orders of trading partners aren't the company's sales.
  expect([...told].sort()).toEqual([
    'GroupGmSalesApproval',
    'VodidiFinanceReceipt',
    'VodidiPurchasePersonalized',
    'VodidiSalaryCommission',
    'VodidiSaleBillOrderSale',
    'VodidiSaleDemandQuotation',
    'VodidiSaleProcessingFee',
    'VodidiStorageVehicleSale',
    'VodidiTechnologyFiduciaryFee',
    'Zezeva2SaleOrder',
  ]);
}, 180_000);
