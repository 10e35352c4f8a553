import { group, json } from './endpoint';

export const yavelEmail = group(
  'yavelEmail',
  {
    queryReceiveMailList: json(),
    querySendMailList: json(),
    queryDraftMailList: json(),
    queryDeleteMailList: json(),

    queryMailDetail: json(),
    sendMail: json(),
    saveMail: json('/chat/mail/saveMailDraft'),
    markMailRead: json<(string | number)[]>(),
    deleteMail: json(),
  },
  '/chat/mail/',
);
