/*
 * Shows one shop's till as an amount, a rate, a ring that fills up and the pet at work there, and
 * empties the till on a tap. The owner sets shop and calls refreshUI over and over with the
 * current record; tillOf works out the numbers from it. collect sends the request, stores the
 * returned record and announces the coins by an event, which other code turns into the effect. The
 * bar itself changes at the next refreshUI.
 */
import { isGuide } from "#core/data/queries.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Caption, colours, Fit, PetTile } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Button, Component, Label, Node, Sprite, tween, use } from "#engine";
import { getPetDataById } from "#pets/model/roster.ts";
import { islandData, refreshBuildInfo } from "../model/IslandProxy.ts";
import { goldPetOf } from "../model/shopRecord.ts";
import { tillOf } from "./till.ts";

/** Newcomers are told that the coins wait for a tap, once they are worth so many minutes of income. */
const hint = { minutes: 5, shops: 3, done: "hasEmptiedTill" };

/** The coins in a shop's till, over its roof. A tap collects them. */
export class GoldPetsProgress extends Component {
  /**
   * The building's id, which collect sends. Whoever creates the bar must set it before a tap can
   * come.
   */
  shop = 0;
  private coin!: Node;
  private ring!: Sprite;
  private amount!: Label;
  private rate!: Label;
  private pet = <Node name="GoldPet" x={122} y={38} />;
  private full = <Caption name="Full" text="ui_main53" x={-70} y={70} fontSize={28} outlineColor={colours.redEdge} />;
  /**
   * The pet object whose tile is on show, undefined for none; showPet compares against it.
   */
  private shownPet?: object;
  /**
   * It stands above the 64 high tap area of the bar, so it needs a button of its own that does the
   * same.
   */
  private hint = (
    <Node
      name="Hint"
      size={[176, 90]}
      y={104}
      scale={1.2}
      active={false}
      components={[use(Button, { onClick: () => this.collect() })]}
    >
      <Sprite src="image/kit/info" size={[176, 72]} y={24} />
      <Sprite src="image/kit/info_tail" y={-16} />
      <Caption text="ui_main88" y={26} fontSize={30} outlineColor={colours.greenEdge} />
    </Node>
  );

  override render() {
    const button = use(Button, { onClick: () => this.collect() });
    return (
      <Node name="GoldPetsProgress" size={[190, 64]} anchor={[0.5, 0]} components={[button]}>
        <Sprite src="image/kit/row" size={[180, 56]} y={31} />
        <Node ref={(coin) => (this.coin = coin)} x={-70} y={32}>
          <Sprite src="image/kit/ring" size={[66, 66]} color={0xf6d9a4} />
          <Sprite
            ref={(ring) => (this.ring = ring)}
            src="image/kit/ring"
            size={[66, 66]}
            color={0x66cf4f}
            fillType="radial"
          />
          <Sprite src="image/kit/coin" size={[48, 48]} />
        </Node>
        <Label
          ref={(label) => (this.amount = label)}
          x={20}
          y={32}
          font="Title"
          fontSize={32}
          color={0xc4651a}
          components={[use(Fit, { width: 116 })]}
        />
        <Caption
          ref={(label) => (this.rate = label)}
          text="ui_main20"
          values={{ 1: 0 }}
          y={-8}
          fontSize={28}
          outlineColor={colours.pillEdge}
        />
        {this.full}
        {this.pet}
        {this.hint}
      </Node>
    );
  }

  override start() {
    tween(this.coin).to(1, { scale: 0.9 }, "sineInOut").to(1, { scale: 1.1 }, "sineInOut").repeat().start();
  }

  /** Shows the coins earned so far. */
  refreshUI(build: Parameters<typeof tillOf>[0]) {
    const { gold, perMinute, progress, isFull } = tillOf(build);
    this.amount.string = formatNum(gold);
    this.rate.values = { 1: formatNum(perMinute) };
    this.full.active = isFull;
    // Negative values fill the ring the other way round: a quarter-full till gives -0.25. A full
    // one is set to exactly -1, whatever progress says.
    this.ring.fillRange = isFull ? -1 : -progress;
    this.showPet(goldPetOf(build).petId);
    // At 120 coins a minute the hint appears from 600 coins. needsHint comes last, so the stored
    // value is looked up only once the amount is reached.
    this.hint.active = gold >= perMinute * hint.minutes && needsHint();
  }

  /** The pet that works in the shop, as long as the player has it. */
  private showPet(id = 0) {
    // No id, an id of 0 and a pet that the roster does not find all end as undefined, which clears
    // the tile.
    const pet = id ? getPetDataById(id) : undefined;
    // refreshUI comes here on each pass, so without this check the tile would be torn down and
    // built again every time.
    if (pet === this.shownPet) return;
    this.shownPet = pet;
    this.pet.removeChildren();
    if (pet) this.pet.add(<PetTile data={pet} scale={0.36} />);
  }

  private collect() {
    // Noted at the tap, since the player may have moved to another island by the time the reply
    // comes.
    const { islandIdx: islandId } = islandData;
    submit(
      ServerMsg.island_got_build_gold,
      { islandId, buildId: this.shop },
      {
        onReply: (reply) => {
          const { build, rewards } = reply;
          // The record belongs to the island that was asked for; on another one it would be stored
          // among the wrong shops.
          if (islandData.islandIdx !== islandId) return;
          refreshBuildInfo(build);
          // With nothing collected, the record is still stored, but the hint does not count as
          // followed and no coins fly.
          if (!rewards.gold) return;
          FileCtl.setUserValue(hint.done, 1);
          EventCenter.dispatchEvent(EventConst.IslandGoldEffect, {
            buildId: build.id,
            coinNum: formatNum(rewards.gold),
          });
        },
      },
    );
  }
}

/**
 * The hint is for the first island with at most three shops, outside the guide, and ends for good
 * once a tap has brought in coins.
 */
const needsHint = () =>
  islandData.islandIdx === 1 &&
  islandData.islandBuilds.length <= hint.shops &&
  !isGuide() &&
  FileCtl.getUserValue(hint.done) === null;
