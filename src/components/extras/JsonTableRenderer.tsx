import type { Element } from 'domhandler';
import React from 'react';
import { View } from 'react-native';
import { KtTable, type KtTableProps } from '../card/KtTable';
import { color } from '../theme';

interface JsonTable {
  columns?: KtTableProps['columns'];
  data?: KtTableProps['data'];
  /** "headStyle" rounds the head's upper corners. */
  headStyle?: string;
}

/** The text inside the element's first child, read as JSON; anything else is an empty table. */
function tableOf(element: Element): JsonTable {
  try {
    const cell = element.children[0] as Element | undefined;
    const text = (cell?.children[0] as { data?: string } | undefined)?.data ?? '';
    const table: unknown = JSON.parse(text);
    return typeof table === 'object' && table ? table : {};
  } catch {
    return {};
  }
}

/** Draws a rich-text element whose content is a table given as JSON. */
export function JsonTableRenderer(element: Element, _children: React.ReactNode, key: number): React.ReactNode {
  const { columns = [], data = [], headStyle } = tableOf(element);
  const isRounded = headStyle === 'headStyle';
  return (
    <View key={key}>
      <KtTable
        columns={columns}
        data={data}
        showBorder
        showHeaderBorder={!headStyle}
        showBorderLine={Boolean(headStyle)}
        headStyle={isRounded ? { backgroundColor: color.tableHead, borderTopLeftRadius: 8, borderTopRightRadius: 8 } : undefined}
      />
    </View>
  );
}
