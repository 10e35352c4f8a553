import { textOf } from '@/components/form/entries';
import { FormEntries } from '@/components/form/FormEntries';
import type { FormField, FormValues, GivenValues } from '@/components/form/formField';
import { faultOf, faultyRow, heldLine, isUnsaved } from '@/components/form/judged';
import type { Choice } from '@/components/picker/choice';

type Rules = Partial<Record<string, Partial<FormField<FormValues>>>>;
type Given = GivenValues<FormValues>;
type Step = (form: FormEntries) => void;

const products = { 砖: { label: '砖', value: 1 }, 漆: { label: '漆', value: 2 }, 胶: { label: '胶', value: 3 } };

/** A form for one line of goods, with a product, a quantity and files. */
function formOf(rules: Rules = {}, given?: Given): FormEntries {
  const rows = (held: FormValues): FormField<FormValues>[] => [
    { type: 'picker', name: 'product', attr: { items: Object.values(products) }, ...rules['product'] },
    { type: 'picker', name: 'place', ...rules['place'] },
    { type: 'select', name: 'staff', attr: { multiple: true } },
    { type: 'input', name: 'quantity', required: true, ...rules['quantity'] },
    { type: 'input', name: 'code', onScan: () => {} },
    { type: 'upload', name: 'files' },
    ...(held['place']?.value ? [{ type: 'date', name: 'day', ...rules['day'] } as const] : []),
  ];
  const form: FormEntries = new FormEntries<FormValues>({ rows, draw: () => void form.makeRows() }, given);
  return form;
}

const rowOf = (form: FormEntries, name: string): FormField => form.rows.find((row) => row.name === name)!;
const choose =
  (name: string, answer: unknown): Step =>
  (form) =>
    form.choose(rowOf(form, name), answer);
const type =
  (name: string, text: string): Step =>
  (form) => {
    form.type(rowOf(form, name), text);
    form.enter();
  };
const set =
  (values: Given): Step =>
  (form) =>
    form.set(values);

async function enter(form: FormEntries, steps: Step[]): Promise<void> {
  for (const step of steps) {
    step(form);
    // Values that follow from a choice are known at once, but filled in a moment later.
    await new Promise((resume) => setTimeout(resume));
  }
}

test('rows are made by what the form begins with, also by plain values', () => {
  const form = formOf({}, { place: 'A1', day: '2026-12-25 08:00:00' });
  expect(form.rows.map(({ name }) => name)).toContain('day');
  expect(form.values['day']).toMatchObject({ label: '2026-12-25' });
});

const stocks: Record<string, string | undefined> = { 砖: '48', 漆: '7' };
const stockOf = ({ product }: FormValues): Given | undefined => {
  const stock = stocks[product?.label ?? ''];
  return stock === undefined ? undefined : { quantity: stock };
};

const refuse =
  (unknown: number) =>
  async ({ product }: FormValues): Promise<void> => {
    if (product?.value === unknown) throw '没有维护BOM';
  };

test('entries that are brought back take no answer that was meant for others', async () => {
  let answer: (found: Given) => void = () => {};
  const form = formOf({ product: { propose: () => new Promise<Given>((resolve) => (answer = resolve)) } });
  await enter(form, [choose('product', products.砖), () => answer({ quantity: '5' })]);
  const bringBack = form.keep();
  form.replace();
  await enter(form, [choose('product', products.砖), bringBack, () => answer({ quantity: '7' })]);
  expect(textOf(form.values['quantity'])).toBe('5');
});

test('a row that is there for one choice alone comes back with it', async () => {
  const form = formOf({ product: { empties: ['place', 'day'] } });
  await enter(form, [choose('product', products.砖), choose('place', { label: 'A1', value: 'A1' }), choose('day', new Date(2026, 11, 25))]);
  await enter(form, [choose('product', products.漆)]);
  expect(rowOf(form, 'day')).toBeUndefined();
  await enter(form, [choose('product', products.砖)]);
  expect(textOf(form.values['day'])).toBe('2026-12-25');
});

test.each<[string, Rules, Given | undefined, Step[], string]>([
  ['what is proposed stands there', { product: { propose: stockOf } }, undefined, [choose('product', products.砖)], '48'],
  [
    'and goes with its choice',
    { product: { propose: stockOf } },
    undefined,
    [choose('product', products.砖), choose('product', products.胶)],
    '',
  ],
  [
    'it leaves what was typed before',
    { product: { propose: stockOf } },
    undefined,
    [type('quantity', '5'), choose('product', products.砖)],
    '5',
  ],
  [
    'and what was typed over the last proposal',
    { product: { propose: stockOf } },
    undefined,
    [choose('product', products.砖), type('quantity', '5'), choose('product', products.漆)],
    '5',
  ],
  [
    'what has to follow replaces what was typed',
    { product: { follow: stockOf } },
    undefined,
    [type('quantity', '5'), choose('product', products.砖)],
    '48',
  ],
  [
    'what was meant for one choice alone goes, typed or not',
    { product: { empties: ['quantity'] } },
    undefined,
    [choose('product', products.砖), type('quantity', '5'), choose('product', products.漆)],
    '',
  ],
  [
    'and stands there again for whoever comes back from another choice',
    { product: { empties: ['quantity'], propose: stockOf } },
    undefined,
    [choose('product', products.砖), type('quantity', '5'), choose('product', products.漆), choose('product', products.砖)],
    '5',
  ],
  [
    'also if it was meant for a choice that goes with that one',
    { place: { within: { row: 'product', as: 'productId' }, empties: ['quantity'] } },
    undefined,
    [
      choose('product', products.砖),
      choose('place', { label: 'A1', value: 'A1' }),
      type('quantity', '5'),
      choose('product', products.漆),
      choose('product', products.砖),
    ],
    '5',
  ],
  [
    'unless something else was entered since',
    { product: { empties: ['quantity'] } },
    undefined,
    [
      choose('product', products.砖),
      type('quantity', '5'),
      choose('product', products.漆),
      type('quantity', '7'),
      choose('product', products.砖),
    ],
    '',
  ],
  [
    'unless another choice that it was also meant for has changed',
    { product: { empties: ['quantity'] }, place: { empties: ['quantity'] } },
    undefined,
    [
      choose('place', { label: 'A1', value: 'A1' }),
      choose('product', products.砖),
      type('quantity', '5'),
      choose('product', products.漆),
      choose('place', { label: 'B2', value: 'B2' }),
      choose('product', products.砖),
    ],
    '',
  ],
  [
    'or the form was emptied for the next line',
    { product: { empties: ['quantity'] } },
    undefined,
    [
      choose('product', products.砖),
      type('quantity', '5'),
      choose('product', products.漆),
      (form) => form.clear(['product', 'quantity']),
      choose('product', products.砖),
    ],
    '',
  ],
  [
    'what a record gave comes back, too, and no proposal replaces it',
    { product: { empties: ['quantity'], propose: stockOf } },
    { product: products.砖, quantity: '5' },
    [choose('product', products.漆), choose('product', products.砖)],
    '5',
  ],
  [
    'nor what follows from another choice that comes back with it',
    { product: { empties: ['quantity'] }, place: { within: { row: 'product', as: 'productId' }, follow: () => ({ quantity: undefined }) } },
    { product: products.砖, place: 'A1', quantity: '5' },
    [choose('product', products.漆), choose('product', products.砖)],
    '5',
  ],
  [
    'nor does one for another choice that it gave, and that goes with this one',
    { place: { within: { row: 'product', as: 'productId' }, empties: ['quantity'], propose: () => ({ quantity: '48' }) } },
    { product: products.砖, place: { label: 'A1', value: 'A1' }, quantity: '5' },
    [choose('product', products.漆), choose('product', products.砖)],
    '5',
  ],
  [
    'nor what was typed over it',
    { place: { within: { row: 'product', as: 'productId' }, follow: () => ({ quantity: '48' }) } },
    { product: products.砖, place: { label: 'A1', value: 'A1' }, quantity: '5' },
    [type('quantity', '7'), choose('product', products.漆), choose('product', products.砖)],
    '7',
  ],
  [
    'but not what was typed before the first choice',
    { product: { empties: ['quantity'] } },
    undefined,
    [type('quantity', '5'), choose('product', products.砖)],
    '5',
  ],
  [
    'also where it belongs to that choice',
    { quantity: { within: { row: 'product', as: 'productId' } } },
    undefined,
    [type('quantity', '5'), choose('product', products.砖)],
    '5',
  ],
  [
    'unless it counted in another unit until then',
    { product: { unitFor: 'quantity' } },
    undefined,
    [type('quantity', '5'), choose('product', products.砖)],
    '',
  ],
  ['nor what was given with the form', { product: { empties: ['quantity'] } }, { quantity: '5' }, [choose('product', products.砖)], '5'],
  [
    'nor what belongs to a choice that a record had only named, and that is made again',
    { product: { empties: ['quantity'] } },
    { product: { label: products.砖.label, value: undefined }, quantity: '5' },
    [choose('product', products.砖)],
    '5',
  ],
  [
    'and it stands there again if what has to be known of the other one cannot be had',
    { product: { empties: ['quantity'], follow: refuse(2) } },
    undefined,
    [choose('product', products.砖), type('quantity', '5'), choose('product', products.漆)],
    '5',
  ],
  [
    'what a choice merely repeats did not come from it',
    { product: { follow: stockOf } },
    { quantity: '48' },
    [choose('product', products.砖), choose('product', products.胶)],
    '48',
  ],
  [
    'with a choice goes what followed from what followed',
    {
      product: { follow: ({ product }) => ({ place: product?.value === 1 ? 'A1' : undefined }) },
      place: { follow: ({ place }) => (place ? { quantity: '3' } : undefined) },
    },
    undefined,
    [choose('product', products.砖), choose('product', products.胶)],
    '',
  ],
])('of a quantity that follows from a choice: %s', async (_rule, rules, given, steps, quantity) => {
  const form = formOf(rules, given);
  await enter(form, steps);
  expect(textOf(form.values['quantity'])).toBe(quantity);
});

test('what follows from a choice that comes back is looked up for the one above it', async () => {
  const rows = ({ product }: FormValues): FormField<FormValues>[] => [
    { type: 'picker', name: 'product', attr: { items: Object.values(products) } },
    {
      type: 'picker',
      name: 'place',
      within: { row: 'product', as: 'productId' },
      follow: async ({ place }) => (place ? { quantity: stocks[product?.label ?? ''] } : undefined),
    },
    { type: 'input', name: 'quantity' },
  ];
  const form = new FormEntries<FormValues>({ rows, draw: () => {} });
  const steps = [choose('product', products.砖), choose('place', { label: 'A1', value: 'A1' })];
  for (const step of [...steps, choose('product', products.漆), choose('product', products.砖)]) {
    // As React does, after the press.
    form.makeRows();
    await enter(form, [step]);
  }
  expect(textOf(form.values['quantity'])).toBe('48');
});

test('what was taken from a list before the first choice is chosen anew, as the choice may bring another list', async () => {
  const form = formOf({ product: { empties: ['place', 'quantity'] } });
  await enter(form, [choose('place', { label: 'A1', value: 'A1' }), type('quantity', '5'), choose('product', products.砖)]);
  expect([form.values['place'], textOf(form.values['quantity'])]).toEqual([undefined, '5']);
});

test.each<[string, Step, string]>([
  ['stays with the first choice', choose('product', products.砖), 'B2'],
  ['goes with it if it is not offered any more', choose('product', products.漆), ''],
  ['stays in a line that begins anew', (form) => form.beginAnew({ place: 'A1' }), 'B2'],
  ['gives way there to what is proposed if it is not offered any more', (form) => form.beginAnew({ place: 'A1', product: 2 }), 'A1'],
])('one of a few fixed choices that was made first %s', async (_rule, step, place) => {
  const places = (product?: Choice): Choice[] =>
    (product?.label === '漆' ? ['A1'] : ['A1', 'B2']).map((label) => ({ label, value: label }));
  const form: FormEntries = new FormEntries<FormValues>({
    rows: ({ product }) => [
      { type: 'picker', name: 'product', attr: { items: Object.values(products) }, empties: ['place'] },
      { type: 'picker', name: 'place', attr: { items: places(product) } },
    ],
    draw: () => void form.makeRows(),
  });
  await enter(form, [choose('place', { label: 'B2', value: 'B2' }), step]);
  expect(textOf(form.values['place'])).toBe(place);
});

test('a day that was chosen before the first choice stays, and goes with another one', async () => {
  const form = formOf({ product: { empties: ['day'] } });
  await enter(form, [choose('place', { label: 'A1', value: 'A1' }), choose('day', '2026-12-28'), choose('product', products.砖)]);
  expect(form.values['day']).toMatchObject({ label: '2026-12-28' });
  await enter(form, [choose('product', products.漆)]);
  expect(form.values['day']).toBeUndefined();
});

const people = [
  { label: '周建国', value: 1 },
  { label: '吴晓梅', value: 2 },
];

test.each<[string, string, unknown, unknown, number]>([
  ['the same again', 'product', products.砖, { ...products.砖 }, 1],
  ['the same with more that is known now', 'product', products.砖, { ...products.砖, stock: 3 }, 1],
  ['another one of the same id', 'product', products.砖, { ...products.砖, label: '青砖' }, 2],
  ['another batch of the same name', 'product', { ...products.砖, batchId: 1 }, { ...products.砖, batchId: 2 }, 2],
  ['the same people, ticked in another order', 'staff', people, people.toReversed(), 1],
  ['one of them', 'staff', people, people.slice(1), 2],
])('a choice is told from the last one: %s', async (_case, name, first, second, changes) => {
  const onChange = jest.fn();
  const form = formOf();
  const choosing =
    (answer: unknown): Step =>
    (held) =>
      held.choose({ ...rowOf(held, name), onChange }, answer);
  await enter(form, [choosing(first), choosing(second)]);
  expect(onChange).toHaveBeenCalledTimes(changes);
});

test('of what is chosen again counts what the picker says now, but for what was looked up since', async () => {
  const follow = ({ product }: FormValues): Given => ({ product: { ...product, packings: ['箱'] } });
  const form = formOf({ product: { follow } }, { product: { ...products.砖, bomId: 'stopped' } });
  const chosen = { ...products.漆, price: 5, packings: [] };
  await enter(form, [choose('product', { ...products.砖, bomId: 'valid' })]);
  expect(form.values['product']).toMatchObject({ bomId: 'valid' });
  await enter(form, [choose('product', chosen), choose('product', { ...chosen, price: 6 })]);
  expect(form.values['product']).toEqual({ ...products.漆, price: 6, packings: ['箱'] });
});

const three: Step[] = [choose('product', products.砖), choose('place', { label: 'A1', value: 'A1' }), choose('staff', people.slice(1))];

test.each<[string, Step[], boolean]>([
  ['nothing', [], false],
  ['two choices', three.slice(1), false],
  ['three', three, true],
  ['two in one row, and another one', [choose('staff', people), three[0]!], true],
  ['a text', [type('quantity', '5')], true],
  ['a text that was there before', [type('quantity', '5'), type('quantity', '1')], false],
  ['a code that was scanned', [set({ code: 'MJ-02' })], true],
  ['what code has filled in', [set({ product: 1, place: 'A1', quantity: '9' })], false],
  ['a file', [choose('files', ['a.jpg'])], true],
])('going back would lose it: %s', async (_what, steps, isLost) => {
  const form = formOf({}, { quantity: '1' });
  await enter(form, steps);
  expect(isUnsaved(form)).toBe(isLost);
});

test.each<[string, Step[], string]>([
  ['nothing', [], 'no'],
  ['a choice without the quantity', [choose('product', products.砖)], 'perhaps'],
  ['a code', [set({ code: 'MJ-02' })], 'surely'],
  ['a quantity', [type('quantity', '5')], 'surely'],
  ['what code has filled in', [set({ product: 1 })], 'no'],
])('a line that was not added counts: %s', async (_what, steps, held) => {
  const form = formOf();
  await enter(form, steps);
  expect(heldLine(form, true)).toBe(held);
});

test.each<[string, Given, string]>([
  ['makes no further line', { quantity: '76' }, 'no'],
  ['may be meant as one if nothing is missing: the next piece is often the same', { quantity: '76', place: 'A1' }, 'perhaps'],
])('a proposed quantity that is typed over and put back %s', async (_what, proposed, held) => {
  const form = formOf({ place: { required: true } }, proposed);
  expect(heldLine(form, false)).toBe('no');
  await enter(form, [type('quantity', '40')]);
  expect(heldLine(form, false)).toBe('surely');
  await enter(form, [type('quantity', '76')]);
  expect(heldLine(form, false)).toBe(held);
});

test('what is proposed anew leaves what the user or a choice has filled in', async () => {
  const form = formOf({ product: { propose: stockOf } }, { place: 'A1', quantity: '1' });
  await enter(form, [choose('product', products.砖)]);
  form.propose({ product: 2, place: 'B2', quantity: '2' });
  const { product, place, quantity } = form.values;
  expect([product, place, quantity].map((entry?: Choice) => textOf(entry))).toEqual(['1', 'B2', '48']);
});

test('what another choice has emptied is named once, since a row that may stay empty would not be missed', async () => {
  const form = formOf({ product: { empties: ['quantity'] }, quantity: { required: false } }, { product: 1, quantity: '9000' });
  const emptied = (): string[] => form.takeEmptied().map(({ name }) => name);
  await enter(form, [choose('product', products.漆)]);
  expect([emptied(), emptied()]).toEqual([['quantity'], []]);
  await enter(form, [type('quantity', '8000'), choose('product', products.胶), type('quantity', '7000')]);
  expect(emptied()).toEqual([]);
  await enter(form, [choose('product', products.砖), choose('product', products.胶)]);
  expect([textOf(form.values['quantity']), emptied()]).toEqual(['7000', []]);
});

test('a text that was written at a computer is only too long once the user changes it', async () => {
  const form = formOf({ quantity: { title: '备注', attr: { maxLen: 4 } } }, { quantity: '已联系客户' });
  await enter(form, [choose('product', products['砖'])]);
  expect(faultOf(form)).toBeUndefined();
  await enter(form, [type('quantity', '已联系客户王芳')]);
  expect(faultOf(form)).toBe('备注已经超过4个字');
  expect(faultyRow(form)?.name).toBe('quantity');
});

test('a message leads to the row that it is about, not to another fault above it', () => {
  const form = formOf({ product: { required: true }, quantity: { title: '数量', type: 'select' } }, { quantity: { label: '5箱' } });
  expect(faultOf(form)).toBe('请重新选择“数量”！');
  expect(faultyRow(form)?.name).toBe('quantity');
});
