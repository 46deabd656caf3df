/*
 * Shows one of two states: hanging boxes under a title with the possible drops, or a panel that
 * counts down to the next island. `refreshRemain` in the shared `slingshot.SlingshotData` decides:
 * above 0 means waiting. The drawing methods only read that record, so it has to be up to date
 * before `show` is called. Guest shots, the end of the wait and the server's reply each write to
 * the record first and then redraw.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { Caption, colours, IconButton, Line, TimeLabel } from "#core/kit/index.ts";
import { fetching } from "#core/net/Retry.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { Component, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import { Boxes, boxPlaces } from "./Boxes.tsx";
import { showGuestShot } from "./effects.tsx";
import { collectibleImage, isVisiting, SlingshotProxy, slingshot } from "./SlingshotProxy.ts";
import { collectibles, dropsByQuality, type SlingshotAttackPush, type SlingshotIsland } from "./wire.ts";

/** The wait after another player's last shot, when the push does not tell it. */
const usualWaitSeconds = 28_800;
/**
 * Heights inside the panel. A friend's panel has no picture, so its caption moves up from 124 to
 * 176 and its time from 66 to 110.
 */
const waitLayouts = { home: { caption: 124, time: 66 }, friend: { caption: 176, time: 110 } };

/** The island shown: its boxes and possible drops, or the wait for the next island. Also plays other players' shots. */
export class Island extends Component {
  onHelp = () => {};
  boxes!: Boxes;
  /**
   * The label in the panel shows this deadline. `endWait` switches the display at once, while
   * `reread` fetches the new boxes and reports back through `ended`.
   */
  private readonly wait = new Deadline({
    owner: this,
    onEnd: () => this.endWait(),
    reread: (ended) => this.reread(ended),
  });
  /**
   * Holds the shots of other players apart from the rest, so `leave` can clear them in one go.
   */
  private readonly guests = <Node />;
  /**
   * Keyed by kind so that `initRefreshGroup` can switch single icons on and off; the sprites are
   * made once and reused for every island.
   */
  private readonly dropIcons = new Map(
    collectibles.map((kind) => [
      kind,
      <Sprite name={`titleProp${kind}`} src={collectibleImage(kind)} size={[52, 52]} />,
    ]),
  );
  private titleGroup!: Node;
  private refreshGroup!: Node;

  override render() {
    return (
      <Node>
        <Boxes ref={(boxes) => (this.boxes = boxes)} />
        <Sprite name="titleGroup" ref={(title) => (this.titleGroup = title.node)} src="image/kit/row" size={[500, 76]}>
          <Line text="slingshot15" color={colours.text} x={-140} y={2} />
          <Layout type="row" spacing={10} align="center" height={52} x={62} y={2}>
            {[...this.dropIcons.values()]}
          </Layout>
          <IconButton kind="info" name="BtnTip" x={208} y={2} scale={0.85} onClick={() => this.onHelp()} />
        </Sprite>
        <Node name="refreshGroup" ref={(panel) => (this.refreshGroup = panel)} y={110}>
          <Sprite src="image/kit/info" size={[500, 290]} y={150} />
          <Sprite name="refreshImg" src="image/comIcon/comIcon_slingshotCard" size={[112, 112]} y={218} />
          <Caption name="refreshDesc" text="slingshot16" fontSize={36} color={colours.text} outlineWidth={0} />
          <TimeLabel
            name="refreshTime"
            font="Title"
            fontSize={44}
            color={colours.orangeEdge}
            format={formatTimeUnit}
            deadline={this.wait}
          />
        </Node>
        {this.guests}
      </Node>
    );
  }

  /** Draws the record's island anew. */
  show(popsIn = false) {
    this.boxes.initBoxs(popsIn);
    this.wait.set(slingshot.SlingshotData.refreshRemain);
    this.initRefreshGroup();
  }

  /** After a hit: unlike `show`, it leaves the title alone while boxes hang. */
  showRemainingBoxes() {
    // `initRefreshGroup` hides the title and slides it in again, so running it after each hit
    // would make the title blink. It is needed only when the last box is gone and the wait begins.
    if (slingshot.SlingshotData.refreshRemain > 0) this.show();
    else this.boxes.initBoxs();
  }

  /** Ends what belongs to an island that is no longer shown. */
  leave() {
    this.guests.removeChildren();
    this.wait.stop();
  }

  /**
   * `idx` counts from 1, as the box names do: 9 finds the place at index 8, bottom right, while 0
   * or 10 finds none and the push is dropped.
   */
  playGuestShot({ idx, refreshRemain }: SlingshotAttackPush) {
    const place = boxPlaces[idx - 1];
    if (!place) return;
    showGuestShot(this.guests, place, () => {
      // Read when the shot lands, not when the push arrives, so the hit is entered in the record
      // that is current by then.
      const record = slingshot.SlingshotData;
      this.boxes.knockDown(idx);
      // `initBoxs` draws only boxes marked 0, so without this the box would hang again at the next
      // redraw.
      record.boxes[idx - 1] = 1;
      if (record.boxes.includes(0)) return;
      // A missing, unreadable or zero time falls back to the usual wait: "3600" gives 3600
      // seconds, while `undefined` becomes NaN and then 28,800, which is 8 hours.
      record.refreshRemain = Number(refreshRemain) || usualWaitSeconds;
      this.show();
    });
  }

  private initRefreshGroup() {
    const { titleGroup, refreshGroup } = this;
    const { refreshRemain, quality } = slingshot.SlingshotData;
    const isWaiting = refreshRemain > 0;
    refreshGroup.active = isWaiting;
    this.boxes.node.active = !isWaiting;
    titleGroup.active = !isWaiting;
    // A slide-in may still be running from the last call; left alone, it would go on changing the
    // position and opacity set below.
    stopTweens(titleGroup);
    if (isWaiting) {
      const { caption, time } = waitLayouts[isVisiting() ? "friend" : "home"];
      refreshGroup.find("refreshImg")!.active = !isVisiting();
      refreshGroup.find("refreshDesc")!.y = caption;
      refreshGroup.find("refreshTime")!.y = time;
      return;
    }
    // For a quality without an entry the icons stay as they were.
    const drops = dropsByQuality[quality];
    if (drops) for (const [kind, icon] of this.dropIcons) icon.active = drops.includes(kind);
    // Invisible at first: on a tall screen it would wait in sight, over the clock.
    Object.assign(titleGroup, { y: 739.393, opacity: 0 });
    // When the boxes pop in, box 9 starts after 0.1 × 8 = 0.8 seconds, the same moment as this
    // slide.
    tween(titleGroup).delay(0.8).to(0.3, { y: 556.047, opacity: 255 }, "sineOut").start();
  }

  private endWait() {
    // Comes first because `initRefreshGroup` reads it; any value above 0 would keep the waiting
    // panel up.
    slingshot.SlingshotData.refreshRemain = 0;
    this.boxes.initBoxs();
    this.initRefreshGroup();
  }

  /** Only the server knows the new island's boxes. */
  private reread(ended: (isDone: boolean) => void) {
    // Remembered at the request: if the player has gone to another island before the reply comes,
    // the reply belongs to the old one and `take` drops it, as it does when the component no
    // longer runs.
    const fid = slingshot.SlingshotEnterFid;
    const take = (reply: SlingshotIsland & { canAttackCnt: number }) => {
      if (!this.isRunning || fid !== slingshot.SlingshotEnterFid) return;
      SlingshotProxy.takeIsland(reply);
      // Set apart from `takeIsland`, and before `show`, so the record is complete when the boxes
      // pop in.
      slingshot.SlingshotData.canAttackCnt = reply.canAttackCnt;
      this.show(true);
    };
    if (isVisiting()) fetching(ServerMsg.slingshot_friend_show, { fid }, take)(ended);
    else fetching(ServerMsg.slingshot_show, {}, take)(ended);
  }
}
