/*
 * Lists the players who can be attacked and sends the choice to the server. The reply is copied
 * into `IslandAttackData`, from which the attack view and its island read the whole course of the
 * attack. After that the race is updated, the attack view opens with the roll waiting for it, and
 * this list closes.
 */
import { submit } from "#core/flows/claim.ts";
import { IslandAttackData } from "#core/state/IslandAttackData.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { QipanInfoData } from "../../model/DiceProxy.ts";
import { diceRoll } from "../../model/DiceRoll.ts";
import { dealActivityDay3 } from "../../race/Day3Proxy.ts";
import { TargetListView, type TargetPlan } from "../targets/TargetListView.tsx";
import { TargetRow } from "../targets/TargetRow.tsx";
import { type AttackTarget, TargetReason } from "../wire.ts";

/** The player chooses whose island to attack. */
export class AttackView extends TargetListView<AttackTarget> {
  protected get plan(): TargetPlan<AttackTarget> {
    const guide = GuideEventType.GuideAttackEvent;
    return { title: "ui_dice15", tip: "raid_hatredTip", guide, targets: QipanInfoData.attackList };
  }

  /**
   * The player's own remark for a friend takes the place of the name; an empty remark falls back
   * to the name as well.
   */
  protected renderRow(target: AttackTarget, index: number) {
    return (
      <TargetRow
        target={target}
        index={index}
        shownName={LoginData.friendRemarks[target.uid] || target.name}
        count={String(target.hatred)}
        action="ui_dice15"
        isWanted={target.from === TargetReason.wanted}
        onChoose={() => this.attackBtnClick(target)}
      />
    );
  }

  private attackBtnClick(target: AttackTarget) {
    submit(
      ServerMsg.attack_attack,
      { fid: target.uid },
      {
        onReply: (reply) => {
          // This must come before `openView`, since the island reads the building, the type and
          // the success from here. `Object.assign` overwrites only the fields the reply has, so
          // others keep their value from an earlier attack.
          Object.assign(IslandAttackData, reply);
          dealActivityDay3(reply.day3);
          diceRoll.waitUntil(openView(ViewType.AttackMapView, target).closed);
          this.close();
        },
        onFail: () => this.fail(),
      },
    );
  }
}
