import type { Amount } from '@/core/unit/money';
import { called, change, group, json } from './endpoint';
import type { Person } from './yavelFriend';

interface GroupInfo {
  groupName?: string;
  groupUserNames?: string[];
  headPortrait?: string;
  groupType?: number;
}

/** The settings of a group for one of its members. */
export interface GroupSetting {
  groupName?: string;
  /** 5: if the group has no name, its members' names are shown. */
  groupType?: Amount;
  groupNotice?: string;
  groupNickName?: string;
  /** "0" means off. */
  disturbFlag?: string;
  saveFlag?: string;
  ownerUser?: string;
}

export interface GroupMember extends Person {
  chatUserId: string;
}

interface NewGroup {
  id: string;
  name?: string;
  groupUserNames?: string[];
  headPortrait?: string;
}

/** Status "1" lets users join the group, "0" removes them. */
export interface MemberChange {
  groupId: string;
  chatUserIds: string[];
  groupUserStatus: '0' | '1';
  operationUserId: string;
}

export const yavelGroup = group(
  'yavelGroup',
  {
    queryGroupByUserId: json<object, (GroupInfo & { groupId: string })[]>(),
    /** Groups to which the user doesn't belong are left out. */
    queryGroupInfoByBatch: json<{ groupIds: string[] }, GroupInfo[]>(),
    createCommonGroup: change<{ chatUserIds: string[]; groupImage: string; groupOwnerUser: string }, NewGroup>(),
    createGroupNotice: json(),
    updateGroupName: json(),
    dissolutionGroup: change<{ groupId: string }>(),

    queryGroupUserList: json<
      { groupId: string; groupUserId: string },
      { groupUserSetInfoBo?: GroupSetting; groupUserBos?: GroupMember[] } | undefined
    >(),
    checkGroupUser: json<{ groupId: string }, boolean | undefined>(),
    managerGroupUser: change<MemberChange>(),
    modifyGroupUserAttr: json<{ groupId: string; chatUserId: string; disturbFlag?: string; saveFlag?: string }, void>(),

    queryUserCompany: called(json('/chat/user/queryUserCompany'), () => [{}]),
  },
  '/chat/group/',
);
