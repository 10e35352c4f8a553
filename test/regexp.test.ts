import { regexp } from '@/core/regexp';
import { isNumber, numberOf, type NumberRule, quantityRule } from '@/vocabulary/quantities';

type Pattern = keyof typeof regexp;

/** Texts that match each pattern, then texts that don't. */
const cases: Partial<Record<Pattern, [string[], string[]]>> = {
  username: [
    ['wang1', 'W_123456789012345678'],
    ['wang', '1wang', 'W_1234567890123456789', 'wang-1'],
  ],
  password: [
    ['Abcd1234', 'A#￥%中文字符'],
    ['Abcd123', 'abcd1234', 'Abcd 1234'],
  ],
  password2: [
    ['abc123', '1234567890abcdef'],
    ['abcdef', '123456', 'ab123', '1234567890abcdefg', 'abc_123'],
  ],
  mobile: [
    ['13800138000', '19912345678'],
    ['15412345678', '19412345678', '1380013800', '138001380001', '23800138000'],
  ],
  tel: [
    ['010-12345678', '0571-1234567-123'],
    ['10-12345678', '01012345678', '010-12345678-12'],
  ],
  phone: [
    ['0571-1234567', '13800138000'],
    ['12345678', '0571-1234567x', 'x13800138000'],
  ],
  identity: [
    ['11010119900307123X', '1101019003071234'],
    ['110101199013071234', '110101900307123', '11010119900307123x', '110101199003071234 '],
  ],
  bankAccount: [
    ['12345678', '12345678901234567890123456'],
    ['1234567', '123456789012345678901234567', '1234 5678'],
  ],
  currency: [
    ['0', '0.00', '12.5', '100'],
    ['01', '1.', '1.234', '-1', '.5', ''],
  ],
  currencyM: [
    ['0.01', '1', '10.00'],
    ['0', '0.0', '0.00', '1.234'],
  ],
  currencyF: [['0', '0.0001'], ['0.00001']],
  currencyMF: [['0.0001'], ['0.0000', '0.00001']],
  currencyS: [['0', '0.000001'], ['0.0000001']],
  currencyMS: [['0.000001'], ['0.000000', '0.0000001']],
  quantity: [
    ['0', '5.', '0.123456789'],
    ['05', '.5', '-1', ''],
  ],
  percent: [
    ['0.01', '0.5', '0.05', '1', '1.50', '99.99', '100', '100.0', '100.00'],
    ['0', '0.0', '0.50', '01', '1.234', '100.01', '101'],
  ],
  posInt: [
    ['1', '10', '12345678901234567890'],
    ['0', '01', '1.0', '-1', ''],
  ],
  negInt: [
    ['-1', '-10'],
    ['-0', '1', '-01'],
  ],
  staffNumber: [
    ['1', 'A00001'],
    ['', 'A000001', 'A-1'],
  ],
  ipAddress: [
    ['0.0.0.0', '192.168.1.254', '255.255.255.255'],
    ['256.1.1.1', '1.1.1', '1.1.1.1.', '1.1.1.1.1', '01.1.1.1', '1.1.1.1 '],
  ],
  creditCode: [
    ['91330100MA27XYHK1J', '123456781234567890'],
    ['91330100MA27XYHK1', '91330100MA27XYHK1O', '9133010OMA27XYHK1J', '91330100ma27xyhk1j'],
  ],
  cname: [
    ['东方机械 2厂', 'ABC'],
    [' 东方', '东方 ', '东方（杭州）', ''],
  ],
};

test.each(Object.entries(cases) as [Pattern, [string[], string[]]][])('%s', (name, [good, bad]) => {
  // Each text is tested twice, since a pattern must not remember its last position.
  const passing = [...good, ...bad, ...good, ...bad].filter((text) => regexp[name].test(text));
  expect(passing).toEqual([...good, ...good]);
});

test('blanks are cut off in one replacement', () => {
  const text = ' \t王 芳\n';
  expect([regexp.trim, regexp.ltrim, regexp.rtrim].map((pattern) => text.replace(pattern, ''))).toEqual(['王 芳', '王 芳\n', ' \t王 芳']);
});

test('what is typed is a number, or none', () => {
  expect(['0', '12', '012', '12.', '12.5', '.5'].map((text) => numberOf(text, { from0: true }))).toEqual([0, 12, 12, 12, 12.5, 0.5]);
  const others = ['', '.', '12,5', '1,280', '12。5', '１２', '12元', '-5', '1e3', '0x10', '1.2.3', '12\n'];
  expect(others.filter((text) => numberOf(text, { from0: true }) !== undefined)).toEqual([]);
  expect(['012', '0', '0.5'].map((text) => numberOf(text, { decimals: 0 }))).toEqual([12, undefined, undefined]);
});

test.each<[string, NumberRule, string[], string[]]>([
  ['any above 0', {}, ['1', '0.50', '0.000001', '12345678901234567890'], ['0', '0.00', '.5', '5.', '012', '-1', '1,280', '1e3', ' 1', '']],
  ['0, too', { from0: true }, ['0', '0.0', '7'], ['00', '-0', '']],
  ['whole ones', { decimals: 0 }, ['1', '10'], ['0', '1.0', '1.', '01']],
  ['two decimals', { decimals: 2 }, ['0.01', '10.00'], ['0.00', '1.234']],
  ['up to 100', { decimals: 2, most: 100 }, ['0.50', '99.99', '100', '100.00'], ['0', '100.01', '101']],
  ['whole pieces, but no bar code', quantityRule('Quantity_Unit'), ['1', '99999999999'], ['0', '0.5', '6901234567892']],
  ['parts of what is measured', quantityRule(), ['0.5', '12345678.1234'], ['0.00', '0.12345', '6901234567892']],
  ['eleven characters', { length: 11 }, ['12345678901', '1234567.123'], ['123456789012', '1234567.1234']],
])('a rule takes %s', (_name, rule, good, bad) => {
  expect([...good, ...bad].filter((text) => isNumber(text, rule))).toEqual(good);
});
