/*
 * Shows the quest as a button that carries either a countdown or a caption. init() copies the
 * current quest into it and must run again after each change, which the feature does on
 * EventsLookingGateRefresh. When the countdown ends, the gate sends that event itself, so the
 * failed state reaches it by the same path. A tap fetches the quest anew before the dialog opens.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, Fit, HudButton, TimeLabel } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTime } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, type Label, type Node, Sprite, use } from "#engine";
import { islandData } from "../model/IslandProxy.ts";
import { QuestStatus } from "../rules/statuses.ts";
import { lostThingPicture, questStatus, showLostItem } from "./quest.ts";

const captions: Partial<Record<QuestStatus, TextKey>> = {
  [QuestStatus.offered]: "ui_main18",
  [QuestStatus.failed]: "ui_main17",
  [QuestStatus.found]: "ui_lost4",
};

/** The lost-item quest on the main screen, with the time left for the search. */
export class EventsLookingGate extends Component {
  /** Without an owner: the search also ends while the main screen is hidden. */
  private search = new Deadline({ onEnd: () => this.endSearch() });
  private caption!: Label;
  private time!: Node;

  override render() {
    const open = () => showLostItem(() => openView(ViewType.EventsLooking));
    const gate = <HudButton icon="" onClick={open} />;
    const look = { y: -44, fontSize: 28 };
    gate.add(<Caption ref={(label) => (this.caption = label)} {...look} components={[use(Fit, { width: 108 })]} />);
    this.time = gate.add(
      <TimeLabel name="Time" {...look} font="Title" outlineWidth={4} format={formatTime} deadline={this.search} />,
    );
    return gate;
  }

  override onDestroy() {
    // Nothing else here stops the countdown; left running, it would still dispatch its events
    // after the gate is gone.
    this.search.stop();
  }

  init() {
    const { lostItem } = islandData;
    const status = questStatus();
    const isSearching = status === QuestStatus.searching;
    this.node.find("Icon")!.getComponent(Sprite)!.src = lostThingPicture();
    // questStatus() hands the same pair to secondsLeft, so countdown and status rest on the same
    // data.
    this.search.set(isSearching ? lostItem.endRemain : 0, lostItem);
    // Time and caption share one spot under the icon, so exactly one of them is active.
    this.time.active = isSearching;
    this.caption.node.active = !isSearching;
    this.caption.text = captions[status] ?? "ui_main18";
  }

  private endSearch() {
    // The first event brings the gate up to date, the second redraws the dialog if it is open.
    EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh);
    EventCenter.dispatchEvent(EventConst.RefreshEventsLookingGate);
  }
}
