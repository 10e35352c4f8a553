import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { isSupported, isWechatInstalled, registerApp, shareImage } from '@/platform/wechat';

/** WeChat's number for a chat, in contrast to the user's public page. */
const chat = 0;

let isRegistered = false;

const share = async (src: string): Promise<boolean> => shareImage({ src, scene: chat });

export const wechat = {
  /** Makes the application known to WeChat, once. */
  async register(): Promise<void> {
    if (isRegistered) return;
    const { appId: appid, universalLink } = config.wechat;
    isRegistered = await registerApp({ appid, universalLink }).catch(() => false);
  },

  /** Hands a picture over for a chat of the user's choice. Returns the reason if that was not possible, else undefined. */
  async shareImageToChat(imageUrl?: string): Promise<string | undefined> {
    if (!imageUrl) return '分享图片为空';
    if (!isSupported()) return '此设备不支持';
    await wechat.register();
    if (!(await isWechatInstalled())) return '未安装微信';
    // This doesn't wait until the user really sends the picture.
    share(imageUrl).catch((error: unknown) => unit.warn(['shareImage', error]));
    return undefined;
  },
};
