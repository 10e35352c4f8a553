// Installs what the browser tests need: Chromium and a Chinese font. Or CHROMIUM names a browser that is there.
import { spawnSync } from 'node:child_process';
import fs from 'node:fs';

const run = (command, stdio = 'inherit') => spawnSync(command, { shell: true, stdio }).status === 0;

const isRoot = process.getuid?.() === 0;
const isReady =
  process.env.CHROMIUM || (fs.existsSync('/usr/bin/chromium-headless-shell') && run('fc-list :lang=zh | grep -q .', 'ignore'));

// Debian has both as packages. Its Chromium without windows saves the tests a third of their time.
const installFromDebian = () =>
  isRoot && run('apt-get update && apt-get install -y --no-install-recommends chromium-headless-shell fonts-noto-cjk fontconfig');
// Elsewhere Playwright fetches its own Chromium.
const installFromPlaywright = () => run(`npx playwright install --only-shell ${isRoot ? '--with-deps ' : ''}chromium`);

if (!isReady && !installFromDebian() && !installFromPlaywright()) process.exitCode = 1;
