/*
 * Shows one place for trips as a card whose content and button follow `statusOf`: choose a party,
 * speed up the trip or collect its rewards. `onData` rebuilds the content, whereas `tick` merely
 * rewrites the clock and the price while a party is away. When the time is up, `tick` calls
 * `onData` again, which then shows the rewards without waiting for a reply.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, colours, PetFigure, pointsOut, RewardRow, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, Node, RichText, Sprite } from "#engine";
import { getEgressGroupData, getPetDataById, Path, tripLeft } from "../model/PetsProxy.ts";
import type { PetOuting } from "../wire.ts";
import { petsMissing, speedUpCost, statusOf, TripStatus, takeTrips, tripClock } from "./trips.ts";

/**
 * Shared by the three buttons, which never appear together because each belongs to another status.
 */
const action = { x: 224, y: -70, size: [210, 88] as [number, number] };

/** A place for trips, with its state. */
export class PetsEgressItem extends BaseItem<PetOuting> {
  private picture!: Sprite;
  private content = <Node />;
  /**
   * The labels that `tick` rewrites, or null unless a party is under way, which makes `tick`
   * return at once.
   */
  private running: { clock: Label; cost: Label } | null = null;
  private readonly card = pointsOut();

  override render() {
    return (
      <Node name="PetsEgressItem" size={[700, 270]} components={[this.card]}>
        <Sprite ref={(picture) => (this.picture = picture)} />
        {this.content}
      </Node>
    );
  }

  override onEnable() {
    this.schedule(this.tick, 1);
  }

  override onData() {
    const { data } = this;
    const { name = "" } = getEgressGroupData(data.group) ?? {};
    // Zero or less means that the place is open; the number goes negative as more pets are
    // obtained.
    const missing = petsMissing(data.group);
    const status = statusOf(data);
    this.card.enabled = status !== TripStatus.locked;
    this.picture.src = `${Path}egress/egress_bg${data.group}`;
    this.picture.color = missing > 0 ? 0xd4d4d4 : 0xffffff;
    // The old labels go with the old content, so they must be forgotten first. `party()` sets the
    // field again if the trip is still under way.
    this.running = null;
    this.content.removeChildren();
    this.content.add(
      <Node>
        <Caption text={name} fontSize={42} anchor={[0, 0.5]} x={-316} y={84} />
        {missing > 0 && (
          <Sprite name="LockNote" src="image/kit/dark_40" size={[480, 80]} y={-40}>
            <Sprite src="image/kit/lock" fit={[48, 48]} x={-196} />
            <RichText text="ui_pets37" values={{ 1: missing }} fontSize={30} x={20} />
          </Sprite>
        )}
        {status === TripStatus.idle && (
          <TextButton
            name="BtnGoto"
            text="ui_pets34"
            colour="orange"
            {...action}
            onClick={() => openView(ViewType.PetsEgressDispatchView, data)}
          />
        )}
        {status === TripStatus.underWay && this.party()}
        {status === TripStatus.back && [
          <RewardRow rewards={data.baseRewards} maxWidth={420} anchor={[0, 0.5]} x={-316} y={-56} />,
          <TextButton name="BtnGet" text="ui_pets35" {...action} onClick={() => this.collect()} />,
        ]}
      </Node>,
    );
    // Gives the new labels their text now and not at the next interval. This cannot loop: once no
    // time is left, `statusOf` says back, `party()` is not called and `running` stays null.
    this.tick();
  }

  private party() {
    const labels = {} as { clock: Label; cost: Label };
    // A pet that cannot be found is skipped, and those after it move up without a gap.
    const walkers = this.data.petIds.flatMap((id) => getPetDataById(id) ?? []);
    const party = (
      <Node>
        {walkers.map((walker, index) => (
          <PetFigure data={{ ...walker, clip: "walk_01" }} scale={0.44} x={-270 + 80 * index} y={-104} />
        ))}
        <Sprite src="image/kit/pill" size={[190, 50]} x={224} y={84}>
          <Caption name="Clock" ref={(label) => (labels.clock = label)} outlineColor={colours.pillEdge} />
        </Sprite>
        <TextButton
          name="BtnSpeedUp"
          icon={getRewardObj("diamond").icon}
          labelRef={(label) => (labels.cost = label)}
          {...action}
          onClick={() => this.speedUp()}
        />
      </Node>
    );
    // This is the object that the label refs write to, so they must have run before `tick` reads
    // it.
    this.running = labels;
    return party;
  }

  /**
   * An arrow function, because `schedule` receives it detached and it needs its `this`.
   */
  private tick = () => {
    if (!this.running) return;
    const seconds = tripLeft(this.data);
    if (!seconds) return this.onData();
    this.running.clock.string = tripClock(seconds);
    // The price falls as the trip goes on, by started blocks of time. With blocks of 60 seconds at
    // 2 diamonds, 130 seconds left cost 3 blocks, or 6 diamonds.
    this.running.cost.string = `${formatNum(speedUpCost(seconds))} ${i18n.t("ui_pets36")}`;
  };

  /**
   * The price in the question is worked out once, when it opens, and does not follow the clock.
   * The request carries the group alone, not the price.
   */
  private speedUp() {
    const { group } = this.data;
    ViewManager._ins.showAlert({
      title: i18n.t("ui_main8"),
      desc: i18n.t("ui_pets88", { 1: speedUpCost(tripLeft(this.data)) }),
      confirmBtnLabel: i18n.t("ui_pets36"),
      confirmCallback: () => submit(ServerMsg.pet_out_speed_up, { group }, { onReply: takeTrips }),
    });
  }

  private collect() {
    claim(
      ServerMsg.pet_got_out_reward,
      { group: this.data.group },
      {
        onReply: (reply) => {
          // The reply is taken in first, so that listeners to `RefreshPets` find the new state.
          takeTrips(reply);
          EventCenter.dispatchEvent(EventConst.RefreshPets);
        },
      },
    );
  }
}
