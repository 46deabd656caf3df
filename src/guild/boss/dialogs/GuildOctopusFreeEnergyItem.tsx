/*
 * Draws one energy task as a row and claims its reward. `control` picks the row's button or bar
 * from the task's state and cost, and its claims go through `claimTask`, whose reply updates the
 * task list, the guild's totals and the boss record. The rows share `videoTasks`, which `onData`
 * fills and `videoEnergy` counts.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Bar, Caption, ItemRow, Name, TextButton, Tile, VideoButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Node } from "#engine";
import { takeGuildTotals } from "../../guild.ts";
import { bossPicture } from "../items.ts";
import { isBossDefeated, refreshOctopusData } from "../record.ts";
import type { OctopusTaskRecord } from "../wire.ts";

const tiles = { 1: "blue", 2: "purple", 3: "orange" } as const;
const path = ServerMsg.guild_octopus_got_task_rewards;

/** Whether the tasks that take a video are done, by id. */
const videoTasks = new Map<number, Flag>();
/**
 * Counts the finished video tasks: flags of 1, 0 and 1 give 2. The map is read when the function
 * runs, so flags set later are counted too.
 */
const videoEnergy = new EarnedReward(() => [...videoTasks.values()].filter(Boolean).length);

function claimTask(id: number, rewardType = VideoRewardType.NONE) {
  claim(
    path,
    { id, rewardType },
    {
      onReply: (reply) => {
        if (rewardType) videoEnergy.done();
        EventCenter.dispatchEvent(EventConst.RefreshOctopusEnergy, reply.tasks);
        takeGuildTotals(reply);
        refreshOctopusData(reply);
        // Comes after the merge, so a listener that reads the energy from the boss record finds
        // the new amount.
        EventCenter.dispatchEvent(EventConst.RefreshOctopusSpirte);
      },
    },
  );
}

/** Against a defeated boss energy is of no use, and midnight takes it away. */
function isOfUse() {
  // The toast is a side effect, so drawing must ask `isBossDefeated` instead, as the colours in
  // `control` do.
  if (isBossDefeated()) TipDefeat.show(i18n.t("guildOctopus9"));
  return !isBossDefeated();
}

/**
 * The order of the checks matters: a claimed task shows as claimed whatever it costs, video and
 * coin tasks get their own buttons, and the rest are judged by progress. With a `costNum` of 30, a
 * `taskVal` of 30 gives the claim button and 12 gives a bar at 12 of 30.
 */
function control({ id, got, costType, costNum, taskVal }: OctopusTaskRecord) {
  const place = { size: [200, 72] as [number, number] };
  const onClaim = () => claimTask(id);
  if (got)
    return <ClaimButton name="gotBtn" state="claimed" texts={{ claimed: "guild168" }} onClaim={onClaim} {...place} />;
  if (costType === "video") {
    return (
      <VideoButton
        name="vdeoBtn"
        text="guildOctopus26"
        colour={isBossDefeated() ? "grey" : "purple"}
        mayWatch={isOfUse}
        tag={path}
        earned={videoEnergy}
        onReward={(earnedBy) => claimTask(id, earnedBy)}
        {...place}
      />
    );
  }
  if (costType === "guildCoin") {
    const words = `${formatNum(costNum)} ${i18n.t("guildOctopus_exchange")}`;
    return (
      <TextButton
        name="exchangeBtn"
        isSmall
        icon="image/comIcon/comIcon_guildCoin"
        string={words}
        colour={isBossDefeated() ? "grey" : "green"}
        onClick={() => isOfUse() && onClaim()}
        {...place}
      />
    );
  }
  if (taskVal >= costNum)
    return <TextButton name="getBtn" isSmall text="guildOctopus_claim" onClick={onClaim} {...place} />;
  return <Bar name="diceProgress" max={costNum} value={taskVal} {...place} size={[200, 36]} />;
}

/** A task that gives energy. */
export class GuildOctopusFreeEnergyItem extends BaseItem<OctopusTaskRecord> {
  override render() {
    return <Node name="Task" size={[630, 150]} />;
  }

  override onData() {
    const { id, color, rewards, des, costType, costNum, got } = this.data;
    // Keyed by id, so a refreshed task overwrites its own flag and is not counted twice.
    if (costType === "video") videoTasks.set(id, got);
    // From 3 energy upwards the tile takes `icon1`, below that `icon2`.
    const energy = rewards.guildOctopusSpirit;
    const tile = (
      <Tile src={bossPicture(`freeEnergy/icon${energy >= 3 ? 1 : 2}`)} colour={tiles[color]} size={[118, 118]}>
        <Caption name="cntLabel" string={`x${formatNum(energy)}`} x={24} y={-36} />
      </Tile>
    );
    // The same row can get data again, and without this its former content would stay under the
    // new.
    this.node.removeChildren();
    this.node.add(
      <ItemRow size={[630, 150]} tile={tile} action={control(this.data)}>
        <Name name="descLabel" text={des} values={{ 1: costNum }} fontSize={28} />
      </ItemRow>,
    );
  }
}
