/*
 * Shows the guild's flag, name, number and member count above the hall cards, with a row of
 * buttons to other views. The texts are filled from guild.guildData by show, which runs again on
 * RefreshGuildHallBaseInfo. Some buttons open their view at once, while the gift boxes and the
 * shop first ask the server and open only after the reply.
 */
import { Caption, colours, Fit, Follow, Ground, HudButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, fill, type Label, Layout, Node, Sprite, use } from "#engine";
import { guildGiftBoxData } from "../boxes/record.ts";
import { GuildDot } from "../GuildDot.tsx";
import { askAsMember, GuildProxy, guild, isLeader } from "../guild.ts";
import { memberLimit } from "../wireRules.ts";

/**
 * The reply is stored in guildGiftBoxData before the view opens, as the view is given no data of
 * its own. If the request fails, the await throws and nothing opens.
 */
async function showGiftBoxes() {
  guildGiftBoxData.take(await askAsMember("/guild/gift-box", {}));
  openView(ViewType.GuildGiftBoxView);
}

/**
 * Unlike the gift boxes, the shop gets its reply directly as the view's argument.
 */
const showShop = async () => openView(ViewType.GuildShopView, await askAsMember("/guild/shop-show", {}));

/**
 * The order here is the order on screen: a button stands at -288 + index * 132, so the third is at
 * -288 + 264 = -24. A null dot leaves the button without a GuildDot. The const assertion keeps the
 * dot names as literal types instead of plain strings.
 */
const buttons = [
  {
    name: "BtnMembers",
    icon: "members",
    text: "guild113",
    dot: "member",
    onClick: () => openView(ViewType.GuildMembersView),
  },
  { name: "BtnSetting", icon: "info", text: "guild210", dot: null, onClick: () => openView(ViewType.GuildSettingView) },
  { name: "BtnGiftBox", icon: "chest", text: "guild98", dot: "gift", onClick: showGiftBoxes },
  { name: "BtnShop", icon: "draw", text: "guild143", dot: "shop", onClick: showShop },
] as const;

/** The guild's flag and name before its hall, and the buttons to its other views. */
export class HallHeader extends Component {
  private flag!: Sprite;
  private nameLabel!: Label;
  private idLabel!: Label;
  private count!: Label;
  private renameButton!: Node;

  override render() {
    const follow = use(Follow, { events: [EventConst.RefreshGuildHallBaseInfo], run: () => this.show() });
    const rename = use(Button, { onClick: () => openView(ViewType.GuildRenameView) });
    // Anchored at the left middle, these labels grow to the right as their text gets longer. The
    // assertion is needed because the array would otherwise be typed as number[], not as a pair.
    const words = { outlineColor: colours.blueEdge, anchor: [0, 0.5] as [number, number], fontSize: 28 };
    // Kept in a field so that show can hide it from members who do not lead the guild.
    this.renameButton = <Sprite name="BtnRename" src="image/guild/btn_edit" components={[rename]} />;
    return (
      <Node name="Header" size={[750, 340]} components={[follow]}>
        <Ground src="image/guild/hall_sky" margins={{ ...fill, top: -20 }} />
        <Sprite src="image/guild/hall_scene" margins={{ centerX: 0, bottom: -2 }} />
        <Node size={[750, 180]} margins={{ centerX: 0, top: 8 }}>
          <Sprite name="Flag" ref={(flag) => (this.flag = flag)} x={-280} fit={[160, 160]} />
          <Layout type="row" spacing={10} align="center" useScale anchor={[0, 0.5]} x={-190} y={46} height={60}>
            <Caption
              name="Name"
              ref={(label) => (this.nameLabel = label)}
              fontSize={44}
              outlineColor={colours.blueEdge}
              outlineWidth={5}
              components={[use(Fit, { width: 380 })]}
            />
            {this.renameButton}
          </Layout>
          <Caption name="Id" ref={(label) => (this.idLabel = label)} {...words} x={-190} y={-8} />
          <Sprite src="image/guild/btn_members" fit={[36, 36]} x={-172} y={-50} />
          <Caption name="Count" ref={(label) => (this.count = label)} {...words} x={-146} y={-50} />
        </Node>
        <Node size={[750, 130]} margins={{ centerX: 0, bottom: 14 }}>
          {buttons.map(({ icon, dot, ...button }, index) => (
            <Node x={-288 + index * 132}>
              <HudButton icon={`image/guild/btn_${icon}`} {...button} />
              {dot && <GuildDot place={dot} x={34} y={44} />}
            </Node>
          ))}
        </Node>
      </Node>
    );
  }

  private show() {
    const { icon, name, id, members } = guild.guildData;
    this.flag.src = GuildProxy.getGuildIcon(icon);
    this.nameLabel.string = name;
    this.idLabel.string = `ID：${id}`;
    // The limit is a shared constant, not a field of the guild: 12 members read as 12 followed by
    // a slash and memberLimit.
    this.count.string = `${members.length}/${memberLimit}`;
    // Asked again at each refresh, so a change of leader shows or hides the button without
    // building the header anew.
    this.renameButton.active = isLeader();
  }
}
