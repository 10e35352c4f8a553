/*
 * Draws one topic of a request as a heading that can be pressed, with its items below. It keeps no
 * state: a press on the heading or on a bin is passed to the caller, who changes the list and
 * hands it in again. An item with a url appears as a file preview, any other as plain text.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ImprovementItem } from '@/api/records/saleProjects/improvements';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';

interface Props {
  title: string;
  subTitle?: string;
  required?: boolean;
  /**
   * Just the items of this topic, already filtered by the caller.
   */
  items: ImprovementItem[];
  onAdd: () => void;
  /**
   * Receives the very object from items, not a copy or an index, so the caller can find it by
   * identity.
   */
  onRemove: (item: ImprovementItem) => void;
}

/** A topic with the texts and files about it. A press on the title adds one. */
export const TopicItems = ({ title, subTitle, required, items, onAdd, onRemove }: Props): React.ReactNode => (
  <View style={styles.topic}>
    <Touch accessibilityRole="button" accessibilityLabel={`添加${title}`} onPress={onAdd} style={styles.head}>
      <View style={styles.texts}>
        {required && <Text style={styles.required}>*</Text>}
        <Text style={styles.title}>{title}</Text>
        {subTitle && <Text style={styles.subTitle}>{subTitle}</Text>}
      </View>
      <Icon name="add" style={styles.add} />
    </Touch>
    {items.map((item, index) => (
      <View key={index} style={styles.item}>
        <View style={styles.texts}>
          {item.url ? (
            <AccessoryPreview files={[item.url]} name={item.attachment} />
          ) : (
            <Text style={styles.content}>{item.content ?? item.attachment}</Text>
          )}
        </View>
        <DeleteIcon name={item.content ?? item.attachment} onPress={() => onRemove(item)} style={styles.bin} />
      </View>
    ))}
  </View>
);

/**
 * The star is taken out of the flow, so titles line up with or without it: 12 of padding less 8
 * puts it 4 from the edge. The flexible texts take the free width and push the icons to the right.
 */
const styles = StyleSheet.create({
  topic: { marginTop: 8, backgroundColor: role.surface },
  head: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  texts: { flex: 1 },
  required: { position: 'absolute', left: -8, fontSize: 14, lineHeight: 20, color: role.danger },
  title: { fontSize: 14, lineHeight: 20, color: role.ink },
  subTitle: { fontSize: 12, lineHeight: 18, color: role.quiet },
  add: { fontSize: 18, color: role.action },
  item: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, borderTopWidth: 1, borderColor: role.line },
  content: { paddingVertical: 8, fontSize: 16, lineHeight: 22, color: role.ink },
  bin: { alignItems: 'center' },
});
