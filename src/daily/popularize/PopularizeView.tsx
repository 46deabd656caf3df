/*
 * Shows the invite campaign on two tabs: milestones with tasks, and a shop for coins. The amounts
 * and lists come from `invite.PopularizeDdata`, which a milestone claim updates through
 * `takePopularize` before the view redraws. `draw` fills the header and then only the page that is
 * open; `TabPages` calls it again when a page is shown, so the other one is filled in its turn.
 * Events for coins, tasks and offers refresh just their own part.
 */
import { claim } from "#core/flows/claim.ts";
import { MilestoneBar } from "#core/kit/claims/MilestoneBar.tsx";
import { Caption, Counter, Dialog, Fit, Line, Name, Tabs, TextButton, Tile } from "#core/kit/index.ts";
import { explain } from "#core/kit/info/explain.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { canShare } from "#core/utils/channel.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { timeIn } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openWithReply } from "#core/view/openView.ts";
import { type Label, Layout, Node, Sprite, use } from "#engine";
import { shareInvitation } from "../invite/InviteProxy.ts";
import { campaign, invite, takePopularize } from "./campaign.ts";
import { PopularizeExchangeItem, PopularizeTaskItem } from "./popularizeRows.tsx";

/**
 * Reads the login data at each call, so the time pill follows later changes. A campaign that is no
 * longer there counts as 0 left.
 */
const remain = () => LoginData.activity.popularize?.endRemain ?? 0;
/**
 * A function and not a constant, because a reply may replace `popularizeInfo`, and a kept
 * reference would then go on showing the old lists.
 */
const info = () => invite.PopularizeDdata.popularizeInfo;

/** The campaign that pays for invited players: milestones and tasks, and a shop for its coins. */
export class PopularizeView extends BaseView {
  override readonly record = campaign;
  /**
   * One instance links the tabs with the pages: `render` gives it the tab group and attaches it to
   * the node that holds both pages. The pages have to stay in the order of the tab names, since
   * `draw` takes index 1 for the shop.
   */
  private pages = use(TabPages, { onShown: () => this.draw() });
  private coins!: Label;
  private qualified!: Label;
  private track!: MilestoneBar;
  private tasks!: BaseList;
  private offers!: BaseList;
  /**
   * Takes away the cover that `coverTouches` put on. It is undefined until the first lock.
   */
  private uncover?: () => void;

  override readonly handlers = {
    [EventConst.RefreshPopularizeCoin]: this.showCoins,
    // The arrow function looks up `this.tasks` when the event comes. The field has no value yet
    // when `handlers` is created, since `render` sets it later.
    [EventConst.RefreshPopularizeTask]: () => this.tasks.replaceAll(info().taskList),
    [EventConst.RefreshPopularizeExchange]: () => this.offers.replaceAll(info().exchangeList),
    // An earlier cover is removed before a new one is made, so two locks in a row leave one cover
    // and a single unlock ends it. An unlock with no lock before it does nothing.
    [EventConst.PopularizeLock]: (isOn: boolean) => {
      this.uncover?.();
      if (isOn) this.uncover = coverTouches(this);
    },
  };

  override render() {
    return (
      <Dialog title="popularize1" width={680} spacing={10} onClose={() => this.close()}>
        <Sprite src="image/invite/header" components={[use(MenuCover, {})]}>
          <Name
            text="popularize3"
            values={{ 1: invite.PopularizeDdata.confUpToStandardPrestige + i18n.t("ui_main21") }}
            x={-90}
            y={56}
            components={[use(Fit, { width: 360 })]}
          />
          <Name name="Qualified" ref={(label) => (this.qualified = label)} x={-90} y={14} fontSize={26} />
          <TimePill
            size={[270, 46]}
            x={-155}
            y={-54}
            isPlain
            time={{ format: timeIn("popularize15"), remain, fontSize: 20 }}
          />
          <Counter
            type="popularizeCoin"
            iconName="popIcon"
            labelName="Coins"
            labelRef={(coins) => (this.coins = coins)}
            width={130}
            x={66}
            y={-54}
          />
        </Sprite>
        <Tabs
          names={["popularize2", "popularize7"]}
          dots={["popularizeInvite", "popularizeExchange"]}
          width={620}
          ref={(group) => (this.pages.tabs = group)}
        />
        <Node size={[620, 560]} components={[this.pages]}>
          <Node name="InvitePage">
            <MilestoneBar
              ref={(track) => (this.track = track)}
              width={620}
              y={196}
              isEven
              drawBox={(index) => this.renderMilestone(index)}
              onClaim={(index) => this.claimMilestone(index)}
              onPeek={(index, _, node) => this.explainItem(index, node)}
            />
            <ListField fixed y={-68} ref={(list) => (this.tasks = list)} item={PopularizeTaskItem} size={[580, 316]} />
            <Line text="popularize10" y={-266} fontSize={22} />
          </Node>
          <Node name="ExchangePage">
            <ListField
              fixed
              y={38}
              ref={(list) => (this.offers = list)}
              item={PopularizeExchangeItem}
              size={[580, 440]}
            />
            <Line text="popularize11" y={-246} fontSize={22} />
          </Node>
        </Node>
        <Layout type="row" align="center" spacing={20} height={76}>
          <TextButton
            name="BtnList"
            text="popularize4"
            colour="blue"
            isSmall
            size={[260, 76]}
            onClick={() => openWithReply(ServerMsg.popularize_show_invite_list, ViewType.PopularizeShareListView)}
          />
          <TextButton
            name="BtnInvite"
            text="popularize6"
            isSmall
            size={[260, 76]}
            active={canShare()}
            onClick={() => shareInvitation()}
          />
        </Layout>
      </Dialog>
    );
  }

  /**
   * Opens on the page with index 0, the milestones and tasks.
   */
  override onOpen() {
    this.pages.select(0);
  }

  /**
   * Kept apart from `draw` so that a change of coins rewrites one label and leaves the lists and
   * their scroll position alone.
   */
  private showCoins() {
    this.coins.string = formatNum(invite.PopularizeDdata.popularizeCoin);
  }

  override draw() {
    // Read once per draw, so the header and the open page show the same state.
    const { upToStandard, taskList, exchangeList } = info();
    this.qualified.string = i18n.t("popularize5", { 1: upToStandard.val });
    this.showCoins();
    // The shop needs only its offers, so the milestones and tasks are skipped while it is open.
    if (this.pages.current === 1) return this.offers.replaceAll(exchangeList);
    // The bar gets the number reached and the milestones in its own form: `{ need: 5, type:
    // "gold", val: 200, got: 1 }` becomes `{ need: 5, rewards: { gold: 200 }, isGot: 1 }`. `start`
    // is the first milestone's need, or undefined when the list is empty.
    this.track.show(
      upToStandard.val,
      upToStandard.list.map(({ need, type, val, got }) => ({ need, rewards: { [type]: val }, isGot: got })),
      { start: upToStandard.list[0]?.need },
    );
    this.tasks.replaceAll(taskList);
  }

  /**
   * The bar calls this with a position in the milestone list. The `!` does no check at run time,
   * so an index outside the list would throw here.
   */
  private renderMilestone(index: number) {
    const { type, val } = info().upToStandard.list[index]!;
    return (
      <Tile src={getRewardObj(type).icon} size={[80, 80]} colour="purple">
        <Caption string={formatNum(val)} y={-26} fontSize={22} outlineWidth={3} />
      </Tile>
    );
  }

  /**
   * Explains the kind of reward at the touched node; the amount is already on the tile.
   */
  private explainItem(index: number, node: Node) {
    explain(node, getRewardObj(info().upToStandard.list[index]!.type));
  }

  /**
   * The bar counts from 0 and the request from 1, so the first milestone is claimed with id 1 and
   * the third with id 3. This holds only while the list keeps the order of the ids.
   */
  private claimMilestone(index: number) {
    claim(
      ServerMsg.popularize_got_up_to_standard_rewards,
      { id: index + 1 },
      {
        // The reply is stored even if the view has been closed in the meantime, so the shared data
        // stays current. Only the redraw needs a view that is still alive.
        onReply: (reply) => {
          takePopularize(reply);
          if (this.isValid) this.draw();
        },
      },
    );
  }
}
