import { called, group, json } from './endpoint';

export const yavelGroup = group(
  'yavelGroup',
  {
    queryGroupByUserId: json(),
    queryGroupInfoByBatch: json(),
    createCommonGroup: json(),
    createGroupNotice: json(),
    updateGroupName: json(),
    dissolutionGroup: json(),

    queryGroupUserList: json(),
    checkGroupUser: json(),
    managerGroupUser: json(),
    modifyGroupUserAttr: json(),

    queryUserCompany: called(json('/chat/user/queryUserCompany'), () => [{}]),
  },
  '/chat/group/',
);
