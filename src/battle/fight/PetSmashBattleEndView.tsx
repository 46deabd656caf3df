import { showRewards } from "#core/flows/rewards/showRewards.ts";
import { Caption, Ground, press, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { fill, type Label, Node, Skeleton } from "#engine";
import { smashSpines } from "../model/PetSmashProxy.ts";
import { PetBattleBoxOpenItem } from "./PetBattleBoxOpenItem.tsx";
import { claimWinnings } from "./winnings.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `isRecord` and `isHideReward` leave the boxes out. `isStronger` tells that the player's team had more power. */
    PetSmashBattleEndView: { win: boolean; isRecord?: boolean; isHideReward?: boolean; isStronger?: boolean };
  }
}

/** The result of a fight, and after a win in the league the pick of a box. It closes the playback with itself. */
export class PetSmashBattleEndView extends BaseView<"PetSmashBattleEndView"> {
  private emblem!: Skeleton;
  private boxes = <Node name="RewardContent" y={-150} />;
  private advice!: Label;
  private confirm = (
    <TextButton
      name="BtnClose"
      text="ui_main59"
      ref={(button) => (button.sound = "normal_close_btn")}
      onClick={() => this.leave()}
    />
  );
  /** One lock for all three boxes, since there is only one reward. */
  private canPick = false;

  override render() {
    return (
      <Node margins={fill} touch={{}}>
        <Ground src="image/kit/deep_mask" touch={{ end: () => press(this.confirm) }} />
        <Skeleton name="EndSpine" ref={(emblem) => (this.emblem = emblem)} src={`${smashSpines}end`} y={230} />
        {this.boxes}
        <Caption name="LoseNode" ref={(label) => (this.advice = label)} fontSize={34} y={-10} />
        {this.confirm}
      </Node>
    );
  }

  override onOpen() {
    const { win, isRecord, isHideReward, isStronger } = this.data;
    const hasBoxes = win && !isRecord && !isHideReward;
    this.confirm.active = !hasBoxes;
    this.confirm.y = hasBoxes ? -380 : -200;
    this.advice.node.active = !win;
    this.advice.text = isStronger ? "ui_petLostStronger" : "ui_pets268";
    for (const x of hasBoxes ? [-220, 0, 220] : []) {
      this.boxes.add(<PetBattleBoxOpenItem x={x} ref={(box) => (box.onClick = () => this.pick(box))} />);
    }
    SoundManager._ins.playEffect(win ? SoundType.petSmash_success : SoundType.petSmash_lose);
    const clip = `${win ? "win" : "lose"}${Global.language === "zh" ? 1 : 2}_`;
    this.emblem.play(`${clip}1`, { next: `${clip}2`, onEnd: () => (this.canPick = hasBoxes) });
  }

  private async pick(box: PetBattleBoxOpenItem) {
    if (!this.canPick) return;
    this.canPick = false;
    const reply = await claimWinnings().catch(() => null);
    if (!reply) {
      this.canPick = true;
      // The server may have paid already, and would then refuse every further try.
      this.confirm.active = true;
      return;
    }
    await box.open(reply.rewards);
    await showRewards(reply);
    this.leave();
  }

  private leave() {
    UIView._ins.destroyView(ViewType.PetSmashBattleView);
    this.close();
  }
}
