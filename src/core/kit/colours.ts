/** The colours of texts and outlines; those of panels and buttons are in their pictures. */
export const colours = {
  text: 0x7a3d10,
  soft: 0xa77b4a,
  white: 0xffffff,
  orangeEdge: 0xa5430f,
  greenEdge: 0x2f7a22,
  redEdge: 0xa32a1e,
  greyEdge: 0x8b8474,
};
