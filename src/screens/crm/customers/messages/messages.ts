import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmMessage, MessageQuery } from '@/api/records/crm/messages';
import { pagedAs } from '@/api/endpoint';
import { unit } from '@/core/unit';
import type { OpenedRoute } from '@/documents/operation';
import { messageKind } from '@/vocabulary/crmMessages';

/** A message in a list. Several messages can be about the same visit, so the visit's id is no id for a message. */
export interface ListedMessage extends Omit<CrmMessage, 'id'> {
  visitId?: CrmMessage['id'];
}

export const loadMessages = pagedAs(crmCustomerVisit.getInfoNews, async (asked: MessageQuery) => {
  const { itemList, ...answer } = await crmCustomerVisit.getInfoNews(asked);
  return { ...answer, itemList: itemList?.map(({ id: visitId, ...message }): ListedMessage => ({ ...message, visitId })) };
});

/** The record that a message is about. */
function recordOf(message: ListedMessage): OpenedRoute | undefined {
  const { newsType, customerTrackType, visitId, orderNo, customerId, customerName, customerValue, staffName, dateTime } = message;
  if (newsType === 'ORDER') {
    if (!orderNo) throw '订单号不能为空';
    const unknown = { businessDealTotalPrice: '', phone: '' };
    const order = { tabValue: '0', _getList_orderNo: orderNo, customerId, customerName, createDate: dateTime, ...unknown };
    return ['CrmCommonCustomerOperationView', order];
  }
  if (newsType === 'VISIT') {
    if (!visitId) throw 'id不能为空';
    const state = { tabValue: message.businessTripStatusEnum, navTabValue: message.visitSource };
    return ['CrmBusinessTripTaskApplyVisit', { _getList_id: visitId, customerId, customerName, ...state }];
  }
  if (newsType === 'TRACK' || customerTrackType) {
    if (!customerValue && !customerName) throw '客户名称不能为空';
    return customerTrackType ? ['CrmCustomerTrackingDetail', { companyId: customerId, type: '查看跟踪记录' }] : undefined;
  }
  if (newsType !== 'TASK') return undefined;
  const { letter, color } = messageKind(newsType);
  const title = { msgTitle: customerName || staffName, msgTime: unit.formatDate(dateTime, 'YYYY.MM.DD HH:mm') };
  return ['CrmMessageDetail', { item: message, msgAvatarText: letter, msgAvatarBgColor: color, ...title }];
}

/** The lists in which leads and customers are worked on. A message opens the record first, and then the list above it. */
const listAbove: Partial<Record<NonNullable<CrmMessage['newsType']>, OpenedRoute>> = {
  CLUE: ['CrmCustomerClueTracking'],
  CUSTOMER: ['CrmCustomerTracking'],
};

/** The screens that a message opens, one after the other. Throws if the message's record can't be opened. */
export const openedBy = (message: ListedMessage): OpenedRoute[] =>
  [recordOf(message), message.newsType && listAbove[message.newsType]].flatMap((opened) => (opened ? [opened] : []));
