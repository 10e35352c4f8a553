import React from 'react';
import { View } from 'react-native';
import { type GroupMember, yavelGroup } from '@/api/yavelGroup';
import { ChatPickerSheet } from '@/components/chat/ChatPickerSheet';
import type { UnsentText } from '@/components/chat/UnsentText';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { chatUser, personId, personName, portrait } from '../people/people';

/** Asks which members of a group are mentioned in a message. */
export class MemberPicker {
  private isOpen = false;
  private layer?: LayerHandle;

  /**
   * Opens the picker. Another "@" doesn't open a second one. If the user has left the chat before the members were loaded, it doesn't open
   * at all.
   */
  async show(groupId: string, isSeen: () => boolean, unsent: UnsentText): Promise<void> {
    if (this.isOpen) return;
    this.isOpen = true;
    unsent.askForMembers();
    const me = String(chatUser().chatUserId);
    try {
      const { groupUserBos = [] } = (await yavelGroup.queryGroupUserList({ groupId, groupUserId: me })) ?? {};
      if (isSeen())
        this.open(
          groupUserBos.filter((member) => personId(member) !== me),
          unsent,
        );
      else this.isOpen = false;
    } catch (message) {
      this.isOpen = false;
      unit.Toast.show(message);
    }
  }

  close = (): void => this.layer?.close();

  private open(members: GroupMember[], unsent: UnsentText): void {
    const draw = (): React.ReactElement => (
      <View style={{ flex: 1 }}>
        <ChatPickerSheet
          title="选择提醒的人"
          list={members.map((member) => ({ id: personId(member), name: personName(member), avatar: portrait(member.headPortrait) }))}
          onClose={this.close}
          onSubmit={(ids) => {
            this.close();
            unsent.mention(members.filter((member) => ids.includes(personId(member))));
          }}
        />
      </View>
    );
    this.layer = Layer.show(draw, { onClose: () => (this.isOpen = false) });
  }
}
