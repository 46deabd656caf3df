/*
 * Reuses one bubble node, whose content is rebuilt at each showing, with a catcher over the whole
 * area behind it. The catcher's active flag doubles as the open state: show sets it and hide
 * clears it at once, while the bubble stays active until it has shrunk.
 */
import { colours, Ground, Line, TextButton } from "#core/kit/index.ts";
import { Component, fill, Node, Sprite, stopTweens, tween } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { balloon } from "../BalloonGuildProxy.ts";
import type { RaceGuildEntry } from "../wire.ts";

const width = 340;

/** Names the guild of a tapped balloon, and leads to its details. Any touch beside it hides it. */
export class BalloonGuildTip extends Component {
  /** The guild shown last. */
  gid = 0;
  /**
   * The touch is not swallowed, so a tap on another balloon can close this bubble and open the
   * next.
   */
  private catcher = <Node margins={fill} active={false} touch={{ start: () => this.hide(), swallow: false }} />;
  private bubble = <Node name="GuildTip" active={false} />;

  override render() {
    return <Node margins={fill}>{[this.catcher, this.bubble]}</Node>;
  }

  /** `side` is 1 for a bubble at the right of the balloon, and -1 for one at its left. */
  show({ gid, icon, name }: RaceGuildEntry, target: Node, side: 1 | -1) {
    const { bubble } = this;
    this.gid = gid;
    const onClick = () => {
      this.hide();
      balloon.DataProxy.showGuildInfo(gid);
    };
    bubble.removeChildren();
    // The empty touch lets the bubble take touches itself, so that they don't close it through the
    // catcher.
    bubble.add(
      <Node size={[width, 210]} x={side * (width / 2 + 22)} touch={{}}>
        <Ground src="image/kit/info" />
        <Sprite src="image/kit/info_tail" x={-side * (width / 2 + 10)} angle={-side * 90} />
        <Sprite src={GuildProxy.getGuildIcon(icon)} fit={[76, 76]} x={-110} y={44} />
        <Line name="Name" string={name} color={colours.text} size={[212, 36]} overflow="shrink" x={46} y={62} />
        <Line string={`ID:${gid}`} fontSize={22} anchor={[0, 0.5]} x={-60} y={26} />
        <TextButton name="BtnLook" text="guildMatch_look" colour="orange" isSmall y={-46} onClick={onClick} />
      </Node>,
    );
    // The place is taken once; the bubble doesn't follow a balloon that climbs later.
    bubble.position = this.node.toLocal(target.toWorld({ x: side * 52, y: 20 }));
    bubble.active = this.catcher.active = true;
    // A closing still under way would end by deactivating the bubble just opened.
    stopTweens(bubble);
    tween(bubble).set({ scale: 0 }).to(0.3, { scale: 1 }, "backOut").start();
  }

  hide() {
    if (!this.catcher.active) return;
    this.catcher.active = false;
    stopTweens(this.bubble);
    tween(this.bubble).to(0.3, { scale: 0 }, "backIn").set({ active: false }).start();
  }
}
