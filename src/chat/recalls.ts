import { type Call, call } from '@/api/endpoint';
import { yavelCommon } from '@/api/yavelCommon';
import { chatTypes } from './chatTypes';

export interface Recalled {
  uid: string;
  msgId: string;
  friend: string;
  msgType: number;
}

/** The request that recalls a message for everybody. Rejects if the server no longer allows that. */
export async function recallOf({ uid, msgId, friend, msgType }: Recalled): Promise<Call> {
  if ((await yavelCommon.messageRecallCheck({ msgId })) !== true) throw '手机时间未同步';
  const peer = msgType === chatTypes.GROUP ? { groupId: friend } : { reviewUserId: friend };
  return call(yavelCommon.messageRecall, { msgId, sendUserId: uid, ...peer });
}
