import { App } from '@/core/App';
import { holdsSystem, messaging, switchSystem } from '@/core/switchSystem';
import { appStore } from '@/core/store/appStore';
import { alipushJumpDetail } from '@/documents/opening/alipushJumpDetail';
import type { HandOver } from '@/documents/opening/handOver';

/** Its landing screen opens what the notification names by itself. */
const crm = 17;

/** Goes to a system's landing screen and on to what the notification names. Whoever doesn't work in that system stays where they are. */
export function toPlatform(sysId: number, handOver: HandOver): void {
  const { navigator } = App;
  const mayEnter = sysId === messaging || holdsSystem(sysId);
  // The session may have run out, which showed when the server was asked about the record.
  if (!navigator || !mayEnter || !appStore.getState().account.token) return;
  if (sysId !== crm) {
    // The landing screen may have to be loaded first.
    const stop = navigator.addListener('state', () => {
      const landing = navigator.getRootState()?.routes[0]?.params as Partial<HandOver> | undefined;
      if (landing?.pushJumpParams !== handOver.pushJumpParams) return;
      stop();
      alipushJumpDetail((route, params) => navigator.navigate(route, params), handOver);
    });
  }
  switchSystem(sysId, handOver);
}
