import { App } from '@/core/App';
import { holdsSystem, messaging, switchSystem } from '@/core/switchSystem';
import { appStore } from '@/core/store/appStore';
import { alipushJumpDetail } from '@/documents/opening/alipushJumpDetail';
import type { HandOver } from '@/documents/opening/handOver';

/** The home of customer relations opens the notification's record itself. */
const crm = 17;

/** Opens a system's first screen, and then the notification's record. Does nothing if the user doesn't work in that system. */
export function toPlatform(sysId: number, handOver: HandOver): void {
  const { navigator } = App;
  const mayEnter = sysId === messaging || holdsSystem(sysId);
  // The session may have expired when the server was asked about the record.
  if (!navigator || !mayEnter || !appStore.getState().account.token) return;
  if (sysId !== crm) {
    // Waits for the system's first screen, which may have to be loaded.
    const stop = navigator.addListener('state', () => {
      const landing = navigator.getRootState()?.routes[0]?.params as Partial<HandOver> | undefined;
      if (landing?.pushJumpParams !== handOver.pushJumpParams) return;
      stop();
      alipushJumpDetail((route, params) => navigator.navigate(route, params), handOver);
    });
  }
  switchSystem(sysId, handOver);
}
