// Cuts the glyphs named in icon-names.mjs out of a free icon font into the application's own, much smaller one.
// Needs, once: npm install --no-save --prefix tools @tabler/icons-webfont@3 opentype.js@1 svg2ttf@6
import fs from 'node:fs';
import svg2ttf from 'svg2ttf';
import svgpath from 'svgpath';
import { icons } from './icon-names.mjs';

// opentype.js has no named exports for Node, and no default export for bundlers.
const { default: opentype } = await import('opentype.js');
const source = 'tools/node_modules/@tabler/icons-webfont/dist';

/** Icons drawn for this application, on the font's grid of 24 by 24. Holes are drawn counter-clockwise. */
const own = {
  'own-mark':
    'M4.5 4.7a1.9 1.9 0 0 1 3.8 0v12.7h9.8a1.9 1.9 0 0 1 0 3.8H6.4a1.9 1.9 0 0 1-1.9-1.9z M15.8 5a4.2 4.2 0 0 1 0 8.4a4.2 4.2 0 0 1 0-8.4z',
  'own-barcode': 'M2 4h2.4v16h-2.4z M6 4h1.4v16h-1.4z M9 4h2.4v16h-2.4z M13 4h1.4v16h-1.4z M16 4h1.4v16h-1.4z M19 4h3v16h-3z',
  'own-conveyor':
    'M6 14h12a4 4 0 0 1 0 8H6a4 4 0 0 1 0-8z M6 16a2 2 0 0 0 0 4h12a2 2 0 0 0 0-4z M12 17a1 1 0 0 1 0 2a1 1 0 0 1 0-2z' +
    'M7 17a1 1 0 0 1 0 2a1 1 0 0 1 0-2z M17 17a1 1 0 0 1 0 2a1 1 0 0 1 0-2z' +
    'M9 2h6a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2z M9 4v6h6V4z M11 3h2v4h-2z',
  'own-red-packet':
    'M7 2h10a3 3 0 0 1 3 3v14a3 3 0 0 1-3 3H7a3 3 0 0 1-3-3V5a3 3 0 0 1 3-3z M7 4a1 1 0 0 0-1 1v14a1 1 0 0 0 1 1h10a1 1 0 0 0 1-1V5a1 1 0 0 0-1-1z' +
    'M5 6.2C8.5 10.6 15.5 10.6 19 6.2V8.8C15.5 12.6 8.5 12.6 5 8.8z M12 7.5a3.5 3.5 0 0 1 0 7a3.5 3.5 0 0 1 0-7z',
};

/** Reads one of the free fonts. The codes of its glyphs are in its style sheet. */
function openFont(file) {
  const font = opentype.parse(new Uint8Array(fs.readFileSync(`${source}/fonts/${file}.ttf`)).buffer);
  const css = fs.readFileSync(`${source}/${file}.css`, 'utf8');
  const codes = new Map([...css.matchAll(/\.ti-([\w-]+):before\s*{\s*content: "\\(\w+)"/g)].map(([, name, code]) => [name, code]));
  return (name) => {
    const code = codes.get(name);
    if (!code) throw new Error(`No glyph "${name}" in ${file}`);
    const { commands } = font.charToGlyph(String.fromCodePoint(parseInt(code, 16))).path;
    const path = commands.map(({ type, ...at }) => type + ['x1', 'y1', 'x', 'y'].flatMap((key) => at[key] ?? []).join(' '));
    return { code, path: path.join('') };
  };
}

const outline = openFont('tabler-icons');
const filled = openFont('tabler-icons-filled');

function readGlyph(name) {
  if (own[name]) {
    const path = svgpath(own[name])
      .scale(1000 / 24, -1000 / 24)
      .translate(0, 900);
    return { code: (0xe000 + Object.keys(own).indexOf(name)).toString(16), path: path.toString() };
  }
  return name.endsWith('-filled') ? filled(name.replace('-filled', '')) : outline(name);
}

const glyphs = new Map([...new Set(Object.values(icons))].map((name) => [name, readGlyph(name)]));
const drawn = [...glyphs].map(([name, { code, path }]) => `<glyph glyph-name="${name}" unicode="&#x${code};" d="${path}"/>`);
const svgFont = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font horiz-adv-x="1000">
<font-face font-family="icons" units-per-em="1000" ascent="900" descent="-100"/>${drawn.join('\n')}</font></defs></svg>`;
fs.writeFileSync('src/assets/icons.ttf', svg2ttf(svgFont, { ts: 0, copyright: 'Copyright (c) 2020-2026 Pawel Kuna, MIT licence' }).buffer);

const codes = Object.fromEntries(Object.entries(icons).map(([name, glyph]) => [name, glyphs.get(glyph).code]));
fs.writeFileSync('src/assets/icons.json', JSON.stringify(codes, null, 2) + '\n');
