/*
 * Defines the message list with its five tabs, and the details page for messages without another
 * record. The tabs share one loader and one card and differ in title and `newsType`. A press on a
 * card goes through MessageRow to openedBy, which for a TASK message without a customerTrackType
 * builds the route parameters that CrmMessageDetail reads.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { MessageQuery } from '@/api/records/crm/messages';
import { periodField } from '@/components/form/periodField';
import { DetailView } from '@/components/page/DetailView';
import type { PageProps } from '@/components/page/pageProps';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { role } from '@/components/theme';
import { type CardProps, noDetail, tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { messageKind } from '@/vocabulary/crmMessages';
import { type ListedMessage, loadMessages } from './messages';
import { MessageBadge, MessageRow } from './MessageRow';

/**
 * Adapts the list's card properties to MessageRow; the row opens screens through the page it
 * stands on.
 */
const Message = ({ doc, page }: CardProps<ListedMessage>): React.ReactNode => <MessageRow message={doc} openRoute={page.openRoute} />;

/**
 * `newsType` serves twice, as the tab's value and as the fixed part of the request, so
 * about('客户订单', 'ORDER') asks for ORDER messages only.
 */
const about = (title: string, newsType: MessageQuery['newsType']) =>
  tab<ListedMessage>({
    title,
    value: newsType,
    list: { method: loadMessages, body: { newsType } },
    search: () => [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField],
    total: (count) => `共有${count}条消息`,
    detail: noDetail,
    Card: Message,
  });

/** All messages of customer relations. */
export const CrmMessage = listOf({
  title: '消息',
  tabs: [
    about('客户订单', 'ORDER'),
    about('客户拜访', 'VISIT'),
    about('客户跟踪', 'TRACK'),
    about('活动消息', 'TASK'),
    about('其它消息', 'OTHER'),
  ],
});

/**
 * These names must match the parameters that recordOf in messages.ts puts together. All are
 * optional, as the page also draws without them.
 */
interface Opened {
  item?: ListedMessage;
  msgAvatarText?: string;
  msgAvatarBgColor?: string;
  msgTitle?: string;
  msgTime?: string;
}

/** The details of a message that has no other record. */
export function CrmMessageDetail({ navigation, route }: PageProps<Opened>): React.ReactNode {
  // The defaults replace only undefined. Without parameters the badge has no letter and takes the
  // action colour, and the title becomes "-".
  const { item = {}, msgAvatarText = '', msgAvatarBgColor = role.action, msgTitle, msgTime } = route.params ?? {};
  // The keys are the labels shown, in this order. A missing or empty value is drawn as "-", so a
  // message without an employee still has all three lines.
  const facts = { 消息类型: messageKind(item.newsType).name, 客户名称: item.customerName, 相关员工: item.staffName };
  return (
    <DetailView title="消息详情" onBack={() => navigation.goBack()}>
      <View style={styles.card}>
        <View style={styles.head}>
          <MessageBadge letter={msgAvatarText} color={msgAvatarBgColor} />
          <View style={styles.texts}>
            <Text style={styles.title}>{msgTitle || '-'}</Text>
            <Text style={styles.time}>{msgTime}</Text>
          </View>
        </View>
        <KtTextItemList list={Object.entries(facts).map(([label, value]) => ({ label, value: value || '-' }))} />
      </View>
    </DetailView>
  );
}

const styles = StyleSheet.create({
  card: { margin: 8, padding: 16, gap: 16, borderRadius: 12, backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: role.ink },
  time: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
