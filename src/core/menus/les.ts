/*
 * Declares the delivery pages for lines, processes, sorted parts, tooling and drawings, and builds
 * their menu entries once, when the module loads. The table stays exported because `menuTables`
 * merges it with the other systems.
 */
import { type MenuTable, menuTree } from './menu';

/** Material delivery inside the factory. */
export const les: MenuTable = {
  firstId: 2_000_000,
  name: 'TOVR',
  groups: {
    产线配送: [
      ['产线需求计划', 'LesLineDemandPlan', 'plan'],
      ['产线配送作业', 'LesLineDeliveryWork', 'logistics'],
      ['产线补料申请', 'LesLineReplenish', 'feed'],
    ],
    工序配送: [
      ['工序需求计划', 'LesProcessDemandPlan', 'plan'],
      ['工序配送作业', 'LesProcessDeliveryWork', 'logistics'],
      ['工序补料申请', 'LesProcessReplenish', 'feed'],
    ],
    分拣件与流转件: [
      ['分拣件配送计划', 'LesSortPlan', 'plan'],
      ['分拣件配送作业', 'LesSortWork', 'sort'],
      ['流转件配送计划', 'LesCirculationPlan', 'plan'],
      ['流转件配送作业', 'LesCirculationWork', 'periodic'],
      ['工序流转件交付', 'LesCirculationConsign', 'hand'],
      ['流转件接收', 'LesCirculationReceive', 'package-in'],
    ],
    工装配送: [
      ['工装配送计划', 'LesToolingPlan', 'plan'],
      ['工装配送作业', 'LesToolingWork', 'tooling'],
      ['工装退库计划', 'LesToolingReturnPlan', 'plan'],
      ['工装退库作业', 'LesToolingReturnWork', 'truck-return'],
    ],
    图纸配送: [
      ['图纸配送计划', 'LesDrawingPlan', 'plan'],
      ['图纸配送作业', 'LesDrawingWork', 'drawing'],
      ['文件图纸交付与退回', 'LesDrawingConsign', 'hand'],
      ['图纸退回作业', 'LesDrawingReturnWork', 'recoil'],
    ],
  },
};

/**
 * Each access path comes from the route, so `LesSortPlan` becomes /les/sort-plan, and renaming a
 * route changes the path matched with the server. The table's own `name` does not reach these
 * entries.
 */
export const lesMenu = menuTree(les);
