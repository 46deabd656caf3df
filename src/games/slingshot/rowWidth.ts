/** The width of the rows in the lists of the side views. */
export const rowWidth = 570;
