// Lets the web build's start run before the file of all that screens share, which grows with them.
import { readFileSync, writeFileSync } from 'node:fs';

const file = 'dist/web/index.html';
const page = readFileSync(file, 'utf8');
const shared = /<script [^>]*__common[^>]*><\/script>/.exec(page)?.[0];
if (!shared) throw new Error(`${file} names no file of shared code`);
writeFileSync(file, page.replace(shared, '').replace('</body>', `${shared}</body>`));
