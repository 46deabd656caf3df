/*
 * Introduces a fight whose result is already known: both teams slide in, "VS" grows between them,
 * and then the battle view plays the history. This view closes as soon as the battle is open, yet
 * its opening method runs on until the battle closes, and then opens the dialog for victory or
 * defeat.
 */
import type { PetBattleTeam } from "#battle/fight/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, Celebration, Ground, Name, Rays } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, tween } from "#engine";
import { PetRow } from "../GuildGoldWashPetItem.tsx";
import type { GoldWashFightResultData } from "./teams.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashPetVsPreView: GoldWashFightResultData;
  }
}

const entranceSeconds = 0.6;
/**
 * Added after the entrance, so the battle opens about 1.1 seconds after "VS" starts to grow.
 */
const pauseSeconds = 0.5;

function Side({ team, isOwn }: { team: PetBattleTeam; isOwn: boolean }) {
  // Mirrors the two cards: the player's starts at (-750, -220), the enemy's at (750, 220). Both
  // slide to x = 0 and keep their height.
  const sign = isOwn ? -1 : 1;
  const card = (
    <Node name={isOwn ? "OwnSide" : "EnemySide"} size={[670, 250]} x={750 * sign} y={220 * sign}>
      <Ground src={`image/kit/row_${isOwn ? "green" : "orange"}`} />
      <Name text={isOwn ? "guildGoldWash44" : "guildGoldWash39"} anchor={[0, 0.5]} x={-305} y={80} />
      <Name
        text={isOwn ? "guildGoldWash125" : "guildGoldWash126"}
        values={{ 1: formatNum(team.score) }}
        fontSize={30}
        anchor={[1, 0.5]}
        x={305}
        y={80}
      />
      <PetRow
        pets={team.list.map(({ quality, qualityLvl = 0, uuid }) => [quality, qualityLvl, uuid])}
        scale={1.1}
        y={-26}
      />
    </Node>
  );
  // The slide starts as soon as the card is built, which is why the sides are added on opening and
  // not created with the fields.
  tween(card).to(0.35, { x: 0 }, "backOut").start();
  return card;
}

/** Shows both teams for a moment, and then has the fight played back. */
export class GuildGoldWashPetVsPreView extends BaseView<"GuildGoldWashPetVsPreView"> {
  private sides = <Node />;
  /**
   * Starts at scale 0, so it cannot be seen until its tween runs.
   */
  private versus = <Caption string="VS" fontSize={130} color={0xffe680} outlineWidth={10} scale={0} />;

  override render() {
    return (
      <Celebration>
        <Rays side={800} />
        {[this.sides, this.versus]}
      </Celebration>
    );
  }

  override async onOpen() {
    // Paired with the `true` sent after the battle. Each way out in between would leave the top
    // switched off.
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, false);
    // Kept in a local, as it is needed again long after this view has closed.
    const result = this.data;
    const { history, myTeam, enemyTeam, enemyPlayer, success } = result.data;
    this.sides.add(<Side team={enemyTeam} isOwn={false} />);
    this.sides.add(<Side team={myTeam} isOwn />);
    await tween(this.versus).to(entranceSeconds, { scale: 1 }, "backOut").delay(pauseSeconds).played();
    // Only 1 counts as a victory; any other value leads to the defeat dialog.
    const isWon = success === 1;
    const fight = openView(ViewType.PetSmashBattleView, {
      history,
      my: myTeam,
      enemy: enemyTeam,
      enemyPlayer,
      success: isWon,
      isJumpPvpAni: true,
      isHideReward: true,
    });
    this.close();
    await fight.closed;
    // Sent before the check below, so that it goes out even if the map has been closed in the
    // meantime.
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, true);
    // The result dialogs belong on the map; a player who has left it gets none.
    if (!UIView._ins.isShow(ViewType.GuildGoldWashView)) return;
    openView(isWon ? ViewType.GuildGoldWashOccupySuccessView : ViewType.GuildGoldWashOccupyDefeatView, result);
  }
}
