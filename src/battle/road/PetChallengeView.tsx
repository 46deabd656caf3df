import { Dialog, Field, Name, PetTile, SectionTitle, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node } from "#engine";
import { checkTeamSize } from "../lineup/checkTeamSize.ts";
import { stageTitle } from "./model.ts";
import { StageRewards } from "./StageRewards.tsx";
import { sendFight } from "./sendFight.ts";

/** The current stage of the road: its opponent and its rewards. */
export class PetChallengeView extends BaseView {
  override render() {
    const road = LoginData.selectRoad;
    const enemy = road?.enemyTeam;
    const power = enemy ? formatNumExp(Math.floor(enemy.score)) : "";
    return (
      <Dialog
        titleRef={(title) => (title.string = road ? stageTitle(road) : "")}
        spacing={18}
        onClose={() => this.close()}
      >
        <SectionTitle text="ui_pets384" />
        <Field spacing={8}>
          <Name name="Power" string={i18n.t("guildGoldWash28") + power} fontSize={32} />
          <Node size={[540, 330]}>
            {enemy?.list.map((member, index) => (
              <PetTile data={member} scale={0.64} x={160 * ((index % 3) - 1)} y={index < 3 ? 80 : -86} />
            ))}
          </Node>
        </Field>
        <SectionTitle text="ui_pets385" />
        <StageRewards list={road?.rewards} />
        <TextButton name="BtnStart" text="ui_pets386" colour="orange" onClick={() => this.pickLineup()} />
      </Dialog>
    );
  }

  private pickLineup() {
    if (checkTeamSize()) UIView._ins.showView(ViewType.PetLineupView, LayerType.uiLayer, { closeCall: sendFight });
  }
}
