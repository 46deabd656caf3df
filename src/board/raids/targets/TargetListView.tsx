/*
 * Forms the common dialog for choosing a victim; a subclass supplies the plan and draws the rows.
 * Opening decides whether the player may leave without a choice, and draw fills the list. A tap on
 * a row's count box arrives as an event and places the tip over that box. After a failed request
 * the subclass calls fail, which lets the player out, and closing ends the choice in the dice
 * model.
 */
import { Dialog, IconButton, Line } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, type Node, Sprite, stopTweens, tween, type Vec2 } from "#engine";
import { endChoice } from "../../model/DiceProxy.ts";
import { Speech } from "../Portrait.tsx";
import type { Neighbour } from "../wire.ts";
import { targetRowSize } from "./TargetRow.tsx";

declare module "#core/feature.ts" {
  interface Events {
    /** Where the tapped count box is on the stage. */
    AttackViewCntTip: Vec2;
  }
}

export interface TargetPlan<Target> {
  title: TextKey;
  /** Explains the count boxes. */
  tip: TextKey;
  guide: GuideEventType;
  targets: Target[];
}

/** The players from whom the victim of an attack or an advert is chosen. */
export abstract class TargetListView<Target extends Neighbour> extends BaseView {
  /**
   * Read again by render, onOpen and draw, so it should give the current targets each time.
   */
  protected abstract get plan(): TargetPlan<Target>;
  protected abstract renderRow(target: Target, index: number): Node;
  private baseList!: BaseList<Target>;
  private tipNode!: Node;
  private hasFailed = false;
  /** Shown only when nobody can be chosen, or after a failed request. */
  private closeButton = <IconButton kind="close" name="BtnClose" x={324} y={503} onClick={() => this.close()} />;

  override render() {
    // Made here because the plan belongs to the subclass, whose own fields are not yet set while
    // the fields of this class are.
    this.tipNode = <Speech name="tipNode" text={this.plan.tip} size={[440, 84]} x={100} />;
    return (
      <Dialog title={this.plan.title} width={690} height={1040}>
        <ListField
          fixed
          y={-3}
          ref={(list) => (this.baseList = list)}
          item={listRow(targetRowSize, (target: Target, index) => this.renderRow(target, index))}
          size={[600, 800]}
          listName="baseList"
        />
        <Layout type="row" align="center" spacing={10} y={-464}>
          <Sprite src="image/raids/hatred" />
          <Line text={this.plan.tip} />
        </Layout>
        {this.closeButton}
        {this.tipNode}
      </Dialog>
    );
  }

  override readonly handlers = { [EventConst.AttackViewCntTip]: this.showTip };

  override onOpen() {
    this.tipNode.active = false;
    // `every` is also true for an empty list, so the player can leave in that case too.
    this.closeButton.active = this.plan.targets.every(({ isEmpty }) => isEmpty);
    // The tip does not move with the rows, so it goes as soon as scrolling begins.
    this.baseList.scrollView.began.on(() => (this.tipNode.active = false));
  }

  override draw() {
    const { targets } = this.plan;
    // A raid that seemed to have failed has taken place.
    if (this.hasFailed && !targets.length) return this.close();
    this.baseList.replaceAll(targets);
  }

  /** The player may try again, or leave. */
  protected fail() {
    // Sets both: the button lets the player leave, and the flag lets draw close the dialog once no
    // targets are left.
    this.hasFailed = this.closeButton.active = true;
  }

  override onEffectComplete() {
    // No guide if the dialog opened with nobody to choose, as there is no row to point the player
    // to.
    if (!this.closeButton.active) services.showGuide?.(this.plan.guide, 0);
  }

  override onClose() {
    endChoice();
  }

  private showTip(box: Vec2) {
    const { tipNode } = this;
    // Otherwise the delay of an earlier tip would still run and hide this one too early.
    stopTweens(tipNode);
    // The box comes in stage coordinates and is converted to the parent's. For a local y of 100
    // and a height of 84, the tip goes to 100 + 25 + 42 = 167, just above the box.
    Object.assign(tipNode, { active: true, scale: 0, y: tipNode.parent!.toLocal(box).y + 25 + tipNode.height / 2 });
    tween(tipNode).to(0.2, { scale: 1 }, "backOut").delay(3).set({ active: false }).start();
  }
}
