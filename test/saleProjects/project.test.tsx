import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { CustomerRole, ProjectApplication, ProjectCustomer } from '@/api/records/saleProjects/saleProjects';
import type { Choice } from '@/components/picker/choice';
import { appStore } from '@/core/store/appStore';
import { Toast } from '@/core/overlay/Toast';
import { appliedNames } from '@/screens/vodidi/saleProjects/project/applicationLookups';
import { applicationEntry, applicationValuesOf, followUp } from '@/screens/vodidi/saleProjects/project/applicationEntry';
import { approvalBody } from '@/screens/vodidi/saleProjects/project/approvers';
import { chinNumber, getRate } from '@/screens/vodidi/saleProjects/project/bookFigures';
import { addCustomer, checkCustomers } from '@/screens/vodidi/saleProjects/project/poolProject';
import {
  VodidiSaleProductProjectApplyDetail,
  VodidiSaleServiceProjectApply,
  VodidiSaleServiceProjectApplyDetail,
  VodidiSaleServiceProjectPool,
} from '@/screens/vodidi/saleProjects/project/projectScreens';
import { quoteEntry } from '@/screens/vodidi/saleProjects/project/quotes';
import { productProjects, serviceProjects } from '@/screens/vodidi/saleProjects/project/sides';
import { organization } from '../../server/handlers/organization';
import { saleProjects } from '../../server/handlers/saleProjects/project';
import { applications, approve, findApplication, pool } from '../../server/world/saleProjects/project';
import { connectStandIn, open, pointsOf, tap } from '../standIn';

afterEach(() => Toast.hide());

const points = pointsOf(['查询', '新增', '修改', '删除']);
const granted = { authorityId: 1, pointList: points };

const customer = (customerId: string, customerRole: CustomerRole): ProjectCustomer => ({ customerId, customerRole });
const [buyerA, otherA] = [customer('A', 'PURCHASER'), customer('A', 'STAKEHOLDER')];

test.each<[string, ProjectCustomer[], ProjectCustomer, string | undefined]>([
  ['the first one has either role', [], otherA, undefined],
  ['a second buyer', [buyerA], customer('B', 'PURCHASER'), '购买者只能有一个'],
  ['the buyer in another role', [buyerA], otherA, '一个公司只有一个角色'],
  ['the buyer once more', [buyerA], buyerA, '一个公司只有一个角色'],
  ['another contact beside the buyer', [buyerA, customer('B', 'STAKEHOLDER')], customer('B', 'STAKEHOLDER'), undefined],
  ['another contact before there is a buyer', [otherA], otherA, undefined],
  ['a party that is to buy as well', [otherA], buyerA, '一个公司只有一个角色'],
])('customers of a project: %s', (_case, customers, { customerId, customerRole }, fault) => {
  const add = (phone: string) => () =>
    addCustomer(customers, { customerName: { value: customerId }, customerRole: { value: customerRole }, phone: { value: phone } });
  if (fault) expect(add('13800138000')).toThrow(fault);
  else expect(add('13800138000')()).toHaveLength(customers.length + 1);
  expect(add('1380013800')).toThrow('手机号格式不正确');
});

test('somebody has to buy', () => {
  expect(() => checkCustomers([])).toThrow('请添加客户信息');
  expect(() => checkCustomers([otherA])).toThrow('客户信息必须含有购买者');
});

test('items are counted in Chinese', () => {
  const texts = [0, 9, 10, 11, 19, 20, 21, 47, 99].map(chinNumber);
  expect(texts).toEqual(['零', '九', '十', '十一', '十九', '二十', '二十一', '四十七', '九十九']);
});

const material = { label: '产品直接材料成本', value: 20 };
const others = [
  { label: '人工', value: 10 },
  { label: '运输', value: '5' },
];
test.each([
  ['material made dearer', [material, ...others], 100, 2, '45.00%'],
  ['no material', others, 100, 2, '85.00%'],
  ['material named twice', [material, material, ...others], 100, 1, '65.00%'],
  ['no profit', [material, ...others], 35, 1, '0.00%'],
  ['no price', others, undefined, 1, '0.00%'],
])('the rate of profit with %s', (_case, costs, price, factor, rate) => expect(getRate(costs, price, factor)).toBe(rate));

const offered: ProjectApplication = { projectApplyId: '1', projectNo: 'P1', unitName: '片', unitPrice: '100' };

test.each([
  ['12', -88],
  ['120.10', 20.1],
])('an offer of %s', (text, quateProfit) => {
  expect(quoteEntry(offered, { quotation: { value: text } }, true)).toEqual({
    projectApplyId: '1',
    projectNo: 'P1',
    quateUnitName: '片',
    lastFlag: 'YES',
    quatePrice: Number(text),
    quateProfit,
  });
});

test('who decides on both stages is asked for the right one, and the record stays as it was until the server has agreed', () => {
  const approver = (userName: string, approvalType: 'PROJECT_APPLY_APPROVAL' | 'PROJECT_FINAL_APPROVAL', isApprove: boolean) => ({
    userName,
    approvalType,
    isApprove,
    serialNo: 1,
    projectApplyId: '1',
    projectApplyBookId: '7',
  });
  const first = approver('wang', 'PROJECT_APPLY_APPROVAL', false);
  const application = {
    projectApplyApprovalDTOS: [first, approver('wang', 'PROJECT_FINAL_APPROVAL', true), approver('li', 'PROJECT_FINAL_APPROVAL', false)],
  };
  const verdict = { approvalType: { value: 'AGREE' }, approvalRemark: { value: '好' } };
  const decide = (userName: string) => approvalBody(serviceProjects, application, 'PROJECT_FINAL_APPROVAL', userName, verdict);
  const { projectApplyApprovalDTOS: sent, ...body } = decide('wang');
  expect(body).toEqual({ id: '7', projectApplyId: '1', projectApprovalType: 'PROJECT_FINAL_APPROVAL' });
  expect(sent.map(({ approvalResult }) => approvalResult)).toEqual([undefined, 'AGREE', undefined]);
  expect(application.projectApplyApprovalDTOS[1]).not.toHaveProperty('approvalResult');
  expect(() => decide('li')).toThrow('未到本人审批');
  expect(() => decide('zhao')).toThrow('您没有权限审批当前数据');

  // If the server doesn't say whose turn it is, it decides itself. For products it always says so.
  const part = { ...first, isApprove: undefined };
  const untold = { projectApplyApprovalDTOS: [part, { ...part, userName: 'li', serialNo: 2 }, { ...part, serialNo: 3 }] };
  const { projectApplyApprovalDTOS: all } = approvalBody(serviceProjects, untold, 'PROJECT_APPLY_APPROVAL', 'wang', verdict);
  expect(all.map(({ approvalResult }) => approvalResult)).toEqual(['AGREE', undefined, 'AGREE']);
  expect(() => approvalBody(productProjects, untold, 'PROJECT_APPLY_APPROVAL', 'wang', verdict)).toThrow('未到本人审批');
});

describe('applying for a project', () => {
  const kept: ProjectApplication = {
    projectName: '大堂',
    projectPoolNo: 'X1',
    customerId: 'C',
    customerName: '春晖',
    managerId: '6',
    managerName: '赵',
    managerNo: 'ZH5',
    departmentId: '5',
    departmentName: '销售部',
    unitPrice: 12.5,
    orderQuantity: 3,
    payBatch: 2,
  };
  const product = { productId: 'P', productName: '砖', classId: 'K', baseUnitName: '片', unitType: 'Quantity_Unit' };

  test('what is changed again is sent as it was', () => {
    const values = applicationValuesOf({
      ...kept,
      ...product,
      projectType: 'UPDATE_SCHEME',
      productType: '[{"id":"1","groupName":"瓷砖"}]',
    });
    const sent = applicationEntry(productProjects, values, 9);
    expect(sent).toMatchObject({
      projectName: '大堂',
      projectPoolNo: 'X1',
      customerId: 'C',
      managerId: '6',
      managerCode: 'ZH5',
      departmentId: '5',
      moduleId: 9,
      productId: 'P',
      unitName: '片',
      unitType: 'Quantity_Unit',
      unitPrice: '12.5',
      orderQuantity: '3',
      payBatch: '2',
      projectType: 'UPDATE_SCHEME',
    });
    expect(JSON.parse(sent.productType!)).toMatchObject([{ id: '1', groupName: '瓷砖' }]);
  });

  test('of another product nothing is sent that only the last one had', () => {
    const values = applicationValuesOf({
      ...kept,
      ...product,
      colorId: 'R',
      colorName: '红',
      dimension: '600×600',
      projectType: 'EXISTING_SCHEME',
    });
    const paint = { label: '漆', value: 'Q', productId: 'Q', productName: '漆', unitName: '千克' };
    const sent = applicationEntry(productProjects, { ...values, product: paint }, 9);
    expect(sent).toMatchObject({ productId: 'Q', colorId: '', colorName: '', dimension: '', unitName: '千克' });
    const designed = {
      ...values,
      product: undefined,
      projectScheme: { value: 'DESIGN_NEW_SCHEME' },
      className: { label: '瓷砖', value: 'K' },
    };
    expect(applicationEntry(productProjects, designed, 9)).toMatchObject({ productId: '', className: '瓷砖', colorName: '', unitName: '' });
  });

  test('a service is sold once, and comes from the pool only when it has a number there', () => {
    const values = applicationValuesOf({ ...kept, ...product, projectPoolNo: undefined });
    const sent = applicationEntry(serviceProjects, values, 9);
    expect(sent).toMatchObject({ orderQuantity: 1, unitPrice: '12.5' });
    expect(sent).not.toHaveProperty('projectPoolNo');
  });

  test('pieces are whole as long as nobody knows in what it is counted', () => {
    const values = applicationValuesOf({ ...kept, ...product, unitType: undefined, orderQuantity: '2.5' });
    const fault = '数量请输入大于0的数（计件商品为整数，其他最多4位小数）';
    expect(() => applicationEntry(productProjects, values, 9)).toThrow(fault);
  });

  test('another project takes back what was chosen for the last one, and brings its customer', () => {
    const values = applicationValuesOf({ ...kept, ...product });
    const next = { ...values, project: { approveNo: 'X2', customerId: 'D', customerName: '北岸' } };
    const settled = { ...next, ...followUp('project', next) };
    expect(settled).toMatchObject({ customer: { label: '北岸', value: 'D' }, product: undefined, budgetUnitPrice: undefined });
    expect(followUp('project', { ...next, project: { approveNo: undefined, customerId: 'D' } }).customer).toBeUndefined();
    // Changing a product's design keeps the product.
    expect(followUp('projectScheme', { ...values, projectScheme: { value: 'UPDATE_SCHEME' } })).toEqual({});
    expect(followUp('projectScheme', { ...values, projectScheme: { value: 'DESIGN_NEW_SCHEME' } })).toHaveProperty('product', undefined);
    // Values that were typed for one product are not sent for the next.
    const gone = { product: undefined, budgetUnitPrice: undefined, orderQuantity: undefined };
    expect(followUp('customer', values)).toMatchObject(gone);
    expect(followUp('customer', { budgetUnitPrice: { value: '5' } })).not.toHaveProperty('budgetUnitPrice');
  });
});

describe('on the screens', () => {
  const refusal = { text: '' };
  const { updateProjectPool } = saleProjects.vodidiSale;
  const table = {
    ...saleProjects,
    vodidiSale: {
      ...saleProjects.vodidiSale,
      updateProjectPool: (body: Parameters<typeof updateProjectPool>[0]) => {
        if (refusal.text) throw refusal.text;
        updateProjectPool(body);
      },
    },
  };
  beforeAll(() => {
    connectStandIn([table, organization], 'wangfang');
    appStore.dispatch({ type: 'SET_STAFFINFO', info: { userName: 'wangfang' } });
  });

  test('a refused project keeps what was typed', async () => {
    const project = pool.find(
      ({ projectName, projectManageType }) => projectName === '正大幕墙外墙维护' && projectManageType === 'SERVICE_PROJECT',
    )!;
    open(VodidiSaleServiceProjectPool, granted);
    await tap('修改', 1);
    fireEvent.changeText(await screen.findByLabelText('需求说明'), '下周进场');
    refusal.text = '项目正在立项';
    await tap('确定');
    await screen.findByText('项目正在立项');
    refusal.text = '';
    expect(screen.getByDisplayValue('下周进场')).toBeTruthy();
    await tap('确定');
    await waitFor(() => expect(project.otherDemand).toBe('下周进场'));
    expect(project.poolCustomerDTOS).toHaveLength(2);
  });

  test('whose turn it is may have changed since the list was read', async () => {
    const application = applications.find(
      ({ workflowFlag, projectManageType }) => workflowFlag === 'TO_BE_PROJECT' && projectManageType === 'SERVICE_PROJECT',
    )!;
    const [own] = application.projectApplyApprovalDTOS;
    own!.isApprove = false;
    open(VodidiSaleServiceProjectApply, granted);
    await tap('审批');
    await screen.findByText('未到本人审批');
    own!.isApprove = true;
    await tap('审批');
    await screen.findByLabelText('审批意见');
    await tap('返回');
  });

  test('a refused service says by whom and why while it waits anew', async () => {
    const application = applications.find(
      ({ workflowFlag, projectManageType, editStatus }) =>
        workflowFlag === 'TO_BE_PROJECT' && projectManageType === 'SERVICE_PROJECT' && editStatus === 'HAS_EDIT',
    )!;
    const { projectApplyId } = application;
    approve(application, 'PROJECT_APPLY_APPROVAL', { userName: 'wangfang', approvalResult: 'NOT_AGREE', approvalContent: '预算不足' });
    open(VodidiSaleServiceProjectApplyDetail, { ...granted, projectApplyId, tabValue: 'TO_BE_PROJECT' });
    await screen.findByText('预算不足');
    screen.getByText(/王芳.*不同意/);
    // A new round begins without any decision.
    application.editStatus = 'HAS_EDIT';
    approve(application, 'PROJECT_APPLY_APPROVAL', { userName: 'wangfang', approvalResult: 'AGREE' });
    expect(application).toMatchObject({
      workflowFlag: 'TO_BE_PROJECT_IN',
      projectApplyApprovalDTOS: [{}, { isApprove: true }, {}, {}, {}],
    });
  });

  test('applications are searched by the names that they have, each once', async () => {
    const named = applications.filter(
      ({ workflowFlag, projectManageType }) => workflowFlag === 'TO_BE_PROJECT' && projectManageType === 'PRODUCT_PROJECT',
    );
    const query = { projectManageType: 'PRODUCT_PROJECT', workflowFlag: 'TO_BE_PROJECT' } as const;
    applications.push({ ...named[0]!, payBatch: 2 });
    const { itemList } = (await appliedNames(query)({})) as { itemList: Choice[] };
    expect(itemList.map(({ value }) => value)).toEqual(named.map(({ projectName }) => projectName));
    applications.pop();
  });

  test('an existing product is not approved for good before it is known of what it is made', async () => {
    const { projectApplyId, ...application } = applications.find(
      ({ workflowFlag, productId }) => workflowFlag === 'WAIT_APPROVAL' && productId === '7002',
    )!;
    open(VodidiSaleProductProjectApplyDetail, { ...granted, ...application, projectApplyId, tabValue: 'WAIT_APPROVAL' });
    await tap('审批');
    fireEvent.changeText(await screen.findByLabelText('审批意见'), '可以');
    await tap('确定');
    await tap('我知道了');
    expect(screen.getByDisplayValue('可以')).toBeTruthy();
    const isDecided = () =>
      findApplication(projectApplyId).projectApplyApprovalDTOS.some(({ approvalContent }) => approvalContent === '可以');
    expect(isDecided()).toBe(false);
  });
});
