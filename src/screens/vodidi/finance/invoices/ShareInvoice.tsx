/*
 * A text button opens a sheet with WeChat as its one target. Pressing that requests a picture with
 * the code of the invoice's page, hands it to WeChat and then closes the sheet. `open` owns the
 * layer and the waiting, `share` does the requests and reports what went wrong.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { Invoice } from '@/api/records/finance/invoices';
import { vodidiFinance } from '@/api/vodidiFinance';
import { Icon } from '@/components/base/Icon';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import { waitFor } from '@/components/overlay/waitFor';
import { Sheet } from '@/components/picker/Sheet';
import { role } from '@/components/theme';
import { config } from '@/core/config/config';
import { Layer } from '@/core/overlay/Layer';
import { wechat } from '@/core/services/wechatShare';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Page } from '@/documents/operation';

interface Props {
  doc: Invoice;
  page: Page;
}

/** Sends a picture with the code of the invoice's web page to a chat. Throws if there is no picture. */
async function share({ page }: Props): Promise<void> {
  // The id comes from the route's parameters, not from `doc`, so this must run on a page that was
  // opened with an invoice's id.
  const { id } = page.routeParams as Invoice;
  const content = `${config.webUrl}share/invoice/${id}`;
  const picture = unit.getOssUrl(await page.read(call(vodidiFinance.generateInvoicedShareQrCode, { id, content })));
  if (!picture) throw '二维码图片获取失败';
  const fault = await wechat.shareImageToChat(picture);
  // A fault from WeChat is shown but not thrown, so `share` ends normally here, unlike after a
  // missing picture.
  if (fault) unit.Toast.show(`分享失败: ${fault}`);
}

function open(props: Props): void {
  // `layer` is assigned further down. That works because `close` reads it when it is called, after
  // `Layer.show` has returned.
  const close = (): void => layer.close();
  // `share` itself yields no value, so it is the result of `waitFor` that decides whether the
  // sheet closes.
  const press = (): void => void unlessBusy(props.doc, async () => (await waitFor('正在加载中...', () => share(props))) && close());
  const layer = Layer.show(() => (
    <Sheet title="分享" onClose={close}>
      <Touch accessibilityRole="button" onPress={press} style={styles.target}>
        <View style={styles.round}>
          <Icon name="tab-message-active" style={styles.icon} />
        </View>
        <Text style={styles.name}>微信</Text>
      </Touch>
    </Sheet>
  ));
}

export const ShareInvoice = (props: Props): React.ReactNode => <TextButton title="分享" onPress={() => open(props)} style={styles.word} />;

const styles = StyleSheet.create({
  word: { color: role.surface },
  target: { alignSelf: 'center', alignItems: 'center', gap: 8, margin: 16, padding: 8, borderRadius: 12 },
  round: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center', backgroundColor: role.action },
  icon: { fontSize: 30, color: role.surface },
  name: { fontSize: 14, color: role.ink },
});
