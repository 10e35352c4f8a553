import React from 'react';
import { call } from '@/api/endpoint';
import type { DesignedProduct, Review, ReviewEntry, VersionAttribute, VersionAttributeEntry } from '@/api/records/equipment/changes';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { approvedKind } from '@/documents/approvedKind';
import { approvalResult, dialog, form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { stateTabs } from '../kit/stateTabs';
import { mainFirst, ReviewDialog, ReviewerTable } from './ReviewDialog';
import { changeSteps } from './steps';

const tabStates = { 待提交: 'WAIT_SUBMIT', 待审批: 'PENDING', 已通过: 'APPROVED', 已失效: 'EXPIRED' };
const common = { detailTitle: '详情', canReject: true, steps: changeSteps, paging: { pageSize: 10 } };
const states = { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' } as const;

// Reviewers of changes

function reviewKind(title: string, approvalType: string, own: Required<Pick<ReviewEntry, 'productDesignType' | 'productChangeType'>>) {
  const { productDesignType } = own;
  const idsOf = ({ id }: Review) => ({ idList: [id] });
  return approvedKind({
    ...common,
    title,
    pageId: 5976,
    subject: { value: productDesignType, approvalType },
    tabs: stateTabs({
      states: tabStates,
      approvalType,
      list: vodidiTechnology.selectProductChangeApproval,
      id: 'id',
      number: 'billNo',
      asked: { productDesignType },
      facts: ({ billNo, productChangeApproveStaffDtoList: reviewers }, { isDetail }) => {
        const departments: Fact = [
          '评审部门',
          mainFirst(reviewers)
            .map(({ departmentName }) => departmentName)
            .join('、'),
        ];
        return [['申请单号', billNo], ...(isDetail ? [] : [departments])];
      },
      onDetail: { Extra: ({ doc }) => <ReviewerTable lines={mainFirst(doc.productChangeApproveStaffDtoList)} /> },
    }),
    stateName: 'status',
    states,
    add: adding({
      needed: 'never',
      ask: () => dialog(ReviewDialog, { title: '新增' }),
      send: (productChangeApproveStaffDtoList, { pageId }) =>
        call(vodidiTechnology.saveProductChangeApproval, { ...own, moduleId: pageId, productChangeApproveStaffDtoList }),
    }),
    edit: editing({
      needed: 'never',
      type: 'white',
      ask: ({ productChangeApproveStaffDtoList }: Review) =>
        dialog(ReviewDialog, { title: '修改', given: mainFirst(productChangeApproveStaffDtoList) }),
      send: ({ id }, productChangeApproveStaffDtoList, { pageId }) =>
        call(vodidiTechnology.updateProductChangeApproval, {
          ...own,
          moduleId: pageId,
          productChangeApproveStaffDtoList,
          id,
          approveType: 'WAIT_SUBMIT',
        }),
    }),
    submit: (review, { pageId }) => call(vodidiTechnology.submitProductChangeApproval, { ...idsOf(review), moduleId: pageId }),
    cancel: ({ id }) => call(vodidiTechnology.cancelProductChangeApproval, { id }),
    approve: (review, { result, remark }) =>
      call(vodidiTechnology.approvalChange, { ...idsOf(review), approvalJudge: approvalResult[result], approvalRemark: remark }),
    remove: (review) => call(vodidiTechnology.deleteProductChangeApproval, idsOf(review)),
    operations: ({ cancel }) => ({ APPROVED: [cancel] }),
  });
}

// Attributes of new versions

interface AttributeValues {
  changeScope?: Choice;
  productId?: { label?: string; value?: Chosen<DesignedProduct>[] };
}

const rows = (): FormField<AttributeValues>[] => {
  const products = select(
    '产品信息',
    'productId',
    'productName',
    choices(vodidiTechnology.selectProductChangeProduct, 'productName', 'productId'),
  );
  const scopes = choices(vodidiTechnology.selectChangeScope, 'changeScopeName', 'changeScope');
  return [
    { type: 'select', title: '变更范围', name: 'changeScope', required: true, attr: { list: scopes, showSearchBar: false } },
    { ...products, required: true, attr: { ...products.attr, multiple: true } },
  ];
};

const attributeEntry = ({ changeScope, productId: products }: AttributeValues): VersionAttributeEntry => ({
  changeScope: changeScope?.value ?? '',
  productDtos: (products?.value ?? []).map(({ label: productName, value: productId }) => ({ productId, productName })),
});

const attributeValues = ({ changeScope, changeScopeName, productDtos }: VersionAttribute): GivenValues<AttributeValues> => ({
  changeScope: namedChoice(changeScopeName || changeScope, changeScope),
  productId: (productDtos ?? []).map(({ productId, productName }) => ({ label: productName ?? '', value: productId })),
});

const numbersOf = ({ applyNo }: VersionAttribute) => ({ applyNoList: [applyNo] });

const versionAttributes = approvedKind({
  ...common,
  title: '版本更新属性',
  pageId: 5976,
  subject: { value: 'VERSION', approvalType: 'VERSION_UPDATE_ATTRIBUTE' },
  tabs: stateTabs({
    states: tabStates,
    approvalType: 'VERSION_UPDATE_ATTRIBUTE',
    list: vodidiTechnology.selectAttribute,
    id: 'applyNo',
    number: 'applyNo',
    facts: ({ applyNo, changeScope, changeScopeName, productDtos }) => [
      ['申请单号', applyNo],
      ['变更范围', changeScopeName || changeScope],
      ['产品信息', (productDtos ?? []).map(({ productName }) => productName).join('、')],
    ],
  }),
  stateName: 'status',
  states,
  add: adding({
    needed: 'never',
    ask: () => form<AttributeValues>('新增', rows()),
    send: (values, { pageId }) => call(vodidiTechnology.addAttribute, { ...attributeEntry(values), moduleId: pageId }),
  }),
  edit: editing({
    needed: 'never',
    type: 'white',
    ask: (attribute: VersionAttribute) => form<AttributeValues>('修改', rows(), attributeValues(attribute)),
    send: ({ applyNo }, values, { pageId }) =>
      call(vodidiTechnology.editAttribute, { ...attributeEntry(values), moduleId: pageId, applyNo }),
  }),
  submit: ({ applyNo }, { pageId }) =>
    call(vodidiTechnology.submitProductVersionUpdateAttribute, { billNoList: [applyNo], moduleId: pageId }),
  cancel: ({ applyNo }) => call(vodidiTechnology.celAttribute, { applyNo }),
  approve: (attribute, { result, remark }) =>
    call(vodidiTechnology.approveAttribute, { ...numbersOf(attribute), approvalEnum: approvalResult[result], approvalRemark: remark }),
  remove: (attribute) => call(vodidiTechnology.delAttribute, numbersOf(attribute)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});

/** The reviewers of product changes, and the attributes of new versions. */
export const changeReviews = [
  reviewKind('产品变更评审', 'PRODUCT_CHANGE_REVIEW', { productDesignType: 'DESIGN', productChangeType: 'PRODUCT_DESIGN' }),
  reviewKind('工艺变更评审', 'PROCESS_CHANGE_REVIEW', { productDesignType: 'TECHNOLOGY', productChangeType: 'PRODUCT_PROCESS' }),
  versionAttributes,
];
