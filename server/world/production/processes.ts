import { workingLines } from './lines';
import { departmentAt } from '../staff';

export interface Process {
  processId: string;
  processName: string;
  productionLineId: string;
  productionLineName?: string;
  groupId?: string;
  groupName?: string;
}

/** The processes of a line, by the class of its goods. */
const steps: Record<string, string> = {
  3101: '配料球磨, 压制成型, 施釉, 高温烧成, 抛光与磨边',
  3102: '分散研磨, 调色, 灌装',
  3103: '冲压, 装配',
};

/** The processes of all working lines. The teams of a line take turns. */
export const processes = (): Process[] =>
  workingLines().flatMap(({ productionLineId, productionLineName, productionClassifyId, groups }) =>
    (steps[String(productionClassifyId)] ?? '').split(', ').map((processName, index) => {
      const groupId = groups?.length ? String(groups[index % groups.length]!.groupId) : undefined;
      const processId = `${productionLineId}${index + 1}`;
      return {
        processId,
        processName,
        productionLineId,
        productionLineName,
        groupId,
        groupName: groupId && departmentAt(groupId).departmentName,
      };
    }),
  );
