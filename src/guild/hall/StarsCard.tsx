/*
 * Draws a seat for each weekly star that has a holder, with the member's head picture and a title.
 * The seats table decides which stars exist and in what order; draw looks up each one in
 * guild.guildData and rebuilds the row on RefreshGuildHallBaseInfo. Tapping a seat explains it
 * through onExplain, and the button beside the row fetches the rewards and then opens their view.
 */
import { colours, Follow, HudButton, Line } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { URLHeadImg } from "#core/utils/heads.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, Layout, Node, Sprite, use } from "#engine";
import { GuildDot } from "../GuildDot.tsx";
import { askAsMember, GuildProxy, guild } from "../guild.ts";
import type { GuildStarsRecord } from "../stars/wire.ts";
import { HallCard } from "./HallCard.tsx";

/**
 * Each star is both the key into guildStars and the name of its node. Four seats fill 4 * 124 + 3
 * * 14 = 538 of the row, so a fifth would need room.
 */
const seats: { star: keyof GuildStarsRecord; title: TextKey; about: TextKey }[] = [
  { star: "starActive", title: "guild242", about: "guild245" },
  { star: "starRace", title: "guild243", about: "guild246" },
  { star: "starTask", title: "guild244", about: "guild247" },
  { star: "starOctopus", title: "guild264", about: "guild261" },
];

const showRewards = async () => openView(ViewType.GuildStarRewardView, await askAsMember("/guild/star-show", {}));

/** This week's best members. */
export class StarsCard extends Component {
  /**
   * The parent must supply this, as a tap on a seat calls it without a check.
   */
  onExplain!: (seat: Node, text: string) => void;
  private row!: Node;

  override render() {
    const follow = use(Follow, { events: [EventConst.RefreshGuildHallBaseInfo], run: () => this.draw() });
    return (
      <HallCard name="Stars" text="guild211" height={216} components={[follow]}>
        <Layout
          ref={({ node }) => (this.row = node)}
          type="row"
          spacing={14}
          align="center"
          x={-64}
          y={-28}
          height={140}
        />
        <HudButton name="BtnStars" icon="image/guild/btn_stars" text="guild235" x={280} y={-14} onClick={showRewards} />
        <GuildDot place="star" x={314} y={30} />
      </HallCard>
    );
  }

  private draw() {
    const { guildStars } = guild.guildData;
    // Without this, every refresh would add a second set of seats beside the first.
    this.row.removeChildren();
    for (const { star, title, about } of seats) {
      const uid = guildStars[star];
      // Only a missing star is skipped. A holder whose uid is not above 0 still gets a seat, with
      // a stock picture for the head.
      if (uid === undefined) continue;
      const holder = GuildProxy.getMemberByUid(uid);
      // The handler names seat before it is declared, which works because it runs at a tap, when
      // seat has its value.
      const explain = use(Button, { onClick: () => this.onExplain(seat, i18n.t(about)) });
      const seat = this.row.add(
        <Node name={star} size={[124, 140]} components={[explain]}>
          <Sprite
            name="Head"
            src={holder.uid > 0 ? URLHeadImg(holder.headImg) : "image/guild/merge/gN_item4"}
            size={[84, 84]}
            y={18}
          />
          <Sprite src="image/guild/star_seat" y={16} />
          <Line text={title} y={-56} fontSize={24} color={colours.text} align="center" />
        </Node>,
      );
    }
  }
}
