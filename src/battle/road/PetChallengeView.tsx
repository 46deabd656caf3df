/*
 * Presents the stage that LoginData.selectRoad holds and starts its fight. The render method
 * builds empty containers once, and draw fills them from the current road, so a redraw needs no
 * new dialog. The fight button leads through the team check and the lineup picker to fightStage,
 * which takes this view down itself.
 */
import { Dialog, Field, Name, PetTile, SectionTitle, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node } from "#engine";
import { explainsPet } from "#pets/details/explainsPet.ts";
import { checkTeamSize } from "../lineup/checkTeamSize.ts";
import { pickLineup } from "../lineup/pickLineup.ts";
import { fightStage } from "./fightStage.ts";
import { stageTitle } from "./model.ts";
import { StageRewards } from "./StageRewards.tsx";

/** The current stage of the road: its opponent and its rewards. */
export class PetChallengeView extends BaseView {
  private title!: Label;
  private power!: Label;
  private enemies = <Node size={[540, 330]} />;
  private rewards = <Node size={[540, 117]} />;

  override render() {
    return (
      <Dialog titleRef={(title) => (this.title = title)} spacing={18} onClose={() => this.close()}>
        <SectionTitle text="ui_pets384" />
        <Field spacing={8}>
          <Name name="Power" ref={(label) => (this.power = label)} fontSize={32} />
          {this.enemies}
        </Field>
        <SectionTitle text="ui_pets385" />
        {this.rewards}
        <TextButton name="BtnStart" text="ui_pets386" colour="orange" onClick={() => this.fight()} />
      </Dialog>
    );
  }

  override draw() {
    const road = LoginData.selectRoad;
    // The last stage may be won, and only the answer lost.
    if (!road?.enemyTeam) return this.close();
    const { score, list } = road.enemyTeam;
    this.title.string = stageTitle(road);
    this.power.string = i18n.t("guildGoldWash28") + formatNumExp(Math.floor(score));
    // Emptied first, so that a repeated draw does not stack a second set of tiles on the old one.
    for (const part of [this.enemies, this.rewards]) part.removeChildren();
    // Two rows of three: indexes 0 to 2 stand at x -160, 0 and 160 with y 80, and index 4 gives
    // 160 * (1 - 1) = 0 with y -86.
    for (const [index, member] of list.entries())
      this.enemies.add(
        <PetTile
          data={member}
          components={[explainsPet(member)]}
          scale={0.64}
          x={160 * ((index % 3) - 1)}
          y={index < 3 ? 80 : -86}
        />,
      );
    this.rewards.add(<StageRewards list={road.rewards} />);
  }

  private async fight() {
    // Each step can stop the fight. The lineup has to be settled first, because fightStage sends
    // an empty request.
    if (checkTeamSize() && (await pickLineup())) await fightStage();
  }
}
