/*
 * Manages chat groups and reports their changes to the members. Requests that change an existing
 * group or show its member list go through `groupOf`, which ensures that the caller belongs to it;
 * removing others and dissolving also require the owner. Changes are written into the group
 * objects shared through the state, and then `notify` puts system news into the readers'
 * mailboxes. Who hears of a change depends on when the member list is read, so the order of these
 * steps matters.
 */
import type { MemberChange } from '@/api/yavelGroup';
import { systemTypes } from '@/chat/chatTypes';
import type { Handlers } from '../handlers/handler';
import { asUser } from './answers';
import { notify } from './messages';
import { addGroup, addMembers, type ChatGroup, type ChatUser, findGroup, findUser, groups, isMember } from './state';

/**
 * Gives the same refusal for an unknown group and for one the caller isn't in. The returned object
 * is the shared one, so callers change the group by assigning to it.
 */
function groupOf(me: ChatUser, { groupId }: { groupId: string }): ChatGroup {
  const group = findGroup(groupId);
  if (!group || !isMember(group, me.chatUserId)) throw '你已不在该群聊中';
  return group;
}

/**
 * Replaces the member objects by their nicknames, so members' personal settings stay out of group
 * lists.
 */
const infoOf = ({ members, ...group }: ChatGroup) => ({ ...group, groupUserNames: members.map(({ groupNickName }) => groupNickName) });

/** Tells all readers that somebody has joined or left. People who left are told, too. */
function tellOfMembers(group: ChatGroup, type: number, operator: ChatUser, ids: string[], readers: string[]): void {
  // Sends one notice per member and reader: two newcomers and three readers make six.
  for (const memberId of ids) {
    const news = { groupId: group.groupId, operatorId: operator.chatUserId, operatorName: operator.nikeName };
    const memberName = findUser(memberId)?.nikeName ?? '';
    readers.forEach((reader) => notify(reader, type, { ...news, memberId, memberName }));
  }
}

const idsOf = ({ members }: ChatGroup): string[] => members.map(({ chatUserId }) => chatUserId);

function createGroup(me: ChatUser, { chatUserIds }: { chatUserIds: string[] }) {
  // The creator is passed separately as the owner, and isn't announced as a newcomer even if the
  // client lists them.
  const others = chatUserIds.filter((id) => id !== me.chatUserId);
  const group = addGroup(me.chatUserId, others);
  tellOfMembers(group, systemTypes.GroupUserAdd, me, others, idsOf(group));
  const { groupId: id, groupName: name, headPortrait, groupUserNames } = infoOf(group);
  return { id, name, headPortrait, groupUserNames };
}

function changeMembers(me: ChatUser, change: MemberChange): void {
  const group = groupOf(me, change);
  const ids = change.chatUserIds;
  // Taken before any change: it shows who is really new, and still contains those about to be
  // removed.
  const before = idsOf(group);
  if (change.groupUserStatus === '1') {
    addMembers(group, ids);
    // People who were already members aren't announced again. With members a and b, adding b and c
    // brings news of c alone.
    const added = ids.filter((id) => !before.includes(id));
    return tellOfMembers(group, systemTypes.GroupUserAdd, me, added, idsOf(group));
  }
  // Any status other than "1" removes. Members may remove themselves alone; a list with anybody
  // else in it needs the owner.
  const isLeaving = ids.length === 1 && ids[0] === me.chatUserId;
  if (!isLeaving && group.ownerUser !== me.chatUserId) throw '只有群主可以移除成员';
  group.members = group.members.filter(({ chatUserId }) => !ids.includes(chatUserId));
  // The old list is used so that removed people hear of it. Somebody who leaves does so without
  // news.
  if (!isLeaving) tellOfMembers(group, systemTypes.GroupUserRemove, me, ids, before);
}

function dissolve(me: ChatUser, body: { groupId: string }): void {
  const group = groupOf(me, body);
  if (group.ownerUser !== me.chatUserId) throw '只有群主可以解散该群';
  groups.splice(groups.indexOf(group), 1);
  // The group is gone from `groups`, but this object still holds its members, the owner included.
  idsOf(group).forEach((reader) => notify(reader, systemTypes.GroupDelete, { groupId: group.groupId }));
}

function rename(me: ChatUser, body: { groupId: string; groupName: string }): void {
  const group = groupOf(me, body);
  group.groupName = body.groupName;
  const news = { groupId: group.groupId, groupName: group.groupName, operatorId: me.chatUserId, operatorName: me.nikeName };
  idsOf(group).forEach((reader) => notify(reader, systemTypes.GroupUpdate, news));
}

export const yavelGroup = {
  createCommonGroup: asUser(createGroup),
  managerGroupUser: asUser(changeMembers),
  dissolutionGroup: asUser(dissolve),
  updateGroupName: asUser(rename),
  createGroupNotice: asUser((me, body) => void (groupOf(me, body).groupNotice = String(body['groupNotice'] ?? ''))),
  queryGroupByUserId: asUser((me) => groups.filter((group) => isMember(group, me.chatUserId)).map(infoOf)),
  queryGroupInfoByBatch: asUser((me, { groupIds }) =>
    groupIds
      .flatMap((id) => findGroup(id) ?? [])
      .filter((group) => isMember(group, me.chatUserId))
      .map(infoOf),
  ),
  queryGroupUserList: asUser((me, body) => {
    // Members are split off so that the settings part carries the group's fields and the caller's
    // own, while the people are listed separately. Where names coincide, the caller's field wins.
    const { members, ...group } = groupOf(me, body);
    const own = members.find(({ chatUserId }) => chatUserId === me.chatUserId);
    const people = members.map((member) => ({ ...member, headPortrait: findUser(member.chatUserId)?.headPortrait ?? '' }));
    return { groupUserSetInfoBo: { ...group, ...own }, groupUserBos: people };
  }),
  checkGroupUser: asUser((me, { groupId }) => isMember(findGroup(groupId), me.chatUserId)),
  modifyGroupUserAttr: asUser((me, { disturbFlag, saveFlag, ...body }) => {
    // The assertion relies on `groupOf`, which has just refused anybody who isn't a member.
    const own = groupOf(me, body).members.find(({ chatUserId }) => chatUserId === me.chatUserId)!;
    // A flag that wasn't sent keeps its value. The test is for undefined, so falsy flags are still
    // stored.
    Object.assign(own, disturbFlag !== undefined && { disturbFlag }, saveFlag !== undefined && { saveFlag });
  }),
} satisfies Handlers['yavelGroup'];
