import * as conversations from './conversations';
import * as counters from './counters';
import * as deleting from './deleting';
import * as messages from './messages';
import * as outgoing from './outgoing';
import * as people from './people';
import * as saving from './saving';
import { open } from './storage';

const { setFriend, updateFriend, updateFriendList, getGroupExists, getSender } = people;
const { getStatistics, setStatistics } = counters;
const { save, saveFriendRequest } = saving;

/** The local chat store, which the messaging screens read. Each row has an owner. */
export const chatDb = {
  open,
  save,
  saveFriendRequest,
  ...outgoing,
  ...messages,
  ...conversations,
  ...deleting,
  setFriend,
  updateFriend,
  updateFriendList,
  getGroupExists,
  getSender,
  getStatistics,
  setStatistics,
};
