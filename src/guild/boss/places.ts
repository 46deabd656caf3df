/** Where things stand on the boss's board, seen from the first cell. The art draws the shots to fit. */
export const places = {
  octopus: { x: 0, y: 236 },
  cannon: { x: 0, y: 84 },
  attackPoints: [
    { x: -92, y: 330 },
    { x: 6, y: 430 },
    { x: 100, y: 346 },
  ],
  /** Where the damage of a burning turn is written. */
  burn: { x: 146, y: 394 },
  timeMark: { x: -176, y: 452 },
  /** Another member's head, and where their bombs land. */
  helper: { x: -292, y: 250 },
  helperTarget: { x: -40, y: 372 },
};

const pitch = { x: 100, y: 96 };

/** The ring is the edge of a square of 7 by 7. It begins in the middle of the lower side and runs clockwise. */
export function cellPlace(cell: number) {
  const along = (cell + 2) % 24;
  const step = along % 6;
  const sides = [
    [3 - step, 0],
    [-3, step],
    [step - 3, 6],
    [3, 6 - step],
  ] as const;
  const [column, row] = sides[Math.floor(along / 6)]!;
  return { x: column * pitch.x, y: row * pitch.y };
}
