import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { Grumble } from '@/api/records/crm/grumbles';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { labelOf, textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { UploadPicker } from '@/components/form/UploadPicker';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import type { CardProps } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { run } from '@/documents/run';

/** What a complaint can be about. */
const subjects = [
  { label: '商品质量', value: 'PRODUCT' },
  { label: '服务态度', value: 'SERVICE' },
  { label: '交货时间', value: 'DELIVERY' },
  { label: '商品价格', value: 'PRICE' },
  { label: '售后处理', value: 'AFTER_SALE' },
];

/** The subject of a complaint, which is stored as a code or as a text. */
const subjectText = (subject = ''): string => labelOf(subjects, subject) || (/^[A-Z_]+$/.test(subject) ? '其它' : subject);

const reply = operation({
  point: '新增',
  needed: 'never',
  isSilent: true,
  isVerdict: true,
  ask: () =>
    form<{ text?: Choice }>('答复', [
      {
        type: 'input',
        title: '回复内容',
        name: 'text',
        required: true,
        attr: { placeholder: '请填写回复内容', numberOfLines: 4, maxLen: 100 },
      },
    ]),
  send: ({ id }: Grumble, { text }) =>
    call(vodidiOrder.addCustomerComplainReply, { content: textOf(text), customerComplainId: id, contentType: 'REPLY' }),
});

/** One complaint with its pictures and replies. */
export function GrumbleCard({ doc, page, onOpen }: CardProps<Grumble>): React.ReactNode {
  const { customerName, supplierLogo, purchaserName, supplierName, complainObject, content, createDate, contentList } = doc;
  const pictures = (doc.pictureAddress ?? '').split(';').filter(Boolean);
  return (
    <View style={styles.card}>
      <Touch accessibilityRole="button" accessibilityLabel={`查看${purchaserName ?? ''}`} onPress={() => onOpen(doc)} style={styles.head}>
        <UserAvatar url={supplierLogo} title={customerName} width={42} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.name}>
            {unit.getFormatShowName([purchaserName, supplierName])}
          </Text>
          <Text numberOfLines={1} style={styles.quiet}>{`吐槽项目：${subjectText(complainObject)}`}</Text>
        </View>
      </Touch>
      <Text style={styles.content}>{content}</Text>
      {pictures.length > 0 && (
        <View style={styles.pictures}>
          <UploadPicker disabled list={pictures} previewWidth={72} />
        </View>
      )}
      <View style={styles.foot}>
        <Text style={styles.quiet}>{unit.formatDate(createDate, 'YYYY.MM.DD HH:mm')}</Text>
        <Touch accessibilityRole="button" accessibilityLabel="答复" onPress={() => void run(reply, doc, page)} style={styles.more}>
          <Icon name="more" style={styles.icon} />
        </Touch>
      </View>
      {Boolean(contentList?.length) && (
        <View style={styles.replies}>
          {contentList?.map((each, index) => (
            <Text key={index} style={styles.reply}>
              <Text style={styles.name}>{`${supplierName ?? ''}：`}</Text>
              {each.content}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, paddingBottom: 12, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
  names: { flex: 1 },
  name: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  quiet: { fontSize: 14, lineHeight: 20, color: role.quiet },
  content: { paddingHorizontal: 12, fontSize: 16, lineHeight: 23, color: role.ink },
  pictures: { paddingHorizontal: 12, paddingTop: 8 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: 12 },
  more: { alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 22, color: role.action },
  replies: { marginHorizontal: 12, padding: 8, gap: 4, borderRadius: 6, backgroundColor: role.page },
  reply: { fontSize: 14, lineHeight: 20, color: role.ink },
});
