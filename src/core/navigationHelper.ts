import { Layer } from './overlay/Layer';
import { catchSecondTap } from './overlay/OverlayHost';

interface Navigation {
  reset(state: { index: number; routes: { name: string; params?: object }[] }): void;
  navigate(name: string, params?: object): void;
}

export const navigationHelper = {
  /** Makes the route the only one of the stack. What its screens had open goes with them. */
  reset(navigation: Pick<Navigation, 'reset'>, name: string, params: object = {}): void {
    Layer.closeAll();
    catchSecondTap(Date.now());
    navigation.reset({ index: 0, routes: [{ name, params }] });
  },

  navigate: (navigation: Pick<Navigation, 'navigate'>, name: string, params?: object): void => navigation.navigate(name, params),
};
