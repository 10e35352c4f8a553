import { Linking, Platform } from 'react-native';
import { common } from '@/api/common';
import { alert } from '@/components/overlay/alert';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';

/** 2.3.10 counts as 20310; what is not a version counts as 0. */
function versionNumber(version?: string | null): number {
  const parts = (version ?? '').split('.').map((part) => part.padStart(2, '0'));
  return Number(parts.join('')) || 0;
}

/** Offers an update when the application is older than the server's newest; rejects when there is none to offer. */
export async function checkAppVersion(): Promise<string> {
  if (config.APPREVIEW) throw new Error('当前处于审核状态');
  const answer = await common.getAppUpdate({ plat: Platform.OS.toUpperCase() });
  if (versionNumber(unit.getVersion()) >= versionNumber(answer?.[0]?.version)) throw new Error('版本已是最新');
  alert('更新提醒', '您当前软件版本过低，已影响正常功能使用，请立即更新到最新版', [
    { text: '立即更新', onPress: () => void Linking.openURL(config.urls.download) },
  ]);
  return '';
}
