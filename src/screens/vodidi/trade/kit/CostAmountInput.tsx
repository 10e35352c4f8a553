import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { LineInput } from '@/components/base/LineInput';
import { Touch } from '@/components/base/Touch';
import type { Currency } from '@/api/records/trade/foreignTrade';
import { type Chosen, type ControlProps, isDisabled, settingsOf } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { offeredFirst } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { SearchPermission } from '@/components/page/SearchPermission';
import type { PermissionRecord } from '@/components/page/permissions';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { isSame } from '@/core/trees';
import type { CostAmount } from './costs';
import { isLocal } from './exchangeRates';

const nothing: CostAmount = { value: '', exchangeRate: '' };

/** An amount with its currency, and below it what one of that is worth. */
export class CostAmountInput extends React.Component<ControlProps<CostAmount>> {
  static override contextType = SearchPermission;

  private enter = (changed: Partial<CostAmount>): void => {
    const cost = { ...nothing, ...this.props.entry, ...changed };
    this.props.onAnswer({ ...cost, value: cost.value.trim(), exchangeRate: cost.exchangeRate.trim() });
  };

  private chooseCurrency = (currency: Chosen<Currency>): void => {
    const { entry } = this.props;
    // Whoever only looks keeps the rate that stands there.
    if (entry?.exchangeRate && isSame(currency.value, entry.currency?.value)) return;
    this.enter({ currency, exchangeRate: isLocal(currency) ? '1' : String(currency.rate ?? '') });
  };

  private open = (): void => {
    const { field, entry } = this.props;
    const { list } = settingsOf(field);
    if (typeof list !== 'function') return;
    void waitFor('正在加载中...', async () => {
      const items: Choice[] = await offeredFirst(list, this.context as PermissionRecord, {}, 100);
      return () => showPicker({ items, value: entry?.currency?.value, placeholder: '货币单位', onSubmit: this.chooseCurrency });
    });
  };

  override render(): React.ReactNode {
    const { field, entry = nothing } = this.props;
    const { value, currency, exchangeRate } = entry;
    const disabled = isDisabled(field);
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
  // As high as a fingertip, on one line with its title.
  first: { marginVertical: -7 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  amount: { flex: 1, minHeight: 44 },
  currency: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 12, borderLeftWidth: 1, borderColor: role.line },
  text: { fontSize: 16, color: role.ink },
  quiet: { color: role.quiet },
  icon: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  label: { fontSize: 14, color: role.quiet },
});
