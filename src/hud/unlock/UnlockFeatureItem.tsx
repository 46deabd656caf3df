/*
 * Draws one locked feature as a small plate and explains it in a bubble on a tap. updateItem
 * stores the row and fills the icon, tag and count with the help of needOf, and a tap reads the
 * stored row again for the bubble. The bubble hangs in a top node of UIView, outside the item, so
 * the item keeps it in tip and has to remove it itself when it is disabled.
 */
import type { UnlockRow } from "#core/data/wire.ts";
import { Bubble, Caption, colours, Fit, Line, Name } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Const } from "#core/state/Const.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Component, instantiate, type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import { pictureOf, unlockOf } from "./unlocks.ts";

/** The server marks a condition on prestige with this text. */
const byPrestige = "#声望解锁";
const tipSeconds = 3;

/** What is still missing, in dice to spend or in prestige to reach; null when it only waits to be announced. */
function needOf({ system, des, desParams: [goal = 0], current, canUnlock }: UnlockRow) {
  if (canUnlock) return null;
  // The board shows what is left, so a goal of 500 with 320 reached gives 180, while the prestige
  // case below gives the goal itself.
  if (unlockOf(system)?.listed === "board")
    return { text: "ui_unlock42", icon: Const.urlEnergy, count: goal - current } as const;
  // A locked row with another condition also yields null, and so gets the same caption as one that
  // can be unlocked.
  return des === byPrestige ? ({ text: "ui_unlock41", icon: "image/kit/star", count: goal } as const) : null;
}

/** A locked feature in a side list: what is still needed, and on a tap what it is. */
export class UnlockFeatureItem extends Component {
  private row: UnlockRow | null = null;
  private body!: Node;
  private icon!: Sprite;
  private tag!: Sprite;
  private count!: Label;
  private tip: Node | null = null;

  override render() {
    const button = use(Button, { onClick: () => this.onClickBtnTip(), sound: null });
    return (
      <Node name="UnlockFeatureItem" size={[110, 122]}>
        <Node name="BtnTip" ref={(body) => (this.body = body)} size={[110, 122]} components={[button]}>
          <Sprite src="image/unlockFeature/side_plate" y={8} />
          <Sprite name="BtnImage" ref={(icon) => (this.icon = icon)} y={12} fit={[66, 66]} />
          <Sprite ref={(tag) => (this.tag = tag)} x={-36} y={-14} fit={[34, 34]} />
          <Sprite src="image/kit/lock" x={34} y={40} fit={[36, 36]} />
          <Caption
            name="TagCountLabel"
            ref={(label) => (this.count = label)}
            y={-44}
            fontSize={28}
            components={[use(Fit, { width: 108 })]}
          />
        </Node>
      </Node>
    );
  }

  get system() {
    return this.row?.system;
  }

  updateItem(row: UnlockRow) {
    const unlock = unlockOf(row.system);
    // UnlockQueue hides an item while its feature is announced, and a refresh for that same
    // feature must leave it hidden, but an item reused for another feature must show again. The
    // test reads the old row, so it comes before the assignment.
    if (row.system !== this.system) this.node.opacity = 255;
    this.row = row;
    this.node.active = unlock !== null;
    if (!unlock) return;
    const need = needOf(row);
    this.icon.src = pictureOf(row.system);
    this.tag.src = need?.icon ?? "";
    Object.assign(this.count, { text: need ? "ui_unlock27" : "ui_pets438", values: { 1: need?.count ?? "" } });
  }

  /**
   * The queue hides the outer node while the slide animates body, so both opacities have to be
   * brought back.
   */
  actionShow() {
    const { body } = this;
    stopTweens(body);
    this.node.opacity = 255;
    Object.assign(body, { x: -100, opacity: 0 });
    tween(body).to(0.2, { x: 0, opacity: 255 }, "sineIn").start();
  }

  private onClickBtnTip() {
    // The tip stays set until the closing animation has ended, so taps before that open no second
    // bubble.
    if (this.tip || !this.row) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    const { name, systemDes } = this.row;
    const bubble = instantiate(Bubble);
    // Above the resource bar too, and at its full size however small the column is drawn.
    const tip = UIView._ins.effctTopNode.add(bubble.node);
    this.tip = tip;
    tip.name = "TipNode";
    const need = needOf(this.row);
    bubble.show(this.body, [
      <Name text={name} />,
      systemDes && <Line text={systemDes} />,
      need ? <Line text={need.text} values={{ 1: need.count }} color={colours.orangeEdge} /> : undefined,
    ]);
    const closeArea = tip.add(
      <Node name="TipCloseNode" touch={{ watch: true, hit: () => true, end: () => close() }} />,
    );
    const close = () => {
      closeArea.active = false;
      // A tap may close the tip before its time is up; without this, the waiting tween would call
      // close a second time.
      stopTweens(tip);
      tween(tip)
        .to(0.4, { scale: 0 }, "sineIn")
        .call(() => {
          SoundManager._ins.playEffect(SoundType.normal_close_btn);
          this.removeTip();
        })
        .start();
    };
    tip.scale = 0;
    // Growing takes 0.4 of the 3 seconds and the delay the other 2.6, so closing starts 3 seconds
    // after the tip appears.
    tween(tip)
      .to(0.4, { scale: 1 }, "backOut")
      .delay(tipSeconds - 0.4)
      .call(close)
      .start();
  }

  private removeTip() {
    this.tip?.destroy();
    this.tip = null;
  }

  override onDisable() {
    this.removeTip();
  }
}
