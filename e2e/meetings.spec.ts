import { expect } from '@playwright/test';
import { button, signIn, test, words } from './phone';

test('a meeting is called at a place on the map; whoever is there signs in', async ({ page, context }) => {
  await signIn(page, 'wangfang');
  await button(page, '管理').tap();
  await words(page, '日常办公').tap();
  await words(page, '临时会议').tap();
  await button(page, '新增').tap();
  await page.getByLabel('会议名称').fill('开业筹备');
  await page.getByLabel('会议主题').fill('分工');
  for (const row of ['开始时间', '结束时间']) {
    await button(page, new RegExp(`^${row}`)).tap();
    await button(page, '确定').tap();
  }
  await button(page, /^主持人/).tap();
  await words(page, /^陈静/).tap();
  await page.getByLabel('会议地址').fill('米泉路');
  await button(page, /^校验位置/).tap();
  await expect(words(page, '位置不对时，请在地图上点击正确的位置')).toBeVisible();
  await button(page, '确定').tap();
  await button(page, /^部门名称/).tap();
  await words(page, '仓储部').tap();
  await button(page, /^参加员工/).tap();
  await words(page, /^周建国/).tap();
  await button(page, '确定').tap();
  await expect(words(page, '开业筹备')).toBeVisible();

  await words(page, '进行中').tap();
  await button(page, '签到').tap();
  await expect(words(page, '不在签到范围内')).toBeVisible();
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 31.2873, longitude: 121.1645 });
  await button(page, '签到').tap();
  await expect(words(page, '已签到')).toBeVisible();
  await button(page, '结束').tap();
  await page.getByLabel('会议结果').fill('按计划采购');
  await button(page, '确定').tap();
  await words(page, '已结束').tap();
  await expect(words(page, '按计划采购')).toBeVisible();
});
