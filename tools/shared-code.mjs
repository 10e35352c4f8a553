// Has the web build's page fetch the code that screens share, but not run it: src/platform/allCode.web.ts does, after the login is drawn.
import { readFileSync, writeFileSync } from 'node:fs';

const file = 'dist/web/index.html';
const page = readFileSync(file, 'utf8');
const script = /<script src="([^"]*__common[^"]*)" defer><\/script>/;
if (!script.test(page)) throw new Error(`${file} names no file of shared code`);
writeFileSync(file, page.replace(script, '<link rel="preload" as="script" href="$1">'));
