import { type Call, connectApi, type Params } from '@/api/endpoint';
import { type FormEntry, type FormField, type FormValues, settingsOf } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { searchParams } from '@/components/list/searchParams';
import { pagePermissions } from '@/components/page/granted';
import type { Kind, Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { businessScreens } from '@/screens/businessScreens';
import { handlers } from '../server/handlers/index';

/** All kinds of documents that have a list. */
const mockKinds: Kind[] = [];
jest.mock('@/documents/screens', () => ({
  ...jest.requireActual('@/documents/screens'),
  listOf: (kinds: Kind | Kind[]) => void mockKinds.push(...[kinds].flat()),
}));

const read = async <Answer>({ method, body }: Call<Answer>, conditions: Params = {}): Promise<Answer> => method({ ...body, ...conditions });
const page = { routeParams: {}, pageId: 7, permissions: pagePermissions({}), isDetail: false, read } as unknown as Page;

/** All rows of a list as one text. */
const shown = async (list: Promise<PageAnswer<unknown>>): Promise<string> =>
  readPage(await list)
    .rows.map((row) => JSON.stringify(row))
    .join();

const listed = ({ list }: Tab<object>, conditions?: Params) => shown(read(typeof list === 'function' ? list(page) : list, conditions));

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
  const answer = async (path: string, body: unknown) => handlers.get(path)!(body, 'wangfang', 0);
  connectApi({ get: answer, post: answer });
  // Each screen is loaded when its name is first read.
  for (const load of Object.values(businessScreens)) Object.values(load());

  const ignored: string[] = [];
  for (const { title, tabs } of new Set(mockKinds)) {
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
  expect(mockKinds.length).toBeGreaterThan(400);
  expect(ignored).toEqual([]);
  // On a new machine, all screens have to be compiled first.
}, 180_000);
