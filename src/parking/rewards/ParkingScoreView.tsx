/*
 * Shows the player's milestones as a scrolling ladder with a column filled to their points, and
 * claims them. `draw` reads the points from `ParkingProxy`, refreshes the rows and rebuilds the
 * column, which also settles the share that the first scroll uses. A tap on a row or on the button
 * ends in the same claim request. Its reply is taken into the model and announced before the rows
 * are redrawn and the list scrolls to the highest claimed row.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { Caption, colours, Dialog, pointOut, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { type Button, Node, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { takeReply } from "../model/requests.ts";
import type { ParkingMilestone, ParkingPoints, ParkingReply } from "../wire.ts";
import { CELL_HEIGHT, fillHeight } from "./ladder.ts";
import { ParkingScoreItem } from "./ParkingScoreItem.tsx";

const listHeight = 720;
const scrollSeconds = 0.5;

/** The ladder of milestones, the highest at the top. They are claimed one at a time from below. */
export class ParkingScoreView extends BaseView {
  private list!: BaseList<ParkingMilestone>;
  private btnGot!: Button;
  private column?: Node;
  private marker?: Node;
  /** Where the player's points stand on the ladder, as a share of its height. */
  private progressShare = 0;

  override render() {
    return (
      <Dialog title="park84" width={700} spacing={24} onClose={() => this.close()}>
        <ListField
          fixed
          width={650}
          ref={(list) => (this.list = list)}
          item={listRow([620, CELL_HEIGHT], (milestone: ParkingMilestone, index) => (
            <ParkingScoreItem milestone={milestone} index={index} onClaim={() => this.onClickRow(milestone)} />
          ))}
          size={[620, listHeight]}
          spacing={0}
        />
        <TextButton
          name="btnGot"
          text="park44"
          refusal="park146"
          ref={(button) => (this.btnGot = Object.assign(button, { sound: null }))}
          onClick={() => this.onClickGet()}
        />
      </Dialog>
    );
  }

  /**
   * A change of the points redraws both the rows and the column.
   */
  override readonly handlers: Handlers = { UPDATE_MONEY: this.draw };

  override draw() {
    const points = ParkingProxy.mineData?.money;
    // Without the player's data the dialog stays as `render` left it, and `progressShare` stays 0.
    if (!points) return;
    this.drawRows(points);
    this.drawColumn(points);
  }

  override onInitComplelte() {
    // Uses the share that `drawColumn` stored, so a draw must come first for the list to open near
    // the player's points.
    this.list.scrollView.scrollToPercentVertical(this.progressShare);
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideParking, 5);
    this.scrollToClaimed();
  }

  override onClose() {
    services.showGuide?.(GuideEventType.GuideParking, 6);
  }

  private drawRows({ rewardsList, isFull, gotAll }: ParkingPoints) {
    // The server's list rises, so a copy is reversed to put the highest on top. Reversing it in
    // place would upset `drawColumn` and `onClickRow`, which read the same array in rising order.
    this.list.refreshItems([...rewardsList].reverse());
    this.btnGot.interactable = isFull === 1 && !gotAll;
  }

  private drawColumn({ rewardsList, totalMoney }: ParkingPoints) {
    const { content } = this.list;
    const thresholds = rewardsList.map(({ needMoney }) => needMoney);
    const height = thresholds.length * CELL_HEIGHT;
    // With thresholds 100, 300 and 600 and 200 points, the height is 390 and 130 of it is filled.
    const filled = fillHeight(thresholds, totalMoney);
    // The column and marker are added beside the rows by hand, so the previous pair must be
    // destroyed or each draw would leave one behind.
    this.column?.destroy();
    this.marker?.destroy();
    this.column = content.add(
      <Node y={-height}>
        <Sprite src="image/kit/pass_line" size={[22, height]} anchor={[0.5, 0]} />
        <Sprite name="Fill" src="image/kit/pass_line_full" size={[22, filled]} anchor={[0.5, 0]} active={filled > 0} />
      </Node>,
      0,
    );
    // The marker rides 40 above the top of the fill and is hidden once the column is full.
    this.marker = content.add(
      <Sprite
        name="Marker"
        src="image/kit/level_plate"
        size={[122, 44]}
        y={filled + 40 - height}
        active={filled < height}
      >
        <Caption string={String(totalMoney)} y={1} fontSize={26} outlineColor={colours.orangeEdge} outlineWidth={3} />
      </Sprite>,
    );
    // Takes half the visible height off the fill and never goes below 0. With ten rows and 910
    // filled, it is (910 - 360) / 1300, about 0.42. An empty ladder divides by 1 and gives 0.
    this.progressShare = Math.max(filled - listHeight / 2, 0) / (height || 1);
  }

  private scrollToClaimed() {
    const { listData, scrollView } = this.list;
    // The list data run from the highest down, so the first claimed entry is the highest claimed.
    const highest = listData.findIndex(({ got }) => got);
    if (highest < 0) scrollView.scrollToPercentVertical(0, scrollSeconds);
    else scrollView.scrollToOffset({ y: highest * CELL_HEIGHT - listHeight / 2 }, scrollSeconds);
  }

  /** The server pays the lowest that waits. */
  private onClickRow({ needMoney }: ParkingMilestone) {
    // Here the list still rises, so the first unclaimed entry is the lowest. With 100 claimed, a
    // tap on 300 claims, while a tap on 600 points out the button instead.
    const next = ParkingProxy.mineData?.money.rewardsList.find(({ got }) => !got);
    if (next?.needMoney === needMoney) this.onClickGet();
    else pointOut(this.btnGot.node);
  }

  private onClickGet() {
    const onReply = (reply: ParkingReply) => {
      takeReply(reply);
      EventCenter.dispatchEvent("UPDATE_MONEY_RWD", reply.money);
      // The model and the listeners need the reply even if the dialog has closed meanwhile; the
      // drawing below needs a live view.
      if (!this.isValid) return;
      this.drawRows(reply.money);
      this.scrollToClaimed();
    };
    claim(ServerMsg.park_got_level_reward, {}, { style: ComRewardType.comReward3, onReply });
  }
}
