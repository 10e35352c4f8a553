import { momCommon } from '@/api/momCommon';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { tellUnread } from '@/core/overlay/unread';
import { appStore } from '@/core/store/appStore';
import type { Page } from '@/documents/operation';

/** The current company. A user may change to another one. */
const company = (): unknown => {
  const { staffInfo, userInfo } = appStore.getState().account;
  return staffInfo.companyId ?? userInfo.cid;
};

/** What the company calls the numbers of one type of documents. `current` only knows that name after `ask`. */
function captionOf(documentNameType: 'ZZ' | 'WBZ', usual: string) {
  const known = new Map<unknown, string>();
  const current = (): string => known.get(company()) ?? usual;
  /** Reads the name once. If that fails, the user is told, and the next call tries again. */
  const ask = async (permission: PermissionRecord): Promise<string> => {
    const asked = company();
    if (!known.has(asked)) {
      try {
        known.set(asked, (await momCommon.getDocumentNameAttribute(withRel({ documentNameType }, permission))) || usual);
      } catch (message) {
        tellUnread(message);
      }
    }
    return current();
  };
  /** For a kind whose cards show such a number: `prepare: prepareCaption`. */
  const prepare = ({ permissions }: Page): Promise<string> => ask(permissions.perSearchRel);
  return { current, ask, prepare };
}

export const { current: orderCaption, ask: askCaption, prepare: prepareCaption } = captionOf('ZZ', '制令单号');
export const { current: upkeepCaption, prepare: prepareUpkeepCaption } = captionOf('WBZ', '维保单号');
