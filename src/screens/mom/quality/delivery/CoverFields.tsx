import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CoverField } from '@/api/records/mom/deliveries';
import { LineInput } from '@/components/base/LineInput';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';

/** Marks in the server's captions, which say that a field belongs to a total or to a part. */
const marks = /（[合分]\)/g;

export const captionOf = ({ fieldName }: CoverField): string => (fieldName ?? '').replace(marks, '');

/** The common width of all captions: that of the longest one. */
export const captionWidth = (fields: CoverField[]): number =>
  60 + 12 * Math.max(0, ...fields.map(({ fieldName }) => (fieldName ?? '').length - 4));

interface Props {
  fields: CoverField[];
  /** Without it, the fields can only be read. */
  onEnter?: (place: number, text: string) => void;
}

/** The free fields of a sheet. */
export function CoverFields({ fields, onEnter }: Props): React.ReactNode {
  if (!fields.length) return null;
  const width = captionWidth(fields);
  return (
    <KtTextList title="检验信息">
      {fields.map((field, place) => (
        <View key={field.id ?? place} style={styles.row}>
          <Text style={[styles.caption, { width }]}>{captionOf(field)}</Text>
          {onEnter ? (
            <LineInput
              accessibilityLabel={captionOf(field)}
              maxLength={11}
              placeholder="请填写"
              value={field.fieldData ?? ''}
              onEnter={(text) => onEnter(place, text)}
              style={styles.field}
            />
          ) : (
            <Text style={styles.value}>{field.fieldData || '-'}</Text>
          )}
        </View>
      ))}
    </KtTextList>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  caption: { fontSize: 12, lineHeight: 18, color: role.quiet },
  field: { flex: 1, minHeight: 44, fontSize: 16, color: role.ink },
  value: { flex: 1, fontSize: 16, lineHeight: 22, color: role.ink },
});
