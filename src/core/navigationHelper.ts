import { Layer } from './overlay/Layer';
import { catchSecondTap } from './overlay/OverlayHost';

interface Navigation {
  reset(state: { index: number; routes: { name: string; params?: object }[] }): void;
}

export const navigationHelper = {
  /** Makes the route the only one of the stack. Closes all dialogs and pickers. */
  reset(navigation: Navigation, name: string, params: object = {}): void {
    Layer.closeAll();
    catchSecondTap(Date.now());
    navigation.reset({ index: 0, routes: [{ name, params }] });
  },
};
