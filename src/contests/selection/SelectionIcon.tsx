/*
 * Shows the town selection's button with a countdown or result text, a dot and a waving icon.
 * `initStatus` takes in the server's state and sets all of these, while a timer keeps the text
 * current. When the countdown runs out, the state is requested again.
 */
import { Deadline } from "#core/data/Deadline.ts";
import type { LoginSelectionInfo } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import type { Dot } from "#core/kit/index.ts";
import { fetching, Retry } from "#core/net/Retry.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { Component, type Label, Node, stopTweens, tween } from "#engine";
import { GateButton } from "../GateButton.tsx";
import { enterSelection, SelectionStatus } from "./enter.ts";

const { ready, open, running, decided } = SelectionStatus;

/** The main screen's button of the town selection. It waves while an issue or a result waits. */
export class SelectionIcon extends Component {
  private state!: Label;
  private dot!: Dot;
  private isWaving = false;
  private status = 0;
  private reread = new Retry(
    fetching(ServerMsg.selection_show, {}, (reply) => DataProxy.refreshSelection(reply, true)),
    this,
  );
  private issueEnd = new Deadline({ owner: this, onEnd: () => this.reread.start() });

  override render() {
    return (
      <Node size={[110, 122]}>
        <GateButton
          icon="image/main/selection"
          text="ui_unlock4"
          onClick={() => enterSelection()}
          labelRef={(label) => (this.state = label)}
          dotRef={(dot) => (this.dot = dot)}
        />
      </Node>
    );
  }

  override onEnable() {
    this.reread.start();
    // Repeats the text update, as the time left changes without any new status.
    this.schedule(this.showState, 0.5);
    this.showState();
  }

  initStatus({ status, hideRemain, endRemain }: LoginSelectionInfo) {
    if (!DataProxy.isUnlockFeature(FeatureType.Selection)) return;
    const waves = status === ready || status === decided;
    // Acts on a change alone, or each repeated status would start the movement over.
    if (waves !== this.isWaving) this.wave(waves);
    this.status = status;
    this.dot.count = status === decided;
    // An open issue counts down to `hideRemain`, a running one to `endRemain`; any other status
    // gets 0.
    this.issueEnd.set({ [open]: hideRemain, [running]: endRemain }[status] ?? 0);
    this.showState();
  }

  /**
   * One round swings to 12, to -12 and back to 0 in 0.66 seconds, then rests for 1.
   */
  private wave(isWaving: boolean) {
    const paper = this.node.find("BtnGate")!.find("Icon")!;
    this.isWaving = isWaving;
    stopTweens(paper);
    // The stopped tween may have left the paper tilted.
    paper.angle = 0;
    if (isWaving)
      tween(paper)
        .to(0.12, { angle: 12 })
        .to(0.24, { angle: -12 })
        .to(0.3, { angle: 0 }, "backOut")
        .delay(1)
        .repeat()
        .start();
  }

  /**
   * An arrow function, because `schedule` is given it without its object.
   */
  private showState = () => {
    const { status, state } = this;
    // Switches the label's parent, so what surrounds the text disappears with it, as in the
    // `ready` state.
    state.node.parent!.active = status === open || status === running || status === decided;
    // `left` is in seconds, the formatter takes milliseconds.
    state.string = status === decided ? i18n.t("ui_selection11") : formatTimeUnit(1000 * this.issueEnd.left);
  };
}
