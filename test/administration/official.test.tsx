/*
 * Checks how official documents are handled and how seals are approved and used, partly by calling
 * the rules directly and partly by driving the screens. A screen test hands handler tables to
 * connectStandIn, opens a screen, taps through its dialogs and then reads the outcome from the
 * request or from the world records. Tests share those records, so an order of cases can matter
 * wherever one of them changes a state.
 */
import { screen } from '@testing-library/react-native';
import type { OfficialDocument } from '@/api/records/administration/officialDocuments';
import type { SealUse } from '@/api/records/administration/seals';
import { Toast } from '@/core/overlay/Toast';
import { toRow } from '@/documents/facts';
import type { Page } from '@/documents/operation';
import { officialFacts } from '@/screens/vodidi/administration/official/officialDocuments';
import {
  VodidiControlOfficialHandleDetail,
  VodidiControlSeal,
  VodidiControlSealDetail,
} from '@/screens/vodidi/administration/official/officialScreens';
import { sealEntry } from '@/screens/vodidi/administration/official/seals';
import { officialDocuments } from '../../server/handlers/administration/official';
import { organization } from '../../server/handlers/organization';
import { seals } from '../../server/handlers/administration/seals';
import { receivedDocuments } from '../../server/world/administration/official';
import { seals as applications } from '../../server/world/administration/seals';
import { connectStandIn, open, pointsOf, tap, type } from '../standIn';

const opened = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
afterEach(() => Toast.hide());

test.each<[OfficialDocument['status'], string | undefined, string, string]>([
  ['WAIT_APPROVE', undefined, '申请单号', 'A1'],
  ['DEAL_WITH', undefined, '批准单号', 'B1'],
  ['DEAL_WITH', 'Gm', '申请单号', 'A1'],
])('an official document in %s, opened from %s, has the %s', (status, _sourceType, label, value) => {
  // The first fact alone is under test. For DEAL_WITH the source decides: without one the number
  // is B1, with 'Gm' it is A1 again.
  const [number] = officialFacts({ applyNo: 'A1', billNo: 'B1', status }, { isDetail: false, routeParams: { _sourceType } } as Page);
  expect(toRow(number!)).toMatchObject({ label, value });
});

test.each([
  [undefined, true],
  [false, false],
])('opened with edit %s, a received document can be handled: %s', async (edit, isOffered) => {
  connectStandIn([officialDocuments, organization]);
  const document = receivedDocuments.find(({ status }) => status === 'WAIT_EDIT')!;
  open(VodidiControlOfficialHandleDetail, { ...opened, dealWithId: document.dealWithId, tabValue: 'WAIT_EDIT', edit });
  await screen.findByText(document.title!);
  expect(screen.queryAllByRole('button', { name: '办理' })).toHaveLength(isOffered ? 1 : 0);
  if (!isOffered) return;
  await tap('办理');
  await tap('办理方式');
  await tap('跟踪办理');
  await type('办理内容', '已安排');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(document).toMatchObject({ status: 'WAIT_SIGN', dealWithContent: '已安排' });
  // The record belongs to the shared world, and the next case searches for one in WAIT_EDIT again,
  // so the state is put back here.
  Object.assign(document, { status: 'WAIT_EDIT' });
});

test('the file of an application keeps its name until another one takes its place', () => {
  const seal: SealUse = { fileUrl: 'a/1.pdf', fileName: '合同.pdf' };
  // The record holds a/1.pdf under the name 合同.pdf. An entry with the same url keeps that name
  // although it calls itself 1.pdf; another url brings its own filename, or an empty one if it has
  // none.
  const nameOf = (file: { url: string; filename?: string }[]) => sealEntry({ file }, 1, seal).fileName;
  expect(nameOf([{ url: 'a/1.pdf', filename: '1.pdf' }])).toBe('合同.pdf');
  expect(nameOf([{ url: 'a/2.pdf', filename: '新.pdf' }])).toBe('新.pdf');
  expect(nameOf([{ url: 'a/2.pdf' }])).toBe('');
  expect(nameOf([])).toBe('');
});

test('a seal is used once it is approved, and the server gets its record back without times', async () => {
  const sent = jest.fn();
  const answer = seals.vodidiControl.approvalSealInfo;
  // The wrapper notes the body and then lets the real handler answer, so the screen goes on as
  // usual. Its table stands before seals, which has the same method.
  connectStandIn([{ vodidiControl: { approvalSealInfo: (body) => (sent(body), answer(body)) } }, seals, organization]);
  open(VodidiControlSeal, { ...opened, tabIndex: '待使用' });
  await tap('使用');
  await screen.findByText('您确定要使用吗');
  await tap('确认');
  await screen.findByText('操作成功');
  const [body] = sent.mock.calls[0]!;
  expect(body).toMatchObject({ approvalStateFinal: 'Use', sealApprovalTypeList: [{ sealType: '公司公章' }] });
  expect(Object.keys(body)).not.toEqual(expect.arrayContaining(['createDate']));
  expect(Object.keys(body)).not.toEqual(expect.arrayContaining(['staff']));
});

test('who decides further up is not held back by what the first decision allowed', async () => {
  connectStandIn([seals, organization]);
  const seal = applications.find(({ approvalState }) => approvalState === 'Wait_Up_Audit')!;
  // The record already carries a refusal in isAudit while it waits for the higher decision. This
  // makes sure that the case is really given before the screen is opened.
  expect(seal.isAudit).toBe(false);
  open(VodidiControlSealDetail, { ...opened, sealApprovalId: seal.sealApprovalId, tabValue: 'Wait_Audit' });
  await tap('审批');
  await tap('审批结果');
  await tap('不同意');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(seal.approvalState).toBe('Invalid');
});
