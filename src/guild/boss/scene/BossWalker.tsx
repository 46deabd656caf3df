/*
 * Moves the player's figure around the ring cell by cell and sends a light to the cannon for each
 * step. The methods share `cell`: `standOn` sets it, `announce` marks the path from it, and `walk`
 * advances it. The number therefore has to be announced before the walk starts, or the marks would
 * begin at the wrong cell. `scene` must be set before `announce` or `walk` runs, since both reach
 * the ring through it.
 */
import { DiceRoleItem } from "#core/kit/figure/DiceRoleItem.tsx";
import { SmokeNode } from "#core/kit/figure/SmokeNode.tsx";
import { Caption, colours } from "#core/kit/index.ts";
import { Component, instantiate, Label, Node, Pool, Sprite, tween, type Vec2 } from "#engine";
import { bossPicture } from "../items.ts";
import { cellPlace, places } from "../places.ts";
import { guildOctopusData } from "../record.ts";
import { cellAfter } from "../wireKinds.ts";
import { cannonPoint } from "./BossCannon.tsx";
import type { BossScene } from "./BossScene.tsx";

/** The cells here are smaller than those of the dice board. */
const figureScale = 0.72;

function standingPlace(cell: number): Vec2 {
  const { x, y } = cellPlace(cell);
  return { x: x + 4, y };
}

/** The player's figure on the ring. */
export class BossWalker extends Component {
  scene!: BossScene;
  cell = 1;
  private figure = instantiate(DiceRoleItem);
  private smoke = instantiate(SmokeNode);
  private stepTip!: Sprite;
  private steps!: Label;
  private lights = new Pool(() => <Sprite name="StepLightItem" src={bossPicture("main/light")} />);

  override render() {
    this.figure.setSmokeNode(this.smoke);
    this.figure.node.scale = figureScale;
    // The name would cover the item of the next cell.
    this.figure.node.findComponent(Label)!.node.active = false;
    return (
      <Node name="Walker">
        {[this.smoke.node, this.figure.node]}
        <Sprite
          name="TipStep"
          ref={(tip) => (this.stepTip = tip)}
          src={bossPicture("main/burst")}
          y={places.octopus.y + 60}
          active={false}
        >
          <Caption
            name="TipStepLabel"
            ref={(label) => (this.steps = label)}
            fontSize={110}
            outlineColor={colours.orangeEdge}
            outlineWidth={8}
          />
        </Sprite>
      </Node>
    );
  }

  override onDestroy() {
    this.lights.clear();
  }

  standOn(cell: number) {
    // Zero steps still wrap the number into 1 to 24, so 0 becomes 24 and 25 becomes 1.
    this.cell = cellAfter(cell, 0);
    this.figure.node.position = this.smoke.node.position = standingPlace(this.cell);
  }

  dropIn() {
    const { node } = this.figure;
    // The height is read before it is overwritten, because the fall ends there. `standOn` must
    // therefore have placed the figure first.
    const { y } = node;
    Object.assign(node, { y: 180, opacity: 0, scale: 0 });
    tween(node)
      .delay(0.3)
      .to(0.3, { scale: figureScale, opacity: 255 }, "backOut")
      .to(0.6, { y }, "quadIn")
      .to(0.2, { scaleX: 1.1 * figureScale, scaleY: 0.95 * figureScale })
      .to(0.2, { scaleX: figureScale, scaleY: figureScale }, "elasticOut")
      .start();
  }

  /** Shows the number of steps and marks their cells. */
  announce(steps: number) {
    // The cells are marked once the number has grown to full size. The promise ends about 1.5
    // seconds after the start, when the number is hidden again.
    this.steps.string = String(steps);
    return tween(Object.assign(this.stepTip.node, { active: true, scale: 0 }))
      .to(0.3, { scale: 1 }, "backOut")
      .call(() => this.scene.ring.markPath(this.cell, steps))
      .delay(1)
      .to(0.2, { scale: 0 }, "backIn")
      .set({ active: false })
      .played();
  }

  async walk(steps: number) {
    const { figure, scene } = this;
    // Each step waits for the one before it. From cell 23, three steps pass 24 and 1 and end on 2;
    // with 0 steps the figure only goes to its waiting pose.
    for (let left = steps; left > 0; left--) {
      this.cell = cellAfter(this.cell, 1);
      const place = standingPlace(this.cell);
      // Cells count from 1 and the list from 0, hence the subtraction. The last step alone can
      // leap, and only if its cell holds an item.
      const leaps = left === 1 && Boolean(guildOctopusData.stepList[this.cell - 1]?.type);
      await new Promise<void>((arrived) => figure.walk(place, scene.ring.cellNode(this.cell), leaps, arrived));
      // Not awaited, so the next step begins while the light is still flying.
      this.sendLight(place);
    }
    figure.wait();
  }

  /** Every step charges the cannon. */
  private sendLight(from: Vec2) {
    // A reused light still has the place and the half size of its last flight, so both are set
    // anew.
    const light = this.scene.effects.add(Object.assign(this.lights.take(), { position: from, scale: 1 }));
    tween(light)
      .to(0.5, { ...cannonPoint, scale: 0.5 })
      .call(() => this.lights.put(light))
      .start();
  }
}
