import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { PrizeSlot } from "#core/kit/draws/PrizeSlot.tsx";
import { PrizeWheel } from "#core/kit/draws/PrizeWheel.tsx";
import {
  Caption,
  ComIconBubbleClick,
  Counter,
  colours,
  Dot,
  Ground,
  IconButton,
  Panel,
  Rays,
  TextButton,
} from "#core/kit/index.ts";
import { ProbaShow } from "#core/kit/info/ProbaShow.tsx";
import { holdCover } from "#core/kit/locks/coverTouches.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isMiniGame } from "#core/utils/channel.ts";
import { firstReward, getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { fill, type Label, Node, Sprite, use } from "#engine";
import { getPetImage, getPetQualityImage, Path, pet, takePetDots } from "../model/PetsProxy.ts";
import { PetDot } from "../wire.ts";
import type { PetRollShowReply, PetRollSlot } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsLotteryView: PetRollShowReply;
  }
}

const coins = () => LoginData.petProp[2] ?? 0;

function prizeOf({ rewards = {}, pro }: PetRollSlot) {
  const { type, cnt } = firstReward(rewards);
  return { type, cnt, pro };
}

function PetsLotteryItem(slot: PetRollSlot) {
  const { type, cnt } = prizeOf(slot);
  if (!type.startsWith("pet_adult")) return <PrizeSlot type={type} cnt={cnt} />;
  const [, , quality, species] = type.split("_");
  return (
    <Node name="Prize" size={[100, 110]} components={[use(ComIconBubbleClick, { data: type })]}>
      <Sprite src="image/kit/white_40" size={[88, 88]} y={16} />
      <Sprite src={getPetImage(Number(species) || 0)} fit={[76, 76]} y={16} />
      {quality && <Sprite src={getPetQualityImage(quality)} y={-40} />}
    </Node>
  );
}

const landing = {
  seconds: 3.1,
  turns: 2,
  easing: "quadOut",
  jitter: 0.8,
  overshootChance: 0,
  swings: [0.62, 0.775, 0.93].flatMap((seconds): [number, number][] => [
    [seconds, -20],
    [0.155, 0],
  ]),
} satisfies Partial<PrizeWheel>;

/** The pet wheel: one draw or ten for pet coins. */
export class PetsLotteryView extends BaseView<"PetsLotteryView"> {
  private wheel!: PrizeWheel;
  private coinCount!: Label;
  private inviteDot!: Dot;
  private unlock = () => {};

  override readonly handlers = {
    [EventConst.RefreshPetProp]: this.showCoins,
    [EventConst.RefreshRedPoint]: this.showInviteDot,
  };

  override render() {
    const coin = getRewardObj("petCoin").icon;
    return (
      <Panel
        title="ui_pets211"
        corner={<ProbaShow chances={() => this.data.list.map(prizeOf)} />}
        onBack={() => this.hide()}
      >
        <Ground src={`${Path}lottery/fair`} margins={{ left: 0, right: 0, top: -30, bottom: 0 }} />
        <Rays side={1000} y={90} />
        <PrizeWheel ref={(wheel) => (this.wheel = wheel)} {...landing} y={90}>
          <Caption text="ui_pets212" fontSize={36} outlineColor={colours.orangeEdge} />
        </PrizeWheel>
        <Counter
          icon={coin}
          iconName="petCoinIcon"
          labelName="Coins"
          labelRef={(label) => (this.coinCount = label)}
          hasPlus
          width={210}
          y={510}
        >
          <IconButton kind="plus" name="BtnAdd" x={86} onClick={() => this.onClickBtnAdd()} />
          <Dot ref={(dot) => (this.inviteDot = dot)} x={110} y={24} />
        </Counter>
        {[1, 10].map((bet) => (
          <TextButton
            name={`Btn${bet}`}
            icon={coin}
            string={`x${bet}`}
            colour={bet === 1 ? "green" : "orange"}
            x={bet === 1 ? -160 : 160}
            y={-450}
            onClick={() => this.onClockBtnLottery(bet)}
          />
        ))}
      </Panel>
    );
  }

  override onOpen() {
    this.wheel.slots = this.data.list.map(PetsLotteryItem);
    this.stopCircle();
    this.showInviteDot();
  }

  override onClose() {
    this.unscheduleAll();
  }

  private showCoins() {
    this.coinCount.string = String(coins());
  }

  private showInviteDot() {
    this.inviteDot.count = Boolean(pet.Data.petDot[PetDot.wheelInvites]);
  }

  /** Locks only this view, so that the prizes can be tapped, and no spin begins before all of them are shown. */
  private startCircle() {
    const lock = this.node.add(<Node name="SpinLock" margins={fill} touch={{}} />);
    this.unlock = holdCover(this, lock);
    this.wheel.spin();
  }

  private stopCircle() {
    this.wheel.stop();
    this.unlock();
    this.showCoins();
    EventCenter.dispatchEvent(EventConst.RefreshPetProp);
  }

  private onClockBtnLottery(bet: number) {
    if (coins() < bet) return this.onClickBtnAdd();
    const onFail = () => this.stopCircle();
    const onReply = (reply: Reply<"/pet/roll/roll"> & RewardReply) => {
      // With new pets, their reveal takes the prestige.
      if (!reply.rollPets?.length) DataProxy.refreshPrestige(reply, true);
      if (reply.trainDot) pet.trainData.trainDot = reply.trainDot;
      takePetDots(reply.petDot);
      const index = this.data.list.findIndex(({ id }) => String(id) === String(reply.rollId));
      if (index < 0) {
        // The prizes are the player's also when no slot shows them.
        this.stopCircle();
        return ViewManager._ins.showGotReward(reply);
      }
      const showPrizes = () => ViewManager._ins.showGotReward(reply, () => this.endLottery());
      this.scheduleOnce(() => this.wheel.stopAt(index, () => this.scheduleOnce(showPrizes, 0.5)), 2);
    };
    this.startCircle();
    if (!submit(ServerMsg.pet_roll_roll, { bet }, { holdPrestige: true, onReply, onFail })) onFail();
  }

  private endLottery() {
    if (this.isValid) this.stopCircle();
    if (!Global.PaidGiftShow.PetRoller) return;
    Global.PaidGiftShow.PetRoller = false;
    services.showPetRollerAlert?.();
  }

  private onClickBtnAdd() {
    const { invitePetCoin } = this.data;
    if (!isMiniGame()) return openView(ViewType.PetsGetGoldView, { invitePetCoin });
    HttpServer._ins.getReq(ServerMsg.pet_roll_show_invite, {}, (reply) => {
      openView(ViewType.PetsGetGoldView, { ...reply, invitePetCoin });
      takePetDots(reply.petDot);
    });
  }
}
