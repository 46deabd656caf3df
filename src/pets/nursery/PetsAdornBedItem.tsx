/*
 * Runs one bed of the nursery, from drawing its child to feeding it. `initStatus` sets every part
 * from the child record and starts the deadline, whose end calls `initStatus` again, so that the
 * timer gives way to the wish. Taps lead to pairing, to the raising view or to `feed`, which sends
 * the request, plays the feeding and then passes the result to `showRaised`.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { bob } from "#core/kit/effects/bob.ts";
import { colours, PetFigure, TimeCaption } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, clock, Node, Sprite, use } from "#engine";
import { careLeft, getPetChildDataByIdx } from "../model/PetsProxy.ts";
import type { PetChildData } from "../wire.ts";
import { FeedBubble, fillSeconds } from "./FeedBubble.tsx";
import { type FeedPath, feed, showRaised } from "./feeding.ts";
import { PetGuideStep } from "./guide.ts";
import { PetsAdornItem } from "./PetsAdornItem.tsx";

/**
 * The corners around the bed's own origin, in order along the edge, as `changeCollider` takes
 * them.
 */
const outline = [
  { x: -112, y: 0 },
  { x: -70, y: 48 },
  { x: 70, y: 48 },
  { x: 112, y: 0 },
  { x: 70, y: -56 },
  { x: -70, y: -56 },
];

/** A nursery bed: empty, or with a child that waits or wants to be fed. */
export class PetsAdornBedItem extends PetsAdornItem {
  /**
   * The record that the bed was last drawn with. It can be older than the one in the model, which
   * replaces records whole.
   */
  child: PetChildData | undefined;
  AddNode!: Node;
  FeedBtn!: Node;
  private body!: Node;
  private puppy!: PetFigure;
  private wish!: FeedBubble;
  private timer!: Node;
  /** When the child can be fed again. */
  private readonly due = new Deadline({ owner: this, onEnd: () => this.initStatus(this.child) });

  override render() {
    // The base class creates `image` here, so this must come before `changeImage`.
    const bed = super.render();
    bed.name = "PetsAdornBedItem";
    this.changeImage("bed");
    const tap = (onClick: () => void) => [use(Button, { onClick })];
    this.body = (
      <Node name="BtnBed" size={[200, 190]} y={50} components={tap(() => this.onClickBtnBed())}>
        <Sprite name="Shadow" src="image/kit/shadow" size={[120, 34]} y={-50} />
        <PetFigure ref={(figure) => (this.puppy = figure)} y={-54} scale={0.8} />
      </Node>
    );
    this.AddNode = (
      <Sprite name="AddNode" src="image/pets/home/add" y={34} components={tap(() => this.onClickBtnAdd())} />
    );
    this.FeedBtn = (
      <FeedBubble
        ref={(bubble) => (this.wish = bubble)}
        name="FeedBtn"
        x={84}
        y={132}
        components={tap(() => this.onClickBtnFeed())}
      />
    );
    this.timer = (
      <Sprite name="TimerNode" src="image/kit/pill" size={[130, 42]} y={156}>
        <TimeCaption name="RemainLabel" fontSize={26} outlineColor={colours.pillEdge} deadline={this.due} />
      </Sprite>
    );
    bob(this.FeedBtn, 8, 0.8);
    for (const part of [this.body, this.AddNode, this.FeedBtn, this.timer]) bed.add(part);
    return bed;
  }

  /**
   * Takes the place of the base `onLoad`; `changeCollider` ends with `initPoints`, so the outline
   * is still converted to the parent's coordinates.
   */
  override onLoad() {
    this.changeCollider({ x: 0, y: 0 }, outline);
  }

  /**
   * Call it whenever the child of the bed changes; without a child, the add button alone is shown.
   * A child with care time left gets the timer, and one with none left gets the wish bubble.
   */
  initStatus(child?: PetChildData) {
    const isWaiting = child !== undefined && careLeft(child) > 0;
    this.child = child;
    this.AddNode.active = !child;
    this.body.active = Boolean(child);
    this.FeedBtn.active = child !== undefined && !isWaiting;
    this.timer.active = isWaiting;
    // The record goes along because the seconds in `remain` count from its arrival, not from this
    // call.
    this.due.set(isWaiting ? child.remain : 0, child);
    if (!child) return;
    this.puppy.data = { species: child.species, isYoung: true };
    this.wish.data = child;
  }

  /**
   * An empty bed opens the pairing, a child that is due is fed, and one that still waits is shown
   * in the raising view.
   */
  onClickBtnBed() {
    // A later reply may have replaced the record that the bed was drawn with.
    const child = this.child && getPetChildDataByIdx(this.child.idx);
    if (!child) return this.onClickBtnAdd();
    if (careLeft(child) === 0) return this.onClickBtnFeed();
    openView(ViewType.PetsCultivatingView, child);
  }

  onClickBtnAdd() {
    openView(ViewType.PetsPairView);
    services.nextGuide?.(GuideEventType.GuidePet, PetGuideStep.freeBed);
    endFinger();
  }

  /** With `checkViews` it does nothing under the raising view or the reveal. */
  onClickBtnFeed(checkViews = true) {
    return this.feed(ServerMsg.pet_feed, checkViews);
  }

  onClickBtnAllFeed(checkViews = true) {
    return this.feed(ServerMsg.pet_feed_all, checkViews);
  }

  /**
   * Sends one feeding request and plays it on the bed. It ends without a word when the bed is
   * empty, a covering view is open and `checkViews` is set, or the request yields nothing.
   */
  private async feed(path: FeedPath, checkViews: boolean) {
    const isCovered = [ViewType.PetsCultivatingView, ViewType.PetsCultivatingFinishView].some((view) =>
      UIView._ins.isShow(view),
    );
    // The order matters: `feed` comes last, so no request goes out when an earlier condition
    // fails.
    const fed = this.child && !(checkViews && isCovered) && (await feed(path, this.child));
    if (!fed) return;
    const uncover = coverTouches(this);
    Global.actPetFeel = true;
    // The `finally` gives the touches back and clears the flag even if the animation throws;
    // otherwise the player would stay locked out.
    try {
      // The bed may have stopped running while the request was under way. It then skips the
      // animation, but the result is still shown below.
      if (this.isRunning) await this.showFeeding();
    } finally {
      uncover();
      Global.actPetFeel = false;
    }
    showRaised(fed);
  }

  private showFeeding() {
    this.puppy.play("win_01");
    this.wish.fillUp(fillSeconds);
    // `clock.wait` is given milliseconds: 1000 * 0.5 = 500, the time that the bubble takes to
    // fill.
    return clock.wait(1000 * fillSeconds);
  }
}
