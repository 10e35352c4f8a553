import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Course, StudyState } from '@/api/records/people/study';
import { Icon } from '@/components/base/Icon';
import { KtImage } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { pictures } from '@/components/pictures';
import { color, role } from '@/components/theme';
import { getFileType } from '@/core/fileKinds';
import { type CardProps, operationsOf } from '@/documents/kind';
import { buttonsOf } from '@/documents/run';

const states: Record<StudyState, string> = { WAIT_STUDY: '待学习', NOT_STUDY: '未学习', STUDYING: '学习中', FINISH_STUDY: '已学习' };

export const isFilm = ({ learningInformationEntity: learning }: Course): boolean => getFileType(learning?.fileUrl ?? '') === 'video';

/** A course with its picture. Films have a sign on it. */
export function CourseItem({ course }: { course: Course }): React.ReactNode {
  const { photoUrl, learningName } = course.learningInformationEntity ?? {};
  const isVideo = isFilm(course);
  return (
    <View style={styles.item}>
      <View style={styles.picture}>
        {photoUrl ? (
          <>
            <KtImage source={{ uri: photoUrl }} blurRadius={3} style={StyleSheet.absoluteFill} />
            <View style={styles.disc}>
              <Icon name={isVideo ? 'play' : 'document'} style={styles.sign} />
            </View>
          </>
        ) : (
          <KtImage source={isVideo ? pictures.videoCover : pictures.documentCover} style={StyleSheet.absoluteFill} />
        )}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {learningName || '未命名课程'}
        </Text>
        <Text style={styles.state}>{course.staffStatus ? states[course.staffStatus] : ''}</Text>
      </View>
    </View>
  );
}

export function CourseCard({ doc, tab, page, onOpen }: CardProps<Course>): React.ReactNode {
  return (
    <View style={styles.card}>
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`查看${doc.learningInformationEntity?.learningName ?? ''}`}
        onPress={() => onOpen(doc)}
      >
        <CourseItem course={doc} />
      </Touch>
      <KtButtonGroup list={buttonsOf(operationsOf(tab, doc), doc, page)} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  picture: { width: 108, height: 72, borderRadius: 6, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  disc: { padding: 6, borderRadius: 16, backgroundColor: role.notice },
  sign: { fontSize: 18, color: color.white },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  state: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
