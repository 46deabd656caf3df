import { clock, fill, guard, Layout, Node, RichText, Skeleton, Sprite, stopTweens, tween, use } from "#engine";
import { Global } from "../../data/Global.ts";
import { SoundManager } from "../../sound/SoundManager.ts";
import { BaseView } from "../../view/BaseView.ts";
import { colours } from "../colours.ts";
import { Ground } from "../panels/Ground.tsx";
import { Caption } from "../values/labels.tsx";
import { HollowOut } from "./HollowOut.ts";
import { TouchBlocker } from "./TouchBlocker.ts";

interface Talk {
  type: "talk";
  /** The key of what the girl says, and of her voice. */
  desc: string;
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

/** Where the girl stands, and where she comes from. */
const place = { in: -235, out: -560 };

/** Darkens the screen while the girl explains something, or around the one button that the player should press. */
export class Guide extends BaseView {
  private hollowOut!: HollowOut;
  private touchBlocker!: TouchBlocker;
  private roleNode!: Node;
  private qipaoNode!: Node;
  private descLabel!: RichText;
  private tipsLabel!: Node;
  private callback: (() => void) | null = null;
  private target: Node | null = null;
  private isReady = false;
  private voice: number | null = null;
  private starting: number | null = null;

  override render() {
    this.touchBlocker = use(TouchBlocker);
    return (
      <Node margins={fill} touch={{ end: () => this.answer(), swallow: false }}>
        <HollowOut ref={(hole) => (this.hollowOut = hole)} color={0x0b2a45} opacity={185} block="none" margins={fill} />
        <Node margins={fill} components={[this.touchBlocker]} />
        <Node ref={(role) => (this.roleNode = role)} x={place.out} y={-320}>
          <Skeleton src="spine/dice/Quellby_role02" animation="idle" scale={2.6} />
        </Node>
        <Node ref={(bubble) => (this.qipaoNode = bubble)} x={-130} y={30} scale={0}>
          <Layout type="column" align="center" width={500} padding={36} anchor={[0.14, 0]}>
            <Ground src="image/kit/info" />
            <RichText
              ref={(text) => (this.descLabel = text)}
              fontSize={32}
              lineHeight={46}
              align="left"
              maxWidth={428}
              color={colours.text}
              isOnLight
            />
          </Layout>
          <Sprite src="image/kit/info_tail" y={-13} />
          <Caption ref={(tips) => (this.tipsLabel = tips.node)} text="guide_ani1" x={190} y={-56} fontSize={28} />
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
    role.x = place.out;
    bubble.scale = 0;
    tips.active = false;
    tween(role).to(0.3, { x: place.in }, "sineIn").start();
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
