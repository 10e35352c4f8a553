import { screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { VodidiPurchaseRestock } from '@/screens/vodidi/specialSales/restock/restockScreens';
import { ordering } from '../../server/handlers/ordering/entry';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { restocks } from '../../server/handlers/specialSales/restock';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

afterEach(() => Layer.closeAll());

test('goods are not bought at the price that was meant for another supplier', async () => {
  const queryProductLaseDealPrice = ({ customerId }: { customerId?: string }) => (customerId === '2002' ? 18.5 : 20);
  connectStandIn([{ vodidiOrder: { queryProductLaseDealPrice } }, restocks, ordering, organization, receiving]);
  open(VodidiPurchaseRestock, { authorityId: 7, pointList: pointsOf(['新增']) });
  await tap('补货');
  await press(/^供应商/);
  await pick('青禾建材');
  await screen.findByDisplayValue('20');
  await type('单价', '12');
  await press(/^供应商/);
  await pick('石桥五金');
  await waitFor(() => expect(screen.getByLabelText('单价').props['value']).toBe('18.5'));
});

test('what a colleague has bought since the list was read is not bought again', async () => {
  connectStandIn([restocks, ordering, organization, receiving]);
  open(VodidiPurchaseRestock, { authorityId: 7, pointList: pointsOf(['新增']) });
  await screen.findByText('x240片');
  restocks.vodidiOrder.restock({ ids: ['88004'], businessQuantity: '200', dealPrice: '42', warehouseType: 'LOCAL_WAREHOUSE' });
  await tap('补货', 3);
  await screen.findByDisplayValue('40');
});
