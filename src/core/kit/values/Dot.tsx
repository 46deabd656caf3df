import { Component, Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import type { DotValue } from "../../feature.ts";
import { dotOf } from "../../plugins.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { Follow } from "../panels/Follow.ts";

/**
 * The red notification dot, with a number when there are several things: `<Dot count={3} />`. With the name of a
 * badge, `<Dot badge="mail" />`, it is lit whenever a feature says so.
 */
export class Dot extends Component {
  private _count = 0;
  private mark!: Sprite;
  private number!: Label;

  override render() {
    return (
      <Node name="Dot">
        <Sprite ref={(sprite) => (this.mark = sprite)} src="image/kit/dot" size={[36, 36]} active={false}>
          <Label ref={(label) => (this.number = label)} y={1} font="Title" fontSize={24} />
        </Sprite>
      </Node>
    );
  }

  get count(): number | boolean {
    return this._count;
  }
  /** True shows the dot alone, "quiet" a small and pale one. */
  set count(value: DotValue) {
    const isQuiet = value === "quiet";
    const count = isQuiet ? 1 : Number(value);
    const isNew = count > 0 && this._count === 0;
    this._count = count;
    const { mark, number } = this;
    const hasNumber = typeof value === "number" && count > 0;
    mark.node.active = count > 0;
    number.string = hasNumber ? (count > 99 ? "99+" : String(count)) : "";
    mark.src = `image/kit/dot${hasNumber ? "_number" : isQuiet ? "_quiet" : ""}`;
    const side = isQuiet ? 24 : 36;
    mark.node.resize(hasNumber ? Math.max(42, number.node.width + 22) : side, hasNumber ? 42 : side);
    if (isNew) this.pop();
  }

  /** The name under which features light it. */
  set badge(name: string) {
    const run = () => {
      this.count = dotOf(name);
    };
    this.node.addComponent(use(Follow, { events: [EventConst.RefreshRedPoint], run }));
  }

  private pop() {
    const { node } = this.mark;
    stopTweens(node);
    node.scale = 0;
    tween(node).to(0.25, { scale: 1 }, "backOut").start();
  }
}
