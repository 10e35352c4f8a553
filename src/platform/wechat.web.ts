export const isSupported = (): boolean => true;
export const registerApp = async (_app: { appid: string; universalLink?: string }): Promise<boolean> => false;
export const isWechatInstalled = async (): Promise<boolean> => false;
export const shareImage = async (_picture: { src: string; scene: number }): Promise<boolean> => false;
