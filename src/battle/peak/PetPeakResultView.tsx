/*
 * Shows both sides of the round's featured fight with their results, adds a line for the bet if it
 * brought coins, and can replay the fight. The sides and coins come from the shared
 * `petPeak.Data`, the fight to replay from the view's opening data. Closing clears the coins, so
 * whatever needs them has to read them before that.
 */
import { Dialog, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, Sprite } from "#engine";
import { PetPeakShowHistory, peakImages, petPeak } from "./PetPeakProxy.ts";
import { BetOutcome, Contender } from "./pieces.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PetPeakResultView: { fightId: string; win: number };
  }
}

/** Tells how the featured fight has ended, and what the player's bet has brought. */
export class PetPeakResultView extends BaseView<"PetPeakResultView"> {
  override render() {
    const { guessList, winCoin, backCoin } = petPeak.Data;
    const isWon = winCoin > 0;
    // Winnings take precedence over returned coins: 120 won and 30 returned show +120, 0 and 30
    // show +30 with the other text, and two zeros leave the line out.
    const paid = isWon ? winCoin : backCoin;
    return (
      <Dialog title="ui_pets499" onClose={() => this.close()}>
        <Node size={[580, 260]}>
          <Sprite src={`${peakImages}stage`} />
          {guessList.map((side, index) => (
            <Contender side={side} isDecided x={index ? 160 : -150} y={50} />
          ))}
          <Sprite src={`${peakImages}versus`} scale={0.7} x={-10} y={10} />
        </Node>
        {paid > 0 && (
          <BetOutcome isOnPaper text={isWon ? "ui_pets497" : "ui_pets498"} isWon={isWon} count={`+${paid}`} />
        )}
        <TextButton name="BtnReplay" text="ui_pets488" colour="orange" onClick={() => this.replay()} />
      </Dialog>
    );
  }

  override onOpen() {
    if (petPeak.Data.winCoin > 0) SoundManager._ins.playEffect(SoundType.petPeak_suc);
  }

  override onClose() {
    Object.assign(petPeak.Data, { winCoin: 0, backCoin: 0 });
  }

  private replay() {
    // Taken out before the view closes, so the replay needs nothing from a closed view.
    const { fightId, win } = this.data;
    // It may lie over the playback of another fight.
    for (const view of [ViewType.PetSmashBattleEndView, ViewType.PetSmashBattleView]) UIView._ins.destroyView(view);
    this.close();
    PetPeakShowHistory(fightId, win);
  }
}
