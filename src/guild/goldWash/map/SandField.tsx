import type { Payload } from "#core/declared.ts";
import { MapScale } from "#core/kit/map/MapScale.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { topEdge } from "#core/utils/nodes.ts";
import { Component, fill, Node, Skeleton, Sprite, stopTweens, tween, use, type Vec2 } from "#engine";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashBlockRecord } from "../wire.ts";
import type { GoldType } from "../wireKinds.ts";
import { GuildGoldWashCell } from "./GuildGoldWashCell.tsx";

const mapSize: [number, number] = [1400, 2260];
/** The scale, and the point of the map in the middle, that show all blocks between the controls of a short screen. */
const overview = { scale: 0.65, middle: { x: 0, y: 46 } };
/** Puts the grid into the pit of the map's picture. */
const gridShift = { x: -27.5, y: -111 };

const spines = "spine/guild/goldWash/";
const digAnimations: Record<number, string> = { 1: "show2", 2: "show3", 3: "show4" };

/** The map that can be panned and zoomed: its scenery, its blocks, and what plays on them. */
export class SandField extends Component {
  private camera = use(MapScale, { isInitial: true, maxScale: 1.3 });
  private cells = new Map<number, GuildGoldWashCell>();
  private blocks = <Node name="Blocks" />;
  private finger = <Sprite name="Finger" src={`${goldWashImages}finger`} anchor={[0.3, 0.95]} active={false} />;
  private digger!: Skeleton;
  private flag!: Skeleton;
  /** Ends a running dig; with true when it is cut short. */
  private endDig: (isCutShort: boolean) => void = () => {};

  override render() {
    return (
      <Node name="Field" margins={fill} components={[this.camera]}>
        <Sprite name="Map" src={`${goldWashImages}map`} size={mapSize}>
          <Skeleton src={`${spines}scenery`} animation="idle" />
          <Node {...gridShift}>
            {this.blocks}
            <Skeleton name="Digger" ref={(digger) => (this.digger = digger)} src={`${spines}dig`} active={false} />
            <Skeleton name="Flag" ref={(flag) => (this.flag = flag)} src={`${spines}flag`} active={false} />
            {this.finger}
          </Node>
        </Sprite>
      </Node>
    );
  }

  showOverview() {
    const { camera } = this;
    camera.map.scale = Math.max(overview.scale, camera.minScale);
    // A notch pushes down what stands at the top.
    const { x, y } = overview.middle;
    camera.focusTo(camera.map.toWorld({ x, y: y + topEdge() / camera.map.scale }));
  }

  build(blocks: GoldWashBlockRecord[]) {
    this.blocks.removeChildren();
    this.cells.clear();
    for (const block of blocks) {
      const [id] = block.base;
      const keep = (cell: GuildGoldWashCell) => this.cells.set(id, cell);
      this.blocks.add(<GuildGoldWashCell name={`Block${id}`} ref={keep} data={block} />);
    }
  }

  redraw({ cellId, cellData }: Payload<"RefreshGoldWashCell">) {
    const cell = this.cells.get(cellId);
    if (cell) cell.data = cellData;
    for (const other of this.cells.values()) other.showReach();
  }

  showPulse() {
    for (const cell of this.cells.values()) cell.showPulse();
  }

  /** Moves to a block and resolves with its place, or with nothing for one that is not on the map. */
  async approach(cellId: number, seconds = 0.1) {
    const place = this.cells.get(cellId)?.place;
    if (place) await new Promise<void>((done) => this.camera.focusTo(this.blocks.toWorld(place), seconds, done));
    return place;
  }

  async focus({ cellId, duration }: Payload<"GuildGoldWashFocusCell">) {
    const place = await this.until(this.approach(cellId, duration));
    if (place) this.showFinger(place);
  }

  private showFinger(place: Vec2) {
    this.hideFinger();
    Object.assign(this.finger, { position: place, scale: 1, active: true });
    tween(this.finger).to(0.5, { scale: 1.2 }, "sineIn").to(0.5, { scale: 1 }, "sineOut").repeat().start();
  }

  hideFinger() {
    stopTweens(this.finger);
    this.finger.active = false;
  }

  /** The digging takes the block's place. Returns whether it was cut short. */
  async playDig(cellId: number, size: GoldType, { x, y }: Vec2) {
    const { digger } = this;
    const block = this.cells.get(cellId)!.node;
    block.active = false;
    Object.assign(digger.node, { x, y: y - 50, active: true });
    digger.onEvent = () => SoundManager._ins.playEffect(SoundType.dig);
    const isCutShort = await new Promise<boolean>((resolve) => {
      this.endDig = resolve;
      digger.play(digAnimations[size] ?? "show5", { onEnd: () => resolve(false) });
    });
    digger.node.active = false;
    block.active = true;
    return isCutShort;
  }

  cutDigShort() {
    this.endDig(true);
  }

  /** A flag comes down on a block, which gives way under it. Resolves when it stands; it waves a little longer. */
  async plantFlag(cellId: number, { x, y }: Vec2) {
    const { flag } = this;
    stopTweens(flag.node);
    Object.assign(flag.node, { x, y: y + 10, scale: 1, active: true });
    tween(flag.node)
      .delay(0.12)
      .call(() => {
        SoundManager._ins.playEffect(SoundType.flag_fly);
        bounce(flag.node, y + 10);
        const cell = this.cells.get(cellId);
        if (cell) bounce(cell.node, y);
      })
      .start();
    await flag.played("animation");
    flag.play("animation2", { onEnd: () => (flag.node.active = false) });
  }
}

const bounce = (node: Node, y: number) =>
  tween(node)
    .to(0.2, { scale: 0.95, y: y - 5 }, "sineOut")
    .to(0.12, { scale: 1, y }, "sineIn")
    .start();
