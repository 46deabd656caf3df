import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Button, Component, type Label, Node, Sprite, use } from "#engine";
import { racePicture } from "../pictures.ts";
import { type BalloonGuildItem, rankText } from "./BalloonGuildItem.tsx";

/** How far a balloon reaches above its middle, and its score below. */
const reach = { up: 80, down: 116 };

/**
 * Marks a balloon whose middle is hidden behind the upper or the lower bar, or further away; a tap pans there. The mark
 * keeps clear of what still shows of the balloon.
 */
export class BalloonToGuildItem extends Component {
  target!: BalloonGuildItem;
  bars!: { top: Node; bottom: Node };
  private mark!: Node;
  private bubble!: Sprite;
  private rank!: Label;

  override render() {
    const onClick = () => EventCenter.dispatchEvent(EventConst.BalloonGuildToMyGuild, this.target.data.gid);
    this.mark = (
      <Node name="Marker" size={[72, 84]} active={false} components={[use(Button, { onClick })]}>
        <Sprite ref={(sprite) => (this.bubble = sprite)} />
        <Caption ref={(label) => (this.rank = label)} outlineColor={colours.pillEdge} />
      </Node>
    );
    return <Node>{this.mark}</Node>;
  }

  override update() {
    const { target, node, bars } = this;
    const { x, y } = target.node.toWorld();
    const [above, below] = [bars.top.worldBox.y, bars.bottom.worldBox.y + bars.bottom.height];
    const isAbove = y > above;
    this.mark.active = target.node.active && (isAbove || y < below);
    if (!this.mark.active) return;
    node.position = node.parent!.toLocal({
      x,
      y: isAbove ? Math.min(above, y - reach.down) - 44 : Math.max(below, y + reach.up) + 44,
    });
    this.bubble.src = racePicture(`ui/marker_${target.data.color + 1}`);
    this.bubble.node.scaleY = isAbove ? 1 : -1;
    this.rank.node.y = isAbove ? -6 : 8;
    this.rank.string = rankText(target.data);
  }
}
