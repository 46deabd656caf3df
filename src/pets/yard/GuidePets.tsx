/*
 * Stages a short scene with two pets of its own, apart from those that walk the yard. `cast`
 * builds the pair while the node is inactive, `play` shows it and runs the second pet up to the
 * first, and `clear` hides and destroys both. `pair` links the three: it stays null until a cast
 * gets two records, and `play` does nothing while it is null.
 */
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { Component, instantiate, Node, tween } from "#engine";
import type { PetAdultData } from "../wire.ts";
import { PetsItem } from "./PetsItem.tsx";

const apart = 70;
const arrival = { from: { x: -100, y: 100 }, angle: 315, seconds: 0.5 };

/** The pet guide's scene, in which a second dog runs up to the first. */
export class GuidePets extends Component {
  private pair: [waiting: PetsItem, arriving: PetsItem] | null = null;
  private holders: Node[] = [];

  override render() {
    this.holders = [<Node name="PetGuideVec1" x={apart} />, <Node name="PetGuideVec2" x={-apart} />];
    return <Node active={false}>{this.holders}</Node>;
  }

  /** Sets the scene up, still hidden. It needs two pets. */
  cast([first, second]: PetAdultData[]) {
    // A scene on show is left alone, since a recast would destroy the dogs in mid-run.
    if (this.node.active) return;
    this.clear();
    if (!first || !second) return;
    this.pair = [this.place(first, 0), this.place(second, 1)];
    // This is in the holder's space: with the holder at x -70, the dog starts at (-170, 100) of
    // the scene and its run to (0, 0) ends at (-70, 0).
    this.pair[1].node.position = arrival.from;
  }

  play(done: () => void) {
    if (!this.pair) return;
    const [waiting, arriving] = this.pair;
    this.node.active = true;
    const uncover = coverTouches(this);
    waiting.animFree();
    arriving.animRun(arrival.angle);
    tween(arriving.node)
      .to(arrival.seconds, { x: 0, y: 0 })
      .call(() => {
        arriving.animFree();
        waiting.onClickBtnPet();
        arriving.onClickBtnPet();
        uncover();
        done();
      })
      .start();
  }

  clear() {
    this.node.active = false;
    for (const dog of this.pair ?? []) dog.node.destroy();
    this.pair = null;
  }

  private place(record: PetAdultData, holder: number) {
    const dog = instantiate(PetsItem);
    dog.initData(record);
    this.holders[holder]!.add(dog.node);
    return dog;
  }
}
