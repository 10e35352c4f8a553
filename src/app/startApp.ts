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

/** Prepares the services that all code reaches through `App`, before the first screen is drawn. */
export function fillApp(): void {
  connectApi(requestClient);
  connectRoutes(appRoutes);
  Object.assign(App, { config, unit, regexp, Toast });
  errorReporter.dingding();
  onSessionEnd((reason) => {
    if (reason === 'elsewhere') return session.logoutDevice();
    void session.end();
    // The screen that sent the request is closed, so it can't tell the user.
    unit.Toast.show('登录已过期，请重新登录');
  });
  applyPlainFont(unit.getBrand());
  if (config.environment === 'dev') Object.assign(globalThis, { developer });
}

/**
 * Shows the first screen: that of the stored session, or the login. The work tab is shown even before the server has accepted the session.
 * If the server refuses, the login replaces it.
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
