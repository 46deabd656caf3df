/** The borders of the dial's five zones. The pointer's angle runs from 0 at the left to -180 at the right. */
export const zoneBorders = [0, -40, -80, -105, -140, -180];

export const zoneCount = zoneBorders.length - 1;

export const zoneAt = (angle: number) => zoneBorders.slice(1, -1).filter((border) => angle < border).length;

/** The weights run from the middle zone outwards. */
export const percentOf = (zone: number, weights: number[]) => weights[Math.abs(zone - (weights.length - 1))] ?? 0;
