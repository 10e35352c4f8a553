import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { LineInput } from '@/components/base/LineInput';
import { KtProductItem } from '@/components/card/KtProductItem';
import type { Choice } from '@/components/form/formField';
import { role } from '@/components/theme';
import { shownProduct } from './shownProduct';
import type { TransferLine } from './transferLines';

interface LineProps {
  line: TransferLine;
  /** What its goods are, where both good and defective ones move. */
  stockType?: string;
  onEnter: (line: TransferLine, inputCount: string) => void;
  onRemove: (line: TransferLine) => void;
}

/** Drawn alone when its quantity has changed: there may be hundreds. */
const Line = React.memo(function Line({ line, stockType, onEnter, onRemove }: LineProps): React.ReactNode {
  const { productName, inputCount, unitName } = line;
  return (
    <View style={styles.line}>
      <KtProductItem
        data={shownProduct(line)}
        style={styles.product}
        right={
          <>
            <View style={styles.quantity}>
              <LineInput
                accessibilityLabel={`${productName ?? ''}数量`}
                keyboardType="decimal-pad"
                selectTextOnFocus
                value={inputCount}
                onEnter={(text) => onEnter(line, text.trim())}
                isBoxed
              />
              <Text style={styles.text}>{unitName}</Text>
            </View>
            {stockType && <Text style={styles.text}>{stockType}</Text>}
          </>
        }
      />
      <DeleteIcon name={productName} onPress={() => onRemove(line)} />
    </View>
  );
});

interface Props {
  lines: TransferLine[];
  stockTypes?: Choice[];
  onEnter: LineProps['onEnter'];
  onRemove: LineProps['onRemove'];
}

/** What was entered for a transfer; each quantity can still be changed. */
export const EnteredLines = ({ lines, stockTypes, onEnter, onRemove }: Props): React.ReactNode =>
  lines.map((line, index) => (
    <Line
      key={index}
      line={line}
      stockType={stockTypes?.find(({ value }) => value === line.stockType)?.label}
      onEnter={onEnter}
      onRemove={onRemove}
    />
  ));

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: role.surface,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  product: { flex: 1, paddingRight: 0 },
  quantity: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
