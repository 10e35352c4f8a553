// Finds numbers that were refused and gave way to other ones. People type too much, or half a piece, read that it can't be, and press 确定 once
// more. Then nothing may be sent that lacks the number: either the server gets it, or the user corrects it.
//
//   node tools/forms/slips.mjs [ROUTE…]      after `npm run web`; all routes take hours
//
// Each form is filled in, and each of its numbers replaced by such a one. A line tells one fault: the route, the number of its tab, the buttons
// that lead to the form, the field, what was typed, and what was sent. It is none if the number was only converted, such as boxes that are sent
// as pieces. Nothing is changed, since no change reaches the server.
import { visitForms } from './forms.mjs';

await visitForms(async (way) => {
  const { reach, fill, press, confirm, type, buttons, numberFields, nameOf, sent } = globalThis.visitor;
  /** What is typed, and the digits that remain of it as a percentage, in 万元, or added to another quantity. */
  const slips = { 1.2345678: '2345678', 88888888: '8888' };
  const told = [];
  const tried = [];
  // The second time, the fields of an added line stand there, too.
  for (const isAdded of [false, true]) {
    const enter = async () => {
      await reach(way);
      await fill();
      return !isAdded || press('添加');
    };
    const standing = () => buttons().map(nameOf).join();
    if (!(await enter())) break;
    let entered = standing();
    for (const [place, name] of numberFields().map(nameOf).entries()) {
      if (tried.includes(name)) continue;
      tried.push(name);
      for (const [typed, digits] of Object.entries(slips)) {
        // The form is gone, or a question stands in front of it.
        if (standing() !== entered) {
          await enter();
          entered = standing();
        }
        const field = numberFields()[place];
        const { value } = field;
        type(field, typed);
        for (let presses = 0; presses < 3 && !sent.length; presses += 1) await confirm();
        const bodies = sent.splice(0);
        const isKept = bodies.some((body) => body.replaceAll('.', '').includes(digits));
        if (bodies.length && !isKept) told.push([name, typed, bodies[0].slice(0, 300)].join(' | '));
        type(field, value);
      }
    }
  }
  return told;
});
