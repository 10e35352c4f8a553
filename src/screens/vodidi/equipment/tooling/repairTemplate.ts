import type { ToolingRepair } from '@/api/records/equipment/tooling';
import { unit } from '@/core/unit';
import { type Approval, approval, dialog, type Question } from '@/documents/ask';
import { TemplatePage, TemplateVerdict } from '@/documents/TemplatePage';

/** Asks for a decision. If the repair has a document, the approver reads it first. */
export const askForVerdict = ({ frockUrl }: ToolingRepair): Question<Approval> =>
  frockUrl
    ? dialog(TemplateVerdict, { url: unit.getUploadUrl(frockUrl) })
    : approval({ proposed: 'Already_Ratify', missing: '请填写审批结果' });

export function showTemplate({ frockUrl }: ToolingRepair): Question<void> {
  if (!frockUrl) throw '当前数据没有模版';
  return dialog(TemplatePage, { url: unit.getUploadUrl(frockUrl) });
}
