import { call } from '@/api/endpoint';
import type { SecrecyRule } from '@/api/records/issuing/storageRules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { labelOf } from '@/components/form/entries';
import { readPage } from '@/components/list/readPage';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing, nothing } from '@/documents/usual';
import { isUnchanged, scopeOf, secrecyBody, secrets, exemptLabel, toSecrecy } from './secrecy';
import { SecrecyRuleDialog } from './SecrecyRuleDialog';

/** Asks how many people there are: a rule from which all are exempt would keep nothing secret. */
async function ask({ read }: Page, title: '新增' | '修改', rule?: SecrecyRule) {
  const staff = await read(call(vodidiHuman.getAllStaffByDepartmentId, { currentPage: 1, pageSize: 20 }));
  const staffCount = readPage(staff).total ?? 0;
  return dialog(SecrecyRuleDialog, { title, given: rule && toSecrecy(rule), staffCount });
}

const add = adding({
  needed: 'never',
  ask: (page) => ask(page, '新增'),
  send: ({ entered, staffCount }) => call(vodidiStorage.addRule, secrecyBody(entered, staffCount)),
});

const edit = editing({
  needed: 'never',
  ask: (rule: SecrecyRule, page) => ask(page, '修改', rule),
  send: (rule, { entered, staffCount }) => {
    const body = secrecyBody(entered, staffCount);
    return isUnchanged(rule, body) ? nothing : call(vodidiStorage.updateRule, { ...body, idList: [rule.id], updateType: 'UPDATE' });
  },
});

/** Which information the warehouses keep from their own staff. */
export const secrecyRule: Kind<SecrecyRule> = {
  title: '物流信息保密',
  add,
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiStorage.ruleListSearch, {}),
      detail: noDetail,
      facts: ({ dataType, itemDTOList }) => [
        ['保密信息', labelOf(secrets, dataType)],
        ['保密范围', [...new Set((itemDTOList ?? []).map(({ secrecy }) => scopeOf(secrecy)))].join('、')],
        ['无需保密人员', (itemDTOList ?? []).map(exemptLabel).join('、') || '无'],
      ],
      operations: [edit],
    }),
  ],
};
