/*
 * Shows the road with its start button above a scrolling list of side activities. Both halves are
 * drawn from the login data, each by its own method, so an event can redraw one without the other.
 * Whenever the list is rebuilt, the nearest end among its count-downs is set as the deadline,
 * whose reply is stored and rebuilds the list again. On opening, the rows are made first, and then
 * a waiting guide scrolls to its row.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DiamondPill, FoodPill, ToyPill } from "#core/flows/more/pills.tsx";
import { Caption, colours, Dot, Panel, TextButton } from "#core/kit/index.ts";
import { fetching } from "#core/net/Retry.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { clock, fill, type Label, Layout, Node, RichText, ScrollView, Sprite } from "#engine";
import { PetNewCtl } from "#pets/PetNewCtl.ts";
import { hasPetsForLeague } from "../league/enter.ts";
import { IdleGauge } from "../road/IdleGauge.tsx";
import { roadImages, stageTitle } from "../road/model.ts";
import { RoadTrack } from "../road/RoadTrack.tsx";
import { sortedEntries } from "./activities.ts";
import { takeHub } from "./feature.ts";
import { deadlineOf, SelectWayItem } from "./SelectWayItem.tsx";

/**
 * Leaves room for the pills and the road, which hang from the top edge.
 */
const listTop = 510;

/** The guides that go on in the hub; the first that waits at its step is shown. */
const guides = [
  { guide: GuideEventType.GuideUnlockBestMayor, step: 3, key: "bestMayor" },
  { guide: GuideEventType.GuideUnlockSlingshot, step: 3, key: "slingshot" },
  { guide: GuideEventType.GuideUnlockPark, step: 3, key: "grabParking" },
  { guide: GuideEventType.GuideJigsawGet, step: 3, key: "jigsaw" },
  { guide: GuideEventType.GuidePetSmash, step: 0, key: "petSmash", isDue: hasPetsForLeague },
];

/** The exploration hub: the road with its idle food, and the way into every side activity. */
export class SelectWayView extends BaseView {
  private roadTitle!: Label;
  private track!: RoadTrack;
  private startDot!: Dot;
  private scroll!: ScrollView;
  /**
   * One container for the life of the view: a refresh swaps only its children, and the scroll view
   * around it stays.
   */
  private rows = <Layout type="column" align="center" spacing={10} width={750} paddingTop={6} paddingBottom={30} />;

  /** The first end of a row's count-down: what follows there is the server's to tell. */
  private readonly nextEnd = new Deadline({
    owner: this,
    reread: fetching(ServerMsg.activity_show, {}, (reply) => {
      takeHub(reply);
      this.setActivityItem();
    }),
  });

  /**
   * Mere changes of a dot are not listed here, because the rows follow that event themselves and
   * need no rebuilding.
   */
  override readonly handlers = {
    [EventConst.RefreshSelectProgress]: this.setWayIcon,
    [EventConst.RefreshSelectWayItem]: this.setActivityItem,
  };

  override render() {
    return (
      <Panel title="ui_pets408" onBack={() => this.close()} corner={<DiamondPill />}>
        <Node margins={{ centerX: 0, top: 0 }}>
          <FoodPill x={-250} y={-32} />
          <ToyPill x={-40} y={-32} />
          {this.renderRoad()}
        </Node>
        <Node name="eItemScrollView" margins={{ left: 0, right: 0, top: listTop, bottom: 0 }}>
          <ScrollView ref={(scroll) => (this.scroll = scroll)} margins={fill}>
            {this.rows}
          </ScrollView>
        </Node>
      </Panel>
    );
  }

  private renderRoad() {
    return (
      <Sprite src={`${roadImages}select_ground`} y={-286}>
        <RichText text="ui_pets526" font="Title" fontSize={42} anchor={[0, 0.5]} x={-326} y={166} />
        <Caption
          name="RoadTitle"
          ref={(label) => (this.roadTitle = label)}
          outlineColor={colours.blueEdge}
          anchor={[1, 0.5]}
          x={326}
          y={166}
        />
        <RoadTrack ref={(track) => (this.track = track)} y={40} />
        <IdleGauge x={-272} y={-132} />
        <TextButton
          name="eStartBtn"
          text="ui_pets403"
          colour="orange"
          x={190}
          y={-132}
          onClick={() => this.challenge()}
        />
        <Dot name="StartDot" ref={(dot) => (this.startDot = dot)} x={306} y={-94} />
      </Sprite>
    );
  }

  override onOpen() {
    // The guides look for their rows.
    this.setActivityItem();
    this.continueGuide();
  }

  override draw() {
    this.setActivityItem();
    this.setWayIcon();
    this.startDot.count = PetNewCtl.selectRedShow();
  }

  /**
   * A hand may still point at the start button, as it does after a trip to the road, and must not
   * outlast the view.
   */
  override onClose() {
    endFinger();
  }

  /** Scrolls to an activity's row on the next frame, when the list has been laid out. */
  setItemPositon(key: string) {
    this.scheduleOnce(() => {
      const { children } = this.rows;
      const index = children.findIndex(({ name }) => name === key);
      // The first row gives 1, and the third of eight gives 1 - 2 / 8 = 0.75. A key that is not in
      // the list scrolls to 1 as well, like the first row.
      this.scroll.scrollToPercentVertical(index < 0 ? 1 : 1 - index / children.length);
    });
  }

  private continueGuide() {
    // The order of the table decides when several guides wait. Without the guide service the step
    // is undefined and matches none. The league's guide must also pass its own check for pets.
    const due = guides.find(({ guide, step, isDue }) => services.getGuideStep?.(guide) === step && (isDue?.() ?? true));
    if (!due) return;
    this.setItemPositon(due.key);
    // Put off like the scrolling, and asked for after it, so the guide does not start before its
    // row has been looked up.
    this.scheduleOnce(() => services.showGuide?.(due.guide, due.step));
  }

  private setActivityItem() {
    // All rows are made anew, so each one judges afresh whether it began locked.
    this.rows.removeChildren();
    const entries = sortedEntries();
    for (const entry of entries) this.rows.add(<SelectWayItem entry={entry} />);
    // Rows without time left are dropped, or their 0 would always be the minimum: of 0, 90 and 40
    // the 40 counts.
    const ends = entries.map((entry) => deadlineOf(entry).left).filter(Boolean);
    // The minimum of an empty list would be Infinity, so a list without count-downs sets 0.
    this.nextEnd.set(ends.length ? Math.min(...ends) : 0);
  }

  private setWayIcon() {
    const road = LoginData.selectRoad;
    // The road is null by default, until a reply brings one. Title and track are then left as they
    // are.
    if (!road) return;
    this.roadTitle.string = stageTitle(road);
    this.track.show(road);
  }

  /**
   * The dot goes out and the tap is noted even where the road has ended and only a message
   * follows.
   */
  private challenge() {
    this.startDot.count = false;
    FileCtl.setUserValue("selectWayBtn", String(clock.now));
    // Comes after the time is stored, so that whoever recomputes the dots on this event finds the
    // new value. The main screen copies its badges into the hub's rows on it.
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    // Covers both a road that has not arrived and one without a next enemy.
    if (!LoginData.selectRoad?.enemyTeam) return TipDefeat.show(i18n.t("ui_petRoadEnd"));
    openView(ViewType.PetChallengeView);
  }
}
