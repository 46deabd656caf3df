/*
 * Completes jigsaws for as long as the server shows a dot, filling gaps with nbJigsaw pieces, then
 * asks the guild for the first piece still missing.
 */
import type { Mayor } from "../Mayor.ts";

export function jigsaw(mayor: Mayor) {
  mayor.watches("/video/got-random-jigsaw");
  while (mayor.look("/jigsaw/show").dot) {
    mayor.tries("claim", "/jigsaw/update-all");
    // Gaps are filled all or none: with 2 gaps and 1 nbJigsaw, nothing is spent.
    const gaps = missingPieces(mayor);
    if (gaps.length <= mayor.has("nbJigsaw"))
      for (const idx of gaps) mayor.tries("tap", "/jigsaw/update", { idx, isLoad: 1, nbJigsaw: 1 });
    mayor.tries("choice", "/jigsaw/got-reward");
  }
  const [id] = missingPieces(mayor);
  if (!id || !mayor.player.guildId) return;
  const { slotList } = mayor.look("/guild/show");
  for (const slot of slotList) if (slot.fid) mayor.tries("claim", "/guild/ask-got-jigsaw", { id: slot.id });
  if (!slotList.some(({ idx }) => idx === id)) mayor.tries("choice", "/guild/ask-jigsaw", { id });
}

/**
 * Gives the 1-based numbers of the empty slots: filled, empty, filled, empty becomes [2, 4].
 */
const missingPieces = ({ player }: Mayor) => player.jigsaw.slots.flatMap((slot, index) => (slot ? [] : index + 1));
