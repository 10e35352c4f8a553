import React from 'react';
import type { OpportunityEntry } from '@/api/records/crm/taskEntries';
import type { Opportunity } from '@/api/records/crm/tasks';
import type { StaffRecord } from '@/api/records/people/staff';
import { staffField } from '@/components/business/staffFields';
import { labelOf, namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Choice } from '@/components/picker/choice';
import type { Asked, Question } from '@/documents/ask';
import { introduced } from '@/vocabulary/customerSources';
import { opportunitySources, opportunityTypes } from '@/vocabulary/opportunities';
import { recommenderField } from '../../customers/kit/customerFields';

export interface OpportunityForm {
  opportunityType: Choice;
  source: Choice;
  recommendPeopleName?: Choice;
  addPeopleName: Chosen<StaffRecord>;
  opportunityContent: Choice;
}

function fields({ source }: Partial<OpportunityForm>): FormField<OpportunityForm>[] {
  const isIntroduced = source?.value === introduced;
  const recommender = recommenderField();
  const placeholder = isIntroduced ? '请选择推荐人' : '来源为客户介绍时选择';
  return [
    {
      type: 'picker',
      title: '商机类型',
      name: 'opportunityType',
      required: true,
      attr: { items: opportunityTypes, placeholder: '请选择商机类型' },
    },
    {
      type: 'picker',
      title: '来源',
      name: 'source',
      required: true,
      attr: { items: opportunitySources, placeholder: '请选择来源' },
      empties: ['recommendPeopleName'],
    },
    { ...recommender, name: 'recommendPeopleName', disabled: !isIntroduced, attr: { ...recommender.attr, placeholder } },
    staffField('添加人', 'addPeopleName', { placeholder: '请选择添加人' }),
    { type: 'input', title: '商机内容', name: 'opportunityContent', required: true, attr: { numberOfLines: 4, maxLen: 200 } },
  ];
}

/** The choice for a code. The server knows more types than the form offers: such a type stays as it is. */
const codeChoice = (offered: Choice[], code?: string): Choice | undefined => namedChoice(labelOf(offered, code) || (code && '-'), code);

/** Asks for a new opportunity, or for the changes of an existing one. */
export const askForOpportunity =
  (title: string, opportunity?: Opportunity): Question<OpportunityForm> =>
  (asked: Asked<OpportunityForm>) => (
    <KtDialog<OpportunityForm>
      {...asked}
      title={title}
      list={fields}
      values={
        opportunity && {
          opportunityType: codeChoice(opportunityTypes, opportunity.opportunityType),
          source: codeChoice(opportunitySources, opportunity.source),
          recommendPeopleName: knownText(opportunity.recommendPeopleName),
          addPeopleName: namedChoice(opportunity.addPeopleName, opportunity.addPeopleId),
          opportunityContent: opportunity.opportunityContent,
        }
      }
    />
  );

/** The values of the form, under the names of the records. */
const enteredOf = ({ opportunityType, source, addPeopleName: person, opportunityContent }: OpportunityForm) => ({
  opportunityType: opportunityType.value,
  source: source.value,
  opportunityContent: textOf(opportunityContent),
  addPeopleId: person.value,
  addPeopleName: person.staffName ?? person.label ?? '',
});

/** A new opportunity as it is sent. `relationId`: the marketing activity that it comes from. */
export const opportunityEntry = (entered: OpportunityForm, relationId?: string): OpportunityEntry => ({
  opportunitySourceEnum: 'MARKETING_MANAGEMENT',
  ...(relationId && { relationId }),
  ...enteredOf(entered),
  ...(entered.recommendPeopleName?.value && { recommendPerson: textOf(entered.recommendPeopleName) }),
});

/** A changed opportunity as it is sent. A removed recommender is sent as an empty text, or the server would keep the old one. */
export const changedOpportunity = (entered: OpportunityForm): Opportunity => ({
  ...enteredOf(entered),
  recommendPeopleName: textOf(entered.recommendPeopleName),
});
