import { screen } from '@testing-library/react-native';
import { connectApi } from '@/api/endpoint';
import { CrmCustomerClue, CrmCustomerClueTracking } from '@/screens/crm/customers/leads/leadScreens';
import { CrmBusinessTripTaskApplyVisit } from '@/screens/crm/customers/visits/visitScreens';
import { LesLineReplenish } from '@/screens/les/material/materialScreens';
import { MomProductionChangeover } from '@/screens/mom/operations/changeover/changeoverScreens';
import { MomProductionFeeding } from '@/screens/mom/operations/feeding/feedingScreens';
import { MomProductionHandover, MomProductionStartStop } from '@/screens/mom/operations/shifts/shiftScreens';
import { MomProductionWholeLineSort } from '@/screens/mom/operations/sorting/sortingScreens';
import { MomOperationDelivery } from '@/screens/mom/quality/delivery/deliveryScreens';
import { MomQualityPatrolInspection } from '@/screens/mom/quality/patrol/patrolScreens';
import { MomQualityFlowProcess } from '@/screens/mom/quality/processes/processScreens';
import { handlers } from '../server/handlers/index';
import { open, pointsOf, press } from './standIn';

beforeAll(() => {
  const answer = async (path: string, body: unknown) => handlers.get(path.replace(/^\//, ''))!(body, 'wangfang', 0);
  connectApi({ get: answer, post: answer });
});

test.each([
  { name: '签离', Screen: CrmBusinessTripTaskApplyVisit },
  { name: '跟踪', Screen: CrmCustomerClueTracking },
  { name: '分配', Screen: CrmCustomerClue },
  { name: '换型', Screen: MomProductionChangeover, ticks: true },
  { name: '确认', Screen: MomProductionHandover, ticks: true },
  { name: '开机', Screen: MomProductionStartStop },
  { name: '开始', Screen: MomProductionFeeding },
  { name: '排序', Screen: MomProductionWholeLineSort },
  { name: '检验', Screen: MomQualityFlowProcess },
  { name: '检验', Screen: MomQualityPatrolInspection },
  { name: '检验', Screen: MomOperationDelivery },
  { name: '修改', Screen: LesLineReplenish },
])('$name can be pressed by whoever may only see its page: the server decides', async ({ name, Screen, ticks }) => {
  open(Screen, { authorityId: 7, pointList: pointsOf(['查询']) });
  if (ticks) await press(/^选择/);
  const [button] = await screen.findAllByRole('button', { name });
  expect(button).toBeEnabled();
});
