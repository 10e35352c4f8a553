const saleChannels: Record<string, string | undefined> = {
  DIRECT: '直销',
  DEALER: '经销商',
  STORE: '门店',
  ONLINE: '线上商城',
  PROJECT: '工程项目',
};

/** The name of the channel through which something was sold. */
export const channelName = (code?: string): string => saleChannels[code ?? ''] ?? '其它渠道';
