import { group, json } from './endpoint';

export const yavelFriend = group(
  'yavelFriend',
  {
    queryFriendList: json(),
    queryNewFriendList: json(),
    addToFriends: json(),
    applyFriendAgree: json(),
    modifyFriendSet: json(),
    removeFriend: json(),

    queryUserBatch: json('/chat/user/queryUserBatch'),
    checkUserIsFriends: json('/chat/user/checkUserIsFriends'),
  },
  '/chat/friend/',
);
