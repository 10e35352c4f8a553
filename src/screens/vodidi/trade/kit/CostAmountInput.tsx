import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { LineInput } from '@/components/base/LineInput';
import { Touch } from '@/components/base/Touch';
import type { Params } from '@/api/endpoint';
import type { Currency } from '@/api/records/trade/foreignTrade';
import { type Chosen, type ControlProps, settingsOf } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { offeredFirst } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { SearchPermission } from '@/components/page/SearchPermission';
import type { PermissionRecord } from '@/components/page/permissions';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { CostAmount } from './costs';
import { getRateByName, isLocal } from './exchangeRates';

const nothing: CostAmount = { value: '', exchangeRate: '' };

/** An amount with its currency, and below it the exchange rate. */
export class CostAmountInput extends React.Component<ControlProps<CostAmount>> {
  static override contextType = SearchPermission;

  /** The rates of the currencies that gave way: one of them may have been left by mistake. */
  private rates = new Map<unknown, string>();
  /** The currency that gave way, with its rate. It returns with the customer or supplier. */
  private left: CostAmount = nothing;

  private enter = (changed: Partial<CostAmount>): void => {
    const cost = { ...nothing, ...this.props.entry, ...changed };
    this.props.onAnswer({ ...cost, value: cost.value.trim(), exchangeRate: cost.exchangeRate.trim() });
  };

  override componentDidUpdate({ field: before }: ControlProps<CostAmount>): void {
    const { field } = this.props;
    const entry = { ...nothing, ...this.props.entry };
    const asked = settingsOf(field).params ?? {};
    const held = entry.currency ? entry : this.left;
    const isStarted = Boolean(held.currency && (entry.value || !isLocal(held.currency)));
    if (isStarted && Object.keys(asked).length && !unit.isEqual(asked, settingsOf(before).params)) this.keepOffered(asked, held);
  }

  /** Empties the currency until the server has said that the new customer or supplier trades in it. */
  private keepOffered(asked: Params, held: CostAmount): void {
    this.left = held;
    const { currency, exchangeRate } = held;
    this.enter({ currency: undefined, exchangeRate: '' });
    void waitFor('正在加载中...', async () => {
      const offered = await this.offered();
      const isStill = unit.isEqual(asked, settingsOf(this.props.field).params) && !this.props.entry?.currency;
      if (isStill && offered.some(({ value }) => isSame(value, currency?.value))) this.enter({ currency, exchangeRate });
    });
  }

  private async offered(): Promise<Choice[]> {
    const { list, params } = settingsOf(this.props.field);
    return typeof list === 'function' ? offeredFirst(list, this.context as PermissionRecord, params, 100) : [];
  }

  private chooseCurrency = (currency: Chosen<Currency>): void => {
    const { entry } = this.props;
    // If the user chooses the same currency again, its rate stays.
    if (entry?.exchangeRate && isSame(currency.value, entry.currency?.value)) return;
    if (entry?.currency) this.rates.set(entry.currency.value, entry.exchangeRate);
    const exchangeRate = isLocal(currency) ? '1' : String(currency.rate || this.rates.get(currency.value) || '');
    if (exchangeRate) this.enter({ currency, exchangeRate });
    // The form waits for the rate before it can be submitted.
    else void waitFor('正在加载中...', async () => this.enter({ currency, exchangeRate: await getRateByName(currency.label ?? '') }));
  };

  private open = (): void =>
    void waitFor('正在加载中...', async () => {
      const items = await this.offered();
      const value = this.props.entry?.currency?.value;
      return () => showPicker({ items, value, placeholder: '货币单位', onSubmit: this.chooseCurrency });
    });

  override render(): React.ReactNode {
    const { field, entry = nothing } = this.props;
    const { value, currency, exchangeRate } = entry;
    const disabled = field.disabled;
    const title = field.title ?? '';
    return (
      <View>
        <View style={[styles.row, styles.first]}>
          <LineInput
            accessibilityLabel={title}
            value={value}
            placeholder={disabled ? '' : '请填写'}
            keyboardType="decimal-pad"
            maxLength={12}
            disabled={disabled}
            onEnter={(text) => this.enter({ value: text })}
            style={styles.amount}
          />
          <Touch
            accessibilityRole="button"
            accessibilityLabel={`${title}货币 ${currency?.label ?? '请选择'}`}
            disabled={disabled}
            onPress={this.open}
            style={styles.currency}
          >
            <Text style={[styles.text, (disabled || !currency) && styles.quiet]}>{currency?.label ?? '请选择'}</Text>
            <Icon name="back" style={styles.icon} />
          </Touch>
        </View>
        {currency && !isLocal(currency) && !disabled && (
          <View style={styles.row}>
            <Text style={styles.label}>汇率</Text>
            <LineInput
              accessibilityLabel={`${title}汇率`}
              value={exchangeRate}
              disabled={Boolean(currency.rate)}
              placeholder="请填写"
              keyboardType="decimal-pad"
              maxLength={12}
              onEnter={(text) => this.enter({ exchangeRate: text })}
              style={styles.amount}
            />
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // The field is as high as a fingertip needs, in one line with its title.
  first: { marginVertical: -7 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  amount: { flex: 1, minHeight: 44 },
  currency: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 12, borderLeftWidth: 1, borderColor: role.line },
  text: { fontSize: 16, color: role.ink },
  quiet: { color: role.quiet },
  icon: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  label: { fontSize: 14, color: role.quiet },
});
