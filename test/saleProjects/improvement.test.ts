import type { ImprovementItem } from '@/api/records/saleProjects/improvements';
import { addText, entryOf, type ImprovementForm, improvementBody, toForm } from '@/screens/vodidi/saleProjects/improvement/improvementForm';

const items: ImprovementItem[] = [
  { detailType: 'annex_note', attachment: '流程图', url: 'flow.png' },
  { detailType: 'desired_results', content: '更快' },
  { detailType: 'requirements_details', content: '自动对账' },
  { detailType: 'purpose_of_requirements', content: '更快' },
];
const save = (texts: Partial<Record<keyof ImprovementForm, string>>, said = items) =>
  improvementBody({ values: Object.fromEntries(Object.entries(texts).map(([name, value]) => [name, { value }])), items: said });

test.each([
  [{}, items.slice(0, 3), '需求目的不能为空'],
  [{ phone: '1380000', email: 'nobody' }, items, '请输入正确的手机号'],
  [{ phone: '021-59570118', email: 'li@-a.cn' }, items, '请输入正确的邮箱'],
  [{ email: 'li@a..cn' }, items, '请输入正确的邮箱'],
])('a request with %j is refused', (texts, said, fault) => expect(() => save(texts, said)).toThrow(fault));

test('a request has its items by topic, and a kind that is not listed in words', () => {
  expect(save({ demandType: '问题修复', email: 'li.min+erp@a-b.cn' })).toMatchObject({
    demandType: '问题修复',
    demandOther: '',
    phone: '',
    itemDTOS: items.toReversed(),
  });
  expect(save({ demandType: '培训' })).toMatchObject({ demandType: '其他', demandOther: '培训' });
  expect(toForm({ demandType: '其他', demandOther: '培训' })).toMatchObject({ demandType: { value: '培训' } });
});

test('a text stands once under a topic', () => {
  expect(() => addText(items, 'desired_results', '更快')).toThrow('重复添加');
  expect(addText(items, 'requirements_details', '更快')).toHaveLength(5);
});

test('a date goes back as it came, unless it was changed', () => {
  const send = (value: string) => entryOf({ values: { planCompletionTime: { value } }, items }, { planCompletionTime: '2026.05.01' });
  expect(send('2026-05-01').planCompletionTime).toBe('2026.05.01');
  expect(send('2026-05-02').planCompletionTime).toBe('2026-05-02');
});
