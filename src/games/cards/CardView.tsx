/*
 * Shows the staff hall as two sections, owned cards and cards still missing, with a counter above
 * and the way to the pack shop below. draw rebuilds the sections from the shared record, while two
 * events refresh just the counter or the shop's dot. The built lists are kept in `lists`, through
 * which the guide finds the card to point at. On opening, a player at the guide's card step has
 * that card scrolled into view before the guide appears.
 */
import { Caption, colours, Dot, Panel, SectionTitle, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { tgaLog } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, ScrollView, Sprite } from "#engine";
import { CardItem } from "./CardItem.tsx";
import { card, showPackShop, staffCards } from "./card.ts";
import { canUpgrade, isOwned, packDotIndex, type StaffCard } from "./wire.ts";

const firstCardStep = 2;
const listWidth = 680;
const titleHeight = 70;

/**
 * Sorting changes the array it is given. initView passes the fresh arrays that filter makes, so
 * the stored order of the cards stays as it was.
 */
const CardList = ({ cards }: { cards: StaffCard[] }) => (
  <Layout type="grid" spacing={14} width={listWidth}>
    {cards
      .sort((a, b) => a.id - b.id)
      .map((data) => (
        <CardItem name={`Card${data.id}`} data={data} />
      ))}
  </Layout>
);

/** The hall: the player's staff, and those still to be found. */
export class CardView extends BaseView {
  override readonly handlers = {
    [EventConst.CardViewRefreshCnt]: this.initCnt,
    [EventConst.RefreshRedPoint]: this.showPackDot,
  };
  override readonly record = staffCards;
  private scrollView!: ScrollView;
  private sections!: Node;
  /**
   * Holds only sections that have cards. If nothing is owned yet, index 0 is the section of
   * missing cards.
   */
  private lists: Node[] = [];
  private countLabel!: Label;
  private packDot!: Dot;

  override render() {
    return (
      <Panel title="card26" onBack={() => this.close()}>
        <Sprite src="image/kit/pill" size={[280, 52]} margins={{ centerX: 0, top: 12 }}>
          <Caption
            name="Collected"
            ref={(made) => (this.countLabel = made)}
            fontSize={28}
            outlineColor={colours.pillEdge}
          />
        </Sprite>
        <ScrollView ref={(made) => (this.scrollView = made)} margins={{ left: 20, right: 20, top: 72, bottom: 150 }}>
          <Layout
            ref={({ node }) => (this.sections = node)}
            type="column"
            align="center"
            spacing={12}
            width={710}
            paddingBottom={16}
          />
        </ScrollView>
        <Node size={[320, 96]} margins={{ centerX: 0, bottom: 32 }}>
          <TextButton name="BtnDraw" text="card29" colour="orange" size={[320, 96]} onClick={() => this.drawCards()} />
          <Dot name="PackDot" ref={(dot) => (this.packDot = dot)} x={146} y={38} />
          <Hosted item="PaidVipTipDouble" x={-230} y={-34} scale={0.8} />
        </Node>
      </Panel>
    );
  }

  override async onOpen() {
    const guide = GuideEventType.GuideUnlockHall;
    if (services.getGuideStep?.(guide) !== firstCardStep) return;
    // Touches are blocked during the wait and the scrolling. The finally block lifts this even if
    // a step throws, as the hall would otherwise stay locked.
    const uncover = coverTouches(this);
    try {
      await this.after(0.2);
      this.bringIntoSight(this.getGuideNode()!);
    } finally {
      uncover();
    }
    // Comes after the scrolling, so the guide finds its card in place. If the wait throws, it is
    // not shown.
    services.showGuide?.(guide, firstCardStep);
  }

  override draw() {
    this.initView();
    this.showPackDot();
  }

  /** A card's node; a section or position past the last gives the last. */
  getListItem(section: number, position: number) {
    // With a single section, asking for section 1 gives that one. With no cards at all the result
    // is null.
    const cells = (this.lists[section] ?? this.lists.at(-1))?.children;
    return cells?.[position] ?? cells?.at(-1) ?? null;
  }

  /** The first card that can be unlocked or upgraded: since the guide broke off, the player may have drawn more. */
  getGuideNode() {
    const items = this.lists.flatMap((list) => list.findComponents(CardItem));
    // If no card is ready, the guide falls back on the first card of the first section.
    return items.find(({ data }) => canUpgrade(data))?.node ?? this.getListItem(0, 0);
  }

  private bringIntoSight(card: Node) {
    // `y + height` is the upper edge of each box. With the view's edge at 1000 and the card's at
    // 400, the offset is 1000 - 400 - 70 = 530, which leaves the card 70 below the edge, with room
    // for its section title. The distance is taken on screen, so it equals the offset only while
    // the list is still at its top.
    const [top, cardTop] = [this.scrollView.node, card].map(({ worldBox: { y, height } }) => y + height) as [
      number,
      number,
    ];
    this.scrollView.scrollToOffset({ y: top - cardTop - titleHeight });
  }

  private initView() {
    const { cards } = card.cardData;
    const groups = [
      ["card1", cards.filter(isOwned)],
      ["card2", cards.filter((one) => !isOwned(one))],
    ] as const;
    this.sections.removeChildren();
    // Emptied together with the sections, or getListItem and getGuideNode would search nodes that
    // have been removed.
    this.lists = [];
    for (const [title, members] of groups) {
      // An empty group gets neither a title nor an entry in `lists`.
      if (members.length === 0) continue;
      this.sections.add(<SectionTitle name="CardLine" text={title} />);
      this.lists.push(this.sections.add(<CardList cards={members} />));
    }
    this.initCnt();
  }

  private initCnt() {
    const { cards } = card.cardData;
    // Counts unlocked cards only, which is stricter than isOwned: a card at level 0 with 5 pieces
    // stands in the first section but is not counted here.
    const values = { 1: cards.filter(({ lvl }) => lvl > 0).length, 2: cards.length };
    Object.assign(this.countLabel, { values, text: "card38" });
  }

  private showPackDot() {
    this.packDot.count = Boolean(LoginData.loginDot[packDotIndex]);
  }

  private drawCards() {
    tgaLog("card", { manage_redbag: 1 });
    return showPackShop();
  }
}
