import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Caption, Counter, type CountLabel, colours, Dot, Ground, Panel } from "#core/kit/index.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, fill, Node, Sprite, Toggle, ToggleGroup, use } from "#engine";
import { hasGoldWashDot } from "./goldWash/GuildGoldWashCtl.ts";
import { GuildTab, guild } from "./guild.ts";
import { PageHolder } from "./PageHolder.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildMainView: GuildTab | undefined;
  }
  interface Events {
    /** False hides the view while the race map covers it. */
    GuildViewActive: boolean;
  }
}

const dots = () => guild.guildData.guildDot;

/** In the order of `GuildTab`. */
const tabs = [
  { page: "GuildBaseViewHall", text: "guild18", hasDot: () => dots().gift || dots().shop || dots().member },
  { page: "GuildBaseViewChat", text: "guild19", hasDot: () => dots().jigsaw || dots().contact },
  { page: "GuildOctopusNode", text: "guild105", hasDot: () => guild.guildData.guildOctopusDot },
  {
    page: "GuildBaseViewMatch",
    text: "guild208",
    hasDot: () => LoginData.race.raceDot.some(Boolean) || hasGoldWashDot(),
  },
  { page: "GuildBaseViewTask", text: "guild_tabTask", hasDot: () => dots().task },
];

const tabBarHeight = 124;

/** The boss makes its entrance before the view can be closed. */
const bossEntranceSeconds = 1.5;

/** The guild's home screen: hall, chat, boss, competitions and tasks. */
export class GuildMainView extends BaseView<"GuildMainView"> {
  private pages!: TabPages;
  private coins!: CountLabel;
  private closeBtn!: Button;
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
    const root = (
      <Panel title="guild1" onBack={() => this.close()} corner={this.renderCoins()}>
        <Node name="Pages" margins={{ ...fill, bottom: tabBarHeight }} components={[this.pages]}>
          {tabs.map(({ page }) => (
            <Node margins={fill} active={false} components={[use(PageHolder, { page })]} />
          ))}
        </Node>
        <Node name="Tabs" size={[750, tabBarHeight]} margins={{ left: 0, right: 0, bottom: 0 }} components={[group]}>
          <Ground src="image/guild/tab_bar" margins={{ left: -10, right: -10, top: -6, bottom: -10 }} />
          {tabs.map(({ text }, index) => this.renderTab(text, index))}
        </Node>
      </Panel>
    );
    this.pages.tabs = group;
    this.closeBtn = root.find("View")!.children.at(-1)!.find("BtnBack")!.getComponent(Button)!;
    return root;
  }

  private renderCoins() {
    return (
      <Counter
        icon="image/comIcon/comIcon_guildCoin"
        iconName="guildCoin"
        labelName="Coins"
        labelRef={(label) => (this.coins = label)}
        width={180}
        y={4}
      />
    );
  }

  private renderTab(text: string, index: number) {
    const board = <Sprite src="image/guild/tab_on" size={[144, 120]} y={6} />;
    const icon = <Sprite src={`image/guild/tab_icon${index + 1}`} y={20} />;
    const on = <Caption text={text} y={-30} color={0xfcf7de} outlineColor={colours.orangeEdge} />;
    const off = <Caption text={text} y={-32} color={0xeca377} outlineWidth={0} fontSize={28} />;
    const onShow = (isOn: boolean) => {
      board.active = on.active = isOn;
      off.active = !isOn;
      Object.assign(icon, isOn ? { scale: 0.86, y: 24 } : { scale: 0.78, y: 18 });
    };
    return (
      <Node name={`Toggle${index}`} x={(index - 2) * 147} size={[144, 120]} components={[use(Toggle, { onShow })]}>
        {[board, icon, on, off]}
        <Dot ref={(dot) => (this.dots[index] = dot)} x={48} y={42} />
      </Node>
    );
  }

  /** The tab on screen; none while the race map hides the view. */
  get shownTab() {
    return this.node.active ? Object.values(GuildTab)[this.pages.current] : undefined;
  }

  override onOpen() {
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    this.showCoins();
    const tab = this.data ?? GuildTab.hall;
    // The opener has just fetched the guild, which is all that the hall needs.
    this.pages.node.children[Number(tab)]!.getComponent(PageHolder)!.isFresh = tab === GuildTab.hall;
    this.onClickBtnToggle(tab);
  }

  override onClose() {
    UIView._ins.destroyView(ViewType.GuildOctopusUpgradeView);
  }

  onClickBtnToggle(tab: GuildTab) {
    this.pages.select(Number(tab));
  }

  private onPageShown(index: number) {
    this.initRedPoint();
    this.showCoins();
    if (index !== Number(GuildTab.octopus)) return;
    this.closeBtn.enabled = false;
    this.scheduleOnce(() => (this.closeBtn.enabled = true), bossEntranceSeconds);
  }

  private initRedPoint() {
    for (const [index, { hasDot }] of tabs.entries()) this.dots[index]!.count = Boolean(hasDot());
  }

  private showCoins() {
    this.coins.value = guild.guildData.guildCoin;
  }

  private setActive(isActive: boolean) {
    this.node.active = isActive;
  }
}
