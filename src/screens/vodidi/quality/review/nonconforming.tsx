import { call } from '@/api/endpoint';
import type { Nonconforming, ReviewOpinion, ReviewQuery, ReviewSubject } from '@/api/records/quality/nonconforming';
import { vodidiInspection } from '@/api/vodidiInspection';
import type { ProductLine } from '@/components/card/KtProductItem';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getUnitName, variantOf } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { fitsQuantity } from '@/vocabulary/quantities';
import { InspectedBody } from '../entry/InspectedBody';
import { withUnit } from '../entry/withUnit';
import { searchRows } from '../entry/searchRows';

/** The possible decisions on failed goods. */
export const opinions: (Choice & { value: ReviewOpinion })[] = [
  { label: '让步接收', value: 'CONCESSION_ACCEPTANCE' },
  { label: '报废', value: 'SCRAP' },
  { label: '合格', value: 'QUALIFIED' },
  { label: '次品', value: 'DEFECTIVE_PRODUCT' },
  { label: '退回', value: 'RETURN' },
];

interface Subject {
  value: ReviewSubject;
  title: string;
  billName: string;
  partyOf: (doc: Nonconforming) => Fact;
}

const subjects: Subject[] = [
  { value: 'PROCURE', title: '采购品评审', billName: '采购单号', partyOf: ({ supplyName }) => ['供应商名称', supplyName] },
  { value: 'PRODUCTS', title: '制品评审', billName: '制令单号', partyOf: ({ productionTeam }) => ['班组名称', productionTeam] },
  { value: 'SALES_RETURN', title: '退货品评审', billName: '退货单号', partyOf: ({ supplyName }) => ['客户名称', supplyName] },
];

type Status = ReviewQuery['status'];

/** The failed goods, with the opinions and decisions so far. */
export function reviewLine(doc: Nonconforming, subject: ReviewSubject, status: Status): ProductLine {
  const { productItem, unqualifiedQuantity, processedVolume, diameterRangeStr, lengthRangeStr } = doc;
  const { billName } = subjects.find(({ value }) => value === subject)!;
  const isPending = status === 'PENDING';
  const picture = productItem?.productImg || productItem?.pic;
  const said = [
    { label: '检验结果', value: doc.inspectionResult },
    ...(subject === 'PROCURE' ? [{ label: '采购意见', value: doc.procureOpinion }] : []),
    ...(isPending ? [] : [{ label: '审批意见', value: labelOf(opinions, doc.opinion) }]),
    ...(isPending || subject === 'PROCURE' ? [] : [{ label: '处理量', value: withUnit(processedVolume, productItem) }]),
  ];
  return {
    billNo: doc.manufactureSn ? `${billName}: ${doc.manufactureSn}` : '',
    ...variantOf(productItem),
    className: productItem?.productName || productItem?.className,
    stardName: productItem?.specificationName,
    sizeName: doc.dimension,
    materialName: doc.material,
    picture: picture ? unit.getUploadUrl(picture) : undefined,
    quantity: `${(isPending ? unqualifiedQuantity : processedVolume) ?? '--'}${getUnitName(productItem)}`,
    productExtendList: subject === 'PRODUCTS' ? [diameterRangeStr, lengthRangeStr].flatMap((text) => text || []) : undefined,
    expandList: said.map(({ label, value }) => ({ label, value: value ?? '' })),
  };
}

interface OpinionForm {
  procureOpinion: Choice;
}

/** Enters the opinion of purchasing, which has to deal with the supplier. It comes before the decision. */
const advise = operation<Nonconforming, OpinionForm>({
  point: '修改',
  title: '采购意见',
  type: 'white',
  stays: true,
  overwrites: true,
  ask: ({ procureOpinion }) =>
    form<OpinionForm>(
      '采购意见',
      [
        {
          type: 'input',
          title: '采购意见',
          name: 'procureOpinion',
          required: true,
          attr: { placeholder: '请输入', maxLen: 50, numberOfLines: 2 },
        },
      ],
      { procureOpinion },
    ),
  send: ({ id }, { procureOpinion }) => call(vodidiInspection.nonconformingProcureOpinion, { id, procureOpinion: textOf(procureOpinion) }),
});

interface DecisionForm {
  opinion: Choice;
  processedVolume: Choice;
}

const decisionFields = ({ productItem }: Nonconforming): FormField<DecisionForm>[] => [
  { type: 'picker', title: '审批意见', name: 'opinion', required: true, attr: { items: opinions } },
  {
    type: 'input',
    title: '处理量',
    name: 'processedVolume',
    required: true,
    number: 'byScreen',
    attr: { placeholder: '请输入', suffix: getUnitName(productItem) },
  },
];

/** Decides on failed goods, or on a part of them. The rest then waits for another decision. */
const decide = operation<Nonconforming, DecisionForm>({
  point: '修改',
  title: '审批',
  isVerdict: true,
  ask: (doc) => form<DecisionForm>('审批', decisionFields(doc), { processedVolume: doc.unqualifiedQuantity }),
  send: ({ id, unqualifiedQuantity, productItem }, { opinion, processedVolume }) => {
    const text = textOf(processedVolume);
    if (!fitsQuantity(text, productItem?.unitType, { wholes: [unqualifiedQuantity] })) throw '处理量格式不正确，请重新输入';
    const left = withUnit(unqualifiedQuantity, productItem);
    if (left && Number(text) > Number(unqualifiedQuantity)) throw `处理量不能大于${left}`;
    return call(vodidiInspection.nonconformingApproval, { id, opinion: opinion.value, processedVolume: Number(text) });
  },
});

const search = searchRows();

const reviewOf = ({ value: subject, title, partyOf }: Subject): Kind<Nonconforming> => {
  const factsOf = (doc: Nonconforming): Fact[] => [partyOf(doc), ['检验人', `${doc.operator ?? ''} ${doc.operatorNo ?? ''}`.trim()]];
  const inState = (name: string, status: Status) =>
    tab<Nonconforming>({
      title: name,
      value: status,
      search,
      list: call(vodidiInspection.getNonconformingPage, { subject, status }),
      detail: ({ id, tabValue }) => call(vodidiInspection.getNonconformingItemById, { id, status: tabValue }),
      lines: (doc) => [reviewLine(doc, subject, status)],
      facts: factsOf,
      onDetail:
        subject === 'PROCURE'
          ? {
              lines: (doc) =>
                [reviewLine(doc, subject, status)].map(({ expandList, ...line }) => ({
                  ...line,
                  expandList: expandList?.filter(({ label }) => label !== '采购意见'),
                })),
              facts: (doc) => [...factsOf(doc), ['采购意见', doc.procureOpinion]],
            }
          : undefined,
      Body: InspectedBody,
      operations: status === 'PENDING' ? [decide, ...(subject === 'PROCURE' ? [advise] : [])] : [],
    });
  return { title, detailTitle: '详情', subject: { value: subject }, tabs: [inState('待审批', 'PENDING'), inState('已审批', 'APPROVED')] };
};

/** Goods that have failed an inspection, by their source. */
export const reviews = subjects.map(reviewOf);
