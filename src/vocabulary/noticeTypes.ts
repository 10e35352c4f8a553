interface NoticeCategory {
  id: number;
  name: string;
  icon: string;
  color: string;
}

/** Chat types that are notices, and the category under which each is shown. */
const chatNoticeTypes: Record<number, number> = {
  5: 441,
  6: 442,
  9: 443,
  10: 444,
  11: 445,
  12: 446,
  13: 447,
  14: 448,
  15: 449,
  16: 450,
  17: 451,
};

const templateNoticeMenu: NoticeCategory[] = [
  { id: 443, name: '预警通知', icon: 'alarm', color: '#f33b3b' },
  { id: 442, name: '部门通知', icon: 'depart-notice', color: '#1285ec' },
  { id: 441, name: '公司通知', icon: 'company-notice', color: '#fb9d3f' },
  { id: 446, name: '任务通知', icon: 'mark', color: '#ec5c5c' },
  { id: 445, name: '系统消息', icon: 'system', color: '#89b949' },
  { id: 444, name: '会议通知', icon: 'meeting', color: '#00b09f' },
  { id: 447, name: '打卡', icon: 'clockIn', color: '#efb224' },
  { id: 448, name: '业务消息', icon: 'vocational', color: '#2c97d5' },
  { id: 449, name: '审批消息', icon: 'approval', color: '#19b7b1' },
  { id: 450, name: '抄送消息', icon: 'send', color: '#946ee4' },
  { id: 451, name: '客户消息', icon: 'customer', color: '#d75ebf' },
];

/** Which chats are notices, and how each category looks. Messaging shares it with the message centre. */
export const noticeTypeMaps = {
  /** A business notice (4) is one without a category. */
  chatNoticeMsg: [4, ...Object.keys(chatNoticeTypes).map(Number)],
  chatNoticeTypes,
  chatNoticeBusTypes: Object.fromEntries(Object.entries(chatNoticeTypes).map(([chat, notice]) => [notice, Number(chat)])) as Record<
    number,
    number
  >,
  templateNoticeMenu,
};

export interface MessageCategory {
  name: string;
  icon: string;
  color: string;
  component: string;
  params: { title: string; sourceType: number };
  /** The row begins a new block. */
  flg?: boolean;
}

const noticeRow = (name: string, title: string, sourceType: number): MessageCategory => {
  const { icon, color } = templateNoticeMenu.find(({ id }) => id === sourceType)!;
  return { name, icon, color, component: 'YavelNoticeList', params: { title, sourceType } };
};

const businessRow = (name: string, icon: string, color: string, sourceType: number): MessageCategory => ({
  name,
  icon,
  color,
  component: 'YavelBusAdvisoryList',
  params: { title: name, sourceType },
});

/** The rows of the message centre. */
export const MessageCentreList: MessageCategory[] = [
  noticeRow('任务定时提醒', '任务提醒', 446),
  // The company's notices together: 441, 442, 444 and 445.
  { name: '公司通知消息', icon: 'notify', color: '#89b949', component: 'YavelNoticeList', params: { title: '通知消息', sourceType: 440 } },
  noticeRow('预警信息', '预警信息', 443),
  noticeRow('业务状态消息', '业务消息', 448),
  noticeRow('审批消息', '审批消息', 449),
  noticeRow('抄送消息', '抄送消息', 450),
  noticeRow('系统消息', '系统消息', 445),
  noticeRow('客户消息', '客户消息', 451),
  noticeRow('打卡消息', '打卡消息', 447),
  businessRow('物流发货', 'group-ship', '#fb9d3f', 4),
  businessRow('业务咨询', 'msg', '#00bdab', 6),
  { ...businessRow('售后服务', 'service', '#1285ec', 7), flg: true },
  { name: '聊天消息', icon: 'message', color: '#0aacca', component: 'YavelChatList', params: { title: '聊天消息', sourceType: 0 } },
];
