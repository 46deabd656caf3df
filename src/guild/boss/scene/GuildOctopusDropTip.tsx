/*
 * Explains a tapped item in a bubble that points at it. `show` takes the item's kind and its place
 * on the screen, moves the bubble there and lets it grow, while `onData` fills the board for that
 * kind. The bubble's node stays at the item; only the board and the tail shift sideways near an
 * edge of the screen. A tap on the large node behind the board shrinks the bubble and switches it
 * off.
 */
import { Caption, colours, Ground, Line, Name, Tile } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, Sprite, stage, stopTweens, tween, use, type Vec2 } from "#engine";
import { bossPicture, getEventItemObj } from "../items.ts";
import type { OctopusEventType } from "../wireKinds.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** `pos` is the item's place on the screen. */
    ShowOctopusDropTip: { type: OctopusEventType; pos: Vec2 };
  }
}

const width = 470;
/**
 * Kept free between the board and the screen's edge, and also between the tail and the board's
 * end.
 */
const edge = 50;

/** Explains the item that was tapped. A tap anywhere closes it. */
export class GuildOctopusDropTip extends BaseItem<OctopusEventType> {
  private board!: Node;
  private tail!: Sprite;

  override render() {
    const close = use(Button, { onClick: () => this.hide(), pressedScale: 1, swallow: false, sound: null });
    return (
      <Node name="OctopusDropTip" active={false}>
        <Node name="BtnClose" size={[4000, 4000]} components={[close]} />
        <Node name="Broad" ref={(node) => (this.board = node)} size={[width, 170]} y={66} />
        <Sprite ref={(tail) => (this.tail = tail)} src="image/kit/info_tail" y={-32} />
      </Node>
    );
  }

  show(kind: OctopusEventType, pos: Vec2) {
    const { node } = this;
    const { x, y } = node.parent!.toLocal(pos);
    // Without this, a hide still under way would switch off the bubble that has just been opened.
    stopTweens(node);
    this.data = kind;
    // Takes the x on the screen, not the local one, since it is compared with the width of the
    // stage.
    this.setBroadX(pos.x);
    Object.assign(node, { active: true, x, y: y + 80, scale: 0 });
    tween(node).to(0.2, { scale: 1 }, "backOut").start();
  }

  override onData() {
    // Level 0 means that the item has none, and its badge stays hidden.
    const { name, des, icon, lvl } = getEventItemObj(this.data);
    const left = { x: -86, anchor: [0, 0.5] as [number, number] };
    this.board.removeChildren();
    this.board.add(<Ground src="image/kit/info" />);
    this.board.add(
      <Node>
        <Tile name="Icon" src={icon} colour="blue" size={[112, 112]} x={-158} y={4} />
        <Sprite name="LevelBroad" src={bossPicture("main/level")} x={-158} y={-50} active={lvl !== 0}>
          <Caption name="Level" text="guildOctopus29" values={{ 1: lvl }} fontSize={22} y={1} outlineWidth={0} />
        </Sprite>
        <Name name="NameLabel" string={name} {...left} y={44} />
        <Line name="Des" string={des} {...left} y={-20} fontSize={24} maxWidth={300} color={colours.text} />
      </Node>,
    );
  }

  /** Keeps the board on the screen, and the tail on the board. */
  private setBroadX(x: number) {
    const room = stage.width - x;
    // An item at x 100 shifts the board by 235 - 100 + 50 = 185, which puts its left edge at 50.
    // The right side mirrors this with a negative shift.
    const shift = x < width / 2 ? width / 2 - x + edge : room < width / 2 ? room - width / 2 - edge : 0;
    this.board.x = shift;
    // The tail stays at the item up to a shift of 185. At x 20 the shift is 265, so the tail moves
    // 80 and stands 50 inside the board's end.
    this.tail.node.x = Math.sign(shift) * Math.max(0, Math.abs(shift) - width / 2 + edge);
  }

  private hide() {
    stopTweens(this.node);
    tween(this.node).to(0.2, { scale: 0 }, "backIn").set({ active: false }).start();
  }
}
