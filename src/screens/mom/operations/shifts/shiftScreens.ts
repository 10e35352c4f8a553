import { demoTabs } from '@/components/page/DemoStub';
import { CallList } from '@/documents/CallList';
import { listOf } from '@/documents/screens';
import { startPage } from '../../kit/startPage';
import { calls, raise } from './calls';
import { dispatch } from './dispatch';
import { faults } from './faults';
import { handover } from './handover';
import { startStop } from './startStop';

export const MomProductionStartStop = listOf(startStop);
export const MomProductionFault = listOf(faults);
export const MomProductionHandover = listOf(handover);
export const MomProductionDispatch = listOf(dispatch);

const callScreen = () => listOf(calls, startPage(raise, 'hand', CallList));

export const MomProductionCall = callScreen();
/** The screen of calls again: its menu entry begins with the second tab. */
export const MomProductionCallHandle = callScreen();

/** An empty screen, kept for later lists of approvals. */
const debugging = (title: string) =>
  demoTabs({
    title,
    tabs: [
      { title: '待审批', value: '0' },
      { title: '已审批', value: '1' },
    ],
    lines: [` ${title} - 数据列表 `],
  });

export const MomDeviceDebug = debugging('设备调试');
export const MomProgramDebug = debugging('加工程序调试');
