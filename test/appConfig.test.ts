import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import configure from '../app.config';
import dev from '../settings/dev.json';

const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'settings-'));
afterAll(() => fs.rmSync(folder, { recursive: true }));

/** The application's configuration with the settings of a company. */
function build(settings: object): { updates: object } {
  process.env['SETTINGS'] = path.join(folder, 'company.json');
  fs.writeFileSync(process.env['SETTINGS'], JSON.stringify(settings));
  return configure({ config: { updates: { checkAutomatically: 'NEVER' } } });
}

it('builds for no company but a named one, whose settings are complete', () => {
  delete process.env['SETTINGS'];
  expect(() => configure({ config: {} })).toThrow('SETTINGS');
  const { makers: _, ...pushSettings } = dev.pushSettings;
  expect(() => build({ ...dev, pushSettings })).not.toThrow();
  const { key: _key, ...secret } = dev.yavelSettings.secret;
  expect(() => build({ ...dev, yavelSettings: { ...dev.yavelSettings, secret } })).toThrow('yavelSettings.secret.key');
});

it.each([
  ['no address', undefined, false],
  ['an address that others can answer for', { url: 'http://updates.example/', certificate: 'settings/updates.pem' }, false],
  ['unsigned scripts', { url: 'https://updates.example/', certificate: '' }, false],
  ['signed scripts', { url: 'https://updates.example/', certificate: 'settings/updates.pem' }, true],
])('takes new scripts or not: %s', (_what, hotUpdate, enabled) => {
  expect(build({ ...dev, hotUpdate }).updates).toMatchObject({ checkAutomatically: 'NEVER', enabled });
});
