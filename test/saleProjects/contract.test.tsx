import { fireEvent, screen } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { contractBody, type ContractForm, toForm } from '@/screens/vodidi/saleProjects/contract/contractForm';
import { VodidiSaleCustomerContract } from '@/screens/vodidi/saleProjects/contract/contractScreens';
import { customerLabel } from '@/screens/vodidi/saleProjects/contract/saleContracts';
import { contracts } from '../../server/handlers/saleProjects/contract';
import { organization } from '../../server/handlers/organization';
import { contracts as signed } from '../../server/world/saleProjects/contract';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

const points = ['查询', '新增', '修改'];
const opened = { authorityId: 7, pointList: pointsOf(points) };
afterEach(() => Toast.hide());

test.each([
  [{ customerType: 'INTERNATIONAL', shortName: 'Nordlys', companyName: 'Nordlys AS' }, 'Nordlys(G)'],
  [{ customerType: 'INTERNATIONAL', shortName: undefined, companyName: 'Casa Verde' }, 'Casa Verde(G)'],
  [{ customerType: 'INTERNATIONAL' }, ''],
  [{ customerType: undefined, shortName: '', companyName: '北岸商行' }, '北岸商行'],
])('a customer %j is called %j', (customer, label) => expect(customerLabel(customer)).toBe(label));

test('a contract names its orders with their money, or with what they came to at first', () => {
  const orders = [
    { orderNo: 'XS1', money: 20, initialTotalPrice: 25 },
    { orderNo: 'XS2', money: undefined, initialTotalPrice: '7.5' },
  ];
  const contracted = [
    { money: 20, orderNo: 'XS1' },
    { money: '7.5', orderNo: 'XS2' },
  ];
  expect(contractBody('Sales_Contract', { billNo: { value: orders }, file: ['signed.pdf'] })).toMatchObject({
    contractNoDetailDTOS: contracted,
    orderJosn: JSON.stringify(contracted),
    orderNo: 'XS1,XS2',
    wordPath: 'signed.pdf',
  });
  expect(contractBody('Sales_Contract', {})).toMatchObject({ contractNoDetailDTOS: [], orderJosn: '[]', orderNo: '', wordPath: '' });
  expect(toForm({ orderJosn: '[{"orderNo":' })).toMatchObject({ billNo: [], file: [] });
});

test('orders that nobody touched stay, though they could not be read, and go with their customer', () => {
  const contract = { customerId: '3', customerName: '甲', orderJosn: '[{"orderNo":', orderNo: 'XS1,XS2' };
  const change = (values: ContractForm) => contractBody('Sales_Contract', { customerName: { value: '3' }, ...values }, contract);
  const contractNoDetailDTOS = [{ orderNo: 'XS1' }, { orderNo: 'XS2' }];
  expect(change({ billNo: { value: [] } })).toMatchObject({ orderJosn: '[{"orderNo":', orderNo: 'XS1,XS2', contractNoDetailDTOS });
  expect(change({ billNo: { value: [{ orderNo: 'XS3' }] } })).toMatchObject({ orderNo: 'XS3' });
  expect(change({ customerName: { value: '4' } })).toMatchObject({ orderJosn: '[]', orderNo: '' });
});

test('a contract can be made with any customer, however many there are', async () => {
  const customers = Array.from({ length: 21 }, (_, place) => ({ companyId: String(place), shortName: `客户${place + 1}` }));
  const getSaleOrSupplierPeopleInfo = (asked: object) => ('pageSize' in asked ? customers.slice(0, 20) : customers).toReversed();
  connectStandIn([{ account: { getSaleOrSupplierPeopleInfo } }, contracts, organization]);
  open(VodidiSaleCustomerContract, opened);
  await press('新增');
  await press(/^客户名称/);
  await tap('客户21');
  await tap('返回');
  expect(screen.queryByLabelText('合同名称')).toBeNull();
});

test('a contract that is changed keeps its number and its orders, whatever becomes of numbering', async () => {
  const refuse = () => {
    throw '编码规则未启用';
  };
  connectStandIn([{ vodidiControl: { getFileCodeByCodeType: refuse } }, contracts, organization]);
  open(VodidiSaleCustomerContract, opened);
  const { contractNo, orderNo } = signed[0]!;
  await tap('修改');
  fireEvent.changeText(await screen.findByLabelText('合同名称'), '展厅合同');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(orderNo).toContain(',');
  expect(signed[0]).toMatchObject({ contractName: '展厅合同', contractNo, orderNo });

  // Without a rule, the number of a new contract is typed.
  await press('新增');
  await screen.findByText('编码规则未启用');
  fireEvent.changeText(screen.getByLabelText('合同编号'), contractNo!);
  expect(screen.getByLabelText('合同编号').props['value']).toBe(contractNo);
});
