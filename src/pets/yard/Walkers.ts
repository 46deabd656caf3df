/*
 * Keeps the `PetsItem`s on a map in step with the roster and lets them alternate between pausing
 * and walking. An added pet enters a cycle: `startPetAction` leads to `pause`, that to
 * `petNextAction`, and a finished or refused walk back to `pause`. The pending step is a tween on
 * the pet's node, so stopping that node's tweens breaks the cycle.
 */
import { inRect, instantiate, Pool, stopTweens, tween, type Vec2 } from "#engine";
import { getPetAdultShowList, getRunSpeed } from "../model/PetsProxy.ts";
import type { PetAdultData } from "../wire.ts";
import { PetsItem } from "./PetsItem.tsx";
import type { PetsMap } from "./PetsMap.ts";
import { getActThinkingTime, getRunDistance, getRunPosition } from "./walks.ts";

/** The pets on a map, each pausing and walking by its nature. */
export class Walkers {
  readonly pets: PetsItem[] = [];
  private isHidden = false;
  private readonly nodePool = new Pool(() => instantiate(PetsItem));

  constructor(private readonly map: PetsMap) {}

  /** Matches the walking pets to the roster; those that stay keep their places. */
  initPets() {
    const list = getPetAdultShowList();
    // Pets and records are matched by index, not by identity: when the roster shrinks from 5 to 3,
    // the last two pets go to the pool and the others take the three records in order.
    this.removeFrom(list.length);
    for (const [index, record] of list.entries()) {
      const walker = this.pets[index];
      if (walker) walker.initData(record);
      else this.addPetItem(record);
    }
    this.map.sortChildren();
  }

  /** Hidden pets stand still; the guide shows two of its own meanwhile. */
  setHidden(isHidden: boolean) {
    this.isHidden = isHidden;
    for (const walker of this.pets) this.startPetAction(walker);
  }

  destroy() {
    this.removeFrom(0);
    this.nodePool.clear();
  }

  /** The pets that were walking stop, and start a new pause. */
  eventPetBetweenStart(...bumped: PetsItem[]) {
    for (const walker of bumped) {
      // A resting pet keeps its pause. Pets outside this list, such as the guide's pair, send the
      // same event and are skipped.
      if (!walker.isRuning || !this.pets.includes(walker)) continue;
      walker.animFree();
      this.startPetAction(walker);
    }
  }

  eventTouchPets(place: Vec2) {
    // `boxInParent` is in the map's space, so the touch is converted to it first.
    const point = this.map.node.toLocal(place);
    for (const walker of this.pets) {
      if (walker.node.active && inRect(point, walker.node.boxInParent)) walker.createOnceHeart();
    }
  }

  private addPetItem(record: PetAdultData) {
    const walker = this.nodePool.take();
    walker.initData(record);
    walker.node.position = this.map.getStartPoint();
    this.map.node.add(walker.node);
    this.pets.push(walker);
    this.startPetAction(walker);
  }

  private removeFrom(index: number) {
    for (const walker of this.pets.splice(index)) {
      stopTweens(walker.node);
      this.nodePool.put(walker);
    }
  }

  private startPetAction(walker: PetsItem) {
    // Without this, an earlier pause or walk would go on beside the new one and two cycles would
    // drive the same pet.
    stopTweens(walker.node);
    walker.node.active = !this.isHidden;
    if (!this.isHidden) this.pause(walker);
  }

  private pause(walker: PetsItem) {
    tween(walker.node)
      .delay(getActThinkingTime(walker.data.nature))
      .call(() => this.petNextAction(walker))
      .start();
  }

  private petNextAction(walker: PetsItem) {
    const { node, data } = walker;
    const distance = getRunDistance(data.nature);
    const { angle, target } = getRunPosition(node.position, distance);
    const rest = () => {
      walker.animFree();
      this.pause(walker);
    };
    // A refused walk costs a full pause before a new direction is drawn.
    if (!this.map.isLineInCollider(target, node.position)) return rest();
    walker.animRun(angle);
    // A distance of 200 at a speed of 50 takes 4 seconds.
    tween(node)
      .to(distance / getRunSpeed(data.nature), target)
      .call(rest)
      .start();
  }
}
