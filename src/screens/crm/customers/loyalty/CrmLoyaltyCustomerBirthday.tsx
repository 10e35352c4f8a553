import dayjs from 'dayjs';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import { pagedAs } from '@/api/endpoint';
import type { CustomerBirthday } from '@/api/records/crm/loyalty';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtUserCard } from '@/components/card/KtUserCard';
import type { FormField } from '@/components/form/formField';
import { ListPage } from '@/components/list/ListPage';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';

/** When a person's next birthday is: "今天", "明天", "5天后". Empty if the date is invalid. */
export function untilBirthday(birthday?: string): string {
  if (!unit.formatDate(birthday)) return '';
  const today = dayjs().startOf('day');
  const own = dayjs(birthday).year(today.year());
  const days = (own.isBefore(today) ? own.add(1, 'year') : own).diff(today, 'day');
  return ['今天', '明天'][days] ?? `${days}天后`;
}

/** The next birthdays of people at the customers. */
export class CrmLoyaltyCustomerBirthday extends ListPage<CustomerBirthday> {
  override searchList: FormField[] = [
    { type: 'input', title: '客户名称', name: 'customerName' },
    { type: 'input', title: '姓名', name: 'staffName' },
  ];
  list = this.createList({
    load: pagedAs(crmSatisfaction.getCustomerBirthdayPage, async (params) => crmSatisfaction.getCustomerBirthdayPage(params)),
  });

  override headerTotal(total: number): string {
    return `共有${total}位联系人`;
  }

  renderItem({ item }: { item: CustomerBirthday }): React.ReactElement {
    const { staffName, positionName, customerName, phone, birthday } = item;
    return (
      <View style={styles.row}>
        <KtUserCard user={{ staffName, positionName, date: customerName, tel: phone }} />
        <View style={styles.birthday}>
          <Text style={styles.date}>{unit.formatDate(birthday, 'M月D日') || '--'}</Text>
          <Text style={styles.until}>{untilBirthday(birthday)}</Text>
        </View>
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <Header
          title="客户生日"
          onBack={this.props.navigation.goBack}
          right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        />
        {super.renderContent()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  row: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  birthday: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 12, paddingBottom: 12 },
  date: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  until: { fontSize: 14, lineHeight: 22, color: role.quiet },
});
