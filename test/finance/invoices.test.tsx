import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { InvoiceExpress } from '@/api/records/finance/invoices';
import { Toast } from '@/core/overlay/Toast';
import { wechat } from '@/core/services/wechatShare';
import { stepsOf, withAddress } from '@/screens/vodidi/finance/invoices/express';
import { Zezeva2PurchaseInvoice, Zezeva2PurchaseInvoiceDetail } from '@/screens/zezeva/account/invoices/invoiceScreens';
import { invoices } from '../../server/handlers/finance/invoices';
import '../../server/world/zezeva/agentOrders';
import { invoices as issued } from '../../server/world/finance/invoices';
import { connectStandIn, open, press, tap } from '../standIn';

afterEach(() => Toast.hide());

test.each([
  ['RECEIPT', '收', true],
  ['SEND', '运', true],
  ['WAIT_COLLECT', '揽', false],
  ['WAIT_RECEIPT', '开', false],
  ['LOST', '收', true],
  [undefined, '收', true],
])('an express in state %s stands at %s', (status, mark, isPosted) => {
  const steps = stepsOf({ status });
  expect(steps.filter(({ isCurrent }) => isCurrent)).toMatchObject([{ mark }]);
  expect(steps[1]!.subtitle).toBe(isPosted ? '您的发票正在邮寄途中' : undefined);
});

test('an address of codes gets the names of its regions, and one of words stays as it is', async () => {
  connectStandIn([invoices]);
  const page: any = { read: async ({ method, body }: any) => method(body) };
  const codes = { pkProvinece: '310000', pkMarket: '999999', pkRegion: '310114', detailedAddress: '安亭镇' };
  const addressOf = async (express: InvoiceExpress) => (await withAddress(express, page)).consigneeMessage;
  expect(await addressOf(codes)).toBe('上海市  嘉定区 安亭镇');
  expect(await addressOf({ ...codes, consigneeMessage: '米泉路118号' })).toBe('米泉路118号');
});

test.each([
  ['WaitTicket', /^查看/, { id: '7100', tabValue: 'WaitTicket' }],
  ['AlreadyTicket', /^查看/, { id: '7300', tabValue: 'AlreadyTicket' }],
  ['AlreadyTicket', '查看物流', { invoiceNo: issued[3]!.invoiceNo, _detailType: 'Express' }],
])('a row under %s leads by %s to its details', async (tabIndex, label, params) => {
  connectStandIn([invoices]);
  const navigate = open(Zezeva2PurchaseInvoice, { tabIndex });
  await (typeof label === 'string' ? tap(label) : press(label));
  expect(navigate).toHaveBeenCalledWith('screenDetail', expect.objectContaining(params));
});

test.each([
  ['no file', '暂无发票', null],
  ['a picture', '发票非pdf，暂不支持下载', 'invoices/scan.jpg'],
  ['a PDF, however that is written', '下载', 'invoices/SCAN.PDF'],
])('the number of an invoice with %s answers %s', async (_file, answer, localUrl) => {
  connectStandIn([invoices]);
  const { id, invoiceNo } = issued.find((invoice) => (invoice.localUrl ?? null) === localUrl)!;
  open(Zezeva2PurchaseInvoiceDetail, { id, tabValue: 'AlreadyTicket' });
  await tap(invoiceNo);
  await screen.findByText(answer);
});

test('an invoice is shared once, however often that is pressed, and the sheet stays until there is a picture', async () => {
  const makeCode = jest.fn<string | undefined, []>();
  connectStandIn([{ vodidiFinance: { generateInvoicedShareQrCode: makeCode } }, invoices]);
  const toChat = jest.spyOn(wechat, 'shareImageToChat').mockResolvedValue('未安装微信');
  open(Zezeva2PurchaseInvoiceDetail, { id: '7300', tabValue: 'AlreadyTicket' });
  await tap('分享');
  await tap('微信');
  await screen.findByText('二维码图片获取失败');
  expect(toChat).not.toHaveBeenCalled();

  makeCode.mockClear().mockReturnValue('code.png');
  const target = screen.getByText('微信');
  fireEvent.press(target);
  fireEvent.press(target);
  await screen.findByText('分享失败: 未安装微信');
  expect(makeCode).toHaveBeenCalledTimes(1);
  expect(toChat).toHaveBeenCalledWith(expect.stringMatching(/\/code\.png$/));
  await waitFor(() => expect(screen.queryByText('微信')).toBeNull());
});

test('what has arrived through an agent waits for that agent, and for no other company', () => {
  const asked = { businessType: 'AGENT', companyName: '宁波北岸商行' } as const;
  const waiting = (userName: string) => invoices.vodidiFinance.getWaitInvoiceOutList(asked, userName).total;
  expect([waiting('zhoujianguo'), waiting('chunhui_trade')]).toEqual([1, 0]);
});

test('a customer gets the invoices of its own suppliers', () => {
  const { itemList } = invoices.vodidiFinance.getInvoiceOutList({ businessType: 'PURCHASE' }, 'chunhui_trade');
  expect(new Set(itemList.map(({ sellerName }) => sellerName))).toEqual(new Set(['上海筑和建材有限公司']));
});
