import { connectApi } from '@/api/endpoint';
import { requestClient } from '@/core/requests/requestClient';
import { onSessionEnd } from '@/core/requests/sessionEnd';
import { fonts } from '@/components/fonts';
import { Toast } from '@/core/overlay/Toast';
import { applyPlainFont } from '@/platform/plainText';
import { startFonts } from '@/platform/startFonts';
import { App } from '@/core/App';
import { developer } from './developer';
import { config } from '@/core/config/config';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { session } from './session';
import type { Screen } from '@/core/route';
import { connectRoutes } from './home/isBuilt';
import { appRoutes } from './routes/appRoutes';
import { loadScreen } from './routes/loadScreen';
import { errorReporter } from '@/core/services/errorReporter';

export interface FirstScreen {
  name: string;
  screen: Screen;
}

/** What stands before the first screen is drawn: the services that everything reaches through `App`. */
export function fillApp(): void {
  connectApi(requestClient);
  connectRoutes(appRoutes);
  Object.assign(App, { config, unit, regexp, Toast });
  errorReporter.dingding();
  onSessionEnd((reason) => {
    if (reason === 'elsewhere') return session.logoutDevice();
    void session.end();
    // The screen that asked is gone, and with it whoever would say so.
    unit.Toast.show('登录已过期，请重新登录');
  });
  applyPlainFont(unit.getBrand());
  if (config.environment === 'dev') Object.assign(globalThis, { developer });
}

/**
 * Shows the screen that the user comes to: where the kept session leads, or the login. The work tab comes with the start, and is
 * shown before the server has let the user in; should it refuse, the login takes its place.
 */
export async function showFirstScreen(show: (first: FirstScreen) => void): Promise<void> {
  const areFontsReady = startFonts(fonts);
  let wanted = '';
  const open = async (route: string): Promise<void> => {
    if (route === wanted) return;
    wanted = route;
    await areFontsReady;
    const screen = await loadScreen(route);
    if (!screen) await open('Login');
    else if (route === wanted) show({ name: route, screen });
  };
  const { pathname } = await session.resumeSession((route) => route === 'VodidiMainTab' && void open(route));
  await open(pathname);
}
