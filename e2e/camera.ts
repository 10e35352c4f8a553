import { renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { LaunchOptions } from '@playwright/test';
import drawCode from 'qrcode-generator';
import { test as base } from './phone';

const [width, height, dot] = [640, 480, 10];
const [black, white] = [16, 235];

/** A film of a label that does not move. The browser shows it over and over. */
function film(code: string): Buffer {
  const drawn = drawCode(0, 'M');
  drawn.addData(code);
  drawn.make();
  const size = drawn.getModuleCount() * dot;
  const picture = Buffer.alloc(width * height, white);
  const [left, top] = [(width - size) >> 1, (height - size) >> 1];
  for (let row = 0; row < size; row += 1)
    for (let column = 0; column < size; column += 1)
      if (drawn.isDark(Math.floor(row / dot), Math.floor(column / dot))) picture[(top + row) * width + left + column] = black;
  const frame = [Buffer.from('FRAME\n'), picture, Buffer.alloc((width * height) / 2, 128)];
  return Buffer.concat([Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420\n`), ...frame, ...frame]);
}

/** Every worker is a process of its own, with a browser and a film of its own. */
const file = path.join(tmpdir(), `camera-${process.pid}.y4m`);
const hold = (code: string): void => {
  writeFileSync(`${file}.new`, film(code));
  // A camera that is just closing goes on with the film that it has.
  renameSync(`${file}.new`, file);
};

interface Camera {
  /** Holds a label still before the camera, for when it is opened the next time. */
  hold: typeof hold;
}

/** A phone with a camera. */
export const test = base.extend<Camera, { launchOptions: LaunchOptions }>({
  permissions: ['camera'],
  launchOptions: [
    async ({ launchOptions }, run) => {
      hold('-');
      const camera = ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${file}`];
      await run({ ...launchOptions, args: [...(launchOptions.args ?? []), ...camera] });
      rmSync(file);
    },
    { scope: 'worker' },
  ],
  hold: ({ page: _page }, run) => run(hold),
});
