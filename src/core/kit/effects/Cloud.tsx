import { fill, guard, Node, type NodeProps, Sprite, stopTweens, tween } from "#engine";
import { BaseView } from "../../view/BaseView.ts";

type Call = (() => void) | null;

/** Where the clouds wait beside the screen. */
const aside = 1000;
const usual = 0.8;

/**
 * Rows from the top of the tallest screen down to its foot, each before and larger than the last. A nearer row comes from
 * farther away, and so overtakes the others.
 */
const rows = Array.from({ length: 11 }, (_, index) => ({
  y: 1000 - 132 * index - 7 * index * index,
  size: 1.25 + 0.11 * index,
  lead: 0.1 + 0.02 * index + (index % 3) * 0.03,
}));
/** The ground comes after the rows and goes before them, so that its straight edges never show. */
const groundLead = 0.6;

function Heap({ isSmall, ...place }: NodeProps & { isSmall: boolean }) {
  return (
    <Node {...place}>
      <Sprite src="image/common/cloud_shade" size={isSmall ? [200, 134] : [252, 168]} y={24} />
      <Sprite src={`image/common/cloud_${isSmall ? "small" : "broad"}`} />
    </Node>
  );
}

/** Those of a row; no two rows are alike. */
function heaps(index: number, size: number) {
  const gap = 215 * size;
  const count = Math.ceil(900 / gap);
  return Array.from({ length: count }, (_, heap) => {
    const chance = (index * 7 + heap * 5) % 9;
    return (
      <Heap
        x={(heap - (count - 1) / 2 + (index % 2 ? 0.2 : -0.2)) * gap + chance * 4}
        y={((chance * 5) % 9) * 5 - 20}
        scale={size * (0.9 + chance * 0.035)}
        isSmall={chance % 3 === 1}
      />
    );
  });
}

/** Clouds that roll over the screen while things change behind them. */
export class Cloud extends BaseView {
  private cloud!: Node;
  private ground!: Node;
  private rows: { node: Node; lead: number }[] = [];
  private age = 0;
  private callback: Call = null;
  private exit = aside;

  override render() {
    return (
      <Node margins={fill} touch={{}}>
        <Node ref={(node) => (this.cloud = node)} x={-aside}>
          <Sprite
            ref={({ node }) => (this.ground = node)}
            src="image/kit/white_40"
            color={0xbfe1f7}
            size={[840, 2040]}
          />
          {rows.map(({ y, size, lead }, index) => (
            <Node ref={(node) => this.rows.push({ node, lead })} y={y}>
              {heaps(index, size)}
            </Node>
          ))}
        </Node>
      </Node>
    );
  }

  override update(seconds: number) {
    this.age += seconds;
    const { x } = this.cloud;
    this.ground.x = x * groundLead;
    for (const [index, { node, lead }] of this.rows.entries())
      node.x = x * lead + 12 * Math.sin(this.age * 1.2 + index * 2);
  }

  /** From the left, for type 2 from the right; type 3 covers at once. */
  show(type = 1, callback: Call = null, duration = usual) {
    this.settle();
    this.callback = callback;
    this.exit = type === 1 ? aside : -aside;
    this.node.active = true;
    this.cloud.x = type === 3 ? 0 : -this.exit;
    this.update(0);
    tween(this.cloud)
      .to(duration, { x: 0 }, "quadOut")
      .call(() => this.settle())
      .start();
  }

  override hide(callback: Call = null, duration = usual) {
    this.settle();
    if (!this.node.active) {
      callback?.();
      return;
    }
    this.callback = callback;
    tween(this.cloud)
      .to(duration, { x: this.exit }, "quadIn")
      .call(() => {
        this.node.active = false;
        this.settle();
      })
      .start();
  }

  override onClose() {
    this.settle();
  }

  /** What has thrown behind the cloud will not take it away. */
  private async run(callback: () => unknown) {
    try {
      await callback();
    } catch (error) {
      this.hide();
      throw error;
    }
  }

  /** Runs the pending callback, even if the cloud is still sliding. */
  private settle() {
    stopTweens(this.cloud);
    const { callback } = this;
    this.callback = null;
    if (callback) guard(() => this.run(callback));
  }
}
