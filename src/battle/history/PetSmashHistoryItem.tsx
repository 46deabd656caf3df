/*
 * Draws one row of the fight history from a single entry and lets the player watch that fight
 * again. The signs of `win` and `star` choose pictures and colours, and a zero in either drops
 * that part of the row. The row keeps no state: the replay button hands the same entry to the
 * battle view.
 */
import { Caption, ComHead, colours, Ground, Line, pointsOut, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { showNowTime } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Node, Sprite } from "#engine";
import { mainImage } from "../model/PetSmashProxy.ts";
import type { PetBattleHistoryEntry } from "./wire.ts";

export const historyRowSize: [number, number] = [620, 140];

const results = {
  won: { picture: "his_img1_1", text: "ui_pets251", color: 0xefff6a, outlineColor: colours.orangeEdge },
  lost: { picture: "his_img1_0", text: "ui_pets252", color: 0xebf0ff, outlineColor: colours.blueEdge },
} as const;
/**
 * Gains get a plus in the row, while losses already carry their minus: 3 reads "+3" and -2 reads
 * "-2". A count of 0 shows no star at all.
 */
const starLooks = {
  gained: { color: 0xf5f20e, outlineColor: 0x8a5922 },
  lost: { color: 0xd5dfff, outlineColor: 0x4774a1 },
};

/**
 * Renames the entry's fields for the battle view: `player` becomes `enemyPlayer` and `win` becomes
 * `success`. `isRecord` marks the fight as a replay.
 */
function replay({ history, my, enemy, player, win }: PetBattleHistoryEntry) {
  openView(ViewType.PetSmashBattleView, { history, my, enemy, enemyPlayer: player, success: win, isRecord: true });
}

/** A past fight: result, opponent, stars and time, and its replay. */
export function PetSmashHistoryItem({ entry }: { entry: PetBattleHistoryEntry }) {
  const { player, win, star, at } = entry;
  // A draw (0) also falls to `results.lost` here, but goes unseen because the row leaves the
  // result out when `win` is 0. `picture` is split off so that the rest can be spread into the
  // caption.
  const { picture, ...result } = win > 0 ? results.won : results.lost;
  return (
    <Node size={historyRowSize} components={[pointsOut()]}>
      <Ground src="image/kit/row" />
      {win !== 0 && (
        <Sprite name="Result" src={mainImage(picture)} x={-250} y={2}>
          <Caption {...result} y={6} />
        </Sprite>
      )}
      <ComHead name="Head" scale={0.8} data={player} x={-146} y={2} />
      <Sprite src={genderUrl(player.gender ?? 0)} fit={[30, 30]} x={-76} y={26} />
      <Line
        name="Name"
        string={ReplaceCharEx(player.name, 12, "...")}
        fontSize={28}
        color={colours.text}
        anchor={[0, 0.5]}
        x={-54}
        y={26}
      />
      <Line name="Time" string={showNowTime(at)} fontSize={24} anchor={[0, 0.5]} x={-90} y={-24} />
      {star !== 0 && (
        <Node name="Star" x={70} y={-24}>
          <Sprite src={mainImage("icon_star1")} />
          <Caption
            {...starLooks[star > 0 ? "gained" : "lost"]}
            name="Count"
            string={star > 0 ? `+${star}` : `${star}`}
            x={42}
          />
        </Node>
      )}
      <TextButton
        name="BtnReplay"
        text="ui_petReplay"
        isSmall
        colour="blue"
        size={[130, 72]}
        x={228}
        onClick={() => replay(entry)}
      />
    </Node>
  );
}
