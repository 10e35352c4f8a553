import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { api } from '@/api';
import { vodidiCommercial } from '@/api/vodidiCommercial';
import { eachMethod } from '../server/groups';
import { handlers } from '../server/handlers/index';

const src = path.resolve(__dirname, '../src');

const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter((file) => /\.tsx?$/.test(file) && !file.startsWith('api/'));
const code = files.map((file) => readFileSync(path.join(src, file), 'utf8')).join('\n');

test('the stand-in answers every method that the application uses', () => {
  const missing: string[] = [];
  eachMethod({ ...api, vodidiCommercial }, (address, name) => {
    if (!handlers.has(address) && new RegExp(`\\b${name}\\b`).test(code)) missing.push(name);
  });
  expect(missing).toEqual([]);
});

test('a row whose title asks for an amount says which numbers it takes', () => {
  const rows = code.match(/{\s*type: 'input',(?:[^{}]|{[^{}]*})*}/g) ?? [];
  const amounts = rows.filter((row) => /title: '[^']*(?:[数量价]|金额|面积|里程)'/.test(row));
  expect(amounts.length).toBeGreaterThan(100);
  const isSaid = /number[:,]|\.\.\.|disabled: true|readOnly: true/;
  // People write what a vehicle carries in their own way: "5吨".
  expect(amounts.filter((row) => !isSaid.test(row))).toEqual([expect.stringContaining('装载重量')]);
});
