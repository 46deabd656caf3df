import { VideoRewardType } from "#core/data/chances.ts";
import { claim } from "#core/data/claim.ts";
import { DataProxy } from "#core/data/DataProxy.ts";
import type { OfflineInfo } from "#core/data/wire.ts";
import { VideoButton } from "#core/kit/buttons/VideoButton.tsx";
import { Bar, colours, Dialog, Field, ItemRow, Name, TextButton, Tile } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, type Node, Sprite } from "#engine";
import { islandData } from "../model/IslandProxy.ts";

/** What others have taken meanwhile. */
const losses = [
  ["steal", "ui_offline9", "image/comIcon/offlie_icon_steal"],
  ["ad", "ui_offline10", "image/comIcon/offlie_icon_ad"],
  ["attack", "ui_offline11", "image/comIcon/offlie_icon_attack"],
] as const satisfies [keyof OfflineInfo, string, string][];

/** Hands a returning player what the town has earned without them; for an advert or a share there is more. */
export class OfflineView extends BaseView {
  private gold!: Label;
  private bar!: Bar;
  private cap!: Label;
  private extra!: Label;
  private losses!: Node;
  private isAsking = false;

  override render() {
    return (
      <Dialog title="ui_offline2" spacing={24}>
        <Layout type="row" align="center" spacing={18} height={150}>
          <Sprite src="image/comIcon/comIcon_gold2" fit={[150, 130]} />
          <Name ref={(label) => (this.gold = label)} fontSize={64} color={colours.orangeEdge} />
        </Layout>
        <Bar
          ref={(bar) => (this.bar = bar)}
          size={[480, 42]}
          format={(seconds) => `${i18n.t("ui_offline3")} ${formatTimeUnit(seconds * 1000)}`}
        />
        <Name ref={(label) => (this.cap = label)} fontSize={26} color={colours.soft} />
        <Field ref={(rows) => (this.losses = rows)} spacing={8} />
        <Layout type="row" align="end" spacing={30}>
          <TextButton
            name="BtnNormal"
            text="ui_offline12"
            colour="blue"
            onClick={() => this.showRewards(VideoRewardType.NONE)}
          />
          <Layout type="column" align="center" spacing={6}>
            <Name ref={(label) => (this.extra = label)} fontSize={34} color={colours.greenEdge} />
            <VideoButton
              name="BtnOffline"
              text="ui_offline13"
              colour="orange"
              size={[260, 96]}
              share="offlineViewShare"
              tag={ServerMsg.player_got_offline_reward}
              onReward={(earnedBy) => this.showRewards(earnedBy)}
            />
          </Layout>
        </Layout>
      </Dialog>
    );
  }

  override onOpen() {
    const { offlineInfo } = islandData;
    const { gold, extraGold, time, maxTime } = offlineInfo;
    this.isAsking = false;
    this.gold.string = formatNum(gold);
    this.extra.string = `+${formatNum(extraGold)}`;
    this.bar.max = maxTime;
    this.bar.value = time;
    this.cap.values = { 1: Math.floor(maxTime / 360) / 10 };
    this.cap.text = "ui_offline14";
    this.losses.removeChildren();
    for (const [kind, name, icon] of losses) {
      if (offlineInfo[kind] > 0) this.losses.add(loss(name, icon, offlineInfo[kind]));
    }
    this.losses.parent!.active = this.losses.children.length > 0;
  }

  /** Whatever comes of it, the player goes on: what was not handed out waits for the next time. */
  private showRewards(rewardType: VideoRewardType) {
    if (this.isAsking) return;
    this.isAsking = true;
    claim(
      ServerMsg.player_got_offline_reward,
      { rewardType },
      {
        onReply: () => {
          islandData.offlineInfo.gold = 0;
          this.close();
        },
        onShown: () => DataProxy.showInvite(rewardType),
        onFail: () => this.close(),
      },
    );
  }
}

const loss = (name: string, icon: string, gold: number) => (
  <ItemRow
    size={[540, 92]}
    tile={<Tile src={icon} size={[68, 68]} colour="red" />}
    action={<Name string={`-${formatNum(gold)}`} color={colours.redEdge} align="right" />}
  >
    <Name text={name} fontSize={30} />
  </ItemRow>
);
