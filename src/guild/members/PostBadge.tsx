/*
 * Draws the label of a post on the plate that belongs to it, both looked up through `GuildProxy`.
 */
import { Caption } from "#core/kit/index.ts";
import { Sprite } from "#engine";
import { GuildProxy } from "../guild.ts";
import type { GuildPosition } from "../wireRules.ts";

/** A member's post on its coloured plate. */
export function PostBadge({ position }: { position: GuildPosition }) {
  // `outline` is a colour as text. Its first character is cut off and the rest read as
  // hexadecimal, so "#ff8000" becomes 0xff8000.
  const [text, outline] = GuildProxy.getGuildPositionLabel(position);
  return (
    <Sprite src={GuildProxy.getGuildPosition(position)}>
      <Caption
        name="Post"
        text={text}
        x={14}
        y={1}
        fontSize={22}
        outlineWidth={3}
        outlineColor={Number.parseInt(outline.slice(1), 16)}
      />
    </Sprite>
  );
}
