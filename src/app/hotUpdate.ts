import { AppState } from 'react-native';
import { alert } from '@/components/overlay/alert';
import { holdsWork } from '@/components/overlay/openWork';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { isFull } from '@/core/unit/texts';
import { fetchUpdate, findUpdate, restart } from '@/platform/updates';

async function install(goOn: () => void): Promise<void> {
  unit.Toast.show('正在更新，完成后会自动重新打开……');
  try {
    await fetchUpdate();
    // Doesn't restart if the user has entered something meanwhile: it would be lost.
    if (!(await holdsWork())) return await restart();
    unit.Toast.show('更新已下载，下次打开时生效');
  } catch (error) {
    unit.Toast.show(isFull(error) ? error : '更新失败，请稍后再试');
  }
  goOn();
}

function offer(goOn: () => void): void {
  alert('发现新版本', '更新后可以使用最新的功能，现在更新吗？', [
    { text: '稍后再说', onPress: goOn },
    { text: '立即更新', onPress: () => void install(goOn) },
  ]);
}

/** Looks for new versions of the application's script, which need no new installation. No other code does that. */
export const hotUpdate = {
  /** Offers a newer script. `callback` runs if there is none, or if the user continues with the current one. */
  async update(callback: () => void = () => {}): Promise<void> {
    try {
      const found = await findUpdate(config.hotUpdateKey);
      if (found) offer(callback);
      else callback();
    } catch (error) {
      unit.warn(['hotUpdate', error]);
    }
  },
};

const day = 24 * 60 * 60 * 1000;

/** Looks for a new version now, and again when the application comes to the front after a day. */
export function watchForUpdates(): void {
  let lookedAt: number;
  const look = (): void => {
    lookedAt = Date.now();
    void hotUpdate.update();
  };
  look();
  AppState.addEventListener('change', (state) => {
    if (state === 'active' && Date.now() - lookedAt >= day) look();
  });
}
