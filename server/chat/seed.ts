/*
 * Fills the messaging system with a starting state for a company's staff. `seedChat` first creates
 * the users, then friendships and groups, and only then messages, because `takeMessage` refuses
 * senders who are neither friends nor members. Chat texts take that same route as a client's,
 * while notices and business news go directly to each reader through `sendTemplate`. The order of
 * the staff assigns the roles: the first two take part in the conversations, and the last may
 * become a newcomer.
 */
import { chatTypes, groupTypes, messageTypes } from '@/chat/chatTypes';
import type { Template } from '@/chat/records';
import { billNumber, daysAgo } from '../world/dates';
import { orders } from '../world/ordering/orders';
import { sendMail } from './mails';
import { dateText, sendTemplate, takeMessage } from './messages';
import { askForFriendship } from './people';
import { addGroup, addUser, befriend, type ChatGroup, type ChatUser } from './state';

export interface Colleague {
  /** Login name of the ERP account. */
  userName: string;
  staffName: string;
  phone: string;
  companyName: string;
  avatar?: string;
}

/**
 * Every user gets one message per entry. They name no sender, so they come from the system.
 */
const notices: [chatType: number, template: Template][] = [
  [chatTypes.COMPANY_NOTICE, { title: '元旦放假安排', mainContent: '元旦放假一天，仓库安排值班。' }],
  [chatTypes.DEPT_NOTICE, { title: '周会改期', mainContent: '本周部门例会改到周五上午九点。' }],
  [chatTypes.WARNING_NOTICE, { title: '库存预警', menuName: '安全库存', mainContent: '6 种商品低于安全库存。' }],
  [chatTypes.MEETING_NOTICE, { title: '会议通知', body: [{ key: '会议内容', value: '年度盘点准备会，下午两点，三楼会议室' }] }],
  [chatTypes.SYSTEM_NOTICE, { title: '系统升级', mainContent: '今晚十点升级，约需二十分钟。' }],
  [chatTypes.TASK_NOTICE, { title: '今日任务', menuName: '每日工作', mainContent: '' }],
  [
    chatTypes.CLOCK_NOTICE,
    {
      title: '上班打卡提醒',
      body: [
        { key: '上班时间', value: '08:30' },
        { key: '下班时间', value: '17:30' },
      ],
    },
  ],
  [chatTypes.BUSINESS_MESSAGE, { title: '订单已发货', mainContent: '你跟进的订单已由仓库发出。' }],
  [chatTypes.CC_MESSAGE, { title: '请假申请抄送', mainContent: '一份请假申请抄送给你。' }],
  [chatTypes.CUSTOMER_MESSAGE, { title: '新的客户留言', mainContent: '青禾建材询问到货时间。' }],
];

/**
 * For each entry a group is created around one business record, and the template is also its first
 * message.
 */
const subjects: [groupType: number, groupName: string, template: Template][] = [
  [groupTypes.shipment, '青禾建材发货群', { templateMsgType: 'OUT_PLAN', billNo: billNumber('TY', 8, daysAgo(23)), title: '水泥托运' }],
  [
    groupTypes.afterSales,
    '石桥五金售后群',
    {
      templateMsgType: 'COMPLAIN',
      title: '合页松动',
      // The real names also end with a blank.
      body: [
        { key: '商品信息: ', value: '不锈钢合页 4寸' },
        { key: '投诉项目: ', value: '质量' },
      ],
    },
  ],
];

/**
 * `takeMessage` treats a known session of the same sender as a repetition and doesn't deliver it.
 * Without a new number, a person's second text would be lost.
 */
let lastSession = 0;

/**
 * The answer of `takeMessage` is ignored, so a refused text simply doesn't appear. Group or
 * friendship must exist before the call.
 */
function say(from: ChatUser, to: ChatUser | ChatGroup, text: string): void {
  const place =
    'groupId' in to ? { chatType: chatTypes.GROUP, groupId: to.groupId } : { chatType: chatTypes.SINGLE, msgToUser: to.chatUserId };
  const commMessage = { ...place, chatMsgType: messageTypes.text };
  takeMessage(from, `seed${++lastSession}`, messageTypes.text, { commMessage, text });
}

/** Gives a company's staff friends, groups, and messages that wait for their first sign-in. */
export function seedChat(staff: Colleague[]): void {
  const people = staff.map(({ userName, staffName, phone, companyName, avatar = '' }) =>
    addUser({ userName, nikeName: staffName, phone, companyName, headPortrait: avatar }),
  );
  const [first, second, ...others] = people;
  // With fewer than two people the users are still created, but nothing else is.
  if (!first || !second) return;
  // The last colleague has no friends yet.
  const newcomer = others.pop();
  const friends = [first, second, ...others];
  // Each person is paired with those after them, so that no pair comes up twice. Five people leave
  // four friends and 2 × 3 = 6 pairs.
  friends.forEach((one, index) => friends.slice(index + 1).forEach((other) => befriend(one.chatUserId, other.chatUserId)));
  if (newcomer) askForFriendship(newcomer, first.chatUserId, `我是${newcomer.nikeName}，刚来公司`);

  const ids = people.map(({ chatUserId }) => chatUserId);
  const team = addGroup(second.chatUserId, ids, { groupName: '仓储协作群', groupNotice: '到货、发货请在群里说一声。' });
  // Links the approval to an order that exists in the ERP data. If none is waiting for review, the
  // message has no bill number.
  const waiting = orders.find(({ orderType, orderStatus }) => orderType === 'Purchase' && orderStatus === 'PENDING_REVIEW_ORDER_STATUS');
  const approval = { templateMsgType: 'APPROVAL', menuName: '国内采购', title: '采购订单待审批', billNo: waiting?.orderNo };
  // Unlike a text through `takeMessage`, this also reaches the person named as sender.
  ids.forEach((id) => sendTemplate(id, { chatType: chatTypes.GROUP, from: second.chatUserId, groupId: team.groupId }, approval));
  say(second, team, '下午两点到一车货，请安排两个人卸货。');
  say(second, first, '上午的出库单我核对过了，没有问题。');
  for (const [groupType, groupName, template] of subjects) {
    const { billNo, title = '' } = template;
    // A template without `billNo`, such as the complaint, gives a subject with a title and date
    // alone.
    const group = addGroup(second.chatUserId, ids, { groupName, groupType, subject: { billNo, title, createDate: dateText() } });
    ids.forEach((id) => sendTemplate(id, { chatType: chatTypes.GROUP, groupId: group.groupId }, template));
  }
  for (const id of ids) notices.forEach(([chatType, template]) => sendTemplate(id, { chatType }, template));
  // A forwarded mail without a text of its own.
  const replyMailContent = '<div><p>发件人：青禾建材</p><p>主题：到货通知</p></div><p>水泥二十吨，周五上午到。</p>';
  // The second person is among the first three ids, and so finds this mail both as sent and as
  // received.
  sendMail(second, { reveMailNos: ids.slice(0, 3), mailTheme: '转发：到货通知', replyMailContent });
  sendMail(second, { reveMailNos: [first.chatUserId], mailTheme: '十二月盘点计划', mailContent: '各位好：\n盘点计划如下，请提前准备。' });
}
