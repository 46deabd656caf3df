import { submit } from "#core/flows/claim.ts";
import { Dialog, Field, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { type Label, Layout, Node, Sprite } from "#engine";
import { Column, contentWidth, dialogWidth, Fact, fillColumn } from "../block/parts.tsx";
import { goldWashState, refreshGuildData } from "../GuildGoldWashCtl.ts";
import { PetRow } from "../GuildGoldWashPetItem.tsx";
import { aniTopResource, showShortage, takeSpending } from "../supplies.tsx";
import type { GoldWashBlockRecord, GoldWashFightReply, GoldWashUpdate } from "../wire.ts";
import { savedPets } from "./teams.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashTeamView: { type: "attack" | "defense"; cellData: GoldWashBlockRecord };
  }
}

/** The saved team, before it attacks or defends a block. */
export class GuildGoldWashTeamView extends BaseView<"GuildGoldWashTeamView"> {
  private title!: Label;
  private column = <Column />;
  private flag = <Sprite src={getRewardObj("goldWashFlag").icon} fit={[54, 54]} x={-76} y={6} />;
  private occupyButton = (
    <TextButton name="BtnOccupy" text="guildGoldWash11" size={[280, 96]} onClick={() => this.occupy()} />
  );
  private defendButton = <TextButton name="BtnDefend" text="guildGoldWash12" onClick={() => this.defend()} />;

  override render() {
    this.occupyButton.add(this.flag);
    return (
      <Dialog titleRef={(label) => (this.title = label)} width={dialogWidth} spacing={24} onClose={() => this.close()}>
        {this.column}
        <Layout type="row" spacing={28} align="center" height={72}>
          <TextButton
            name="BtnChange"
            text="guildGoldWash29"
            colour="blue"
            isSmall
            size={[200, 72]}
            onClick={() => this.changeTeam()}
          />
          <TextButton
            name="BtnRaise"
            text="guildGoldWash15"
            colour="orange"
            isSmall
            size={[200, 72]}
            onClick={() => this.raisePower()}
          />
        </Layout>
        {[this.occupyButton, this.defendButton]}
      </Dialog>
    );
  }

  private get isAttack() {
    return this.data.type === "attack";
  }

  private get saved() {
    return goldWashState()[this.isAttack ? "myAttack" : "myDefense"];
  }

  override onOpen() {
    this.title.text = this.isAttack ? "guildGoldWash11" : "guildGoldWash12";
    this.occupyButton.active = this.isAttack;
    this.defendButton.active = !this.isAttack;
    this.showTeam();
  }

  private showTeam = () => {
    if (!this.isValid) return;
    const { saved } = this;
    fillColumn(this.column, [
      <Field width={contentWidth}>
        <PetRow pets={savedPets(saved)} />
        <Node size={[560, 80]}>
          <Fact name="Power" text="guildGoldWash13" value={formatNum(saved.score)} x={-150} y={20} />
          <Fact name="BonePower" text="guildGoldWash14" value={formatNum(saved.boneAddScore)} x={-150} y={-20} />
        </Node>
      </Field>,
    ]);
  };

  private changeTeam() {
    openView(ViewType.GuildGoldWashPetLineupView, {
      type: this.data.type,
      team: this.saved.team,
      callback: this.showTeam,
    });
  }

  private raisePower() {
    UIView._ins.showView(ViewType.GuildGoldWashUpView, LayerType.uiLayer, { closeCall: this.showTeam });
  }

  private defend() {
    const onReply = (reply: GoldWashUpdate) => {
      refreshGuildData(reply);
      this.close();
      TipSuccess.show(i18n.t("guildGoldWash140"));
    };
    submit(ServerMsg.guild_gold_wash_set_defense, { blockId: this.data.cellData.base[0], up: 1 }, { onReply });
  }

  private occupy() {
    if (goldWashState().guildGoldWashProp[1] < 1) return showShortage(this);
    // Held until the card has gone, so that no second flag is spent meanwhile.
    const uncover = coverTouches(this);
    const params = { petIds: this.saved.team.join("_"), blockId: this.data.cellData.base[0] };
    const onReply = (reply: GoldWashFightReply) => {
      takeSpending(reply);
      aniTopResource("goldWashFlag", this.flag, () => this.showFight(reply));
    };
    if (!submit(ServerMsg.guild_gold_wash_fight, params, { onReply, onFail: uncover })) uncover();
  }

  private showFight(data: GoldWashFightReply) {
    if (!this.isValid) return;
    this.close();
    const view =
      data.enemyPlayer.uid === 0 ? ViewType.GuildGoldWashOccupySuccessView : ViewType.GuildGoldWashPetVsPreView;
    openView(view, { data, cellData: this.data.cellData });
  }
}
