import React from 'react';
import { View } from 'react-native';
import { yavelGroup } from '@/api/yavelGroup';
import { ChatPickerSheet } from '@/components/chat/ChatPickerSheet';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { chatUser, personId, personName, portrait } from '../people/people';
import type { Member } from './mentions';

let isOpen = false;

/** Chooses the members of a group who are mentioned. A second "@", typed before the choice is made, asks for nothing more. */
export async function showGroupUser(groupId: string, onChosen: (members: Member[]) => void): Promise<void> {
  if (isOpen) return;
  isOpen = true;
  const me = String(chatUser().chatUserId);
  try {
    const { groupUserBos = [] } = (await yavelGroup.queryGroupUserList({ groupId, groupUserId: me })) ?? {};
    const members = groupUserBos.filter((member) => personId(member) !== me);
    const layer = Layer.show(
      () => (
        <View style={{ flex: 1 }}>
          <ChatPickerSheet
            title="选择提醒的人"
            list={members.map((member) => ({ id: personId(member), name: personName(member), avatar: portrait(member.headPortrait) }))}
            onClose={() => layer.close()}
            onSubmit={(ids) => {
              layer.close();
              onChosen(members.filter((member) => ids.includes(personId(member))));
            }}
          />
        </View>
      ),
      { onClose: () => (isOpen = false) },
    );
  } catch (message) {
    isOpen = false;
    unit.Toast.show(message);
  }
}
