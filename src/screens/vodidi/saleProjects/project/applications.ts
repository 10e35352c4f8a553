import { call } from '@/api/endpoint';
import type { ApplicationState, ProjectApplication, ProjectOrder } from '@/api/records/saleProjects/saleProjects';
import { vodidiSale } from '@/api/vodidiSale';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type Kind, type Owner, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Operation } from '@/documents/operation';
import { staffLabel } from '@/vocabulary/staff';
import { ApplicationBody, ServiceBody } from './ApplicationBody';
import { addTo, approveAt, editOf, quoteOf, readBook } from './applicationOperations';
import { appliedNames } from './applicationLookups';
import { companyField } from './choiceFields';
import { applicationFacts, bookState, orderFacts, progressOf } from './facts';
import { quantityText } from './poolProject';
import type { ProjectSide } from './sides';

const customer = ({ customerName, createDate }: Pick<ProjectApplication, 'customerName' | 'createDate'>): Owner => ({
  company: { name: customerName, date: unit.formatDate(createDate) },
});

/** The product of an application, with the facts that are known so far. */
const productLine = (application: ProjectApplication): ProductLine => {
  const { productName, className, dimension, material, orderQuantity, unitName, unitPrice } = application;
  return {
    ...application,
    className: productName || className,
    sizeName: dimension,
    materialName: material,
    price: unitPrice,
    quantity: quantityText(orderQuantity, unitName),
  };
};

const search = (side: ProjectSide, workflowFlag: ApplicationState) => (): FormField[] => {
  const more = () => ({ workflowFlag });
  // The look-up of customers who have applied knows only service projects.
  const customers = side.isDesigned ? undefined : choices(vodidiSale.getApplyCustomerDown, 'customerName', 'customerId', more);
  const names = side.isDesigned
    ? appliedNames({ projectManageType: side.projectManageType, workflowFlag })
    : choices(vodidiSale.getApplyNameDown, 'projectName', 'projectName', more);
  return [companyField('customerId', customers), choiceField('项目名称', 'projectName', 'projectName', names), periodField];
};

const applicationsIn = (
  side: ProjectSide,
  title: string,
  workflowFlag: ApplicationState,
  operations: Operation<ProjectApplication>[],
  own: Partial<Tab<ProjectApplication>> = {},
) =>
  tab<ProjectApplication>({
    title,
    value: workflowFlag,
    list: call(vodidiSale.getProjectApplyPage, { projectManageType: side.projectManageType, workflowFlag }),
    search: search(side, workflowFlag),
    detail: ({ projectApplyId, sourceFromId }) => call(vodidiSale.getProjectDetail, { projectApplyId: projectApplyId ?? sourceFromId }),
    owner: customer,
    caption: ({ projectName, projectNo }) => ({ left: projectName ?? '', right: projectNo ?? '' }),
    lines: (application) => [productLine(application)],
    facts: (application) => [
      ['项目经理', staffLabel({ staffName: application.managerName, staffNo: application.managerNo })],
      ['立项书', bookState(application)],
    ],
    onDetail: {
      complete: withMakers,
      owner: makerOf,
      headFacts: ({ customerName }) => [['客户名称', customerName]],
      facts: (application) => applicationFacts(application, side),
    },
    Body: side.isDesigned ? ApplicationBody : ServiceBody,
    operations,
    ...own,
  });

/** The orders that were made from product projects, by their progress. */
const ordersIn = (title: string, states: string, stateOf: (order: ProjectOrder) => string) =>
  tab<ProjectOrder>({
    title,
    value: states,
    list: call(vodidiSale.queryProjectTechPage, { statusList: states.split(',') }),
    search: () => [
      { type: 'input', title: '订单号', name: 'orderNo' },
      { type: 'input', title: '项目名称', name: 'projectName' },
      periodField,
    ],
    detail: ({ orderNo }) => call(vodidiSale.queryProjectTechDeatil, { orderNo, statusList: states.split(',') }),
    owner: customer,
    caption: ({ projectName, projectNo }) => ({ left: projectName ?? '', right: projectNo ?? '' }),
    facts: (order) => [
      ['订单号', order.orderNo],
      ['状态', stateOf(order)],
    ],
    onDetail: { facts: (order) => orderFacts(order, stateOf(order)) },
  });

const orderTabs = [
  ordersIn('订单待确认', 'Wait_Confirmed', bookState),
  ordersIn('订单执行中', 'In_Production,In_Delivery', progressOf),
  ordersIn('订单已完成', 'Finished', progressOf),
];

/** Applications for projects. Each is approved, then priced with the customer, and approved again. */
export function applicationsOf(side: ProjectSide): Kind {
  const book = readBook(side);
  const establish = approveAt(side, 'PROJECT_APPLY_APPROVAL');
  return {
    title: `${side.name}立项`,
    add: addTo(side),
    tabCount: 4,
    stateName: 'workflowFlag',
    tabs: [
      applicationsIn(side, '待立项', 'TO_BE_PROJECT', [establish, editOf(side), book]),
      applicationsIn(side, '立项中', 'TO_BE_PROJECT_IN', [establish, book]),
      applicationsIn(side, '议价中', 'BARGAINING', [quoteOf(side, true), quoteOf(side, false), book]),
      applicationsIn(side, '待审批', 'WAIT_APPROVAL', [approveAt(side, 'PROJECT_FINAL_APPROVAL'), book], {
        // An application that is added here is the first batch of its project.
        ...(side.isDesigned && { add: addTo(side, { payBatch: { label: '1', value: '1' } }) }),
      }),
      applicationsIn(side, '已立项', 'AGREE_APPROVAL', [book]),
      ...(side.isDesigned ? orderTabs : []),
    ],
  };
}
