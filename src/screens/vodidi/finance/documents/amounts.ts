/** The greatest number of characters in a figure. */
export const longest = 15;
export const tooLong = '字符长度不能大于15位';
export const isTooLong = (text: string): boolean => text.length > longest;
