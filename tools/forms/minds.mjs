// Finds where it matters in which order something is entered. People choose one customer, enter the rest, and then choose another one. What is
// sent then has to be the same as if they had chosen that one at once. Others choose the wrong customer and come back to the right one: then the
// form has to stand as it did before.
//
//   node tools/forms/minds.mjs [ROUTE…]      after `npm run web`; all routes take hours
//
// Each form is filled in from the top down, then in other ways. A line tells one difference: the route, the number of its tab, the buttons that
// lead to the form, how it was filled in, and for each field that differs what is sent usually → this time. If the form is refused, its rows are
// compared. A proposal may rightly depend on the order: look at each line. Nothing is changed, since no change reaches the server.
import { visitForms } from './forms.mjs';

await visitForms(async (way) => {
  const { reach, fill, enter, click, press, confirm, buttons, rows, nameOf, choicesOf, codeOf, sent } = globalThis.visitor;

  /** All values in a request, by their places in it. */
  const flat = (value, name = '') => {
    if (value && typeof value === 'object')
      return Object.entries(value).flatMap(([key, inner]) => flat(inner, name ? `${name}.${key}` : key));
    return value === null || value === undefined || value === '' ? [] : [[name, String(value)]];
  };
  const read = (body) => flat(/^[[{]/.test(body) ? JSON.parse(body) : Object.fromEntries(new URLSearchParams(body)));
  const heldIn = ({ form, row }) => form.entries.values[row.name];
  /** What is sent of a form, or held by it if it is refused. Undefined if it could not be filled in that way. */
  const attempt = async (fillIn) => {
    await reach(way);
    if ((await fillIn()) === false) return undefined;
    const held = rows().map((place) => [place.row.title, heldIn(place)?.label]);
    // Questions may follow.
    for (let presses = 0; presses < 3 && !sent.length; presses += 1) await confirm();
    return Object.fromEntries(sent.length ? sent.flatMap(read) : [['refused', 'yes'], ...held]);
  };
  const differing = (one, other) => Object.keys({ ...one, ...other }).filter((name) => one[name] !== other[name]);

  const codes = {};
  const others = [];
  const usual = await attempt(async () => {
    await fill();
    for (const place of rows()) {
      const { name, title } = place.row;
      const code = codeOf(heldIn(place));
      const offered = (await choicesOf(place)).map(codeOf);
      if (!offered.includes(code)) continue;
      codes[name] = code;
      const { disabled, attr } = place.form.lookedUp(place.row);
      const other = offered.find((each) => each !== code);
      if (other && !disabled && !attr.multiple) others.push({ name, title, other });
    }
  });

  const told = [];
  let again;
  const compare = async (how, fillIn) => {
    const found = await attempt(fillIn);
    if (!found || !differing(usual, found).length) return;
    // Some values differ each time, such as the time of day.
    again ??= await attempt(() => fill({ codes }));
    const names = differing(usual, found).filter((name) => usual[name] === again[name]);
    if (names.length) told.push([how, ...names.slice(0, 4).map((name) => `${name}: ${usual[name]} → ${found[name]}`)].join(' | '));
  };
  await compare('from the bottom up', () => fill({ codes, isUpward: true }));
  await compare('a line added, taken out and entered again', async () => {
    const bins = () => buttons().filter((button) => nameOf(button).startsWith('删除'));
    await fill({ codes });
    const before = bins();
    await press('添加');
    const isTakenOut = await click(bins().findLast((bin) => !before.includes(bin)));
    await fill({ codes });
    return isTakenOut;
  });
  for (const { name, title, other } of others) {
    const place = () => rows().find(({ row }) => row.name === name);
    /** Whether it could be chosen. */
    const choose = async (code) => {
      if (place()) await enter(place(), code);
      return Boolean(place()) && codeOf(heldIn(place())) === code;
    };
    await compare(`another ${title} first`, async () => {
      await fill({ codes: { ...codes, [name]: other } });
      if (!(await choose(codes[name]))) return false;
      await fill({ codes, isAgain: true });
    });
    await compare(`another ${title}, and back`, async () => {
      await fill({ codes });
      return (await choose(other)) && choose(codes[name]);
    });
  }
  return told;
});
