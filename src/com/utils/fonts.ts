/** The client's standard font. */
export const textFont = 'FZZhunYuan-M02S';
/** Its bold one for titles and numbers. */
export const displayFont = 'FZCuYuan-M03S';
