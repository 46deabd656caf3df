/*
 * Shows the guild's pages above a bar of tabs. Both are built from `guildTabs` in the same order,
 * so one index stands for a tab's name, its page holder, its toggle and its dot. Selecting a tab
 * goes through `TabPages`, which reports the page to `onPageShown`; that redraws dots and coins
 * and holds back closing when the page is the octopus. In between, events keep dots and coins up
 * to date.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Caption, Counter, type CountLabel, colours, Dot, Fit, Ground, Panel } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { fill, Node, Sprite, Toggle, ToggleGroup, use } from "#engine";
import { guild, ownGuild } from "./guild.ts";
import { PageHolder } from "./PageHolder.ts";
import { type GuildTab, guildTabs } from "./tabs.ts";

declare module "#core/feature.ts" {
  interface Views {
    /**
     * The tab to open on; undefined opens the hall.
     */
    GuildMainView: GuildTab | undefined;
  }
  interface Events {
    /** False hides the view while the race map covers it. */
    GuildViewActive: boolean;
  }
}

/**
 * Keys and values of one object come in the same order, so `tabNames[i]` and `tabs[i]` belong to
 * the same tab.
 */
const tabNames = Object.keys(guildTabs) as GuildTab[];
const tabs = Object.values(guildTabs);

const tabBarHeight = 124;
/**
 * The tabs share 735, but none gets wider than 147: five tabs get 147 each, six get 122.5.
 */
const tabWidth = Math.min(147, 735 / tabs.length);

/** The boss makes its entrance before the view can be closed. */
const bossEntranceSeconds = 1.5;

/** The guild's home screen, with a page for each of `guildTabs`. */
export class GuildMainView extends BaseView<"GuildMainView"> {
  override readonly record = ownGuild;
  private pages!: TabPages;
  private coins!: CountLabel;
  private isBossEntering = false;
  private dots: Dot[] = [];

  override readonly handlers: Handlers = {
    [EventConst.RefreshGuildRed]: this.initRedPoint,
    [EventConst.RefreshRedPoint]: this.initRedPoint,
    [EventConst.RefreshGuildCoins]: this.showCoins,
    [EventConst.GuildViewActive]: this.setActive,
  };

  override render() {
    const group = use(ToggleGroup);
    this.pages = use(TabPages, { showsFirstAnyway: true, pause: 0.01, onShown: (index) => this.onPageShown(index) });
    // While `isBossEntering` is true, `||` stops before `close`, so the back button does nothing.
    const root = (
      <Panel title="guild1" onBack={() => this.isBossEntering || this.close()} corner={this.renderCoins()}>
        <Node name="Pages" margins={{ ...fill, bottom: tabBarHeight }} components={[this.pages]}>
          {tabs.map(({ page }) => (
            <Node margins={fill} active={false} components={[use(PageHolder, { page })]} />
          ))}
        </Node>
        <Node name="Tabs" size={[750, tabBarHeight]} margins={{ left: 0, right: 0, bottom: 0 }} components={[group]}>
          <Ground src="image/guild/tab_bar" margins={{ left: -10, right: -10, top: -6, bottom: -10 }} />
          {tabs.map(({ text, icon }, index) => this.renderTab(text, icon, index))}
        </Node>
      </Panel>
    );
    this.pages.tabs = group;
    return root;
  }

  private renderCoins() {
    return (
      <Counter
        type="guildCoin"
        iconName="guildCoin"
        labelName="Coins"
        labelRef={(label) => (this.coins = label)}
        width={180}
        y={4}
      />
    );
  }

  private renderTab(text: TextKey, icon: string, index: number) {
    const size: [number, number] = [tabWidth - 3, 120];
    // A function rather than a constant, so that the two captions each get a `Fit` of their own.
    const words = () => ({ text, components: [use(Fit, { width: tabWidth - 12 })] });
    const board = <Sprite src="image/guild/tab_on" size={size} y={6} />;
    const picture = <Sprite src={icon} y={20} />;
    const on = <Caption {...words()} y={-27} color={0xfcf7de} outlineColor={colours.orangeEdge} />;
    const off = <Caption {...words()} y={-25} color={0xeca377} outlineWidth={0} fontSize={28} />;
    const onShow = (isOn: boolean) => {
      board.active = on.active = isOn;
      off.active = !isOn;
      Object.assign(picture, isOn ? { scale: 0.86, y: 24 } : { scale: 0.78, y: 24 });
    };
    // Centres the row on 0: with five tabs of 147 the first lies at -294, the third at 0 and the
    // last at 294.
    const x = (index - (tabs.length - 1) / 2) * tabWidth;
    return (
      <Node name={`Toggle${index}`} x={x} size={size} components={[use(Toggle, { onShow })]}>
        {[board, picture, on, off]}
        <Dot ref={(dot) => (this.dots[index] = dot)} x={tabWidth / 2 - 25} y={42} />
      </Node>
    );
  }

  /** The tab on screen; none while the race map hides the view. */
  get shownTab() {
    return this.node.active ? tabNames[this.pages.current] : undefined;
  }

  override onOpen() {
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    const tab = this.data ?? "hall";
    // The opener has just read the guild, which is all that the hall needs.
    this.pages.node.children[tabNames.indexOf(tab)]!.getComponent(PageHolder)!.isFresh = tab === "hall";
    // Has to come after the flag is set, because the holder reads `isFresh` in its fetch and
    // clears it there. For a tab other than the hall the flag is false, so that page is fetched.
    this.onClickBtnToggle(tab);
  }

  override draw() {
    this.initRedPoint();
    this.showCoins();
  }

  override onClose() {
    UIView._ins.destroyView(ViewType.GuildOctopusUpgradeView);
  }

  onClickBtnToggle(tab: GuildTab) {
    this.pages.select(tabNames.indexOf(tab));
  }

  private onPageShown(index: number) {
    this.draw();
    if (tabNames[index] !== "octopus") return;
    // Set each time the octopus page is reported, not just the first time, and cleared by the
    // timer below.
    this.isBossEntering = true;
    this.scheduleOnce(() => (this.isBossEntering = false), bossEntranceSeconds);
  }

  private initRedPoint() {
    // `renderTab` stored each dot under its tab's index, so this needs the view to be rendered
    // first.
    for (const [index, { hasDot }] of tabs.entries()) this.dots[index]!.count = Boolean(hasDot());
  }

  private showCoins() {
    this.coins.value = guild.guildData.guildCoin;
  }

  private setActive(isActive: boolean) {
    // The view stays open and keeps its page; `shownTab` gives undefined until the node is active
    // again.
    this.node.active = isActive;
  }
}
