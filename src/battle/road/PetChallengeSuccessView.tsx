/*
 * Celebrates a won stage with its rewards and offers the next fight while the road still has an
 * opponent. The view's data is the fight's reply, but whether there is a next stage is read from
 * LoginData.selectRoad, which takeRoad updates before this view opens. The three ways out all
 * close the view, and only the confirm button goes through showGotReward.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, Celebration, Headline, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node } from "#engine";
import { fightStage } from "./fightStage.ts";
import { StageRewards } from "./StageRewards.tsx";
import type { RoadFightReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetChallengeSuccessView: RoadFightReply;
  }
}

/** A stage is won: its rewards, and the way straight on to the next. */
export class PetChallengeSuccessView extends BaseView<"PetChallengeSuccessView"> {
  private board = <Node />;

  override render() {
    // Without a next opponent BtnOk stands alone in the middle; otherwise the two buttons sit at
    // -150 and 150.
    const hasNext = Boolean(LoginData.selectRoad?.enemyTeam);
    return (
      <Celebration onTap={() => this.dismiss()}>
        {this.board}
        <Caption text="ui_dice96" fontSize={36} y={100} />
        <TextButton
          name="BtnOk"
          text="guild134"
          colour="blue"
          x={hasNext ? -150 : 0}
          y={-210}
          onClick={() => this.confirm()}
        />
        {hasNext && (
          <TextButton name="BtnNext" text="ui_pets393" colour="orange" x={150} y={-210} onClick={() => this.next()} />
        )}
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_level_up);
    this.board.add(<StageRewards list={this.data.rewardsList} y={-20} />);
    // Index 0 puts the late headline before the rewards among the board's children.
    this.scheduleOnce(() => this.board.add(<Headline text="ui_pets392" y={250} />, 0), 0.3);
  }

  private confirm() {
    ViewManager._ins.showGotReward(this.data);
    this.close();
  }

  private next() {
    // Stopped before the click is played, or the click would be silenced too.
    SoundManager._ins.stopAllEffect();
    SoundManager._ins.playEffect(SoundType.normal_btn);
    // A further win opens this same view with new data, so the old one closes before the fight.
    this.close();
    return fightStage();
  }

  private dismiss() {
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    this.close();
  }
}
