/*
 * Places the guild's activity points on a bar and sets the reward boxes along it, each at the
 * share of the bar its need takes. RefreshGuildExpBox makes the card read guild.guildData again
 * and lay out the whole row, which is how a claim made in a GuildExpBoxItem reaches it. The items
 * come from a pool and carry no lasting tie to a box.
 */
import { Caption, colours, Follow, IconButton, Line } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { Component, instantiate, type Label, Pool, Sprite, use } from "#engine";
import { guild } from "../guild.ts";
import { GuildExpBoxItem } from "./GuildExpBoxItem.tsx";
import { HallCard } from "./HallCard.tsx";
import { TipBar } from "./TipBar.tsx";

function showHelp() {
  const desc = (["guild61", "guild62", "guild63"] as const).map((key) => i18n.t(key)).join("\n");
  openView(ViewType.ComHelp, [{ title: i18n.t("guild60"), desc }]);
}

/** The guild's activity level, and the bar with its boxes. */
export class ActivityCard extends Component {
  private level!: Label;
  private bar!: TipBar;
  private items: GuildExpBoxItem[] = [];
  private expBoxItemPool = new Pool(() => instantiate(GuildExpBoxItem));

  override render() {
    const follow = use(Follow, { events: [EventConst.RefreshGuildExpBox], run: () => this.show() });
    return (
      <HallCard name="Activity" text="guild108" components={[follow]}>
        <IconButton name="BtnHelp" kind="info" x={-66} y={88} scale={0.7} onClick={showHelp} />
        <Sprite src="image/guild/level" x={-286} y={-4}>
          <Caption name="Level" ref={(label) => (this.level = label)} fontSize={42} outlineColor={colours.orangeEdge} />
        </Sprite>
        <Line text="guild107" x={-286} y={-76} fontSize={24} align="center" />
        <TipBar ref={(bar) => (this.bar = bar)} x={-212} y={-38} width={500} />
      </HallCard>
    );
  }

  override onDestroy() {
    this.expBoxItemPool.clear();
  }

  private show() {
    const { exp, expLvl, expBeginNum, expBoxs } = guild.guildData;
    const { bar, expBoxItemPool: pool } = this;
    // The bar runs from expBeginNum to the need of the last box, so expBoxs must be in rising
    // order of need. Beginning at 100 with a last box at 500, the span is 400 and 300 points give
    // (300 - 100) / 400 = 0.5. Without boxes the span is not positive, and the share is 1: a full
    // bar.
    const span = (expBoxs.at(-1)?.need ?? 0) - expBeginNum;
    const share = (points: number) => (span > 0 ? (points - expBeginNum) / span : 1);
    this.level.string = String(expLvl);
    bar.show(exp, share(exp));
    // The old items go back before new ones are taken, so a refresh can reuse them.
    for (const item of this.items.reverse()) pool.put(item);
    this.items = expBoxs.map((box, index) => {
      const item = pool.take();
      // The share becomes a distance from the bar's left end: 0.5 on a width of 500 is x = 250.
      Object.assign(bar.node.add(item.node), { name: `ExpBox${index}`, x: share(box.need) * bar.node.width });
      item.show(box);
      return item;
    });
  }
}
