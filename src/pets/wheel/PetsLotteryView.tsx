/*
 * Runs the wheel that costs pet coins. A draw covers the view, starts the spin, asks the server
 * for the prizes, lands on the slot it names and then shows the rewards. The server decides the
 * result, and the wheel only acts it out, so the rewards are shown even if the landing fails. Each
 * draw ends by removing the cover and, if the view still exists, resetting the wheel and the coin
 * count.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import { showRewards } from "#core/flows/rewards/showRewards.ts";
import { send } from "#core/flows/send.ts";
import { PrizeSlot } from "#core/kit/draws/PrizeSlot.tsx";
import { PrizeWheel } from "#core/kit/draws/PrizeWheel.tsx";
import {
  Caption,
  ComIconBubbleClick,
  Counter,
  colours,
  Dot,
  Ground,
  Panel,
  Rays,
  TextButton,
} from "#core/kit/index.ts";
import { ProbaShow } from "#core/kit/info/ProbaShow.tsx";
import { holdCover } from "#core/kit/locks/coverTouches.tsx";
import { ask } from "#core/net/ask.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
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
    /**
     * The reply is kept as the view's data: its list gives the slots, the chances and the index to
     * land on.
     */
    PetsLotteryView: PetRollShowReply;
  }
}

const coins = () => LoginData.petProp[2] ?? 0;

/**
 * The single reading of a slot for both the wheel and the table of chances, so the two cannot
 * disagree.
 */
function prizeOf({ rewards = {}, pro }: PetRollSlot) {
  const { type, cnt } = firstReward(rewards);
  return { type, cnt, pro };
}

function PetsLotteryItem(slot: PetRollSlot) {
  const { type, cnt } = prizeOf(slot);
  if (!type.startsWith("pet_adult")) return <PrizeSlot type={type} cnt={cnt} />;
  // "pet_adult_SSR_12" gives quality "SSR" and species 12. A bare "pet_adult" gives neither, so
  // species 0 is used for the picture and the badge is left out.
  const [, , quality, species] = type.split("_");
  return (
    <Node name="Prize" size={[100, 110]} components={[use(ComIconBubbleClick, { data: type })]}>
      <Sprite src="image/kit/white_40" size={[88, 88]} y={16} />
      <Sprite src={getPetImage(Number(species) || 0)} fit={[76, 76]} y={16} />
      {quality && <Sprite src={getPetQualityImage(quality)} y={-40} />}
    </Node>
  );
}

/**
 * `swings` unfolds to six pairs: each of the three longer times goes to -20, followed by 0.155
 * back to 0.
 */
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

async function drawPrizes(bet: number) {
  const reply: Reply<"/pet/roll/roll"> & RewardReply = await send("/pet/roll/roll", { bet }, { holdPrestige: true });
  // With new pets, their reveal takes the prestige.
  if (!reply.rollPets?.length) DataProxy.refreshPrestige(reply, true);
  // A reply without the dot keeps the old value; `??` lets a 0 through, which clears it.
  pet.trainData.trainDot = reply.trainDot ?? pet.trainData.trainDot;
  takePetDots(reply.petDot);
  return reply;
}

/** The pet wheel: one draw or ten for pet coins. */
export class PetsLotteryView extends BaseView<"PetsLotteryView"> {
  private wheel!: PrizeWheel;
  private coinCount!: Label;
  private waysDot!: Dot;

  override readonly handlers = {
    [EventConst.RefreshPetProp]: this.showCoins,
    [EventConst.RefreshRedPoint]: this.showDots,
  };

  override render() {
    const coin = getRewardObj("petCoin").icon;
    return (
      <Panel
        title="ui_pets211"
        corner={<ProbaShow chances={() => this.data.list.map(prizeOf)} />}
        onBack={() => this.close()}
      >
        <Ground src={`${Path}lottery/fair`} margins={{ left: 0, right: 0, top: -30, bottom: 0 }} />
        <Rays side={1000} y={90} />
        <PrizeWheel ref={(wheel) => (this.wheel = wheel)} {...landing} onHub={() => this.onClockBtnLottery(1)} y={90}>
          <Caption text="ui_pets212" fontSize={36} outlineColor={colours.orangeEdge} />
        </PrizeWheel>
        <Counter
          type="petCoin"
          iconName="petCoinIcon"
          labelName="Coins"
          labelRef={(label) => (this.coinCount = label)}
          onPlus={() => this.onClickBtnAdd()}
          width={210}
          y={510}
        >
          <Dot ref={(dot) => (this.waysDot = dot)} x={110} y={24} />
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

  override draw() {
    // The index that `land` finds in `data.list` is used as a slot index, so the slots must keep
    // the order of that list.
    this.wheel.slots = this.data.list.map(PetsLotteryItem);
    this.stopCircle();
    this.showDots();
  }

  /** A spin ends with the view, also when that is only to be hidden. */
  override onClose() {
    this.close();
  }

  private showCoins() {
    this.coinCount.string = String(coins());
  }

  private showDots() {
    const { petDot } = pet.Data;
    // Marks the plus button when there is news in invitations or trips, two of the ways that the
    // view behind it offers.
    this.waysDot.count = Boolean(petDot[PetDot.wheelInvites] || petDot[PetDot.trips]);
  }

  /**
   * Also serves as the first drawing of the coins. The event tells other listeners about the
   * balance; this view's own handler just writes the same text again.
   */
  private stopCircle() {
    this.wheel.stop();
    this.showCoins();
    EventCenter.dispatchEvent(EventConst.RefreshPetProp);
  }

  private async onClockBtnLottery(bet: number) {
    // A draw costs one coin, so 9 coins are too few for the ten, and the ways to get more open
    // instead.
    if (coins() < bet) return this.onClickBtnAdd();
    // Covers only this view, so that the prizes can be tapped, and no spin begins before all of them are shown.
    const unlock = holdCover(this, this.node.add(<Node name="SpinLock" margins={fill} touch={{}} />));
    // Starts before the request, so the wheel is already turning while the reply is awaited.
    this.wheel.spin();
    try {
      // Stands outside the inner `try`: if the request fails there are no prizes to show, but the
      // outer `finally` still lifts the cover and stops the wheel. The error then goes on to the
      // caller, and the part after the blocks is skipped.
      const prizes = await drawPrizes(bet);
      try {
        await this.land(prizes.rollId);
      } finally {
        // They are the player's also when the wheel has gone, or has no slot for them.
        await showRewards(prizes);
      }
    } finally {
      unlock();
      // The view may have closed during any of the waits, and then has no wheel to reset.
      if (this.isValid) this.stopCircle();
    }
    if (!Global.PaidGiftShow.PetRoller) return;
    // Cleared before the alert is awaited, so another draw in the meantime does not bring it up
    // again.
    Global.PaidGiftShow.PetRoller = false;
    await services.showPetRollerAlert?.();
  }

  private async land(rollId: number) {
    // Compared as text, so 7 and "7" match. Without a match the method returns at once, and the
    // caller shows the rewards and stops the wheel.
    const index = this.data.list.findIndex(({ id }) => String(id) === String(rollId));
    if (index < 0) return;
    await this.after(2);
    // `stopAt` reports the landing through a callback, which the promise turns into something to
    // wait for. The pause after it leaves the slot in sight before the rewards appear.
    await this.until(new Promise<void>((landed) => this.wheel.stopAt(index, landed)));
    await this.after(0.5);
  }

  private async onClickBtnAdd() {
    const { invitePetCoin } = this.data;
    if (!isMiniGame()) return openView(ViewType.PetsGetGoldView, { invitePetCoin });
    // The invitations are fetched before the view opens, as it draws from them. This reply is not
    // typed to carry `invitePetCoin`, so that comes from the wheel's own data.
    const reply = await ask("/pet/roll/show-invite", {});
    openView(ViewType.PetsGetGoldView, { ...reply, invitePetCoin });
    takePetDots(reply.petDot);
  }
}
