import type { Operation, Page } from '@/documents/operation';

/** For adding where whoever lacks the permission is told in other words than usual: `ask` begins with `checkAdding`. */
export const adding = { point: '新增', needed: 'never' } as const satisfies Partial<Operation<never>>;

export function checkAdding({ permissions }: Page): void {
  if (!permissions.perAddRel.check) throw '没有新增权限';
}
