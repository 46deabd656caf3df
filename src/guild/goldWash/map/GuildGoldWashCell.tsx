/*
 * Draws a block of the map from its record and leads a click on to the matching dialog. The
 * block's node starts out empty; onData fills it from the record and does so afresh when a
 * countdown runs out. The reach and the pulse can change without the block's own record, so they
 * have methods that SandField calls on existing cells without a rebuild. Both also end onData,
 * since a rebuild makes a new defence node.
 */
import { Deadline, secondsLeft } from "#core/data/Deadline.ts";
import { Caption, Fit, Ground, TimeCaption } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Layout, Node, type NodeProps, Sprite, type Tween, tween, use } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { configOf, isWithinReach, openBlock } from "../blocks.ts";
import { openContributions } from "../enter.ts";
import { goldWashState, isOwnBlock } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashBlockRecord, GoldWashGuildEntry } from "../wire.ts";
import { CellType } from "../wireKinds.ts";
import { getCellPos, getCellSize, getShovelPos, gridOrigin } from "./geometry.ts";
import { ShovelMarker } from "./ShovelMarker.tsx";

/** The pictures after those of the four guilds. */
const [occupyingColour, freeColour] = [5, 6];

/** The chances of a big or oversized find from which a block shows more gold. */
const richSteps = [0.1, 0.2, 0.3, 0.5];

/** One block on the map. */
export class GuildGoldWashCell extends BaseItem<GoldWashBlockRecord> {
  /**
   * When a protection ends, onData runs again and starts the countdown of an occupation that is
   * still going on. The block thus steps through its states without new data.
   */
  private countDown = new Deadline({ owner: this, onEnd: () => this.onData() });
  /**
   * Null while the block rests; showPulse relies on this to tell a running tween from none.
   */
  private pulse: Tween<Node> | null = null;
  /**
   * Belongs to the latest build; it is empty for a block without defence, so showReach has to
   * check it.
   */
  private defence: Node | null | undefined;

  override render() {
    return <Node components={[use(Button, { onClick: () => this.open(), pressedScale: 0.95 })]} />;
  }

  private get shape() {
    return configOf(this.data).showType;
  }

  /** Its place on the map, whatever moves its node. */
  get place() {
    const { x, y } = getCellPos([this.data.base[2], this.data.base[3]], this.shape);
    // With the origin added, the result lies in the coordinates of the node that holds the blocks,
    // as SandField.approach needs it.
    return { x: gridOrigin.x + x, y: gridOrigin.y + y };
  }

  override onData() {
    const { node, data: block, shape } = this;
    // Read by position, so the commas count: 1 is the holding guild, 3 the row, 5 the time of
    // occupation and 7 that of protection.
    const [, gid, , row, , occupation, , protection] = block.base;
    const holder = goldWashState().guildList[gid];
    const isProtected = secondsLeft(protection, block) > 0;
    const isOccupying = secondsLeft(occupation, block) > 0;
    // An occupation hides the holder's colour: a guild of colour 2 gets cell_5 while it occupies
    // the block and cell_2 afterwards. Without a holder it is cell_6, whatever the times say.
    const colour = holder ? (isOccupying ? occupyingColour : holder.color) : freeColour;
    const { width, height } = getCellSize(shape);
    node.resize(width, height);
    node.position = this.place;
    node.order = -row;
    // onData runs many times on the same node, so the former content has to go first or the
    // pictures would pile up.
    node.removeChildren();

    const isBase = shape === CellType.name;
    if (!isBase) node.add(<Sprite name="Shadow" src={`${goldWashImages}cell_shadow`} size={[width, height]} y={-7} />);
    node.add(<Ground name="Sand" src={`${goldWashImages}cell_${colour}`} />);
    if (!isBase) node.add(this.renderOre());
    else if (holder) node.add(<Camp guild={holder} />);

    // Protection goes before occupation when both run, and 0 stands for neither. The deadline is
    // shared with the time caption that renderCountDown builds.
    this.countDown.set(isProtected ? protection : isOccupying ? occupation : 0, block);
    if (isProtected || isOccupying) node.add(this.renderCountDown(isProtected));
    else if (isOwnBlock(block)) node.add(this.renderMarkers());
    this.defence = block.defense && (
      <Defence score={block.defense.score} isOwn={isOwnBlock(block)} y={30 - height / 2} />
    );
    if (this.defence) node.add(this.defence);
    // Has to follow the assignment of the defence node, whose scale and opacity it sets.
    this.showReach();
    this.showPulse();
  }

  private renderOre() {
    const [, , big = 0, oversized = 0] = configOf(this.data).weights;
    // Counts the steps reached, which gives 0 to 4. Weights of 0.15 and 0.1 add up to 0.25, which
    // reaches 0.1 and 0.2, so the picture is ore_2.
    const richness = richSteps.filter((least) => big + oversized >= least).length;
    return (
      <Node name="Ore">
        {getShovelPos(this.shape).map(({ x, y }, index) => (
          <Sprite
            src={`${goldWashImages}ore_${richness}`}
            x={x - 2.5}
            y={y}
            scaleX={(this.data.base[0] + index) % 2 ? 1 : -1}
          />
        ))}
      </Node>
    );
  }

  private renderCountDown(isProtected: boolean) {
    return (
      <Node name={isProtected ? "Protected" : "Occupying"}>
        <Sprite src={`${goldWashImages}mark_${isProtected ? "protected" : "occupying"}`} y={24} />
        {!isProtected && <Caption text="guildGoldWash01" y={16} fontSize={26} />}
        <TimeCaption
          name="Time"
          format={formatTimeUnit}
          deadline={this.countDown}
          y={-12}
          fontSize={26}
          components={[use(Fit, { width: 104 })]}
        />
      </Node>
    );
  }

  private renderMarkers() {
    const block = this.data;
    // Gives each slot a place in order; a slot beyond the last place of this shape would get no
    // marker.
    const places = getShovelPos(this.shape).slice(0, block.slots.length);
    return (
      <Node name="Shovels">
        {places.map((place, slot) => (
          <ShovelMarker data={{ block, slot }} {...place} />
        ))}
      </Node>
    );
  }

  /** The power stands out where the player can attack or has to defend. */
  showReach() {
    const isNear = isOwnBlock(this.data) || isWithinReach(this.data);
    if (this.defence) Object.assign(this.defence, { scale: isNear ? 1 : 0.84, opacity: isNear ? 255 : 190 });
  }

  /** Pulses while the server marks this block. */
  showPulse() {
    if (goldWashState().dotInfo.blockId === this.data.base[0]) {
      // Runs at every redraw and every change of the dots, so a tween that already plays is kept
      // and not started twice.
      this.pulse ??= tween(this.node)
        .to(0.4, { scale: 0.95 }, "sineOut")
        .to(0.4, { scale: 1 }, "sineIn")
        .to(1, { scale: 0.9 }, "sineOut")
        .to(0.4, { scale: 1 }, "sineIn")
        .repeat()
        .start();
      return;
    }
    // Stopping can leave the node at any size on the way, hence the scale is put back to 1.
    // Clearing the field lets a later mark start a new tween.
    this.pulse?.stop();
    this.pulse = null;
    this.node.scale = 1;
  }

  private open() {
    const [, gid] = this.data.base;
    // A base has nothing to dig and leads to its guild's contributions; without a holder the click
    // does nothing.
    if (this.shape !== CellType.name) openBlock(this.data);
    else if (gid) openContributions(gid);
  }
}

const Camp = ({ guild }: { guild: GoldWashGuildEntry }) => (
  <Node name="Camp">
    <Sprite src={`${goldWashImages}camp_${guild.color}`} x={26} y={32} />
    <Sprite src={GuildProxy.getGuildIcon(guild.icon)} fit={[76, 76]} x={-64} y={24} />
    <Caption name="GuildName" string={guild.name} y={-24} fontSize={32} components={[use(Fit, { width: 204 })]} />
  </Node>
);

/** The defenders' power; on the player's own land a small shield leaves room for the shovels. */
const Defence = ({ score, isOwn, ...place }: NodeProps & { score: number; isOwn: boolean }) => (
  <Node name="Defence" {...place}>
    {!isOwn && <Sprite src={`${goldWashImages}shield`} y={34} />}
    <Layout type="row" align="center" height={48} components={[use(Fit, { width: isOwn ? 100 : 90 })]}>
      {isOwn && <Sprite src={`${goldWashImages}shield`} fit={[30, 32]} />}
      <Caption string={formatNum(score)} fontSize={38} outlineColor={0x5a3416} outlineWidth={4} />
    </Layout>
  </Node>
);
