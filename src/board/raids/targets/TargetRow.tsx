/*
 * Draws one candidate: head, name, a line about past harm, a count box and a button. Tapping the
 * row does the same as tapping the button: it calls onChoose, or shows a toast if the island is
 * empty. The count box goes its own way and sends its stage position as an event, by which the
 * list view places the explanation.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { type ButtonColour, Caption, ComHead, colours, Fit, ItemRow, Line, Name, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Layout, Node, Sprite, use } from "#engine";
import { type Neighbour, TargetReason } from "../wire.ts";
import { describe } from "./describe.ts";

export const targetRowSize: [number, number] = [600, 152];

interface Props {
  target: Neighbour;
  /**
   * Picks the taunt for a player with no past harm to tell of.
   */
  index: number;
  shownName: string;
  /** What the count box says. */
  count: string;
  /** The button's text for a plain target. */
  action: TextKey;
  /**
   * Adds the wanted sign to the head and nothing else; the button goes by `target.from`.
   */
  isWanted?: boolean;
  onChoose: () => void;
}

function buttonOf({ isEmpty, from }: Neighbour, action: TextKey): { colour: ButtonColour; text: TextKey } {
  // Emptiness comes before the reason: an empty island gets the blue button even if `from` is
  // revenge (2). On others revenge turns it pink, and plain (1) or wanted (4) leaves it orange
  // with the caller's text.
  if (isEmpty) return { colour: "blue", text: "ui_dice24" };
  return from === TargetReason.revenge ? { colour: "pink", text: "ui_dice17" } : { colour: "orange", text: action };
}

/** A player in the list of an attack or an advert. */
export function TargetRow({ target, index, shownName, count, action, isWanted, onChoose }: Props) {
  // Names countBox before it is declared, which works because the function runs on a tap, when the
  // row is built. The position is taken then too, so it is right after scrolling.
  const explain = () => EventCenter.dispatchEvent(EventConst.AttackViewCntTip, countBox.toWorld());
  const countBox: Node = (
    <Sprite
      name="attack_cnt"
      src="image/kit/pill"
      size={[124, 42]}
      y={44}
      components={[use(Button, { onClick: explain })]}
    >
      <Sprite src="image/raids/hatred" x={-48} />
      <Caption
        string={count}
        x={12}
        fontSize={26}
        outlineColor={colours.pillEdge}
        components={[use(Fit, { width: 76 })]}
      />
    </Sprite>
  );
  // Shared by the button and the whole row, so an empty island is turned down wherever the player
  // taps.
  const choose = () => (target.isEmpty ? TipDefeat.show(i18n.t("ui_dice25")) : onChoose());
  const head = (
    <Node size={[116, 116]} y={8}>
      <ComHead data={target} number="prestige" />
      {isWanted && (
        <Sprite name="wanted" src="image/raids/wanted" x={-18} y={46} angle={14}>
          <Caption text="raid_wanted" y={2} fontSize={22} outlineColor={colours.redEdge} outlineWidth={3} />
        </Sprite>
      )}
    </Node>
  );
  const controls = (
    <Node size={[160, 140]}>
      {countBox}
      <TextButton name="ad_btn1" isSmall {...buttonOf(target, action)} y={-22} onClick={choose} />
    </Node>
  );
  return (
    <ItemRow size={targetRowSize} tile={head} action={controls} onClick={choose}>
      <Layout type="row" spacing={6} align="center" height={40}>
        <Sprite src={genderUrl(target.gender)} fit={[30, 30]} />
        <Name string={ReplaceCharEx(shownName, 12, "...")} fontSize={30} />
      </Layout>
      <Line name="Description" string={describe(target, index)} fontSize={22} />
    </ItemRow>
  );
}
