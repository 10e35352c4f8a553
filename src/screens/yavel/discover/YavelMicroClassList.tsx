import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type MicroClass, yavelBusiness } from '@/api/yavelBusiness';
import { KtImage } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';
import { ListPage } from '@/components/list/ListPage';
import { role } from '@/components/theme';
import { fileViewer } from '@/components/viewer/fileViewer';
import { unit } from '@/core/unit';
import { pagedAs } from '@/api/endpoint';
import type { Category } from './categories';

/** The lessons about one application. */
export class YavelMicroClassList extends ListPage<MicroClass, { subjectItem: Category; title: string }> {
  list = this.createList({
    load: pagedAs(yavelBusiness.selectMicroClassPage, (page) =>
      yavelBusiness.selectMicroClassPage({ platform: this.props.subjectItem.value, type: this.props.tabValue, ...page }),
    ),
  });

  private search(): void {
    const { title } = this.props;
    void this.list.search(title ? { title } : {});
  }

  override componentDidMount(): void {
    this.search();
  }

  /** Searches again if the title has changed. A hidden tab only gets the new title once it is shown. */
  override componentDidUpdate(before: this['props']): void {
    if (before.title !== this.props.title) this.search();
    else super.componentDidUpdate(before);
  }

  /** Pulling the list down keeps the search, as its text still stands in the header. */
  override onRefresh = (): void => void this.list.reload();

  override headerTotal(): string {
    return '';
  }

  renderItem({ item }: { item: MicroClass }): React.ReactElement {
    const { title, summary, coverUrl = '', videoUrl = '' } = item;
    return (
      <Touch accessibilityRole="button" onPress={() => fileViewer.show({ url: unit.getUploadUrl(videoUrl) })} style={styles.row}>
        <KtImage source={{ uri: unit.getUploadUrl(coverUrl) }} style={styles.cover} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <Text numberOfLines={2} style={styles.summary}>
            {summary}
          </Text>
        </View>
      </Touch>
    );
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, padding: 12, marginBottom: 1, backgroundColor: role.surface },
  cover: { width: 112, height: 70, borderRadius: 6 },
  texts: { flex: 1 },
  title: { fontSize: 16, lineHeight: 21, color: role.ink },
  summary: { marginTop: 4, fontSize: 12, lineHeight: 18, color: role.quiet },
});
