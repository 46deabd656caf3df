/*
 * Places one emoji in the panel's grid and dispatches its number when tapped.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Button, Node, Sprite, use } from "#engine";
import { emojiImage } from "./emoji.ts";

/** One emoji of the panel, which has eight in a row. */
export function ChatEmojiItem({ emoji }: { emoji: number }) {
  const onClick = () => EventCenter.dispatchEvent(EventConst.ChatEmojiSelect, emoji);
  // Subtracting 3.5 centres the columns: emoji 0 is at x -234.5, emoji 7 at 234.5, and emoji 8
  // starts the lower row.
  const place = { x: ((emoji % 8) - 3.5) * 67, y: emoji < 8 ? 42 : -42 };
  return (
    <Node name={`Emoji${emoji}`} size={[66, 80]} {...place} components={[use(Button, { onClick })]}>
      <Sprite src={emojiImage(emoji)} />
    </Node>
  );
}
