import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { api } from '@/api';
import { vodidiCommercial } from '@/api/vodidiCommercial';
import { eachMethod } from '../server/groups';
import { handlers } from '../server/handlers/index';

const src = path.resolve(__dirname, '../src');

test('the stand-in answers every method that the application uses', () => {
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter((file) => /\.tsx?$/.test(file) && !file.startsWith('api/'));
  const code = files.map((file) => readFileSync(path.join(src, file), 'utf8')).join('\n');
  const missing: string[] = [];
  eachMethod({ ...api, vodidiCommercial }, (address, name) => {
    if (!handlers.has(address) && new RegExp(`\\b${name}\\b`).test(code)) missing.push(name);
  });
  expect(missing).toEqual([]);
});
