/*
 * Plays the attacks that other members make while the scene is open. `add` writes the new total
 * into the record at once and queues the attack; one running `playQueue` then slides the attacker
 * in, throws a bomb for each event, brings the damage bar up to date and slides the attacker out.
 * The panel and the bullet are shared by all attacks, which is why two must not overlap.
 */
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

/**
 * The panel waits 200 to the left of its place, and slides in from there and back.
 */
const outsideX = places.helper.x - 200;

/** Shows the attacks of other members, one after another. */
export class BossOtherAttacks extends Component {
  scene!: BossScene;
  /**
   * The attack being played stays at the front until its panel has left, so an empty queue means
   * that nothing is playing.
   */
  private queue: OctopusAttackPush[] = [];
  private panel!: Sprite;
  private head!: ComHead;
  private bullet!: Skeleton;

  override render() {
    // The label is built beforehand because `ComHead` needs it as a property while its node is
    // placed beside the head.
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
    // The push carries a total, so it replaces the old figure and is not added to it.
    guildOctopusData.hurt = attack.totalHurt;
    this.queue.push(attack);
    // A length of 1 after the push means no loop is running. Otherwise the running loop will reach
    // this attack, and only the bar moves now.
    if (this.queue.length === 1) return this.scene.play(this.until(this.playQueue()));
    this.scene.damage.runAhead();
  }

  private async playQueue() {
    const { queue, panel, scene } = this;
    // The front is read anew on each pass, so attacks that arrive during playback are picked up by
    // this same loop.
    for (let [attack] = queue; attack; [attack] = queue) {
      this.head.data = attack.player;
      await tween(Object.assign(panel.node, { active: true, x: outsideX }))
        .to(0.3, { x: places.helper.x }, "backIn")
        .played();
      for (const event of attack.events ?? []) await this.until(this.throwBomb(event));
      scene.damage.showTotal(true);
      await tween(panel.node).to(0.3, { x: outsideX }).set({ active: false }).played();
      queue.shift();
    }
    scene.showBoss();
  }

  private async throwBomb({ eventType, damage }: NonNullable<OctopusAttackPush["events"]>[number]) {
    const { node } = this.bullet;
    node.active = true;
    await this.bullet.played("animation");
    node.active = false;
    await this.scene.monster.hit(eventType, node.position, damage);
  }
}
