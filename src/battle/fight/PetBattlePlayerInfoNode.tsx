/*
 * Builds and animates one side of the fight. Setting the data rebuilds the island and the info
 * panel from scratch and refreshes the refs that the other methods use, so data must come first.
 * The wave stage then reads attribute values and pet positions from here and triggers the glow,
 * the hit and the emoji, while the battle view starts the drift and the final poses.
 */
import { Caption, ComHead, colours, Fit } from "#core/kit/index.ts";
import { formatNumAccuracy } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { clamp, type Label, Node, ProgressBar, Skeleton, Sprite, tween, use } from "#engine";
import {
  formatPower,
  getEmjIcon,
  getTeamPropByList,
  propertyNames,
  smashImages,
  smashSpines,
} from "../model/PetSmashProxy.ts";
import { PetBattleItem } from "./PetBattleItem.tsx";
import type { BattlePlayer, PetBattleTeam } from "./wire.ts";

type Side = PetBattleTeam & { player: BattlePlayer; isSelf: boolean };

/** The resting height of each side's island, and how far above that its middle is drawn. */
const islands = { own: { rest: -122, middle: -190 }, other: { rest: 123, middle: 150 } };

function LittlePet({ id, isSelf, x }: { id: number; isSelf: boolean; x: number }) {
  const { icon } = getRewardObj(`littlePet${id}`);
  // The own side uses another picture of the same pet: the folder in the icon's path is exchanged
  // and a 1 is appended.
  const src = isSelf ? `${icon.replace("image/comIcon", "image/miniGames/petLittlePet")}1` : icon;
  // Between the health bar and the screen's edge there is just room for its hops.
  const node = <Sprite src={src} scale={isSelf ? 0.58 : 0.7} x={x} y={isSelf ? -84 : 62} />;
  const angle = isSelf ? 10 : -10;
  const bob = tween(node);
  // Two hops, of 20 and 10, each followed by its exact reverse. The relative moves add up to zero,
  // so the pet does not wander off or stay tilted when the cycle repeats.
  for (const y of [20, 10]) bob.by(0.25, { y, angle }, "sineOut").by(0.25, { y: -y, angle: -angle }, "sineIn");
  bob.repeat().start();
  return node;
}

/** One side of a fight: its pets on their island, and its player with the health bar. */
export class PetBattlePlayerInfoNode extends BaseItem<Side> {
  head!: Node;
  private island!: Node;
  private info!: Node;
  private glow!: Node;
  /**
   * Filled by the refs while the island is drawn, so the index is the slot in the team list.
   */
  private pets: PetBattleItem[] = [];
  private health!: Label;
  private bar!: ProgressBar;
  private trail!: ProgressBar;
  private hurt!: Skeleton;
  private emoji!: Sprite;

  override render() {
    return <Node />;
  }

  override onData() {
    this.node.removeChildren();
    // Must be emptied before drawing, or the new pets would be appended behind the old ones and
    // the slots would no longer match.
    this.pets = [];
    this.island = this.node.add(this.drawIsland());
    // Runs after all pets are drawn, so that the marks become the last children of the island and
    // no neighbouring pet covers them. They leave their pet's node, hence the copied position.
    for (const { node, marks } of this.pets) {
      node.parent!.add(marks).position = node.position;
    }
    this.info = this.node.add(this.drawInfo());
  }

  private drawIsland() {
    const { isSelf, list } = this.data;
    const { rest, middle } = islands[isSelf ? "own" : "other"];
    this.glow = <Sprite src={`${smashImages}image/battle/glow`} size={[760, 340]} y={20} opacity={0} />;
    // Slots 0 to 2 form the upper row at x -245, -45 and 155; slots 3 and up form the lower row,
    // starting at -155 and 45. The drift moves the outer node, so the pets and the glow go along.
    return (
      <Node name="MapNode" y={rest}>
        <Node y={middle}>
          <Sprite src={`${smashImages}image/island_${isSelf ? "own" : "other"}`} y={-40} />
          {this.glow}
          {list.map((pet, slot) => (
            <PetBattleItem
              ref={(item) => this.pets.push(item)}
              data={{ ...pet, isSelf }}
              x={slot < 3 ? 200 * slot - 245 : 200 * (slot - 3) - 155}
              y={slot < 3 ? 54 : -64}
            />
          ))}
        </Node>
      </Node>
    );
  }

  private drawInfo() {
    const { isSelf, player, score, littlePets = [] } = this.data;
    const side = isSelf ? -1 : 1;
    const bar = { size: [380, 38] as [number, number], y: -18, progress: 1, inset: 4 };
    // Filled by the ref as the caption is created, so the caption has to be made before the head
    // that takes the label.
    let name!: Label;
    const words = (
      <Caption
        ref={(label) => (name = label)}
        y={26}
        outlineColor={colours.pillEdge}
        components={[use(Fit, { width: 360 })]}
      />
    );
    this.head = <ComHead x={side * 256} nameLabel={name} data={player} />;
    // The orange trail is drawn before the front bar and lies beneath it, so it shows only where
    // the front bar has already shrunk. A little pet with id 0 is left out but keeps its place: on
    // the own side places 0, 1 and 2 are at x -150, -80 and -10.
    return (
      <Node name="InfoNode" x={side * 40} y={side * 548}>
        {words}
        <ProgressBar
          {...bar}
          ref={(trail) => (this.trail = trail)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
        />
        <ProgressBar
          {...bar}
          ref={(front) => (this.bar = front)}
          bar={`image/kit/progress_${isSelf ? "green" : "pink"}`}
        />
        <Caption name="Hp" ref={(label) => (this.health = label)} string={formatPower(score)} fontSize={26} y={-17} />
        {this.head}
        {littlePets.flatMap((id, place) =>
          id ? <LittlePet id={id} isSelf={isSelf} x={side * (150 - 70 * place)} /> : [],
        )}
        <Skeleton ref={(hurt) => (this.hurt = hurt)} src={`${smashSpines}hurt`} x={side * 256} />
        <Sprite name="EmjNode" ref={(emoji) => (this.emoji = emoji)} x={side * 256} y={-side * 104} scale={0} />
      </Node>
    );
  }

  /** Lets the island drift up and down from now on. */
  float() {
    const { y } = this.island;
    // Both cycles last 7.1 s; only the position of the 0.1 s pause differs, which keeps the two
    // islands slightly out of step without drifting further apart.
    const [before, after] = this.data.isSelf ? [0, 0.1] : [0.1, 0];
    tween(this.island)
      .delay(before)
      .to(4, { y: y - 10 }, "sineOut")
      .to(3, { y }, "sineIn")
      .delay(after)
      .repeat()
      .start();
  }

  /** The team's total of an attribute, its nature bonus, and the total with that bonus. */
  getPetTeamProp(property: number) {
    // The second entry of the tuple is skipped. The bonus comes from the pet list instead, and is
    // 0 where the list gives none for this attribute.
    const [prop, , end] = this.data.nature[propertyNames[property]!];
    return { prop, add: getTeamPropByList(this.data.list).add[property] ?? 0, end };
  }

  /** A slot's value of an attribute, and its place on the stage; an empty slot has no place. */
  getPetItemPropAdd(slot: number, property: number) {
    const item = this.pets[slot];
    // The position is taken 70 above the pet's origin and in world space, so the caller must
    // convert it to its own node.
    return { prop: formatNumAccuracy(item?.data.prop[property] ?? 0, 1), pos: item?.node.toWorld({ x: 0, y: 70 }) };
  }

  getPetItems() {
    return this.pets;
  }

  /** Resolves when the bar has come down. */
  actHpLess(blood: number): Promise<void> {
    // blood is the health that is left, not the loss, and score is the full bar: 450.7 of 1000
    // gives 0.45. A score of 0 divides by 1 instead.
    const progress = clamp(Math.floor(blood) / (this.data.score || 1), 0, 1);
    this.health.string = formatPower(blood);
    this.bar.progress = progress;
    this.hurt.play(this.data.isSelf ? "animation3" : "animation2");
    // The panel jumps down 30 and springs back. That takes 0.3 s, less than the trail's 0.5 s, so
    // a caller that waits for the promise finds the panel at rest before the next hit.
    const { y } = this.info;
    tween(this.info)
      .set({ y: y - 30 })
      .to(0.3, { y }, "elasticOut")
      .start();
    return tween(this.trail).to(0.5, { progress }).played();
  }

  /** `win` is the wave's, so it is seen from the own side. */
  actEmj(win: number) {
    const side = this.data.isSelf ? 1 : -1;
    // A win of -1 gives the other side -1 * -1 = 1 and so the winner's icon; at 0 neither side
    // gets it.
    this.emoji.src = getEmjIcon(win * side > 0);
    // The other side's emoji is mirrored by its negative scaleX.
    tween(this.emoji.node)
      .to(0.2, { scaleX: side, scaleY: 1 }, "backOut")
      .delay(0.8)
      .to(0.2, { scaleX: 0, scaleY: 0 })
      .start();
  }

  actNatureAdd() {
    tween(this.glow).to(0.25, { opacity: 255 }, "sineOut").to(0.25, { opacity: 0 }, "sineIn").start();
  }

  actPetsWin() {
    for (const pet of this.pets) pet.actPetsWin();
  }

  actPetsLost() {
    for (const pet of this.pets) pet.actPetsLost();
  }
}
