// Writes the names of all numeric fields of the server's records into src/core/requests/figures.ts. `npm run fix` does it,
// `npm run check` (--check) refuses a list that is out of date.
import fs from 'node:fs';

const target = 'src/core/requests/figures.ts';

/** Fields that are a number in one record and a text in another. A text that reads as a number is converted. */
const figures = ['customerNumber', 'deliveryDate', 'rebate', 'sort', 'sourceType', 'sysId', 'useTime'];
/** Fields that are never converted, although some records declare them as numbers. */
const others = [
  'endDate',
  'flag',
  'mailboxType',
  'parentId',
  'requiredArrivalTime',
  'size',
  'standardValue',
  'startDate',
  'status',
  'strValue',
  'value',
  'version',
];

/** Finds fields declared as a number or as a text. Types that allow both, such as `Typed` and `string | number`, don't count. */
const declared = /\b(\w+)\??: \(?(number|Amount|string|Id|WrittenDate)\b(?! \| (?:number|string))/g;
const withoutComments = (text) => text.replace(/\/\*[^]*?\*\/|\/\/.*/g, (comment) => comment.replace(/./g, ''));

const files = fs.readdirSync('src/api', { recursive: true }).flatMap((name) => (name.endsWith('.ts') ? [`src/api/${name}`] : []));

/** Where each name is declared as a number, and as a text. */
const places = {};
for (const file of [...files.sort(), 'src/core/store/records.ts']) {
  const lines = withoutComments(fs.readFileSync(file, 'utf8')).split('\n');
  lines.forEach((line, index) => {
    for (const [, name, type] of line.matchAll(declared)) {
      places[name] ??= {};
      places[name][type === 'number' || type === 'Amount' ? 'number' : 'text'] ??= `${file}:${index + 1}`;
    }
  });
}

const numbers = Object.entries(places).filter(([name, { number }]) => number && !others.includes(name));
const faults = numbers.filter(([name, { text }]) => text && !figures.includes(name));
if (faults.length) {
  for (const [name, { number, text }] of faults) console.error(`${name}: a number in ${number}, a text in ${text}`);
  console.error('Correct the type, or say in tools/figures.mjs which of the two counts.');
  process.exit(1);
}

const names = numbers.map(([name]) => name).sort();
const written = `/** Under these names answers have numbers. Written by tools/figures.mjs, from the types of the records. */
export const figures = \`
${names.join('\n')}
\`;
`;
if (!process.argv.includes('--check')) fs.writeFileSync(target, written);
else if (fs.readFileSync(target, 'utf8') !== written) {
  console.error(`${target} is out of date: run \`npm run fix\`.`);
  process.exit(1);
}
