import { expect } from '@playwright/test';
import { button, colleague, confirm, option, signIn, test, turnTo, words } from './phone';

test('overtime is requested, approved by somebody else from a notice, and can still be read', async ({ page }) => {
  await signIn(page, 'zhoujianguo');
  await button(page, '管理').tap();
  await words(page, '日常办公').tap();
  await words(page, '加班申请').tap();
  await button(page, '新增').tap();
  await button(page, /^加班日期/).tap();
  await confirm(page);
  for (const [row, hour] of [
    ['开始时间', '18时'],
    ['结束时间', '20时'],
  ] as const) {
    await button(page, new RegExp(`^${row}`)).tap();
    await turnTo(page, hour);
    await confirm(page);
  }
  await page.getByLabel('备注').filter({ visible: true }).last().fill('出口订单装柜');
  await confirm(page);
  await expect(words(page, '出口订单装柜')).toBeVisible();
  await page.getByRole('button', { name: '提交' }).filter({ visible: true }).first().tap();
  await button(page, '确认').tap();
  await expect(words(page, '操作成功')).toBeVisible();

  const approver = await colleague(page, 'shenguoping');
  await words(approver, '我的').tap();
  await words(approver, '模拟推送').tap();
  await button(approver, '模拟: 加班申请审批').tap();
  await button(approver, '审批').tap();
  await button(approver, /^审批结果/).tap();
  await option(approver, '同意').tap();
  await confirm(approver);
  await expect(words(approver, '操作成功')).toBeVisible();
  await approver.context().close();

  await page.getByRole('tab', { name: '已生效' }).tap();
  await page.getByText('出口订单装柜').filter({ visible: true }).first().tap();
  await expect(words(page, /^沈国平/)).toBeVisible();
  await expect(button(page, '审批')).toBeHidden();
});

test('a film goes on where it was left, and an exam has its answers when it is opened again', async ({ page }) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '日常办公').tap();
  await words(page, '学习课程').tap();
  await words(page, '文档课程').tap();
  await words(page, '视频课程').tap();
  await button(page, '查看叉车驾驶与日常点检').tap();
  const film = page.locator('video').last();
  const second = (): Promise<number> => film.evaluate((video: HTMLVideoElement) => video.currentTime);
  await button(page, '开始学习').tap();
  // The film of 90 seconds was last stopped at 47.
  await expect.poll(second).toBeGreaterThan(48.5);
  await button(page, '返回').tap();
  await button(page, '开始学习').tap();
  await expect.poll(second).toBeGreaterThan(48);
  await button(page, '返回').tap();
  await expect(words(page, '综合评分')).toBeVisible();
  await button(page, '返回').tap();

  await words(page, '视频课程').tap();
  await words(page, '考试').tap();
  const enter = page.getByRole('button', { name: '进入考试' }).filter({ visible: true }).first();
  await enter.tap();
  await option(page, 'A. 5公里').tap();
  await button(page, '返回').tap();
  await enter.tap();
  await expect(option(page, 'A. 5公里')).toBeChecked();
  await button(page, '提交').tap();
  await button(page, '确认').tap();
  await expect(words(page, '试卷已提交')).toBeVisible();
  await words(page, '已考试').tap();
  await expect(words(page, '仓库安全考试')).toBeVisible();
});

test('a task that a record makes is done there, and gone on return', async ({ page }) => {
  await signIn(page, 'yaojinlong');
  await words(page, '我的').tap();
  await words(page, '工作任务').tap();
  const task = page
    .getByText(/^WX\d+$/)
    .filter({ visible: true })
    .first();
  const number = await task.innerText();
  await task.tap();
  await button(page, '结束').tap();
  await button(page, '确认').tap();
  await expect(words(page, '操作成功')).toBeVisible();
  await button(page, '返回').tap();
  await expect(words(page, '设备运维')).toBeVisible();
  await expect(words(page, number)).toBeHidden();
});
