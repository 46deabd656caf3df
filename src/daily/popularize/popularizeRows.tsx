/*
 * Builds the two kinds of rows of the campaign, tasks that earn coins and offers that cost them,
 * and runs their claims. Both claims store the server's reply through `takePopularize` first and
 * then dispatch refresh events, so that whoever listens redraws from the new state. A task with a
 * further stage also slides its row out and in, with touches locked in the meantime.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { claimState } from "#core/kit/claims/claimState.ts";
import { Bar, colours, ItemRow, Line, Name, RewardCell, TextButton } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { RewardChip } from "#core/kit/rewards/RewardChip.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { type Node, tween } from "#engine";
import { invite, takePopularize } from "./campaign.ts";
import type { PopularizeOffer, PopularizeTask } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** Whether the view takes no touches. */
    PopularizeLock: boolean;
  }
}

const size: [number, number] = [580, 150];
const showTasks = () => EventCenter.dispatchEvent(EventConst.RefreshPopularizeTask);
const lock = (isOn: boolean) => EventCenter.dispatchEvent(EventConst.PopularizeLock, isOn);

/** The row leaves to the left, and comes back from the right with its next stage. */
async function slide(row: Node) {
  // The lock must be paired with the release in `finally`, which runs even when a tween fails;
  // otherwise the view would stay locked.
  lock(true);
  try {
    await tween(row).to(0.3, { x: -660 }, "sineIn").played();
    // The refresh comes while the row is out of sight at -660, so the change of stage isn't seen.
    showTasks();
    await tween(row).set({ x: 660 }).to(0.3, { x: 0 }, "sineOut").played();
  } finally {
    row.x = 0;
    lock(false);
  }
}

/**
 * `level` is the stage just claimed. Stage 2 of 3 slides, as 2 < 3; stage 3 of 3 only refreshes,
 * and so does a row that has left the tree before the reward was shown.
 */
function collect({ id, level = 1, maxLevel }: PopularizeTask, row: Node | null) {
  claim(
    ServerMsg.popularize_got_task_coin,
    { id },
    {
      onReply: takePopularize,
      onShown: () => (level < maxLevel && row?.activeInTree ? slide(row) : showTasks()),
    },
  );
}

export const PopularizeTaskItem = listRow(size, (task: PopularizeTask) => {
  const { type, val, level = 1, title, now, need, got } = task;
  // `row` is assigned below, which works because `onClaim` reads it at the tap. By then its parent
  // is known too, and that is the node that slides.
  const button = (
    <ClaimButton
      state={claimState(now >= need, got)}
      texts={{ locked: "ui_pets35" }}
      onClaim={() => collect(task, row.parent)}
    />
  );
  const row: Node = (
    <ItemRow size={size} tile={<RewardCell data={{ type, cnt: val }} />} action={button}>
      <Name name="Stage" text="popularize8" values={{ 1: level }} fontSize={26} />
      <Line text={title} fontSize={22} color={colours.text} />
      <Bar size={[240, 30]} max={need} value={now} />
    </ItemRow>
  );
  return row;
});

function exchange({ id }: PopularizeOffer) {
  claim(
    ServerMsg.popularize_exchange,
    { id },
    {
      onReply: (reply) => {
        takePopularize(reply);
        EventCenter.dispatchEvent(EventConst.RefreshPopularizeCoin);
        EventCenter.dispatchEvent(EventConst.RefreshPopularizeExchange);
      },
    },
  );
}

export const PopularizeExchangeItem = listRow(size, (offer: PopularizeOffer) => {
  const { type, val, need } = offer;
  // Worked out once, when the row is built: 50 coins pay for a price of 50, 49 don't. After a
  // change of coins the row has to be built again, which the events in `exchange` ask for.
  const canPay = invite.PopularizeDdata.popularizeCoin >= need;
  const button = (
    <TextButton
      name="BtnExchange"
      text="popularize7"
      isSmall
      refusal="ui_chat37"
      ref={(button) => (button.interactable = canPay)}
      onClick={() => exchange(offer)}
    />
  );
  return (
    <ItemRow size={size} tile={<RewardCell data={{ type, cnt: val }} />} action={button}>
      <Name string={getRewardObj(type).name} />
      <RewardChip type="popularizeCoin" cnt={need} />
    </ItemRow>
  );
});
