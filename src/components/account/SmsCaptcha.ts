import { account } from '@/api/account';
import { unit } from '@/core/unit';

/** The requests of an account's server that get a picture and send its text. */
export interface CaptchaService {
  getCaptcha: (picture: { uniqueCode: string }) => Promise<string>;
  send: (request: { uniqueCode: string; picCode: string; mobile: string }) => Promise<unknown>;
}

const platformService: CaptchaService = {
  getCaptcha: async (picture) => (await account.getCaptcha(picture)) ?? '',
  send: async ({ mobile, ...picture }) => {
    const uniquePic = await account.checkPicCode(picture);
    await account.sendMessage({ uniquePic, mobile, messageType: 'TAR_VEX' });
  },
};

/** The picture captcha, and the SMS code that it guards. Signing in, signing up and resetting a password ask for both. */
export class SmsCaptcha {
  /** Tells the server which picture the typed text belongs to. */
  private uniqueCode = unit.getRandomString();

  constructor(private service = platformService) {}

  /** A new picture, as an address. */
  loadPicture = (): Promise<string> => this.service.getCaptcha({ uniqueCode: this.uniqueCode });

  /** Has the code sent to the phone. Rejects with a message for the user. */
  async sendCode(mobile: string, picCode: string): Promise<void> {
    if (!mobile) throw '手机号不能为空';
    if (!picCode) throw '图形验证码不能为空';
    await this.service.send({ uniqueCode: this.uniqueCode, picCode, mobile });
  }
}
