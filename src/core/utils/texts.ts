/** Cuts a text to a width in which a Chinese character counts twice; only a text that was cut gets the ending. */
export function ReplaceCharEx(text: string | null | undefined, width: number, ending = ""): string {
  const kept: string[] = [];
  let used = 0;
  for (const character of text ?? "") {
    used += /[\u4e00-\u9fa5\uf900-\ufa2d]/.test(character) ? 2 : 1;
    if (used > width) return kept.slice(0, width - 1).join("") + ending;
    kept.push(character);
  }
  return kept.join("");
}

/** As much of a typed text as that width keeps. */
export function fitting(text: string, width: number): string {
  const signs = [...text];
  while (ReplaceCharEx(signs.join(""), width) !== signs.join("")) signs.pop();
  return signs.join("");
}
