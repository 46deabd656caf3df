/** Without a graphics card the processor draws every pixel: a small screen keeps that out of the figures. */
export const viewport = { width: 150, height: 267 };

/** A figure beside that of a bare page, or alone. */
export interface Result {
  title: string;
  value: number;
  beside?: number;
  unit: string;
  /** The upper limit: a multiple of the baseline, or a value in its unit. */
  goal: number;
  /** The goal limits by how much the figure exceeds the baseline. */
  isDifference?: boolean;
  /** The figure's components, or the worst cases behind a maximum. */
  parts?: { title: string; value: number }[];
}

export const middle = (values: number[]) => [...values].sort((one, other) => one - other)[values.length >> 1]!;

/** Prints a figure with its goal, and returns whether that is reached. */
export function report({ title, value, beside, unit, goal, isDifference, parts = [] }: Result): boolean {
  const measured = beside === undefined ? value : isDifference ? value - beside : value / beside;
  const isGood = measured <= goal;
  const figures =
    beside === undefined
      ? `${value.toFixed(1)} ${unit}, goal ${goal} ${unit}`
      : `${value.toFixed(2)} ${unit} beside ${beside.toFixed(2)} ${unit}: ${measured.toFixed(2)} ${isDifference ? `${unit} more` : "times"}, goal ${goal}`;
  console.log(`${isGood ? "good  " : "MISSED"}  ${title}: ${figures}`);
  const largest = Math.max(...parts.map((part) => part.value));
  const digits = largest < 20 ? 2 : 0;
  for (const part of parts) {
    const remark = part.value === largest ? " (the most)" : "";
    console.log(`${part.value.toFixed(digits).padStart(14)} ${unit}  ${part.title}${remark}`);
  }
  return isGood;
}
