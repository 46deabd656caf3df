import { EventCenter } from "#core/EventCenter.ts";
import { TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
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

/** Plays back any fight that the server has decided. The opener goes on in its `closeCall`. */
export class PetSmashBattleView extends BaseView<"PetSmashBattleView"> {
  private own!: PetBattlePlayerInfoNode;
  private other!: PetBattlePlayerInfoNode;
  private arena!: Node;
  private waves!: WaveStage;
  private match!: MatchScreen;
  private hasEnded = false;

  override render() {
    this.arena = (
      <Node name="Arena" active={false}>
        <PetBattlePlayerInfoNode name="OtherInfoNode" ref={(side) => (this.other = side)} />
        <PetBattlePlayerInfoNode name="SelfInfoNode" ref={(side) => (this.own = side)} />
        <WaveStage ref={(waves) => (this.waves = waves)} />
      </Node>
    );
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

  override onOpen() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, false);
    const { my = getPlayerTeamData(), enemy, enemyPlayer, history, isRecord, isJumpPvpAni } = this.data;
    this.own.data = { ...my, player: my.player ?? localPlayer(), isSelf: true };
    this.other.data = { ...enemy, player: enemyPlayer, isSelf: false };
    if (history.length === 0) this.showResult();
    else if (isJumpPvpAni) {
      this.showArena(0);
      this.playWave(0);
    } else if (isRecord) this.leadIn();
    else this.match.search(this.own.data, this.other.data, () => this.leadIn());
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, true);
  }

  private leadIn() {
    this.showArena(1.5);
    this.match.open(() => this.playWave(0));
  }

  /** The two sides swing in after a delay, and then drift. */
  private showArena(delay: number) {
    SoundManager._ins.playEffect(SoundType.petSmash_battle_start);
    this.arena.active = true;
    for (const side of [this.own, this.other]) {
      side.node.x = side === this.own ? -60 : 60;
      tween(side.node)
        .delay(delay)
        .to(0.5, { x: 0 }, "backOut")
        .call(() => side.float())
        .start();
    }
  }

  private playWave(index: number) {
    if (this.hasEnded) return;
    this.match.node.active = false;
    const wave = this.data.history[index];
    if (!wave) return this.showResult();
    this.waves.play({
      number: index + 1,
      wave,
      own: this.own,
      other: this.other,
      done: () => this.playWave(index + 1),
    });
  }

  private showResult() {
    const { success, isRecord, isHideReward } = this.data;
    const win = Number(success) === 1;
    this.match.node.active = false;
    this.arena.active = true;
    this.waves.stop();
    (win ? this.own : this.other).actPetsWin();
    (win ? this.other : this.own).actPetsLost();
    if (this.hasEnded) return;
    this.hasEnded = true;
    UIView._ins.showView(ViewType.PetSmashBattleEndView, LayerType.uiLayer, {
      data: { win, isRecord, isHideReward },
      failCall: () => this.close(),
    });
  }
}
