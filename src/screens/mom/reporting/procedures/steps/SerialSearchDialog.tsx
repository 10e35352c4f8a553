import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { textChoice } from '@/components/form/entries';
import { matching } from '@/components/picker/choice';
import { PrimaryReverseSelectList } from '@/components/picker/PrimaryReverseSelectList';
import { role } from '@/components/theme';
import { KtPageDialogFlatList } from '@/orders/goods/dialogs/KtPageDialogFlatList';

interface Props {
  offered: string[];
  chosen: string[];
  onSubmit: (chosen: string[]) => void;
  close: () => void;
}

/** Asks for some of many pieces. */
export function SerialSearchDialog({ offered, chosen, onSubmit, close }: Props): React.ReactNode {
  const [text, search] = React.useState('');
  const ticked = React.useRef(chosen);
  const choices = offered.map(textChoice);
  return (
    <KtPageDialogFlatList title="选择序列号" holds={() => ticked.current !== chosen} close={close}>
      <PrimaryReverseSelectList
        list={matching(choices, text)}
        id="value"
        value={choices.filter(({ value }) => chosen.includes(value))}
        placeholder="请输入要搜索的序列号"
        renderItem={({ label }) => <Text style={styles.text}>{label}</Text>}
        onSearch={search}
        onClickItem={(entries) => void (ticked.current = entries.map(({ value }) => value))}
        onSubmit={() => onSubmit(ticked.current)}
      />
    </KtPageDialogFlatList>
  );
}

const styles = StyleSheet.create({ text: { fontSize: 16, color: role.ink } });
