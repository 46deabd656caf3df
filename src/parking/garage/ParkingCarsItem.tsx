/*
 * Fills a garage row with what the player can do with that car: upgrade it, take it back from
 * where it is parked, or unlock it. CarRow lays out the cars already owned and this class supplies
 * their buttons, while a locked car gets a row of its own. Upgrades and unlocks go to the server,
 * and the reply is taken into the model before events tell the other views.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Caption, colours, ItemRow, Name, TextButton, Tile } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getCostIcon } from "#core/utils/ResourceUrl.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, Node, RichText, Skeleton, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { takeReply } from "../model/requests.ts";
import { CarRow } from "../pieces/CarRow.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkingReply } from "../wire.ts";

const { IDLE, PROTECTED, LOCK } = PARKING_CAR_STATE;
/**
 * The cast keeps the size a pair; as a plain number array it would not fit where a width and a
 * height are expected.
 */
const buttonLook = { isSmall: true, size: [140, 60] as [number, number] };

/** A car in the garage, or the next one to unlock. */
export class ParkingCarsItem extends CarRow {
  protected override draw() {
    // Locked cars leave here, so renderAction is written without a case for them.
    if (this.data.status !== LOCK) return super.draw();
    // The row may be drawn again, and the old content would otherwise stay under the new.
    this.node.removeChildren();
    this.node.add(this.renderLocked());
  }

  protected override renderAction() {
    const { status, lvl, name, carId } = this.data;
    // Anything but idle counts as parked. The upgrade part then moves up from -10 to 20 to make
    // room for the second button.
    const isParked = status !== IDLE;
    return (
      <Node>
        <Node y={isParked ? 20 : -10}>
          {lvl >= ParkingProxy.MAX_LV_NUM ? (
            <Name name="MaxLevel" text="park50" y={12} fontSize={32} color={colours.orangeEdge} align="center" />
          ) : (
            this.renderUpgrade()
          )}
        </Node>
        {isParked && (
          <TextButton
            name="recycleBtn"
            text="park48"
            refusal="park122"
            colour="orange"
            {...buttonLook}
            y={-42}
            ref={(button) => (button.interactable = status > PROTECTED)}
            onClick={() => openView(ViewType.ParkingRecycleView, { name, carId })}
          />
        )}
      </Node>
    );
  }

  private renderUpgrade() {
    return (
      <Node>
        <TextButton name="lvUpBtn" text="park49" {...buttonLook} onClick={() => this.onClickLvUp()} />
        <Sprite src="image/kit/pill" size={[104, 30]} y={41}>
          <Layout type="row" align="center" spacing={4} height={30}>
            <Sprite src={getCostIcon("parkParts")} fit={[28, 28]} />
            <Caption name="Price" string={String(this.data.needParts)} fontSize={22} outlineWidth={0} />
          </Layout>
        </Sprite>
      </Node>
    );
  }

  /**
   * Zero or less means enough. With 380 of 500 points it gives 120, which blocks the button and
   * shows the missing amount; with 600 it gives -100, which frees the button and drops that text.
   */
  private get missingPoints() {
    return this.data.needMoney - ParkingProxy.totalPoints;
  }

  private renderLocked() {
    // Read once per draw, so button and text agree. Points earned later count from the next draw
    // on.
    const { missingPoints } = this;
    const unlock = (
      <TextButton
        name="unlockBtn"
        text="park17"
        refusal="park65"
        {...buttonLook}
        ref={(button) => (button.interactable = missingPoints <= 0)}
        onClick={() => this.onClickUnlock()}
      />
    );
    return (
      <ItemRow
        size={[620, 164]}
        colour="grey"
        tile={<Tile src="image/kit/lock" colour="grey" share={0.5} />}
        action={unlock}
      >
        <Name text={this.data.carName} fontSize={30} />
        {missingPoints > 0 && (
          <RichText name="Missing" text="park52" values={{ 1: missingPoints }} fontSize={24} isOnLight />
        )}
        <RichText text="park53" fontSize={24} isOnLight />
      </ItemRow>
    );
  }

  private onClickLvUp() {
    // Both values are fixed before the request, because the row's data may change while it is
    // under way.
    const { carId, needParts } = this.data;
    // With 7 parts of 10 the player gets a tip and no request is sent.
    if (ParkingProxy.parts < needParts) return TipDefeat.show(i18n.t("park64"));
    const onReply = (reply: ParkingReply) => {
      takeReply(reply);
      EventCenter.dispatchEvent("UPDATE_CAR_PARTS");
      EventCenter.dispatchEvent("UPGRADE_CAR", reply);
      // The row may show another car by now.
      if (this.isValid && this.data.carId === carId) this.playUpgrade();
      // Stands outside the check, so the sound plays even when the row has gone or moved on to
      // another car.
      SoundManager._ins.playEffect(SoundType.parking_lvup);
    };
    submit(ServerMsg.park_upgrade, { uid: LoginData.uid, carId, price: needParts }, { onReply });
  }

  private playUpgrade() {
    // The effect removes its own node at the end; otherwise each upgrade would leave one behind in
    // the row.
    const play = (effect: Skeleton) => effect.play("car_upgrade", { onEnd: () => effect.node.destroy() });
    this.node.add(<Skeleton name="Upgrade" src="spine/parking/car_upgrade" x={-230} ref={play} />);
  }

  private onClickUnlock() {
    const onReply = (reply: ParkingReply) => {
      takeReply(reply);
      EventCenter.dispatchEvent("UNLOCK_CAR", { unlock: true, data: reply });
    };
    // No car id is sent, unlike with an upgrade: the request names just the player.
    submit(ServerMsg.park_unlock, { uid: LoginData.uid }, { onReply });
  }
}
