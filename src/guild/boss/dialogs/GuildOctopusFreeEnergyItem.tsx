import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Bar, Caption, Fit, Ground, TextButton, VideoButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite, use } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { bossPicture } from "../items.ts";
import { refreshOctopusData } from "../record.ts";
import type { OctopusTaskRecord } from "../wire.ts";

const outlines = { 1: 0x0564ba, 2: 0x8440d7, 3: 0xcd5c10 };
const path = ServerMsg.guild_octopus_got_task_rewards;

/** Whether the tasks that take a video are done, by id. */
const videoTasks = new Map<number, Flag>();
const videoEnergy = new EarnedReward(() => [...videoTasks.values()].filter(Boolean).length);

function claimTask(id: number, rewardType = VideoRewardType.NONE) {
  claim(
    path,
    { id, rewardType },
    {
      onReply: (reply) => {
        if (rewardType) videoEnergy.done();
        EventCenter.dispatchEvent(EventConst.RefreshOctopusEnergy, reply.tasks);
        GuildProxy.refreshGuildCoins(reply);
        refreshOctopusData(reply);
        EventCenter.dispatchEvent(EventConst.RefreshOctopusSpirte);
      },
    },
  );
}

function control({ id, got, costType, costNum, taskVal }: OctopusTaskRecord) {
  const place = { size: [250, 72] as [number, number] };
  const onClaim = () => claimTask(id);
  if (got)
    return <ClaimButton name="gotBtn" state="claimed" texts={{ claimed: "guild168" }} onClaim={onClaim} {...place} />;
  if (costType === "video") {
    return (
      <VideoButton
        name="vdeoBtn"
        text="guildOctopus26"
        colour="green"
        tag={path}
        earned={videoEnergy}
        onReward={(earnedBy) => claimTask(id, earnedBy)}
        {...place}
        size={[250, 80]}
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
        onClick={onClaim}
        {...place}
      />
    );
  }
  if (taskVal >= costNum)
    return <TextButton name="getBtn" isSmall text="guildOctopus_claim" onClick={onClaim} {...place} />;
  return <Bar name="diceProgress" max={costNum} value={taskVal} {...place} size={[250, 36]} />;
}

/** A task that gives energy. */
export class GuildOctopusFreeEnergyItem extends BaseItem<OctopusTaskRecord> {
  override render() {
    return <Node name="Task" size={[630, 158]} />;
  }

  override onData() {
    const { id, color, rewards, des, costType, costNum, got } = this.data;
    if (costType === "video") videoTasks.set(id, got);
    const energy = rewards.guildOctopusSpirit;
    const outlineColor = outlines[color];
    this.node.removeChildren();
    this.node.add(<Ground src={bossPicture(`freeEnergy/img${color}`)} />);
    this.node.add(
      <Node y={4}>
        <Sprite name="cntBg" src={bossPicture(`freeEnergy/img${color}_1`)} x={-226}>
          <Sprite name="energyCard" src={bossPicture(`freeEnergy/icon${energy >= 3 ? 1 : 2}`)} y={6} />
          <Caption
            name="cntLabel"
            string={formatNum(energy)}
            x={44}
            y={-34}
            fontSize={38}
            outlineColor={outlineColor}
          />
        </Sprite>
        <Caption
          name="descLabel"
          text={des}
          values={{ 1: costNum }}
          x={80}
          y={42}
          fontSize={32}
          outlineColor={outlineColor}
          components={[use(Fit, { width: 400 })]}
        />
        <Node x={80} y={-24}>
          {control(this.data)}
        </Node>
      </Node>,
    );
  }
}
