import { fireEvent, screen } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { VodidiSaleProjectDemand } from '@/screens/vodidi/afterSale/projectDemands/projectDemandScreens';
import { organization } from '../../server/handlers/organization';
import { projectDemands as handlers } from '../../server/handlers/afterSale/projectDemands';
import { projectDemands } from '../../server/world/afterSale/projectDemands';
import { connectStandIn, open, press, tap } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test('the demand whose lines were pressed is handled whole, and what was typed survives a refusal', async () => {
  const refusal = { vodidiOrder: { dealCustomerDemand: jest.fn(handlers.vodidiOrder.dealCustomerDemand) } };
  refusal.vodidiOrder.dealCustomerDemand.mockImplementationOnce(() => {
    throw '网络繁忙';
  });
  connectStandIn([refusal, handlers, organization], 'wangfang');
  // The demand names no handler, so the user who handles it becomes the handler.
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { uname: 'wangfang' } });
  const demand = projectDemands.find(({ demandStatus, itemDTOS }) => demandStatus === 'Approval_Agree' && itemDTOS?.length === 3)!;
  open(VodidiSaleProjectDemand, { tabValue: 'Approval_Agree' });
  await tap('待处理');
  await tap('处理', -1);
  expect(await screen.findByText('请先选择项目需求')).toBeTruthy();

  await press(`选择${demand.customerName}的项目需求`);
  await tap('处理', -1);
  fireEvent.changeText(await screen.findByLabelText('处理意见'), '先勘察');
  await tap('确定');
  expect(await screen.findByText('网络繁忙')).toBeTruthy();
  await tap('确定');
  expect(await screen.findByText('操作成功')).toBeTruthy();
  expect(demand.demandStatus).toBe('Handle_Wait');
  expect(demand.itemDTOS).toEqual(Array(3).fill(expect.objectContaining({ staffName: '王芳', dealView: '先勘察' })));

  // The demand has left the list and can't be handled again.
  await tap('处理', -1);
  expect(await screen.findByText('请先选择项目需求')).toBeTruthy();
});
