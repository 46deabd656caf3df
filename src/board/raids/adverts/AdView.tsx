/*
 * Lists the players on whose islands an advert can go, and sends the choice to the server. A
 * successful reply first updates the race, then opens the result view, whose closing the roll
 * waits for, and last closes this list. A failed request goes to the inherited `fail`.
 */
import { submit } from "#core/flows/claim.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { QipanInfoData } from "../../model/DiceProxy.ts";
import { diceRoll } from "../../model/DiceRoll.ts";
import { dealActivityDay3 } from "../../race/Day3Proxy.ts";
import { TargetListView, type TargetPlan } from "../targets/TargetListView.tsx";
import { TargetRow } from "../targets/TargetRow.tsx";
import type { AdTarget } from "../wire.ts";

/** The player chooses on whose island to paste an advert. */
export class AdView extends TargetListView<AdTarget> {
  override readonly hasBanner = true;
  protected get plan(): TargetPlan<AdTarget> {
    const guide = GuideEventType.GuideAdEvent;
    return { title: "ui_dice55", tip: "raid_scoreTip", guide, targets: QipanInfoData.adList };
  }

  /**
   * The count puts the player's hits on the target before the target's on the player: 3 against 1
   * reads `3:1`.
   */
  protected renderRow(target: AdTarget, index: number) {
    return (
      <TargetRow
        target={target}
        index={index}
        shownName={target.name}
        count={`${target.hurtHimCnt}:${target.hurtMeCnt}`}
        action="ui_dice105"
        onChoose={() => this.adBtnClick(target)}
      />
    );
  }

  private adBtnClick(playerInfo: AdTarget) {
    submit(
      ServerMsg.ad_paste,
      { fid: playerInfo.uid },
      {
        onReply: (info) => {
          dealActivityDay3(info.day3);
          // The roll gets the result view's `closed` promise before this list closes, so there is
          // no gap in which it has nothing to wait for.
          diceRoll.waitUntil(openView(ViewType.AdActionView, { playerInfo, info }).closed);
          this.close();
        },
        onFail: () => this.fail(),
      },
    );
  }
}
