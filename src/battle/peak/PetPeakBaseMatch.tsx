/*
 * Shows one bracket at a time, chosen by two pieces of state: the selected stage, and the group
 * within the first stage. Each change, whether from the tabs, the arrows or a PetPeakDataSync,
 * ends in show, which rebuilds the content from petPeak.Data. The tabs and the corner button lie
 * outside that content and stay.
 */
import { Caption, Follow, Tabs } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openWithReply } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Node, Sprite, type ToggleGroup, use } from "#engine";
import { BracketTree } from "./BracketTree.tsx";
import { PetPeakBaseNode } from "./PetPeakBaseNode.ts";
import { peakImages, petPeak } from "./PetPeakProxy.ts";
import { CornerButton, inks, PhaseClock } from "./pieces.tsx";

/**
 * Groups count from 0 here and from 1 on the screen, so this one reads as 8.
 */
const lastGroup = 7;
/**
 * A status that is not listed has no clock above the bracket.
 */
const statusTexts: Partial<Record<number, TextKey>> = {
  1: "ui_pets481",
  2: "ui_pets482",
  3: "ui_pets483",
  4: "ui_pets484",
};

function openOwnFights() {
  // Players who have not joined have no fights of their own, so they get a hint and nothing is
  // requested.
  if (!petPeak.Data.join) return TipDefeat.show(i18n.t("tips51"));
  openWithReply(ServerMsg.pet_peak_show_fight_history, ViewType.PetPeakMyMatchView);
}

/** The matches tab: the brackets of the eight groups, one at a time, and of the final eight. */
export class PetPeakBaseMatch extends PetPeakBaseNode {
  private stages!: ToggleGroup;
  /**
   * Kept when the stage changes, so a return from the final eight shows the same group again.
   */
  private group = 0;
  private content = <Node />;

  override render() {
    return (
      <Node
        name="PetPeakBaseMatch"
        components={[use(Follow, { events: [EventConst.PetPeakDataSync], run: () => this.show() })]}
      >
        {this.content}
        <Tabs
          name="Stages"
          ref={(stages) => (this.stages = stages)}
          strings={[64, 8].map((count) => i18n.t("ui_pets486", { 1: count }))}
          width={360}
          x={-176}
          y={450}
          onSelect={() => this.show()}
        />
        <CornerButton name="BtnMine" text="ui_pets487" onClick={openOwnFights} />
      </Node>
    );
  }

  override onEnable() {
    // is8 serves as the index of the tab: 0 for the groups, 1 for the final eight. The tabs exist
    // only after render, which therefore has to come first.
    this.stages.selected = petPeak.Data.is8;
    // Called directly, so that the content is drawn even if the selection stays as it was.
    this.show();
  }

  private show() {
    const { statusInfo, peakList64, peakList8 } = petPeak.Data;
    const isFinal = this.stages.selected === 1;
    const status = statusTexts[statusInfo.status];
    this.content.removeChildren();
    // A group without data hands undefined to BracketTree, which accepts it.
    this.content.add(
      <Node>
        {status && <PhaseClock text={status} y={378} />}
        <BracketTree y={-10} bracket={isFinal ? peakList8 : peakList64[this.group]} />
        {!isFinal && this.groupPicker()}
      </Node>,
    );
  }

  private groupPicker() {
    // The step sets the side as well as the change: -1 gives the left picture at x -150 and goes
    // one group back.
    const arrow = (name: string, step: number) => {
      const onClick = () => {
        this.group += step;
        this.show();
      };
      return (
        <Sprite
          name={name}
          src={`${peakImages}arrow_${step > 0 ? "right" : "left"}`}
          x={150 * step}
          components={[use(Button, { onClick })]}
        />
      );
    };
    // The first group has no arrow back and the last none forward, which alone keeps the group
    // between 0 and 7.
    return (
      <Node y={-424}>
        {this.group > 0 && arrow("BtnPrevious", -1)}
        <Caption {...inks.won} name="Group" text="ui_pets485" values={{ 1: this.group + 1 }} fontSize={38} />
        {this.group < lastGroup && arrow("BtnNext", 1)}
      </Node>
    );
  }
}
