/** The colours of texts and outlines; those of panels and buttons are in their pictures. */
export const colours = {
  text: 0x7a3d10,
  soft: 0xa77b4a,
  /** For what is not reached yet. */
  faint: 0xc9aa7c,
  /** For an unselected tab. */
  tab: 0x8d5a24,
  white: 0xffffff,
  /** For a price that the player cannot pay. */
  short: 0xf0352b,
  /** The ink of the "claimed" stamp. */
  stamp: 0x3f9a2e,
  orangeEdge: 0xa5430f,
  greenEdge: 0x2f7a22,
  redEdge: 0xa32a1e,
  blueEdge: 0x1f5f9c,
  purpleEdge: 0x5f37a6,
  yellowEdge: 0xa3620a,
  pinkEdge: 0xa8396a,
  /** The edge of the dark pills over a scene. */
  pillEdge: 0x173f59,
  greyEdge: 0x8b8474,
};
