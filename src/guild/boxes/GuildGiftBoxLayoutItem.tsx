/*
 * Draws the guild's gift boxes in rows on shelves. A tap on a box asks the server for its cards
 * and then opens the view that shows them.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { Glow } from "#core/kit/effects/Glow.tsx";
import { ComHead, Fit, Name } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, Sprite, use } from "#engine";
import { askAsMember } from "../guild.ts";
import { guildPicture } from "../pictures.ts";
import type { GuildGiftBoxRecord } from "./wire.ts";

/**
 * The shelf counts on three: `(index - 1) * 194` puts the boxes at -194, 0 and 194. A box that is
 * alone in its row stands on the left, and a fourth would lie beyond the shelf.
 */
export const boxesPerRow = 3;

/** The prizes of the task race glow. */
const firstPlainType = 4;

async function showCards(box: GuildGiftBoxRecord) {
  // The view needs the cards, so it opens after the reply; if the request fails, it does not open.
  const cards = await askAsMember("/guild/gift-box-show", { id: box.id });
  openView(ViewType.GuildGiftBoxOpenView, { box, cards });
}

function GuildGiftBoxItem({ box, x }: { box: GuildGiftBoxRecord; x: number }) {
  // `got` switches the whole look: an opened box has its own picture and neither glow nor clock.
  // Types 1 to 3 glow until then. A sender's head appears only for a `uid` above 0.
  const { id, name, icon, type, got, remain, from } = box;
  return (
    <Node name={`Box${id}`} x={x} size={[186, 236]} components={[use(Button, { onClick: () => showCards(box) })]}>
      {!got && type < firstPlainType && <Glow side={200} y={4} />}
      <Sprite name="Picture" src={guildPicture(got ? `${icon}_open` : icon)} fit={[150, 150]} y={-2} />
      <Name text={name} fontSize={26} y={94} components={[use(Fit, { width: 180 })]} />
      {from.uid > 0 && <ComHead data={from} scale={0.5} x={-60} y={44} />}
      {!got && (
        <TimePill
          name="Clock"
          size={[160, 40]}
          y={-94}
          isPlain
          hasClock
          time={{ fontSize: 22, format: formatTimeUnit, deadline: new Deadline().set(remain, box) }}
        />
      )}
    </Node>
  );
}

/** A shelf with up to three boxes. */
export const GuildGiftBoxLayoutItem = listRow([590, 240], (boxes: GuildGiftBoxRecord[]) => (
  <Node>
    <Sprite src="image/guild/box_shelf" y={-84} />
    {boxes.map((box, index) => (
      <GuildGiftBoxItem box={box} x={(index - 1) * 194} />
    ))}
  </Node>
));
