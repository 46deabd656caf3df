/*
 * Runs the playback of a decided fight from opening to result. It hands the record's two teams to
 * the side panels and the panels to the wave stage, then shows the optional search, the curtain
 * and the waves one after another. The end of the playback and the skip button both lead to
 * showResult, where a flag keeps the result view from opening twice. The result view closes this
 * one when it is left.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Node, tween } from "#engine";
import { getPlayerTeamData } from "../model/PetSmashProxy.ts";
import { Backdrop } from "./Backdrop.tsx";
import { MatchScreen } from "./MatchScreen.tsx";
import { PetBattlePlayerInfoNode } from "./PetBattlePlayerInfoNode.tsx";
import { localPlayer } from "./record.ts";
import { WaveStage } from "./WaveStage.tsx";
import type { PetBattleRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetSmashBattleView: PetBattleRecord;
  }
}

/** Plays back any fight that the server has decided. The opener goes on when it has closed. */
export class PetSmashBattleView extends BaseView<"PetSmashBattleView"> {
  private own!: PetBattlePlayerInfoNode;
  private other!: PetBattlePlayerInfoNode;
  private arena!: Node;
  private waves!: WaveStage;
  private match!: MatchScreen;
  private hasEnded = false;

  override render() {
    // Inactive until the sides swing in, so that nothing of the fight shows during the search.
    this.arena = (
      <Node name="Arena" active={false}>
        <PetBattlePlayerInfoNode name="OtherInfoNode" ref={(side) => (this.other = side)} />
        <PetBattlePlayerInfoNode name="SelfInfoNode" ref={(side) => (this.own = side)} />
        <WaveStage ref={(waves) => (this.waves = waves)} />
      </Node>
    );
    // Skipping a record closes the view at once, while skipping any other fight goes on to the
    // result.
    return (
      <Backdrop>
        {this.arena}
        <MatchScreen ref={(match) => (this.match = match)} />
        <TextButton
          name="BtnSkip"
          text="guide_ani2"
          colour="blue"
          isSmall
          margins={{ right: 20, bottom: 24 }}
          ref={(button) => (button.sound = "normal_close_btn")}
          onClick={() => (this.data.isRecord ? this.close() : this.showResult())}
        />
      </Backdrop>
    );
  }

  override async onOpen() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, false);
    // A record without an own team falls back to the player's current one, and a team without a
    // player to the logged-in one.
    const { my = getPlayerTeamData(), enemy, enemyPlayer, history } = this.data;
    this.own.data = { ...my, player: my.player ?? localPlayer(), isSelf: true };
    this.other.data = { ...enemy, player: enemyPlayer, isSelf: false };
    // Own side first: the stage matches its bars and the wave's health values to this order.
    this.waves.sides = [this.own, this.other];
    // A fight without waves goes straight to the result.
    if (history.length) await this.playBack();
    this.showResult();
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, true);
  }

  private async playBack() {
    const { history, isRecord, isJumpPvpAni } = this.data;
    if (!isJumpPvpAni) {
      // The search needs the panels' data, which onOpen has set before. Records skip it but still
      // open the curtain.
      if (!isRecord) await this.match.search(this.own.data, this.other.data);
      // Not awaited: the 1.5 s delay runs while the curtain opens, so the arena is already there
      // behind it.
      this.showArena(1.5);
      await this.match.open();
    } else this.showArena(0);
    this.match.node.destroy();
    for (const [index, wave] of history.entries()) await this.waves.play(index + 1, wave);
  }

  /** The two sides swing in after a delay, and then drift. */
  private showArena(delay: number) {
    SoundManager._ins.playEffect(SoundType.petSmash_battle_start);
    this.arena.active = true;
    for (const side of [this.own, this.other]) {
      side.node.x = side === this.own ? -60 : 60;
      // This moves the panel's x, while the drift that follows moves the y of the island inside
      // it, so the two do not interfere.
      tween(side.node)
        .delay(delay)
        .to(0.5, { x: 0 }, "backOut")
        .call(() => side.float())
        .start();
    }
  }

  /** Also at a tap on "skip": the playback ends with its nodes. */
  private async showResult() {
    const { success, isRecord, isHideReward } = this.data;
    const win = Number(success) === 1;
    for (const { node } of [this.match, this.waves]) node.destroy();
    // A skip during the search arrives while the arena is still hidden, and the final poses need
    // it visible.
    this.arena.active = true;
    (win ? this.own : this.other).actPetsWin();
    (win ? this.other : this.own).actPetsLost();
    // Checked after the poses, so a second call may repeat them but opens no second result.
    if (this.hasEnded) return;
    this.hasEnded = true;
    const isStronger = this.own.data.score > this.other.data.score;
    const result = openView(ViewType.PetSmashBattleEndView, { win, isRecord, isHideReward, isStronger });
    // If the result view does not open, nothing else would close this one, so it closes itself.
    if (!(await result.opened)) this.close();
  }
}
