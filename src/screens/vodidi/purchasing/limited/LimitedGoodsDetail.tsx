import { knownCurrency, math, reckoned, yuan } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { ActivityProduct } from '@/api/records/purchasing/limitedGoods';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { BackKey } from '@/core/overlay/BackKey';
import { noteRefused } from '@/components/base/typed';
import { KtImage } from '@/components/base/KtImage';
import { KtProgress } from '@/components/card/KtProgress';
import { KtStepper } from '@/components/card/KtStepper';
import { KtTextList } from '@/components/card/KtTextList';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { AboutLine } from '@/components/overlay/About';
import { DetailView } from '@/components/page/DetailView';
import type { PageProps } from '@/components/page/pageProps';
import { pagePermissions } from '@/components/page/granted';
import { withRel } from '@/components/page/permissions';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';
import { onReturn } from '@/core/outdated';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { failureText } from '@/core/unit/texts';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { numberOf } from '@/vocabulary/quantities';
import { boughtOf, countFault, groupProgress, lowestPrice, mostOf, nameOf, priceOf, promises } from './activityGoods';
import type { LimitedParams } from './limitedScreens';

interface State {
  product?: ActivityProduct;
  phase: ListPhase;
  /** Why the product could not be read. */
  reason?: string;
  count: number;
  /** The quantity while it is typed. The amount follows each digit. */
  typing?: number;
}

/** One product of a flash sale or a group buy, and how much of it to order. */
export class VodidiPurchaseLimitedGoodsDetail extends React.Component<PageProps<LimitedParams>, State> {
  override state: State = { phase: 'before', count: 1 };
  protected title = '商品详情';
  /** The text of a quantity that was typed since the last press. */
  private typed?: string;
  private entered: Entered = {};
  /** The price is that of a sale, which may be over. */
  private endReturn = onReturn(() => void this.getDetail());

  override componentDidMount(): void {
    void this.getDetail();
  }

  override componentWillUnmount(): void {
    this.endReturn();
  }

  private get params(): LimitedParams {
    return this.props.route.params ?? {};
  }

  private get type() {
    return this.params.tabValue ?? 'secondkill';
  }

  private getDetail = async (): Promise<void> => {
    const { supplierId, policyNo } = this.params;
    const rel = <Body extends object>(body: Body): Body => withRel(body, pagePermissions(this.params).perSearchRel);
    try {
      const product = await (this.type === 'abulk'
        ? vodidiPurchase.purchaseGetInfo(rel({ policyCompanyId: supplierId, policyNo }))
        : vodidiPurchase.killGetInfo(rel({ cid: supplierId, secKillPolicyNo: policyNo })));
      this.setState(({ count, ...state }) => {
        const known = product ?? state.product;
        const most = known ? mostOf(known, this.type) : 0;
        // Less than 1 may be left of goods that are measured.
        return { product: known, phase: 'after', count: most > 0 ? Math.min(count, most) : count };
      });
    } catch (message) {
      unit.Toast.show(message);
      this.setState({ phase: 'error', reason: failureText(message) });
    }
  };

  /** Goes back to the list. It keeps its own parameters: the supplier's tax rate, which is shown there, may not be the product's. */
  private goBack = (tabIndex = this.params.tabIndex): void => {
    const { navigation, route } = this.props;
    navigation.popTo(route.name.replace(/Detail$/, 'List'), { tabIndex }, { merge: true });
  };

  private order = async (product: ActivityProduct): Promise<void> => {
    const { supplierId, policyNo } = this.params;
    const { count } = this.state;
    const typed = this.typed ?? count;
    this.typed = undefined;
    const most = mostOf(product, this.type);
    const fault = countFault(typed, product) ?? (count > most ? `下单量不能大于${most}${product.unitName ?? ''}` : undefined);
    if (fault) {
      unit.Toast.show(fault);
      noteRefused();
      return;
    }
    const body = { supplierId, policyNo, type: this.type, count };
    const order = call(vodidiPurchase.addActivityOrder, withRel(body, pagePermissions(this.params).perSearchRel));
    if (await sendChange(this.entered, order, { done: '操作成功' })) this.goBack(2);
  };

  private takeText = (text: string): void => {
    this.typed = text;
    this.setState({ typing: numberOf(text.trim() || '0', { from0: true }) });
  };

  private renderProduct(product: ActivityProduct): React.ReactNode {
    const { type } = this;
    const { productImg, unitName } = product;
    const { prices, quantities, sold, percent } = groupProgress(product);
    const most = mostOf(product, type);
    const shownMost = most > 0 ? most : 1;
    return (
      <>
        <AboutLine subject={{ document: this.params.companyName ?? '' }} />
        <Picture path={productImg} />
        <View style={styles.block}>
          <View style={styles.prices}>
            <Text style={styles.price}>{knownCurrency(priceOf(product)) ?? '-'}</Text>
            {type === 'abulk' && <Text style={styles.quiet}>最低可至{yuan(lowestPrice(product)) ?? '-'}</Text>}
          </View>
          <Text style={styles.name}>
            {nameOf(product)} {unit.percent(Number(this.params.taxRate ?? 0) / 100)}
          </Text>
        </View>
        <KtTextList title="促销" list={promises(product, type).map((value) => ({ value }))} />
        {type === 'abulk' && (
          <View style={styles.block}>
            <Text style={styles.title}>团购进度</Text>
            <KtProgress percent={percent} strokeWidth={20} radius={2} showInfo={false} top={prices} bottom={quantities} innerText={sold} />
          </View>
        )}
        <View style={[styles.block, styles.quantity]}>
          <Text style={styles.label}>数量</Text>
          <Text style={styles.quiet}>
            您已抢{boughtOf(product)}
            {unitName}
          </Text>
          <KtStepper
            value={this.state.count}
            min={Math.min(1, shownMost)}
            max={shownMost}
            disabled={most <= 0}
            onChange={(count) => this.setState({ count, typing: undefined })}
            onTextChange={this.takeText}
            onBtnChange={() => void (this.typed = undefined)}
          />
        </View>
      </>
    );
  }

  override render(): React.ReactNode {
    const { product, phase, reason, count, typing = count } = this.state;
    return (
      <>
        <BackKey onBack={() => this.goBack()} />
        <DetailView
          title={this.title}
          buttons={
            product && [
              {
                title: '立即下单',
                disabled: mostOf(product, this.type) <= 0,
                onPress: () => void unlessBusy(this, () => this.order(product)),
              },
            ]
          }
          footer={
            product && (
              <Text style={styles.amount}>
                金额：<Text style={styles.price}>{knownCurrency(reckoned(math.multiply, typing, priceOf(product))) ?? '-'}</Text>
              </Text>
            )
          }
          onRefresh={this.getDetail}
          onBack={() => this.goBack()}
        >
          {product ? this.renderProduct(product) : <PhaseView phase={phase} reason={reason} />}
        </DetailView>
      </>
    );
  }
}

/** A picture that is as wide as the screen. */
function Picture({ path }: { path?: string }): React.ReactNode {
  const { width } = useWindowDimensions();
  return (
    <KtImage
      source={path ? { uri: unit.getUploadUrl(path) } : pictures.defaultProduct}
      contentFit="contain"
      style={[styles.picture, { width, height: 0.5 * width }]}
    />
  );
}

const styles = StyleSheet.create({
  picture: { backgroundColor: role.surface },
  block: { marginBottom: 8, padding: 12, gap: 8, backgroundColor: role.surface },
  prices: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  price: { fontSize: 20, fontWeight: '600', color: role.amount },
  quiet: { fontSize: 14, color: role.quiet },
  name: { fontSize: 16, lineHeight: 22, color: role.ink },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  quantity: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontSize: 16, color: role.ink },
  amount: { paddingVertical: 8, paddingHorizontal: 12, fontSize: 16, color: role.ink, backgroundColor: role.surface },
});
