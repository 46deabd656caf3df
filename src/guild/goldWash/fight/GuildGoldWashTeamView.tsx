/*
 * Shows the saved attack or defence team with its power, lets the player change or strengthen it,
 * and then sends it to the block. The `type` it was opened with decides which saved team, title
 * and button are used. Drawing first checks that the block still suits that purpose, and closes
 * the view if not. An attack spends a flag, closes this view and passes the reply on, together
 * with the block as it was before, to the view that shows the fight or the success.
 */
import { smashImages } from "#battle/model/PetSmashProxy.ts";
import { secondsLeft } from "#core/data/Deadline.ts";
import type { Handlers } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { Dialog, Field, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type Label, Layout, Node, Sprite } from "#engine";
import { Column, contentWidth, dialogWidth, Fact, fillColumn } from "../block/parts.tsx";
import { raisePower } from "../bones/raisePower.ts";
import { goldWashState, guildGoldWashData, isClosed, isOwnBlock, refreshGuildData } from "../GuildGoldWashCtl.ts";
import { PetRow } from "../GuildGoldWashPetItem.tsx";
import { aniTopResource, showShortage, takeSpending } from "../supplies.tsx";
import type { GoldWashBlockRecord } from "../wire.ts";
import { savedPets } from "./teams.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashTeamView: { type: "attack" | "defense"; cellData: GoldWashBlockRecord };
  }
}

/** The saved team, before it attacks or defends a block. */
export class GuildGoldWashTeamView extends BaseView<"GuildGoldWashTeamView"> {
  override readonly record = guildGoldWashData;
  private title!: Label;
  /** Whether its attack was sent: the block may then be the guild's own because of it. */
  private hasAttacked = false;
  private column = <Column />;
  /**
   * Kept as a field because it is both the icon on the button and the target of the flag's flight.
   */
  private flag = <Sprite src={getRewardObj("goldWashFlag").icon} fit={[54, 54]} x={-76} y={6} />;
  private occupyButton = (
    <TextButton name="BtnOccupy" text="guildGoldWash11" size={[280, 96]} onClick={() => this.occupy()} />
  );
  private defendButton = <TextButton name="BtnDefend" text="guildGoldWash12" onClick={() => this.defend()} />;

  /**
   * Refreshes of other blocks are ignored. One that is skipped during a flow is not made up for
   * later.
   */
  override readonly handlers: Handlers = {
    // A running attack leads on by itself.
    [EventConst.RefreshGoldWashCell]: ({ cellId }) => cellId === this.blockId && !this.hasFlow && this.draw(),
  };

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
            onClick={() => this.raise()}
          />
        </Layout>
        {[this.occupyButton, this.defendButton]}
      </Dialog>
    );
  }

  private get isAttack() {
    return this.data.type === "attack";
  }

  /**
   * Read from the state on each access, so a team saved in the lineup view is used at once, for
   * drawing as well as for the attack.
   */
  private get saved() {
    return goldWashState()[this.isAttack ? "myAttack" : "myDefense"];
  }

  private get blockId() {
    return this.data.cellData.base[0];
  }

  override draw() {
    const { saved, isAttack } = this;
    // After the player's own victory the check below would take the block for one that another
    // member got first, and would close the view in the middle of the flag's flight.
    if (this.hasAttacked) return;
    // Another member was faster, or the block has fallen.
    if (isOwnBlock(goldWashState().map[this.blockId]!) === isAttack) {
      // One comparison covers both cases: an attack needs a block that is not the guild's own, a
      // defence needs one that is. Own and attack, or not own and defence, means the purpose is
      // gone.
      TipDefeat.show(i18n.t(isAttack ? "goldWash_oursAlready" : "goldWash_notOurs"));
      return this.close();
    }
    this.title.text = isAttack ? "guildGoldWash11" : "guildGoldWash12";
    // Both buttons exist from the start, and exactly one of them is active.
    this.occupyButton.active = isAttack;
    this.defendButton.active = !isAttack;
    const pets = <PetRow pets={savedPets(saved)} />;
    const { petCool } = goldWashState();
    // The index also finds the pet's id in `saved.team`. That works because `savedPets` cuts the
    // team at the first missing pet instead of skipping it: of [4, 9, 6] without 9 only 4 is
    // shown, still at index 0.
    for (const [index, pet] of pets.children.entries()) {
      // The seconds count from the arrival of `petCool`. A pet without an entry counts as 0 and is
      // rested; in defence the mark is not shown at all.
      if (isAttack && secondsLeft(petCool[saved.team[index]!] ?? 0, petCool) > 0)
        pet.add(<Sprite name="Resting" src={`${smashImages}lineup/zzz`} y={40} />);
    }
    fillColumn(this.column, [
      <Field width={contentWidth}>
        {pets}
        <Node size={[560, 80]}>
          <Fact name="Power" text="guildGoldWash13" value={formatNum(saved.score)} x={-150} y={20} />
          <Fact name="BonePower" text="guildGoldWash14" value={formatNum(saved.boneAddScore)} x={-150} y={-20} />
        </Node>
      </Field>,
    ]);
  }

  private async changeTeam() {
    const { type } = this.data;
    await this.until(openView(ViewType.GuildGoldWashPetLineupView, { type, team: this.saved.team }).closed);
    // Needed because the team may have changed, and a refresh event during the wait may have been
    // skipped.
    this.draw();
  }

  private async raise() {
    // For a player without defenders this leads through the lineup first, so the defence team
    // itself may be another one afterwards.
    await this.until(raisePower(this));
    this.draw();
  }

  private async defend() {
    // If the request fails, the error leaves the method here: the dialog stays open and no success
    // is reported.
    refreshGuildData(await send("/guild-gold-wash/set-defense", { blockId: this.blockId, up: 1 }));
    this.close();
    TipSuccess.show(i18n.t("guildGoldWash140"));
  }

  /** Spends a flag, which flies to the button, and shows the fight. */
  private async occupy() {
    if (isClosed()) return;
    // Index 1 of `guildGoldWashProp` is the stock of flags; an attack costs one, so the check
    // comes before the request.
    if (goldWashState().guildGoldWashProp[1] < 1) return showShortage(this);
    // Must be read before the request. Afterwards the map may already name the player's guild,
    // while the success view needs the former holder to choose its words.
    const cellData = goldWashState().map[this.blockId]!;
    const uncover = coverTouches(this);
    try {
      const data = await send("/guild-gold-wash/fight", { petIds: this.saved.team.join("_"), blockId: this.blockId });
      // Set only once the reply is there, so a failed request leaves the checks in `draw` working.
      // It must come before `takeSpending`, which may change the state and cause a redraw.
      this.hasAttacked = true;
      // Started here but awaited only after the spending is taken in, so the flag is already on
      // its way by then.
      const flight = this.until(aniTopResource("goldWashFlag", this.flag));
      takeSpending(data);
      await flight;
      this.close();
      // A uid of 0 means that nobody defended the block. There is no fight to play back, so the
      // success dialog opens directly.
      const isFree = data.enemyPlayer.uid === 0;
      const view = isFree ? ViewType.GuildGoldWashOccupySuccessView : ViewType.GuildGoldWashPetVsPreView;
      openView(view, { data, cellData });
    } finally {
      uncover();
    }
  }
}
