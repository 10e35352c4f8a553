/** What whoever adds without the permission is told here. */
export const denied = '没有新增权限';
