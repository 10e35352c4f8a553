import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/base/Header';
import { PullControl } from '@/components/base/PullControl';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { PhaseView } from '@/components/list/PhaseView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { color, role } from '@/components/theme';
import { Changes } from './changing';
import { crmPages } from './crmPages';
import { AddPages, KeptPages } from './KeptPages';
import { MenuEditor } from './MenuEditor';
import { useKeptPages } from './useKeptPages';

function Arrangement({ navigation }: PageProps): React.ReactNode {
  const { pages, phase, load } = useKeptPages(crmPages);
  const changes = React.useMemo(() => new Changes({ navigation }, load), [navigation, load]);
  return (
    <View style={styles.screen}>
      <Header
        title="常用功能管理"
        onBack={navigation.goBack}
        right={
          <Touch accessibilityRole="button" onPress={navigation.goBack} style={styles.done}>
            <Text style={styles.doneText}>完成</Text>
          </Touch>
        }
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        refreshControl={<PullControl onRefresh={load} />}
      >
        <KeptPages
          pages={pages}
          isEditing
          changes={changes}
          onPress={({ path, actionBillId }) => changes.make(path, () => crmPages.remove(actionBillId!))}
        />
        {pages.length > 0 ? (
          <Text style={styles.hint}>点击图标移除功能</Text>
        ) : (
          <PhaseView isSmall phase={phase} emptyText="还没有常用功能，请在下方添加" />
        )}
        {phase === 'after' && <AddPages onPress={() => navigation.push('CrmMenuList', { isAdding: true })} />}
        <SafeBottom />
      </ScrollView>
      <FocusRefresh onUpdate={() => void load()} />
    </View>
  );
}

/** The user's chosen pages on the home of customer relations. A press removes one; the frame below them leads to adding others. */
export default (props: PageProps<{ isAdding?: boolean }>): React.ReactNode =>
  props.route.params?.isAdding ? <MenuEditor {...props} own={crmPages} isEditing /> : <Arrangement {...props} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: role.surface },
  done: { paddingHorizontal: 12 },
  doneText: { fontSize: 16, color: color.white },
  content: { padding: 12 },
  hint: { marginVertical: 8, fontSize: 14, lineHeight: 20, textAlign: 'center', color: role.quiet },
});
