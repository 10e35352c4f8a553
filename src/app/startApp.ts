import { api } from '@/api';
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
import { user } from '@/core/user';
import type { Screen } from '@/core/route';
import { loadScreen } from './routes/loadScreen';
import { errorReporter } from '@/core/services/errorReporter';

export interface FirstScreen {
  name: string;
  screen: Screen;
}

/** What stands before the first screen is drawn: the services that everything reaches through `App`. */
export function fillApp(): void {
  connectApi(requestClient);
  Object.assign(App, { config, unit, regexp, Toast });
  // Some 2,000 methods for whoever picks one by its name: made when first asked for.
  Object.defineProperty(App, 'api', { get: () => api });
  errorReporter.dingding();
  onSessionEnd((reason) => (reason === 'elsewhere' ? session.logoutDevice() : user.logout()));
  applyPlainFont(unit.getBrand());
  if (config.environment === 'dev') Object.assign(globalThis, { developer });
}

/** The screen that the user comes to: where the kept session leads, or the login. */
export async function findFirstScreen(): Promise<FirstScreen> {
  const [{ pathname }] = await Promise.all([session.resumeSession(), startFonts(fonts)]);
  const screen = await loadScreen(pathname);
  return screen ? { name: pathname, screen } : { name: 'Login', screen: (await loadScreen('Login'))! };
}
