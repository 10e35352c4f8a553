// Refuses code that the phones' script engine builds wrongly or lacks. Types, browsers, jest and debug builds show no such faults.
import { execFile, execFileSync } from 'node:child_process';
import fs from 'node:fs';
import { promisify } from 'node:util';

const output = 'dist/phones-plain';
const folder = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' }[process.platform];

/** Functions that the engine of React Native 0.86 lacks. A library that checks before it calls one may need an exception here. */
const lacking = new RegExp(
  [
    /\.toSorted\(/,
    /\b(Object|Map)\.groupBy\b/,
    /\bPromise\.(withResolvers|try)\b/,
    /\bArray\.fromAsync\b/,
    /\bIterator\.from\b/,
    /\.(values|keys|entries)\(\)\.(map|filter|take|drop|flatMap|reduce|toArray|forEach|some|every|find)\(/,
  ]
    .map(({ source }) => source)
    .join('|'),
);

/** The functions of a script in their order, each with the objects that it makes and the places where it ends. */
async function functionsOf(compiler, script) {
  const file = `node_modules/${compiler}/hermesc/${folder}/hermesc`;
  const { stdout } = await promisify(execFile)(file, ['-O', '-w', '-dump-bytecode', script], { maxBuffer: 2 ** 30 });
  return stdout
    .split(/^(?=\w*Function<)/m)
    .slice(1)
    .map((code) => ({ name: /<(.*?)>\(/.exec(code)?.[1], made: code.match(/^ +(?:New|Create|Ret)\w*/gm)?.join() }));
}

const faults = new Set();
const options = ['-p', 'android', '-p', 'ios', '--no-bytecode', '--no-minify', '--output-dir', output];
execFileSync(process.execPath, ['tools/expo.mjs', 'export', ...options], { stdio: 'pipe' });
const { fileMetadata } = JSON.parse(fs.readFileSync(`${output}/metadata.json`, 'utf8'));

for (const { bundle } of Object.values(fileMetadata)) {
  const script = `${output}/${bundle}`;
  for (const line of fs.readFileSync(script, 'utf8').split('\n')) if (lacking.test(line)) faults.add(`Not in this engine: ${line.trim()}`);
  // The next compiler builds the same code, except for the faults that were fixed in it.
  const [ours, mended] = await Promise.all(['hermes-compiler', 'hermes-compiler-next'].map((compiler) => functionsOf(compiler, script)));
  ours.forEach(({ name, made }, index) => made !== mended[index]?.made && faults.add(`Built wrongly: ${name}`));
}

console.log([...faults].join('\n') || 'The engine builds the scripts as they are written');
process.exitCode = faults.size ? 1 : 0;
