// Renders the drawings of tools/pictures: the application's own icons as they are, the screens' pictures at three times
// their size. One file serves all screen densities, as browsers know no other. The screen that draws a picture sets its size.
// Needs, once: npm install --no-save --prefix tools sharp
import fs from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';

const source = 'tools/pictures';
const target = 'src/assets/images';

for (const file of fs.readdirSync(source, { recursive: true }).filter((name) => name.endsWith('.svg'))) {
  const output = path.join(target, file.replace('.svg', '.png'));
  fs.mkdirSync(path.dirname(output), { recursive: true });
  const density = file.startsWith('app/') ? 72 : 3 * 72;
  await sharp(path.join(source, file), { density }).png({ palette: true, effort: 10, dither: 0.6 }).toFile(output);
}
