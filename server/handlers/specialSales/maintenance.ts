import type {
  EquipmentService,
  ProjectService,
  ServiceItemsEntry,
  ServiceQuery,
  ServiceState,
  ServiceVersion,
  SubProjectKey,
} from '@/api/records/specialSales/maintenance';
import { decide, involve, requireAsked } from '../../world/approvals';
import {
  addItems,
  changeOrder,
  enterOrder,
  equipment,
  equipmentServices,
  findVersion,
  projectServices,
  serviceGoods,
} from '../../world/specialSales/maintenance';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** The seller's tabs that contain several states of a service. */
const statesForSeller: Partial<Record<ServiceState, ServiceState[]>> = { 2: [2, 3], [-1]: [-1, -2] };

/** Orders of one kind, or all services for equipment in a state. */
function servicesFor({ billType, billStatus, customerId, equiId, project, billNo, ...asked }: ServiceQuery & Body): EquipmentService[] {
  const isForSeller = Number(billType) > 1;
  const states = billStatus && ((isForSeller && statesForSeller[billStatus]) || [billStatus]);
  return search(equipmentServices, { customerId, equiId, billNo, ...(isForSeller && { billType }) })
    .filter(isWithin(asked))
    .filter(({ satus }) => !states || states.some((state) => String(state) === String(satus)))
    .filter(({ itemDtoList }) => !project || itemDtoList?.some((item) => item.project === project));
}

/** The projects that fit the request. For a state, one of their parts must be in it. */
const projectsFor = ({ billType, billStatus, project: projectName, billNo, ...asked }: ServiceQuery & Body) =>
  search(projectServices, { billType, projectName, billNo })
    .filter(isWithin(asked))
    .filter(({ children }) => !billStatus || children.some(({ satus }) => satus === Number(billStatus)));

/** A project as lists show it. Its state is that of its slowest part. */
const asListed = ({ children, ...project }: (typeof projectServices)[number]): ProjectService => ({
  ...project,
  satus: Math.min(...children.map(({ satus }) => satus)) as ServiceState,
});

const names = (asked: ServiceQuery & Body) => {
  const found =
    Number(asked.billType) < 20
      ? servicesFor(asked).flatMap(({ itemDtoList }) => (itemDtoList ?? []).map(({ project }) => project))
      : projectsFor(asked).map(({ projectName }) => projectName);
  const { strValue = '' } = asked as Body;
  return page(
    [...new Set(found)].filter((name) => name?.includes(strValue)).map((name) => ({ strValue: name })),
    asked,
  );
};

const addWork = ({ itemDtoList, ...asked }: ServiceItemsEntry): void =>
  addItems(
    findVersion(equipmentServices, asked, ({ satus }) => satus === 4),
    itemDtoList,
  );

const moveService =
  (from: ServiceState, satus: ServiceState) =>
  (asked: ServiceVersion): void =>
    void (findVersion(equipmentServices, asked, (service) => service.satus === from).satus = satus);

const moveParts = (from: ServiceState, to: ServiceState) => ({
  one: ({ data }: SubProjectKey): void =>
    data.forEach(({ strKey: id, strValue: version }) => {
      const parts = projectServices.flatMap(({ children }) => children);
      findVersion(parts, { id, version }, ({ satus }) => satus === from).satus = to;
    }),
  all: (asked: ServiceVersion): void => {
    const isThere = ({ satus }: { satus: ServiceState }): boolean => satus === from;
    const { children } = findVersion(projectServices, asked, (project) => project.children.some(isThere));
    children.filter(isThere).forEach((part) => void (part.satus = to));
  },
});
const starting = moveParts(2, 4);
const ending = moveParts(4, 5);

/** Orders for the maintenance of equipment, and the work on equipment and projects. */
export const maintenance = {
  vodidiOrder: {
    maintenanceserviceList: (body) => page(servicesFor(body), body),
    maintenanceserviceSelectById: ({ id }) => equipmentServices.find((service) => service.id === String(id)),
    serviceTasklist: (body) => page(servicesFor(body), body),
    equiDropDownList: ({ strValue = '', customerId, serviceGoodsId, ...body }: Body) => {
      const offered = serviceGoodsId
        ? equipment.filter((machine) => machine.customerId === String(customerId))
        : unique(servicesFor(body), 'equiId').map(({ equiId: strKey, equiName }) => ({ strKey, strValue: equiName }));
      return page(
        offered.filter((machine) => machine.strValue?.includes(strValue)),
        body,
      );
    },
    maintenanceserviceGoodsList: (body) => page(search(serviceGoods, body), body),
    projectDropDownList: names,
    projectDropDownList2: names,

    saveOrUpdate: (body, userName) => (body.id ? changeOrder(body) : void enterOrder(body, userName)),
    maintenanceserviceBatchAudit: ({ data }, userName) =>
      data.forEach(({ ext, strKey: id, strValue: version, approvalRemark }) => {
        const order = findVersion(equipmentServices, { id, version }, (found) => requireAsked(found).satus === 1);
        order.satus = ext === '2' ? 2 : -1;
        decide(order.billNo, userName, ext === '2' ? 'Already_Ratify' : 'Already_Fail', new Date(), approvalRemark);
      }),
    maintenanceserviceCancel: ({ orderStatus, ...asked }) => {
      const from = orderStatus === 1 ? [1] : [2, 3];
      findVersion(equipmentServices, asked, ({ satus }) => from.includes(satus)).satus = orderStatus === 1 ? -1 : -2;
    },
    maintenanceserviceDelete: (asked) => {
      const order = findVersion(equipmentServices, asked, ({ satus }) => satus < 0);
      equipmentServices.splice(equipmentServices.indexOf(order), 1);
    },
    maintenanceserviceSaveItem: addWork,
    batchSaveItem: addWork,
    maintenanceserviceClose: ({ closeAmount, ...asked }) => {
      const isOpen = (order: EquipmentService): boolean => order.satus === 5 && !order.closeAmount;
      findVersion(equipmentServices, asked, isOpen).closeAmount = closeAmount;
    },

    maintenanceserviceDispatch: ({ employeeList, ...asked }) => {
      const order = findVersion(equipmentServices, asked, ({ satus }) => satus === 2);
      Object.assign(order, { employeeList, satus: 3 });
      involve(order.billNo, '待处理', employeeList);
    },
    projectserviceStart: moveService(3, 4),
    projectserviceEnd: moveService(4, 5),

    projectTaskList: (body) => page(projectsFor(body).map(asListed), body),
    projectserviceSelectById: ({ id }) => projectServices.filter((project) => project.id === String(id)).map(asListed)[0],
    projectImplementList: ({ queryId, billStatus, ...body }) => {
      const parts = projectServices.find(({ id }) => id === String(queryId))?.children ?? [];
      return page(search(parts, { satus: billStatus }), body);
    },
    // A task only contains the parts with the next work. Parts that are further on are left out.
    taskProjectImplementList: (body) =>
      projectsFor(body)
        .map((project) => ({ ...asListed(project), children: project.children }))
        .map((task) => ({ ...task, children: search(task.children, { satus: task.satus }) }))[0],
    projectserviceStartProject: starting.all,
    projectserviceStartSonProject: starting.one,
    projectserviceEndProject: ending.all,
    projectserviceEndSonProject: ending.one,
  },
} satisfies Handlers;
