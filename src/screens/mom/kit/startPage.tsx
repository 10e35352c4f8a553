import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { role, textOn } from '@/components/theme';
import { answered } from '@/api/endpoint';
import { DocumentList } from '@/documents/DocumentList';
import { noDetail, type Tab, tab } from '@/documents/kind';
import type { Operation } from '@/documents/operation';
import { titleOf } from '@/documents/run';

/** A tab without a list: see `startPage`. */
export const startTab = (title: string, value: string): Tab<any> =>
  tab<object>({ title, value, list: answered({ records: [] }), detail: noDetail });

/**
 * The page of a list screen whose first tab is there to begin something: one large icon, which can be hit with gloves on.
 * `listOf(kind, startPage(operation, 'hand'))`
 */
export const startPage = (operation: Operation<undefined>, icon: string, List = DocumentList) =>
  class StartPage extends List {
    override renderContent(): React.ReactNode {
      if (this.tab !== this.kind.tabs[0]) return super.renderContent();
      return (
        <View style={styles.page}>
          <Touch
            accessibilityRole="button"
            accessibilityLabel={titleOf(operation)}
            onPress={() => void this.begin(operation)}
            style={styles.button}
          >
            <Icon name={icon} style={styles.icon} />
            <Text style={styles.title}>{titleOf(operation)}</Text>
          </Touch>
        </View>
      );
    }
  };

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  button: {
    width: 200,
    height: 200,
    borderRadius: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: role.action,
  },
  icon: { fontSize: 80, color: textOn(role.action) },
  title: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: textOn(role.action) },
});
