/** The message for users who may not add records. */
export const denied = '没有新增权限';
