// Arranges the scripts of the web build for a quick start.
import { readFileSync, writeFileSync } from 'node:fs';

const site = 'dist/web';
let page = readFileSync(`${site}/index.html`, 'utf8');

function replaceScript(name, replace) {
  const tag = new RegExp(`<script src="([^"]*/${name}-[^"]*)" defer></script>`);
  if (!tag.test(page)) throw new Error(`The page has no script ${name}`);
  page = page.replace(tag, (_tag, file) => replace(file));
}

// What screens share is fetched at once, but run after the login is drawn: src/platform/allCode.web.ts.
replaceScript('__common', (file) => `<link rel="preload" as="script" href="${file}">`);

// Two halves are compiled side by side. Each module stands on lines of its own, and the last line starts the first module.
replaceScript('index', (file) => {
  const code = readFileSync(site + file, 'utf8');
  const middle = code.indexOf('\n__d(', code.length / 2);
  const modules = file.replace('.js', '-modules.js');
  writeFileSync(site + modules, code.slice(0, middle));
  writeFileSync(site + file, code.slice(middle));
  return [modules, file].map((half) => `<script src="${half}" defer></script>`).join('');
});

writeFileSync(`${site}/index.html`, page);
