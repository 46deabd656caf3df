/*
 * Presents the gold earned during an absence, with the losses, the time counted and a page of
 * news, and lets the player claim it plainly or with a bonus. `draw` fills the dialog from
 * `islandData.offlineInfo`, and both claim buttons end in `showRewards`. A successful claim sets
 * the held gold to 0, the same value by which `draw` recognises an income that is already claimed
 * and closes the view.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import type { OfflineInfo } from "#core/data/wire.ts";
import { claim } from "#core/flows/claim.ts";
import { VideoButton } from "#core/kit/buttons/VideoButton.tsx";
import { Bar, CountLabel, colours, Dialog, Field, ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { services } from "#core/plugins.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { type Button, type Label, Layout, Node, Sprite, use } from "#engine";
import { islandData } from "../model/IslandProxy.ts";
import { EventsPage } from "./EventsPage.tsx";
import { sceneOf } from "./scene.ts";

/** What others have taken meanwhile. */
const losses = [
  ["steal", "BtnSteal", "ui_offline9"],
  ["ad", "BtnAd", "ui_offline10"],
  ["attack", "BtnAttack", "ui_offline11"],
] as const satisfies [keyof OfflineInfo, string, string][];

/** It outlives the view. */
const watched = new EarnedReward(() => Number(!islandData.offlineInfo.gold));

/** The offline income of a returning player; an advert or a share increases it. */
export class OfflineView extends BaseView {
  private picture!: Sprite;
  private gold!: CountLabel;
  private bar!: Bar;
  private cap!: Label;
  private extra!: Label;
  private losses!: Node;
  private page!: EventsPage;
  private news!: Button;
  private newsText!: Label;
  /**
   * True from the sending of a claim until it fails or the view opens again.
   */
  private isAsking = false;

  override render() {
    return (
      <Dialog title="ui_offline2" spacing={12}>
        <Layout type="column" align="center" spacing={8} width={600} components={[use(MenuCover, {})]}>
          <Sprite ref={(picture) => (this.picture = picture)} size={[560, 230]} />
          <Layout type="row" align="center" spacing={18} height={88}>
            <Sprite src="image/comIcon/comIcon_gold2" fit={[110, 88]} />
            <CountLabel ref={(label) => (this.gold = label)} font="Title" fontSize={64} color={colours.orangeEdge} />
          </Layout>
          <Field ref={(rows) => (this.losses = rows)} spacing={6} />
          <Bar
            ref={(bar) => (this.bar = bar)}
            size={[480, 42]}
            format={(seconds) => `${i18n.t("ui_offline3")} ${formatTimeUnit(seconds * 1000)}`}
          />
          <Name ref={(label) => (this.cap = label)} fontSize={24} color={colours.soft} />
          <EventsPage ref={(page) => (this.page = page)} margins={{ centerX: 0, bottom: 0 }} />
        </Layout>
        <TextButton
          name="BtnNews"
          text="ui_offline6"
          colour="blue"
          isSmall
          ref={(button) => (this.news = button)}
          labelRef={(label) => (this.newsText = label)}
          onClick={() => this.onClickBtnNews()}
        />
        <Layout type="row" align="end" spacing={30}>
          <TextButton name="BtnNormal" text="ui_offline12" onClick={() => this.showRewards(VideoRewardType.NONE)} />
          <Layout type="column" align="center" spacing={6}>
            <Node size={[260, 40]}>
              <Name ref={(label) => (this.extra = label)} fontSize={34} color={colours.greenEdge} />
              <Hosted item="PaidVipTipDouble" x={70} y={10} />
            </Node>
            <VideoButton
              name="BtnOffline"
              text="ui_offline13"
              size={[260, 96]}
              share="offlineViewShare"
              tag={ServerMsg.player_got_offline_reward}
              earned={watched}
              onReward={(earnedBy) => this.showRewards(earnedBy)}
            />
          </Layout>
        </Layout>
      </Dialog>
    );
  }

  override onOpen() {
    // A successful claim leaves the flag set, so without this reset a reopened view would ignore
    // both claim buttons.
    this.isAsking = false;
    this.gold.value = 0;
  }

  override draw() {
    const { offlineInfo } = islandData;
    const { gold, extraGold, time, maxTime, burnt } = offlineInfo;
    // It was claimed by a request whose reply was lost, or on another device.
    if (!gold) return this.close();
    this.gold.value = gold;
    this.extra.string = `+${formatNum(extraGold)}`;
    this.bar.max = maxTime;
    this.bar.value = time;
    // Turns seconds into hours, cut to one decimal: 9000 / 360 is 25, which gives 2.5, and 7300
    // gives 2.
    this.cap.values = { 1: Math.floor(maxTime / 360) / 10 };
    this.cap.text = "ui_offline14";
    // Rows of an earlier drawing have to go first, or each redraw would add the losses again.
    this.losses.removeChildren();
    for (const [kind, name, text] of losses) {
      // A row can only open the page; while the page is shown, a click on a row does nothing.
      const onClick = () => this.page.isShown || this.onClickBtnNews();
      if (offlineInfo[kind] <= 0) continue;
      // Fires are listed under attacks alone, because the `attack` amount already includes what
      // they cost.
      const fires = kind === "attack" ? burnt : [];
      this.losses.add(<Loss {...{ kind, name, text, onClick, fires }} gold={offlineInfo[kind]} />);
    }
    // With no losses the parent node is hidden as well, so that no empty block is left between the
    // gold and the bar.
    this.losses.parent!.active = this.losses.children.length > 0;
    this.picture.src = sceneOf(offlineInfo);
  }

  /**
   * The button's `interactable` doubles as the lock during the animation. The check is needed here
   * because rows of losses call this method without going through the button.
   */
  private onClickBtnNews() {
    if (!this.news.interactable) return;
    this.news.interactable = false;
    this.page.toggle(() => (this.news.interactable = true));
    // `toggle` has already flipped `isShown` by now, although the page is still moving.
    this.newsText.text = this.page.isShown ? "ui_offline8" : "ui_offline6";
  }

  /** A failed normal claim lets the player go on, and the gold waits. After a video the claim can be repeated. */
  private showRewards(rewardType: VideoRewardType) {
    // Both claim buttons pass through this flag, so a second click cannot send another claim while
    // one is under way.
    if (this.isAsking) return;
    this.isAsking = true;
    claim(
      ServerMsg.player_got_offline_reward,
      { rewardType },
      {
        onReply: () => {
          watched.done();
          // Cleared locally, so that a later `draw` doesn't offer the same income again.
          islandData.offlineInfo.gold = 0;
          this.close();
        },
        onShown: () => services.showInvite?.(rewardType),
        // The flag is released on failure, which lets the bonus button send the claim again while
        // the dialog stays open. A plain claim closes it instead, leaving `gold` untouched.
        onFail: (code) => {
          watched.failed(code);
          this.isAsking = false;
          if (rewardType === VideoRewardType.NONE) this.close();
        },
      },
    );
  }
}

/**
 * `kind` is limited to the first entries of `losses`, so it can serve both as a key of the offline
 * record and as part of a picture's name.
 */
interface LossProps {
  kind: (typeof losses)[number][0];
  name: string;
  text: TextKey;
  gold: number;
  /** The burning shops among its causes. */
  fires: OfflineInfo["burnt"];
  onClick: () => void;
}

/**
 * The row grows by 30 for each burning shop, to make room for its line: two fires give a height of
 * 134, none gives 74.
 */
const Loss = ({ kind, name, text, gold, fires, onClick }: LossProps) => (
  <ItemRow
    name={name}
    size={[540, 74 + 30 * fires.length]}
    tile={<Tile src={`image/comIcon/offlie_icon_${kind}`} size={[56, 56]} colour="red" />}
    action={<Name string={`-${formatNum(gold)}`} color={colours.redEdge} align="right" />}
    onClick={onClick}
  >
    <Name text={text} fontSize={30} />
    {fires.map((fire) => (
      <Line text="ui_offline15" values={{ 1: i18n.t(fire.name), 2: formatNum(fire.gold) }} fontSize={22} />
    ))}
  </ItemRow>
);
