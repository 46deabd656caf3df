/*
 * Draws the tappable row for the box that follows the pass's last level. Its values are read from
 * the shared season data once, while the row is built, so a change shows only when the owner
 * builds a new row, as the pass view does on each redraw.
 */
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Bar, colours, Ground, Line, Name } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, Sprite, use } from "#engine";
import { isBattlePassLvlFinal, passImage, smash } from "../model/PetSmashProxy.ts";

/**
 * Exported because the pass view reserves a foot node of this size before any row exists.
 */
export const finalBoxSize: [number, number] = [690, 230];

/** The box below the last level of the pass. */
export function FinalBoxRow() {
  // The ticket decides only the lock here. A tap opens the dialog in every state, and the dialog
  // names what is missing.
  const { hasBuy, final } = smash.Data.battlePassNew;
  const onClick = () => openView(ViewType.PetSmashBattlePassBoxView);
  return (
    <Node name="BtnBox" size={finalBoxSize} components={[use(Button, { onClick, pressedScale: 0.97 })]}>
      <Ground src="image/kit/row_orange" />
      {isBattlePassLvlFinal() && <Glow side={230} x={-226} y={14} />}
      <Sprite src={passImage("box")} x={-226} y={20} />
      {!hasBuy && <Sprite name="Lock" src="image/kit/pass_lock" x={-164} y={72} />}
      <Name name="Remain" text="ui_pets297" values={{ 1: final.limit }} fontSize={26} x={-226} y={-76} />
      <Name text="ui_pets298" fontSize={36} color={colours.orangeEdge} x={106} y={72} />
      <Line
        text="ui_pets296"
        values={{ 1: final.max }}
        fontSize={24}
        align="center"
        color={colours.text}
        x={106}
        y={6}
      />
      <Bar name="BoxBar" size={[372, 36]} max={final.max} value={final.cnt} x={106} y={-66} />
    </Node>
  );
}
