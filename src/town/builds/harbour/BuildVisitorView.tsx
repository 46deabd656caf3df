/*
 * Draws the harbour's sheet with the visitor flow and two upgrade rows, and buys levels for either
 * row. The figures come from islandData.visitorInfo, so each reply is stored there before draw
 * reads it again. Opening the sheet requests fresh figures; a purchase passes the cost check and
 * the server, then stores growth, prestige and visitor info in turn. The ranking places gained add
 * up over the purchases and are told once, when the sheet closes.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Field, Line, Name } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum, formatNumAccuracy, toPercent } from "#core/utils/numbers.ts";
import { endFinger } from "#core/view/hands.ts";
import { type Label, Layout } from "#engine";
import { islandData, refreshIslandData } from "../../model/IslandProxy.ts";
import { takeGrowth, takePrestige, tellRank } from "../growth.ts";
import { GoalGuide, harbourGuide } from "../guide.ts";
import { type Track, UpgradeRow } from "../levels/UpgradeRow.tsx";
import { canPay, offerMore } from "../payment.ts";
import { SheetView } from "../SheetView.tsx";

/** The harbour's upgrades: how often ships come, and how many people they bring. */
enum Kind {
  /**
   * The numbers are positions in the lists of visitorInfo and in rows, and the member names end
   * the icon paths, as in image/build/image/stream. Renaming or renumbering a member therefore
   * changes what the rows show.
   */
  stream = 0,
  capacity = 1,
}

/** Truncates to one decimal, after removing floating-point noise. */
const percent = (share: number) => formatNumAccuracy(toPercent(share), 1);

/** The harbour's upgrades, which bring more visitors. */
export class BuildVisitorView extends SheetView {
  private flow!: Label;
  /**
   * Filled by the refs in render and indexed by Kind, so draw needs render to have run.
   */
  private rows: UpgradeRow[] = [];

  override render() {
    const row = (kind: Kind, title: TextKey, buttonName: string) => (
      <UpgradeRow
        ref={(made) => (this.rows[kind] = made)}
        title={title}
        icon={`image/build/image/${Kind[kind]}`}
        buttonName={buttonName}
        onClick={() => this.onClickBtnUpgrade(kind)}
      />
    );
    return this.sheet({
      title: "ui_visitor1",
      onClose: () => this.hide(),
      children: [
        <Layout type="row" align="center" spacing={14} height={50}>
          <Name text="ui_visitor2" fontSize={30} />
          <Name ref={(label) => (this.flow = label)} fontSize={30} />
          <Line text="ui_visitor3" />
        </Layout>,
        <Field width={726} spacing={8}>
          {row(Kind.stream, "ui_visitor4", "BtnUpgrade")}
          {row(Kind.capacity, "ui_visitor6", "BtnCapacity")}
        </Field>,
      ],
    });
  }

  override onOpen() {
    super.onOpen();
    this.lookAt("visitor");
    const { islandIdx: islandId } = islandData;
    HttpServer._ins.getReq(ServerMsg.island_visitor_show, { islandId }, (reply) => {
      // The player may have left for another island before the reply came. Its figures would then
      // overwrite those of the island now shown.
      if (islandData.islandIdx !== islandId) return;
      refreshIslandData(reply);
      EventCenter.dispatchEvent(EventConst.RefreshVisitorQipao);
      this.draw();
    });
  }

  override onEffectComplete() {
    services.showGuide?.(harbourGuide, 0, this.hideAfterUse);
    services.showGuide?.(GoalGuide.visitorCapacity, 2, this.hideAfterUse);
  }

  override onCloseBefore() {
    super.onCloseBefore();
    this.widenLight();
  }

  override onClose() {
    Global.isNewGoalGuide = false;
    tellRank();
  }

  override draw() {
    const { flow, vals } = islandData.visitorInfo;
    // A share that is missing from the list counts as 0.
    const [stream = 0, capacity = 0] = vals;
    this.flow.string = i18n.t("ui_build18", { 1: flow });
    this.rows[Kind.stream]!.data = track(Kind.stream, i18n.t("petrate0017", { 1: percent(stream) }));
    this.rows[Kind.capacity]!.data = track(Kind.capacity, i18n.t("petrate0018", { 1: percent(capacity) }));
  }

  private onClickBtnUpgrade(kind: Kind) {
    const { costType, costNum, lvls } = islandData.visitorInfo;
    const [type = "", cost = 0] = [costType[kind], costNum[kind]];
    endFinger();
    // A player who can't pay leaves the sheet: it hides, and offerMore takes over with the cost
    // type that is lacking.
    if (!canPay(type, cost)) {
      this.hide();
      return offerMore(type);
    }
    const name = kind === Kind.stream ? "stream" : "capacity";
    // The level the player sees goes along as fromLvl. The const assertion keeps the type of name
    // at its two words, where a plain object would widen it to string.
    const params = { islandId: islandData.islandIdx, type: name, fromLvl: lvls[kind] ?? 0 } as const;
    submit(ServerMsg.island_visitor_upgrade, params, {
      holdPrestige: true,
      onReply: (reply) => {
        takeGrowth(reply);
        // takeGrowth leaves the prestige out, so it is taken separately. It flies from the badge
        // of the row that was pressed, or is just announced by an event if that badge is no longer
        // on screen.
        takePrestige(reply, this.rows[kind]?.badge);
        services.showRankChangUpView?.();
        // Has to come before draw, which reads the new levels and prices from islandData and not
        // from the reply.
        refreshIslandData({ visitorInfo: reply.visitorInfo });
        EventCenter.dispatchEvent(EventConst.RefreshVisitorQipao);
        this.draw();
      },
    });
  }
}

/** A capacity level requires a level of the ships' dispatch. */
function track(kind: Kind, value: string): Track {
  const { lvls, stages, vals, nextVals, costType, costNum, addPrestige, addSpeeds } = islandData.visitorInfo;
  // With a share of 0.12 now and 0.15 at the next level, the gain is about 0.03 and is shown as a
  // percentage with a plus sign. A gain of 0 or less, as when the next value is missing, leaves
  // the label empty.
  const gain = (nextVals[kind] ?? 0) - (vals[kind] ?? 0);
  // The third entry of nextVals is no share but the dispatch level that the next capacity level
  // requires. If it is 4 while the dispatch stands at 3, the capacity row names the required level
  // and gets no price. The dispatch row itself needs 0.
  const needs = kind === Kind.capacity ? (nextVals[2] ?? 0) : 0;
  const isOpen = (lvls[Kind.stream] ?? 0) >= needs;
  return {
    level: lvls[kind] ?? 0,
    stage: stages[kind]!,
    value,
    gain: gain > 0 ? `+${percent(gain)}%` : "",
    label: isOpen ? i18n.t("ui_build19") : i18n.t("ui_build60", { 1: formatNum(needs) }),
    price: isOpen ? { type: costType[kind] ?? "", val: costNum[kind] ?? 0 } : undefined,
    prestige: addPrestige[kind] ?? 0,
    income: addSpeeds[kind] ?? 0,
  };
}
