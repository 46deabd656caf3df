import { Caption, ComHead, colours, Fit } from "#core/kit/index.ts";
import { Component, Label, Node, Skeleton, Sprite, tween, use } from "#engine";
import { bossPicture } from "../items.ts";
import { places } from "../places.ts";
import { guildOctopusData } from "../record.ts";
import type { OctopusAttackPush } from "../wire.ts";
import type { BossScene } from "./BossScene.tsx";

declare module "#core/feature.ts" {
  interface Events {
    OctopusOtherPlayerAttack: OctopusAttackPush;
  }
}

const outsideX = places.helper.x - 200;

/** Shows the attacks of other members, one after another. */
export class BossOtherAttacks extends Component {
  scene!: BossScene;
  private queue: OctopusAttackPush[] = [];
  private panel!: Sprite;
  private head!: ComHead;
  private bullet!: Skeleton;

  override render() {
    const name = (
      <Caption y={-60} fontSize={24} outlineColor={colours.blueEdge} components={[use(Fit, { width: 140 })]} />
    ).getComponent(Label);
    return (
      <Node>
        <Sprite
          name="OtherPerson"
          ref={(panel) => (this.panel = panel)}
          src={bossPicture("main/helper")}
          y={places.helper.y}
          active={false}
        >
          <ComHead name="OtherHead" ref={(head) => (this.head = head)} nameLabel={name} y={16} />
          {name?.node}
        </Sprite>
        <Skeleton
          name="OtherBullet"
          ref={(made) => (this.bullet = made)}
          src="spine/guildOctopus/otherBullet"
          {...places.helperTarget}
          active={false}
        />
      </Node>
    );
  }

  add(attack: OctopusAttackPush) {
    guildOctopusData.hurt = attack.totalHurt;
    this.queue.push(attack);
    if (this.queue.length === 1) this.playNext();
    else this.scene.damage.runAhead();
  }

  private playNext() {
    const [attack] = this.queue;
    if (!attack) return this.scene.showBoss();
    this.head.data = attack.player;
    tween(Object.assign(this.panel.node, { active: true, x: outsideX }))
      .to(0.3, { x: places.helper.x }, "backIn")
      .call(() => this.throwBombs(attack.events ?? []))
      .start();
  }

  private throwBombs([event, ...rest]: NonNullable<OctopusAttackPush["events"]>) {
    if (!event) return this.leave();
    const { node } = this.bullet;
    const onEnd = () => {
      node.active = false;
      this.scene.monster.hit(event.eventType, node.position, event.damage, () => this.throwBombs(rest));
    };
    node.active = true;
    this.bullet.play("animation", { onEnd });
  }

  private leave() {
    this.scene.damage.showTotal(true);
    tween(this.panel.node)
      .to(0.3, { x: outsideX })
      .set({ active: false })
      .call(() => {
        this.queue.shift();
        this.playNext();
      })
      .start();
  }
}
