/** For adding where whoever lacks the permission is told in other words than usual. */
export const adding = { point: '新增', denied: '没有新增权限' } as const;
