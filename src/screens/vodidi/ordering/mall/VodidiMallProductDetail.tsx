import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtImage } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtTextList } from '@/components/card/KtTextList';
import type { RouteParams } from '@/components/page/pageProps';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import { unit } from '@/core/unit';
import { getPackingUnit } from '@/orders/goods/packing';
import { MallBasePage } from './MallBasePage';
import { MallPrice, mallProductTexts } from './MallProductItem';

/** One product of the mall, which can be put into the cart or bought at once. */
export default class VodidiMallProductDetail extends MallBasePage {
  private opened = this.routeParams as RouteParams & { productInfo?: TradedProduct; disabled?: boolean };
  private product = this.opened.productInfo ?? {};

  private renderPicture(): React.ReactNode {
    const url = unit.getUploadUrl(this.product.pic1);
    return (
      <Touch accessibilityRole="imagebutton" accessibilityLabel="查看大图" disabled={!url} onPress={() => ImageZoomViewer.show(url)}>
        <KtImage source={url ? { uri: url } : pictures.defaultProduct} style={styles.picture} />
      </Touch>
    );
  }

  override renderContent(): React.ReactNode {
    const { product } = this;
    const { name, details, policies } = mallProductTexts(product);
    const { productCode, baseUnitName, lowVolume, packingUnitDTO } = product;
    const disabled = Boolean(this.opened.disabled) || !this.record.payTermFlag;
    const facts = [
      { label: '商品编码', value: productCode },
      { label: '基本单位', value: baseUnitName },
      { label: '包装规格', value: getPackingUnit(packingUnitDTO) },
      { label: '最低下单量', value: Number(lowVolume) ? `${lowVolume}${baseUnitName ?? ''}` : undefined },
      { label: '优惠政策', value: policies.join('、') },
    ];
    return (
      <>
        <Header
          title="商品详情"
          onBack={this.props.navigation.goBack}
          right={<HeaderIcon name="collecting" label="购物车" onPress={() => this.open('VodidiMallShopCart', { refresh: true })} />}
        />
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll}>
          {this.renderPicture()}
          <View style={styles.head}>
            <MallPrice product={product} />
            <Text style={styles.name}>{name}</Text>
            <Text style={styles.details}>{details}</Text>
          </View>
          <KtTextList list={facts.filter(({ value }) => value)} />
        </ScrollView>
        <KtDetailButton
          list={[
            { title: '加入购物车', type: 'white', disabled, onPress: () => this.addToCart(product) },
            { title: '立即购买', disabled, onPress: () => this.buyNow(product) },
          ]}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  picture: { width: '100%', aspectRatio: 1.25, backgroundColor: role.surface },
  head: { padding: 16, marginBottom: 8, backgroundColor: role.surface },
  name: { marginTop: 8, fontSize: 18, lineHeight: 24, fontWeight: '600', color: role.ink },
  details: { marginTop: 4, fontSize: 14, lineHeight: 20, color: role.quiet },
});
