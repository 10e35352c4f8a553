/*
 * Draws one message as a pressable row and exports the badge that the message details also use.
 * While rendering, the row asks openedBy which screens belong to the message. That result decides
 * whether the row is a button, plain text or a button that only shows a reason.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touch } from '@/components/base/Touch';
import { listRow, role, textOn } from '@/components/theme';
import { unit } from '@/core/unit';
import { messageKind } from '@/vocabulary/crmMessages';
import { type ListedMessage, openedBy } from './messages';

interface Props {
  message: ListedMessage;
  /**
   * MessageRow is memoised with a shallow comparison, so this function should keep its identity
   * between renders, or every row draws again.
   */
  openRoute: (route: string, params?: object) => void;
}

/** The kind of a message, as a letter on a colour. */
export const MessageBadge = ({ letter, color }: { letter: string; color: string }): React.ReactNode => (
  <View style={[styles.badge, { backgroundColor: color }]}>
    <Text allowFontScaling={false} style={[styles.letter, { color: textOn(color) }]}>
      {letter}
    </Text>
  </View>
);

/** What a press on a message does. Undefined if the message has no record. If its record can't be opened, a press tells the reason. */
function opening(message: ListedMessage, openRoute: Props['openRoute']): (() => void) | undefined {
  // openedBy runs during the render, not on the press, so a throw here would break the row.
  // Catching it moves the reason, such as a missing order number, into the press.
  try {
    const opened = openedBy(message);
    // The order matters: the record opens first and the list from `listAbove` after it. An empty
    // array gives undefined, which disables the row.
    return opened.length ? () => opened.forEach(([route, params]) => openRoute(route, params)) : undefined;
  } catch (reason) {
    return () => unit.Toast.show(reason);
  }
}

/** A message of customer relations. A press opens its record. */
export const MessageRow = React.memo(function MessageRow({ message, openRoute }: Props): React.ReactNode {
  const { newsType, customerName, staffName, dateTime } = message;
  const kind = messageKind(newsType);
  // `||` also skips empty strings. Without a customer the employee becomes the title, and the note
  // below then leaves the employee out so that the name doesn't appear twice.
  const title = customerName || staffName || kind.name;
  const open = opening(message, openRoute);
  return (
    <Touch
      accessibilityRole={open ? 'button' : 'text'}
      accessibilityLabel={`${kind.name} ${title}`}
      disabled={!open}
      onPress={open}
      style={styles.row}
    >
      <MessageBadge {...kind} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.note}>
          {[kind.name, customerName && staffName].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <Text style={styles.note}>{unit.shortDate(dateTime)}</Text>
    </Touch>
  );
});

const styles = StyleSheet.create({
  row: { ...listRow, minHeight: 64, paddingVertical: 8 },
  badge: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: 18, fontWeight: '600' },
  texts: { flex: 1 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  note: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
