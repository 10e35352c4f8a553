import { fireEvent, screen } from '@testing-library/react-native';
import { VodidiPurchaseSupplierContract } from '@/screens/vodidi/purchasing/contract/contractScreens';
import { organization } from '../../server/handlers/organization';
import { contracts } from '../../server/handlers/saleProjects/contract';
import { connectStandIn, open, pick, pointsOf, press } from '../standIn';

test('all suppliers can be chosen for a contract, however many there are', async () => {
  const suppliers = Array.from({ length: 21 }, (_, place) => ({ companyId: String(place), shortname: `供应商${place + 1}` }));
  const getChildCompany = (asked: object) => ('pageSize' in asked ? suppliers.slice(0, 20) : suppliers);
  connectStandIn([{ account: { getChildCompany } }, contracts, organization]);
  open(VodidiPurchaseSupplierContract, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  await press('新增');
  await press(/^供应商名称/);
  fireEvent.changeText((await screen.findAllByLabelText('搜索')).at(-1)!, '供应商21');
  await pick('供应商21');
});
