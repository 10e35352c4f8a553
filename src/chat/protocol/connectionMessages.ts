import { type Definitions, message } from './notation';

const fields: Record<string, Record<string, string>> = {
  UserBind: { token: 'string', chatUserId: 'string' },
  Heartbeat: { chatUserId: 'uint64' },
  Response: { code: 'uint32', msg: 'string', recvDate: 'string', data: 'bytes' },
  /** Reports that the messaging account has signed in on a device. */
  UserSignOut: { sysId: 'string', clientNo: 'string', rmk: 'string', clientName: 'string', loginDate: 'string' },
  OfflineMessage: { pullCount: 'uint32', msgContent: 'repeated string', offset: 'string', sort: 'string' },
};

export const connectionMessages: Record<string, Definitions> = Object.fromEntries(
  Object.entries(fields).map(([name, own]) => [name, { [name]: message(own) }]),
);
