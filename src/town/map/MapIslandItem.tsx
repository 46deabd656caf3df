/*
 * Draws one island of the world map and tells a tap on it from a drag or a pinch. The node's own
 * touch handlers start and finish a possible tap, while a second, watching listener set up in
 * onLoad follows fingers anywhere on the screen. Both keep the same set of finger ids, and
 * mayBeTap holds the verdict until the finger lifts. A tap on an open island ends in a
 * MapChangeIsland event, which the map view answers.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { Component, isTap, type Label, Layout, Node, Sprite, stopTweens, type Touch, tween, type Vec2 } from "#engine";
import type { MapIsland } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** The number of the island that was tapped. */
    MapChangeIsland: number;
  }
}

export enum MapIslandStatus {
  Lock = 0,
  CanUnlock = 1,
  Unlock = 2,
  UnOnline = 3,
}

/** An island on the world map, with its name and prestige. A drag that begins on it still moves the map. */
export class MapIslandItem extends Component {
  /**
   * Set by the map view to the island's place in the row plus 1; it chooses the picture and
   * travels with the tap event.
   */
  islandId = 1;
  private isUnlock = false;
  /** All fingers on the screen, not only those on this island. */
  private readonly fingers = new Set<number>();
  private mayBeTap = false;
  private picture!: Sprite;
  private plate!: Node;
  private NameLabel!: Label;
  private prestigeLabel!: Label;

  override render() {
    const touch = {
      // The plate hangs over the lower edge.
      hit: (place: Vec2) => this.node.hit(place) || this.plate.hit(place),
      // The tap can begin with the first finger only. The watching listener may add the same id,
      // which a set ignores: finger 7 added twice still gives size 1, and a finger 8 makes it 2.
      start: ({ id }: Touch) => this.press(this.fingers.add(id).size === 1),
      // Once the finger has strayed too far the tap is lost, and moving back does not restore it.
      move: (touch: Touch) => this.mayBeTap && !isTap(touch) && this.press(false),
      // mayBeTap is read before release() runs, because release() clears it through press(false).
      end: () => this.release(this.mayBeTap),
      cancel: () => this.release(false),
    };
    return (
      <Node size={[560, 460]} touch={touch}>
        <Sprite ref={(picture) => (this.picture = picture)} scale={1.4} />
        <Sprite ref={({ node }) => (this.plate = node)} src="image/kit/pill" size={[300, 104]} y={-220}>
          <Caption ref={(label) => (this.NameLabel = label)} y={20} fontSize={42} outlineColor={colours.pillEdge} />
          <Layout type="row" align="center" spacing={8} y={-26} height={40}>
            <Sprite src="image/kit/star" fit={[36, 36]} />
            <Caption
              name="Prestige"
              ref={(label) => (this.prestigeLabel = label)}
              fontSize={32}
              outlineColor={colours.pillEdge}
            />
          </Layout>
        </Sprite>
      </Node>
    );
  }

  override onLoad() {
    this.picture.src = `image/map/island_${this.islandId}`;
    const lift = ({ id }: Touch) => this.fingers.delete(id);
    // A second finger anywhere starts a pinch, which cancels the tap.
    const start = ({ id }: Touch) => this.fingers.add(id).size > 1 && this.press(false);
    // Lifted fingers must leave the set even when they were never on this island, or its size
    // would stay above 0 and no later tap could begin.
    this.node.onTouch({ watch: true, hit: () => true, start, end: lift, cancel: lift });
  }

  updateIsland({ name, status, prestige, maxPrestige }: MapIsland) {
    this.NameLabel.text = name;
    this.prestigeLabel.string = `${prestige}/${maxPrestige}`;
    // An island that can be unlocked but is not yet open counts as closed here.
    this.isUnlock = status === MapIslandStatus.Unlock;
  }

  private press(mayBeTap: boolean) {
    this.mayBeTap = mayBeTap;
    // Stops a scaling still under way, so that growing and shrinking do not pull at the same node.
    stopTweens(this.node);
    tween(this.node)
      .to(0.2, { scale: mayBeTap && this.isUnlock ? 1.1 : 1 })
      .start();
  }

  private release(isTapped: boolean) {
    this.press(false);
    if (!isTapped) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    // A closed island still makes the click sound, but answers with a toast and sends no event.
    if (!this.isUnlock) return Toast.show(i18n.t("ui_pets527"));
    EventCenter.dispatchEvent(EventConst.MapChangeIsland, this.islandId);
  }
}
