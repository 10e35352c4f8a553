import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { account } from '@/api/account';
import { Button } from '@/components/base/Button';
import { KtTextList } from '@/components/card/KtTextList';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { appStore } from '@/core/store/appStore';
import { user } from '@/core/user';
import type { CompanyRecord } from '@/api/records/account/companyRecord';
import { labelOf } from '@/components/form/entries';
import { businessNature, businessType, microType, taxpayerType } from './signUpLists';
import type { ChosenTaxType } from './RegLocation';
import { SignUpPage } from './SignUpPage';

const howToBegin = (): string =>
  user.isForComputers(appStore.getState().account.userInfo)
    ? '请先在电脑端登录并添加员工账户，再用员工账户在手机上登录。'
    : '请退出后重新登录，开始使用。';

/** Shown while the company waits for approval. Until then, every login leads here. */
export default class RegReview extends React.Component<PageProps<ChosenTaxType>, { companyInfo?: CompanyRecord; phase: ListPhase }> {
  override state: { companyInfo?: CompanyRecord; phase: ListPhase } = { phase: 'before' };

  private load = async (): Promise<void> => {
    this.setState({ phase: 'before' });
    try {
      this.setState({ companyInfo: (await account.getCompanyInfo({})) ?? {}, phase: 'after' });
    } catch (message) {
      this.setState({ phase: 'error' });
      tellUnread(message);
    }
  };

  private renderData(company: CompanyRecord): React.ReactNode {
    const { companyName, phone, socalCode, address, companyType, companyNature, taxPersonType, microType: size } = company;
    const list = [
      { label: '公司名称', value: companyName },
      { label: '公司电话', value: phone },
      { label: '信用代码', value: socalCode },
      { label: '详细地址', value: address },
      { label: '企业类型', value: labelOf(businessType, companyType) },
      { label: '企业性质', value: labelOf(businessNature, companyNature) },
      { label: '纳税人类型', value: labelOf(taxpayerType, taxPersonType) },
      { label: '企业规模', value: labelOf(microType, size) },
    ];
    return <KtTextList title="注册资料" list={list} style={styles.data} />;
  }

  override render(): React.ReactNode {
    const { companyInfo, phase } = this.state;
    const isApproved = companyInfo?.companyStatus === 'examine_pass';
    const isSent = isYes(companyInfo?.toExamine);
    const [title, text] = isApproved
      ? ['审核已通过', howToBegin()]
      : isSent
        ? ['资料审核中', '我们会在1至3个工作日内完成审核，请留意短信通知。']
        : ['请完善企业资料', '资料提交后才能开始审核。'];
    return (
      <SignUpPage title="注册审核" step={companyInfo && !isSent && !isApproved ? 1 : 3} onRefresh={this.load}>
        {companyInfo ? (
          <>
            <View style={styles.status}>
              <Text accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
              <Text style={styles.text}>{text}</Text>
            </View>
            {this.renderData(companyInfo)}
          </>
        ) : (
          <PhaseView phase={phase} style={styles.waiting} />
        )}
        <View style={styles.buttons}>
          {companyInfo && !isApproved && (
            <Button
              title={isSent ? '修改资料' : '完善资料'}
              onPress={() => this.props.navigation.navigate('RegLocation', this.props.route.params)}
            />
          )}
          <Button title="刷新审核状态" type="white" isSending={phase === 'before'} onPress={() => void this.load()} />
          <Button title="退出登录" type="white" color={role.quiet} onPress={user.logout} />
        </View>
        {/* Reads the data again when the user comes back, because they may have changed it. */}
        <FocusRefresh onUpdate={() => void this.load()} />
      </SignUpPage>
    );
  }
}

const styles = StyleSheet.create({
  waiting: { height: 240 },
  status: { alignItems: 'center', paddingVertical: 24, paddingHorizontal: 24 },
  title: { fontSize: 22, lineHeight: 28, fontWeight: '600', color: role.ink },
  text: { marginTop: 8, fontSize: 14, lineHeight: 21, color: role.quiet, textAlign: 'center' },
  data: { marginHorizontal: 8, borderRadius: 12, overflow: 'hidden' },
  buttons: { margin: 16, gap: 12 },
});
