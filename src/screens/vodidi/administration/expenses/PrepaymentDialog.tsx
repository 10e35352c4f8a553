import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import type { Choice } from '@/components/picker/choice';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { balanceText, prepaymentFields, type PrepaymentForm } from './prepaymentForm';

interface Props extends Asked<PrepaymentForm> {
  title: '新增' | '修改';
  page: Page;
  given?: Partial<PrepaymentForm>;
}

interface ChooserProps {
  currencies: Choice[];
  chosen?: Choice;
  onChoose: (currency: Choice) => void;
}

const CurrencyChooser = ({ currencies, chosen, onChoose }: ChooserProps): React.ReactNode => (
  <Touch
    accessibilityRole="button"
    accessibilityLabel={`货币 ${chosen?.label ?? '请选择'}`}
    onPress={() => showPicker({ items: currencies, value: chosen?.value, placeholder: '货币', onSubmit: onChoose })}
    style={styles.currency}
  >
    <Text style={styles.text}>{chosen?.label}</Text>
    <Icon name="back" style={styles.icon} />
  </Touch>
);

/** Asks for a payment in advance. */
export const PrepaymentDialog = ({ title, page, given, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<PrepaymentForm>
    title={title}
    values={given}
    list={(held, fill) => {
      const { terms, currency } = held;
      const suffix = terms?.currencies.length ? (
        <CurrencyChooser currencies={terms.currencies} chosen={currency} onChoose={(chosen) => fill({ currency: chosen })} />
      ) : (
        (currency?.label ?? '元')
      );
      return prepaymentFields(held, page, suffix);
    }}
    below={({ balance }) => balance !== undefined && <Text style={styles.balance}>{balanceText(balance)}</Text>}
    onSubmit={onSubmit}
    close={close}
  />
);

const styles = StyleSheet.create({
  // The field is as high as a fingertip needs, in one line with its title.
  currency: { flexDirection: 'row', gap: 4, marginVertical: -7, paddingLeft: 12, borderLeftWidth: 1, borderColor: role.line },
  text: { fontSize: 16, color: role.ink },
  icon: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  balance: { paddingHorizontal: 16, paddingTop: 12, fontSize: 14, lineHeight: 20, color: role.ink },
});
