// Arranges the scripts of the web build for a quick start.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const site = 'dist/web';
let page = readFileSync(`${site}/index.html`, 'utf8');

function replaceScript(name, replace) {
  const tag = new RegExp(`<script src="([^"]*/${name}-[^"]*)" defer></script>`);
  if (!tag.test(page)) throw new Error(`The page has no script ${name}`);
  page = page.replace(tag, (_tag, file) => replace(file));
}

// The code that screens share is fetched after the first picture, or with the first screen that needs it: src/platform/allCode.web.ts.
replaceScript('__common', (file) => `<meta name="all-code" content="${file}">`);

// Browsers compile the two halves of the modules side by side. The last lines, which start the application, get a script of their own:
// for each error that a library catches while it starts, the browser reads the whole script again.
replaceScript('index', (file) => {
  const code = readFileSync(site + file, 'utf8');
  const middle = code.indexOf('\n__d(', code.length / 2);
  const modules = file.replace('.js', '-modules.js');
  writeFileSync(site + modules, code.slice(0, middle));
  const end = code.indexOf('\n__r(');
  writeFileSync(site + file, code.slice(middle, end));
  const start = file.replace('.js', '-start.js');
  writeFileSync(site + start, code.slice(end));
  return [modules, file, start].map((script) => `<script src="${script}" defer></script>`).join('');
});

// The font of the icons is loaded with the scripts, so that the first picture has it. Otherwise the page would be laid out twice.
const icons = readdirSync(`${site}/assets/src/assets`).find((name) => /^icons\..*ttf$/.test(name));
if (!icons) throw new Error('The site has no icons');
page = page.replace('</head>', `<link rel="preload" as="font" href="/assets/src/assets/${icons}" crossorigin></head>`);

writeFileSync(`${site}/index.html`, page);
