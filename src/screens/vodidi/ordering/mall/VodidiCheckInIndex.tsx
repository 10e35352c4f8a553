import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { type SignInDay, type SignInRecord, vodidiSale } from '@/api/vodidiSale';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { ListLoader } from '@/components/list/ListLoader';
import { alert } from '@/components/overlay/alert';
import { role } from '@/components/theme';
import { isYes } from '@/core/flags';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { call, pagedAs } from '@/api/endpoint';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { MallBasePage } from './MallBasePage';
import { MallProductList } from './MallProductList';
import { hasSignedIn } from './signedIn';

interface State {
  markData: SignInDay[];
  signIn: SignInRecord;
}

/** The daily sign-in at a supplier. After seven days in a row, the user may buy some of its products at a lower price. */
export default class VodidiCheckInIndex extends MallBasePage<State> {
  override state = { markData: [] as SignInDay[], signIn: {} as SignInRecord };

  private products = new ListLoader<TradedProduct>(
    {
      load: pagedAs(vodidiSale.queryPurchaseAuthorizedProduct, (params) => vodidiSale.queryPurchaseAuthorizedProduct(this.withRel(params))),
      params: () => ({ enterpriseId: this.record.com?.companyId }),
      onError: tellUnread,
    },
    () => this.forceUpdate(),
  );

  private get query() {
    return this.withRel({ supplierId: this.record.com?.companyId });
  }

  override async getData(): Promise<void> {
    await super.getData();
    await Promise.all([this.selectUserSignInPage(), this.products.reload()]);
  }

  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.products.stop();
  }

  private selectUserSignInPage = async (): Promise<void> => {
    try {
      const [markData = [], signIn = {}] = await Promise.all([
        vodidiSale.selectUserSignInPage(this.query),
        vodidiSale.getUserSignIn(this.query),
      ]);
      this.setState({ markData, signIn });
    } catch (message) {
      tellUnread(message);
    }
  };

  private signing: Entered = {};

  private insertUserSignIn = async (): Promise<void> => {
    const isDone = await sendChange(this.signing, call(vodidiSale.insertUserSignIn, this.query));
    await this.selectUserSignInPage();
    if (!isDone) return;
    const isSeen = this.props.navigation.isFocused();
    if (isSeen && isYes(this.state.markData.at(-1)?.flag)) alert('签到成功', '恭喜你获得以优惠价格购买下列商品', [{ text: '确定' }]);
    else unit.Toast.show('签到成功');
  };

  private renderProgress(): React.ReactNode {
    const { continuedays = 0, availableNumber = 0 } = this.state.signIn;
    return (
      <View style={styles.progress}>
        <Text style={styles.company}>{this.record.com?.companyName}</Text>
        <Text style={styles.note}>
          已完成签到任务{continuedays}/7，您有<Text style={styles.count}> {availableNumber} </Text>次优惠购资格待使用
        </Text>
      </View>
    );
  }

  private renderDays(): React.ReactNode {
    const { markData, signIn } = this.state;
    return (
      <View style={styles.card}>
        <Text style={styles.title}>签到获得超惠购买资格</Text>
        <Text style={styles.note}>连续签到满7天可获得以优惠价格购买下列商品</Text>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.days}
        >
          {markData.map(({ day, flag }, index) => {
            const isSigned = isYes(flag);
            return (
              <View key={index} accessibilityLabel={`${day}${isSigned ? ' 已签到' : ''}`} style={[styles.day, isSigned && styles.signed]}>
                {isSigned ? <Icon name="choose" style={styles.done} /> : <Text style={styles.dayText}>{day}</Text>}
              </View>
            );
          })}
        </ScrollView>
        <Button title="签到" disabled={hasSignedIn(signIn)} onPress={() => void this.insertUserSignIn()} />
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    const { com, payTermFlag } = this.record;
    const supplier = { name: com?.companyName, avatar: com?.companyLogoUrl, date: unit.formatDate(new Date(), 'YYYY-MM-DD') };
    return (
      <>
        <Header title="签到" onBack={this.props.navigation.goBack} />
        <KtDetailHeader type="company" staff={{ com: supplier, center: this.renderProgress() }} />
        {this.renderDays()}
        <MallProductList
          list={this.products}
          title="可购买商品列表"
          canBuy={payTermFlag}
          onPress={(productInfo) => this.open('VodidiMallProductDetail', { refresh: false, productInfo, disabled: !payTermFlag })}
          onAdd={this.addToCart}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  progress: { flex: 1 },
  company: { fontSize: 16, lineHeight: 23, fontWeight: '600', color: role.ink },
  note: { fontSize: 14, lineHeight: 20, color: role.quiet },
  count: { fontWeight: '600', color: role.amount },
  card: { marginTop: 8, padding: 16, backgroundColor: role.surface },
  title: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
  days: { gap: 8, paddingVertical: 14, flexGrow: 1, justifyContent: 'space-between' },
  day: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center', backgroundColor: role.page },
  signed: { backgroundColor: role.chosen },
  done: { fontSize: 20, color: role.action },
  dayText: { fontSize: 12, color: role.quiet },
});
