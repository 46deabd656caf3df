import { clock, fill, guard, Node, type RichText, stopTweens, tween, use } from "#engine";
import { SoundManager } from "../../sound/SoundManager.ts";
import { Global } from "../../state/Global.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { BaseView } from "../../view/BaseView.ts";
import { HollowOut } from "./HollowOut.ts";
import { TouchBlocker } from "./TouchBlocker.ts";
import { TalkBubble, Talker, TapHint, talkPlaces } from "./talk.tsx";

interface Talk {
  type: "talk";
  /** The key of what the girl says, and of her voice. */
  desc: TextKey;
  /** Seconds until the player may go on. */
  delay: number;
}

interface Point {
  type: "point";
}

/** The treasure hunt's steps by their number: what is said, and when a button is pointed at. */
const SlingshotConf: Record<number, Talk | Point> = {
  1: { type: "talk", desc: "guide_slingshot1", delay: 0.3 },
  2: { type: "talk", desc: "guide_slingshot2", delay: 0.3 },
  3: { type: "talk", desc: "guide_slingshot3", delay: 0.3 },
  4: { type: "point" },
  5: { type: "point" },
  6: { type: "talk", desc: "guide_slingshot4", delay: 0.3 },
};

/** Where the girl comes from. */
const offScreen = -560;

/** Darkens the screen while the girl explains something, or around the one button that the player should press. */
export class Guide extends BaseView {
  private hollowOut!: HollowOut;
  private touchBlocker!: TouchBlocker;
  private roleNode = <Talker x={offScreen} />;
  private qipaoNode!: Node;
  private descLabel!: RichText;
  private tipsLabel = <TapHint x={244} y={-154} />;
  private callback: (() => void) | null = null;
  private target: Node | null = null;
  private isReady = false;
  private voice: number | null = null;
  private starting: number | null = null;

  override render() {
    this.touchBlocker = use(TouchBlocker);
    this.qipaoNode = <TalkBubble wordsRef={(words) => (this.descLabel = words)} {...talkPlaces.bubble} />;
    this.qipaoNode.add(this.tipsLabel);
    return (
      <Node margins={fill} touch={{ end: () => this.answer(), swallow: false }}>
        <HollowOut ref={(hole) => (this.hollowOut = hole)} color={0x0b2a45} opacity={185} block="none" margins={fill} />
        <Node margins={fill} components={[this.touchBlocker]} />
        <Node y={-360}>
          {this.roleNode}
          {this.qipaoNode}
        </Node>
      </Node>
    );
  }

  /** Shows a step of the treasure hunt. `callback` runs at the tap that ends it. */
  slingshotShow(target: Node | null, step: number, callback?: () => void, delayMs = 1) {
    const entry = SlingshotConf[step];
    if (!entry) return;
    this.node.active = true;
    this.callback = callback ?? null;
    this.target = null;
    this.isReady = false;
    this.touchBlocker.blockAll();
    clock.cancel(this.starting);
    this.starting = clock.after(delayMs, () => this.begin(entry, target));
    if (entry.type === "point") return;
    SoundManager._ins.stopEffect(this.voice);
    this.voice = SoundManager._ins.playEffect(`sound/guide/${Global.language}/${entry.desc}`);
  }

  private begin(entry: Talk | Point, target: Node | null) {
    const isTalk = entry.type === "talk";
    this.roleNode.active = isTalk;
    this.qipaoNode.active = isTalk;
    if (isTalk) this.talk(entry);
    else {
      this.hollowOut.nodeSize();
      this.isReady = true;
    }
    if (target?.activeInTree) this.pointAt(target);
    // Without a target button the guide hides, so that it blocks nothing.
    else if (!isTalk) this.hide();
  }

  private talk({ desc, delay }: Talk) {
    const { roleNode: role, qipaoNode: bubble, tipsLabel: tips } = this;
    this.hollowOut.nodeSizeAll();
    this.descLabel.text = desc;
    for (const node of [role, bubble]) stopTweens(node);
    role.x = offScreen;
    bubble.scale = 0;
    tips.active = false;
    tween(role).to(0.3, talkPlaces.girl, "sineIn").start();
    tween(bubble)
      .delay(0.3)
      .to(0.3, { scale: 1 }, "backOut")
      .delay(delay)
      .call(() => {
        tips.active = true;
        this.isReady = true;
      })
      .start();
  }

  private async pointAt(target: Node) {
    const { x, y, width, height } = target.worldBox;
    const middle = this.node.toLocal({ x: x + width / 2, y: y + height / 2 });
    this.target = target;
    await this.hollowOut.circleTo(0.3, middle, width / 2 + 30, 60);
    // Another step may have moved the hole on.
    if (this.target === target) this.touchBlocker.setTarget(target);
  }

  private answer() {
    if (!this.isReady) return;
    const { callback } = this;
    this.callback = null;
    if (callback) guard(callback);
  }

  override onClose() {
    clock.cancel(this.starting);
    this.callback = null;
    this.target = null;
    this.touchBlocker.setTarget(null);
    this.hollowOut.nodeSize();
  }
}
