/*
 * Lists defective goods of procedures and of whole lines, passes on their dispatch and rework, and
 * offers the teams, procedures and staff to choose from. A defect keeps its items and its saved
 * self-inspection with it, but the list leaves both out, and they are fetched by id. Apart from
 * the saved inspection, which is written here, changes are made by the functions of the world
 * module.
 */
import { dateText } from '@/core/unit/dates';
import { lineSchedulings, procedures } from '../../world/mom/production';
import { dispatchDefect, findDefect, lineDefects, procedureDefects, reworkDefect, reworkLine } from '../../world/mom/rework';
import { staffOf } from '../../world/staff';
import { search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Defective goods that are reworked, and the teams that can do it. */
export const momRework = {
  momProduction: {
    selectProcedureDefective: ({ status, groupId, startDate, endDate, ...asked }) => {
      // Both limits are inclusive. A missing time counts as an empty text, so it fails as soon as
      // there is a startDate.
      const isThen = (time = ''): boolean => (!startDate || time >= startDate) && (!endDate || time <= endDate);
      // The date of the rework counts if there is one, otherwise the start of work. Without any
      // limit the dates are not examined, and rows without a date stay in.
      const rows = search(procedureDefects, { status, groupId }).filter(
        ({ startWorkTime, reworkDate }) => !(startDate || endDate) || isThen(dateText(reworkDate ?? startWorkTime)),
      );
      return page(
        rows.map(({ items: _items, saved: _saved, ...row }) => row),
        asked,
      );
    },
    // Defects without a group are removed before the merge, because they would otherwise form an
    // entry with no groupId.
    defectiveSelectByGroupName: ({ status, groupName, ...asked }) =>
      page(
        unique(
          search(procedureDefects, { status, groupName }).filter(({ groupId }) => groupId),
          'groupId',
        ).map(({ groupName: name, groupId }) => ({ groupName: name, groupId })),
        asked,
      ),
    procedureDefectiveDispatch: (dispatched) => dispatchDefect(dispatched),
    defectiveDealSelect: ({ id }) => findDefect(id).items,
    defectiveDeal: (result) => reworkDefect(result),
    // If nothing has been saved, the answer is undefined. A saved but empty list still gives an
    // object, so the client can tell the two cases apart. The inspectionDetailId of each reading
    // is held back.
    selectProdSelfInspectionItem: ({ id }) => {
      const { saved } = findDefect(id);
      return saved && { id, prodSelfInspectionItemDtoList: saved.map(({ inspectionDetailId: _item, ...reading }) => reading) };
    },
    // Replaces all earlier readings instead of adding to them, and a missing list is stored as an
    // empty one. The void keeps the assigned list out of the answer.
    saveProdSelfInspectionItem: ({ id, prodSelfInspectionItemDtoList }) =>
      void (findDefect(id).saved = prodSelfInspectionItemDtoList ?? []),
    // A defect without a departmentId is left out even when no department is asked for, because
    // the optional call gives undefined.
    selectLineDefective: ({ status, prodLineId, departmentId = '', ...asked }) =>
      page(
        search(lineDefects, { status, prodLineId }).filter((defect) => defect.departmentId?.startsWith(departmentId)),
        asked,
      ),
    lineDefectiveDeal: (result) => reworkLine(result),
    // The shifts of a line today, with their teams and colleagues.
    getSameDayGroupIdAdnScheduingId: ({ prodLineId }) =>
      lineSchedulings
        .filter((scheduling) => scheduling.groupId && (!prodLineId || scheduling.prodLineId === String(prodLineId)))
        .map(({ lineSchedulingId: id, groupId, groupName, startWorkTime, endWorkTime }) => ({
          id,
          groupId,
          groupName,
          startWorkTime,
          endWorkTime,
        })),
    selectCollectProcedureName: ({ groupId, productId, procedureName = '', ...asked }) => {
      // A procedure is tied to a team only through its scheduling, so the team's schedulings are
      // collected first. The id is turned into text because the stored ids are compared as
      // strings.
      const own = lineSchedulings
        .filter((scheduling) => scheduling.groupId === String(groupId))
        .map(({ lineSchedulingId }) => lineSchedulingId);
      // The product is not checked at this step, so that the wider list is still there as the
      // fallback. If a team has procedures A and B, and only A is for the product, A alone is
      // offered; if neither is, both are.
      const found = procedures.filter(
        (procedure) => procedure.procedureName?.includes(procedureName) && own.includes(procedure.lineSchedulingId),
      );
      // If a team never makes this product, all its procedures are offered.
      const ofProduct = found.filter((procedure) => !productId || procedure.productId === String(productId));
      // Each order repeats the same procedures.
      return page(
        unique(ofProduct.length ? ofProduct : found, 'procedureName').map(({ procedureAttributeId, procedureName: name, procedureNo }) => ({
          procedureAttributeId,
          procedureName: name,
          procedureNo,
        })),
        asked,
      );
    },
    selectCollectStaff: ({ groupId }) => staffOf(groupId).map(({ staffId, staffName }) => ({ staffId, staffName })),
  },
} satisfies Handlers;
