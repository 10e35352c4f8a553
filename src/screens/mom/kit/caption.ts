import { momCommon } from '@/api/momCommon';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

/** Somebody may work for another company next. */
const company = (): unknown => {
  const { staffInfo, userInfo } = appStore.getState().account;
  return staffInfo.companyId ?? userInfo.cid;
};

/** What the company calls the numbers of one type of documents. Drawings cannot wait: see `ask`. */
function captionOf(documentNameType: 'ZZ' | 'WBZ', usual: string) {
  const known = new Map<unknown, string>();
  const current = (): string => known.get(company()) ?? usual;
  /** Asks for it once. A failure is told, and leaves the question open. */
  const ask = async (permission: PermissionRecord): Promise<string> => {
    const asked = company();
    if (!known.has(asked)) {
      try {
        known.set(asked, (await momCommon.getDocumentNameAttribute(withRel({ documentNameType }, permission))) || usual);
      } catch (message) {
        unit.Toast.show(message);
      }
    }
    return current();
  };
  /** Of a kind whose cards name such documents: `prepare: prepareCaption`. */
  const prepare = ({ permissions }: Page): Promise<string> => ask(permissions.perSearchRel);
  return { current, ask, prepare };
}

export const { current: orderCaption, ask: askCaption, prepare: prepareCaption } = captionOf('ZZ', '制令单号');
export const { current: upkeepCaption, prepare: prepareUpkeepCaption } = captionOf('WBZ', '维保单号');
