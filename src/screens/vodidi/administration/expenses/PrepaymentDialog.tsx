import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import type { Choice } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import {
  balanceText,
  type EnteredPrepayment,
  isForTrip,
  noTerms,
  type PartyTerms,
  prepaymentFields,
  type PrepaymentForm,
  termsOf,
} from './prepaymentForm';

interface Props extends Asked<EnteredPrepayment> {
  title: '新增' | '修改';
  page: Page;
  given?: { values: Partial<PrepaymentForm>; terms: PartyTerms; currency?: Choice };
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

/** Asks for what is to be paid in advance. The counterparty decides in which ways it can be, and in which currencies. */
export function PrepaymentDialog({ title, page, given, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtDialog<PrepaymentForm>>(null);
  const [chosen, setChosen] = React.useState<Partial<PrepaymentForm>>(given?.values ?? {});
  const [{ kinds, currencies, balance }, setTerms] = React.useState(given?.terms ?? noTerms);
  const [currency, setCurrency] = React.useState(given?.currency);

  const customerChanged = async (customer?: PrepaymentForm['customerName']): Promise<void> => {
    setTerms(noTerms);
    setCurrency(undefined);
    if (!customer?.value) return;
    await waitFor('数据加载中...', async () => {
      const terms = await termsOf(customer, page);
      setTerms(terms);
      setCurrency(terms.currencies[0]);
    });
  };

  const clear = (...names: (keyof PrepaymentForm)[]): void => {
    dialog.current?.clearValues(names);
    setChosen((left) => ({ ...left, ...Object.fromEntries(names.map((name) => [name, undefined])) }));
  };

  const change = ({ item: { name }, itemValues }: FormChange<PrepaymentForm>): void => {
    setChosen(itemValues);
    if (name === 'customerName') {
      clear('prePayState', 'costCategory', 'orderNo');
      void customerChanged(itemValues.customerName);
    }
    if (name === 'prePayState') clear('costCategory');
    // Only travel costs are tied to a trip.
    const kind = name === 'customerName' ? undefined : itemValues.prePayState;
    if (itemValues.type?.value === 'BUSINESSTRIPNO' && !isForTrip(kind)) clear('type', 'orderNo');
    if (name === 'type') clear('orderNo');
  };

  const suffix = currencies.length ? (
    <CurrencyChooser currencies={currencies} chosen={currency} onChoose={setCurrency} />
  ) : (
    (currency?.label ?? '元')
  );
  return (
    <KtDialog<PrepaymentForm>
      holds={false}
      ref={dialog}
      title={title}
      list={prepaymentFields(chosen, kinds, suffix)}
      values={given?.values}
      onChange={change}
      onSubmit={(values) => onSubmit({ values, currency })}
      close={close}
    >
      {balance !== undefined && <Text style={styles.balance}>{balanceText(balance)}</Text>}
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  // As high as a fingertip, on one line with its title.
  currency: { flexDirection: 'row', gap: 4, marginVertical: -7, paddingLeft: 12, borderLeftWidth: 1, borderColor: role.line },
  text: { fontSize: 16, color: role.ink },
  icon: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  balance: { paddingHorizontal: 16, paddingTop: 12, fontSize: 14, lineHeight: 20, color: role.ink },
});
