import icons from '@/assets/icons.json';
import { getAuthByName, getAuthByPageId, getAuthMenuList, getPointRelPath, getSameLevelAuthMenuList } from '@/core/user/authorities';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { crmMenu } from '@/core/menus/crm';
import { extraMenus, purchaseRequestMenu } from '@/core/menus/extraMenus';
import { groupMenu } from '@/core/menus/group';
import { lesMenu } from '@/core/menus/les';
import type { MenuEntry } from '@/core/menus/menu';
import { menuTables } from '@/core/menus/menuTables';
import { momMenu } from '@/core/menus/mom';
import { menuList } from '@/core/menus/vodidiMenu';
import { zezeva2Menu } from '@/core/menus/zezeva2';
import { quickMenu } from '@/app/home/workMenus';
import { appRoutes } from '@/app/routes/appRoutes';
import { pendingRoutes } from '@/app/routes/pendingRoutes';
import { appStore } from '@/core/store/appStore';
import { systemList } from '@/core/systemList';

const routes = { ...pendingRoutes, ...appRoutes };
const pages = menuTables.flatMap((table) => Object.values(table.groups).flat());
const repeated = (values: unknown[]) => values.filter((value, index) => values.indexOf(value) !== index);

const signIn = (sysId: number, auth = authoritiesOf(menuTables)) => {
  appStore.dispatch({ type: 'SET_SYSID', sysId });
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth });
};

test('every menu entry opens a route and has a picture, and no page stands in two places', () => {
  const paths = pages.map(([, path]) => path);
  expect(paths.filter((path) => !routes[path])).toEqual([]);
  expect(repeated(paths)).toEqual([]);
  expect(pages.filter(([, , icon]) => !(icon in icons))).toEqual([]);
});

test('every list of documents can be opened from a menu', () => {
  const listed = pages.map(([, path]) => path);
  const lists = Object.keys(appRoutes).filter((name) => appRoutes[`${name}Detail`]);
  // These two open from the tab of messages.
  expect(lists.filter((name) => !listed.includes(name))).toEqual(['VodidiCommonWorkTasks', 'CrmMessage']);
});

test('every system has its first screen', () => {
  expect(systemList.filter(({ path }) => !appRoutes[path])).toEqual([]);
});

test('every authority has an id of its own, and a page grants just the operations below it', () => {
  const authorities = authoritiesOf(menuTables);
  expect(repeated(authorities.map(({ authorityId }) => authorityId))).toEqual([]);

  const granted = new Map<number | undefined, number>();
  for (const { parentId, authorityNum = 0 } of authorities) granted.set(parentId, (granted.get(parentId) ?? 0) + authorityNum);
  const wrong = authorities.filter(({ authorityId, authorityNumAmount = 0 }) => (granted.get(authorityId) ?? 0) !== authorityNumAmount);
  expect(wrong).toEqual([]);
});

const routesOf = (entries: MenuEntry[]): string[] =>
  entries.flatMap(({ path, children = [] }) => [...(path ? [path] : []), ...routesOf(children)]);

test('whoever holds every authority sees all of the ERP menu, with the operations of each page', () => {
  signIn(1);
  const seen = getSameLevelAuthMenuList([...menuList, ...extraMenus.menuDaily, ...extraMenus.menuCard]);
  expect(routesOf(seen)).toEqual(routesOf([...menuList, ...extraMenus.menuDaily, ...extraMenus.menuCard]));
  expect(seen.filter(({ pointList = [] }) => pointList.length < 4)).toEqual([]);
});

test.each([
  [2, zezeva2Menu],
  [4, zezeva2Menu],
  [16, momMenu],
  [17, crmMenu],
  [18, groupMenu],
  [20, lesMenu],
])('whoever holds every authority sees all of the menu of system %i', (sysId, menu) => {
  signIn(sysId);
  const seen = getAuthMenuList(menu, appStore.getState().account.authorities, 'MENU');
  expect(routesOf(seen)).toEqual(routesOf(menu));
  expect(seen.at(-1)?.children?.[0]?.pointList?.map(({ authorityName }) => authorityName)).toContain('查询');
});

test('whoever holds one page sees that page and the groups above it', () => {
  signIn(1, authoritiesOf(menuTables, ['VodidiStockinCommodity']));
  const groups = getSameLevelAuthMenuList(menuList, false).filter(({ level }) => level !== 1);
  expect(groups.map(({ name }) => name)).toEqual(['入库', '商品入库']);
});

test('pages whose numbers the server fixes are found by them', () => {
  signIn(1);
  expect(getAuthByPageId('204')).toMatchObject({ path: 'VodidiSaleOrder', detailPath: 'VodidiSaleOrderDetail' });
});

test('a page is found by its route in any system, and what a message names there is a page of the ERP', () => {
  const messaging = 7;
  for (const sysId of [messaging, 16]) {
    signIn(sysId);
    expect(getPointRelPath('MomWholeLineReport')).toMatchObject({ accessUrl: '/mom/whole-line-report', authorityType: 'MID_MENU' });
    expect(getAuthByName('销售订单')).toMatchObject({ authorityId: 204, detailPath: 'VodidiSaleOrderDetail' });
  }
});

test.each([
  ['whoever may request some purchase', ['VodidiAssetsPurchase'], 'VodidiDailyPurchaseList'],
  ['nobody else', ['VodidiDailyPurchaseList'], ''],
])('the work tab opens the purchase requests, in their place, for %s', (_who, granted, path) => {
  signIn(1, authoritiesOf(menuTables, granted));
  const entries = quickMenu(extraMenus.menuCard, purchaseRequestMenu, getSameLevelAuthMenuList);
  const { pointList = [], ...entry } = entries.find(({ name }) => name === '采购申请')!;
  expect(entry).toMatchObject({ path, icon: 'cart', level: 2, parent: 'approval' });
  expect(pointList.length > 0).toBe(path !== '');
});
