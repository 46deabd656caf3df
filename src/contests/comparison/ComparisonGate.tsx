/*
 * Keeps the main screen's race button in step with LoginData.selectionNew and opens the view that
 * suits the race. A tick redraws the button every second. When the running count-down reads 0, the
 * tick starts to reread the race, and it stops that once the count-down has a new value or no
 * longer applies. After some count-downs the entry dialog is then offered, if the player is free.
 */
import type { Dot } from "#core/kit/index.ts";
import { isCovered } from "#core/kit/locks/coverTouches.tsx";
import { Retry } from "#core/net/Retry.ts";
import { unasked } from "#core/net/unasked.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, type Label, Node, Sprite } from "#engine";
import { GateButton } from "../GateButton.tsx";
import { fetchRace, isRaceOver, isRacing, openRace, RaceStatus, raceStatus, rereadRace } from "./state.ts";

const stateTexts: Partial<Record<number, TextKey>> = {
  [RaceStatus.needsPrestige]: "ui_selectionNew20",
  [RaceStatus.open]: "ui_selectionNew21",
  [RaceStatus.finished]: "ui_selectionNew22",
  [RaceStatus.failed]: "ui_selectionNew23",
};

/** The main screen's button of the prestige race. */
export class ComparisonGate extends Component {
  private state!: Label;
  private dot!: Dot;
  private badge!: Sprite;
  private lock = <Sprite name="LockNode" src="image/kit/lock" fit={[40, 40]} x={-36} y={42} />;
  /** Whether the entry is offered after the count-down that has just ended; null while none has. */
  private pop: 0 | 1 | null = null;
  /**
   * The parameters come from a function, so pop is read when they are asked for; while this field
   * is being built it is still null.
   */
  private reread = new Retry(
    rereadRace(
      () => ({ pop: this.pop ?? 0 }),
      () => this.offerEntry(),
    ),
  );

  override render() {
    return (
      <Node size={[110, 122]}>
        <GateButton
          icon="image/main/comparison"
          text="ui_selectionNew1"
          onClick={() => this.onBtnClick()}
          labelRef={(label) => (this.state = label)}
          dotRef={(dot) => (this.dot = dot)}
        >
          {this.lock}
          <Sprite name="RankNode" ref={(badge) => (this.badge = badge)} x={-38} y={42} />
        </GateButton>
      </Node>
    );
  }

  override onEnable() {
    this.initGate();
    this.schedule(this.tick, 1);
  }

  override onDisable() {
    this.stopRereading();
  }

  /**
   * Clearing pop is what allows the end of the next count-down to start the rereading again.
   */
  private stopRereading() {
    this.reread.stop();
    this.pop = null;
  }

  /**
   * Also called from outside when the race changes. Without race data it leaves the button as it
   * was.
   */
  initGate() {
    const race = LoginData.selectionNew;
    if (!race) return;
    const { status, rank, startPrestige } = race;
    const text = stateTexts[status];
    // A finished race gives true and any other status gives "quiet"; without selectionNewDot the
    // result is false in both cases.
    this.dot.count = Boolean(LoginData.selectionNewDot) && (status === RaceStatus.finished || "quiet");
    this.lock.active = status === RaceStatus.needsPrestige;
    // Compares by order, so it relies on the numbers of RaceStatus running from started to
    // finished without a foreign status in between.
    this.badge.node.active = status >= RaceStatus.started && status <= RaceStatus.finished;
    if (this.badge.node.active) this.badge.src = `image/main/main_btn_comparison_${rank}`;
    // A status without an entry in stateTexts shows the time left instead. The count is in seconds
    // and the formatter is given milliseconds: 90 becomes 90000.
    this.state.string = text ? i18n.t(text, { 1: startPrestige }) : formatTimeUnit(1000 * (this.secondsLeft() ?? 0));
  }

  /**
   * Undefined means that no count-down applies, which tick must be able to tell from one that has
   * reached 0.
   */
  private secondsLeft() {
    if (isRacing()) return LoginData.selectionNew?.endRemain;
    return raceStatus() === RaceStatus.waiting ? LoginData.selectionNew?.startRemain : undefined;
  }

  private tick = () => {
    this.initGate();
    if (this.secondsLeft() !== 0) return this.stopRereading();
    // The count stays at 0 while the new state is awaited, and tick comes by every second; a pop
    // that is already set keeps it from starting again.
    if (this.pop !== null) return;
    // After the count-down of an entered race pop is 0, so no entry is offered; after the others
    // it is 1.
    this.pop = raceStatus() === RaceStatus.entered ? 0 : 1;
    unasked(() => this.reread.start());
  };

  /** One attempt only: a player who is busy is not disturbed later. */
  private offerEntry() {
    const isFree = UIView._ins.isHideAllView(false) && !UIView._ins.isHttpMaskActive() && !isCovered();
    if (this.pop === 1 && isFree) openView(ViewType.ComparisonOpenView);
  }

  private onBtnClick() {
    // A race that is running or over is fetched first, so that openRace works from a fresh reply;
    // the entry dialog needs no request.
    if (isRacing()) fetchRace({ click: 1 }, openRace);
    else if (isRaceOver()) fetchRace({}, openRace);
    else openView(ViewType.ComparisonOpenView);
  }
}
