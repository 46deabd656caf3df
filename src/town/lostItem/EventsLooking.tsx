/*
 * Draws the lost-item dialog from questStatus(), which works the state out afresh from
 * islandData.lostItem, the found mark and the time left. The rows and buttons are rebuilt on each
 * draw, and RefreshEventsLookingGate triggers another one while the view listens. Replies to the
 * begin and end requests pass through takeQuest, which stores the new quest and tells the gate to
 * refresh. Drawing has a side effect: an offered quest is begun on the server as soon as it is
 * shown.
 */
import { EarnedReward } from "#core/data/earned.ts";
import type { LostItem } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import {
  colours,
  Dialog,
  Field,
  ItemRow,
  Line,
  Name,
  RewardCell,
  TextButton,
  Tile,
  VideoButton,
} from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Layout, Node, RichText, Skeleton, use } from "#engine";
import { islandData } from "../model/IslandProxy.ts";
import { QuestStatus } from "../rules/statuses.ts";
import { forgetFound, lostThingPicture, questStatus } from "./quest.ts";

/**
 * A status without an entry speaks ui_lost2, and draw() then also adds the ui_lost8 line, so a new
 * entry here removes that line too.
 */
const speeches: Partial<Record<QuestStatus, TextKey>> = {
  [QuestStatus.found]: "ui_lost3",
  [QuestStatus.failed]: "ui_lost15",
};

/**
 * The callback gives 0 while the quest is failed and 1 in any other state, worked out anew at each
 * call.
 */
const secondTry = new EarnedReward(() => Number(questStatus() !== QuestStatus.failed));

function takeQuest({ lostItem }: { lostItem: LostItem }) {
  secondTry.done();
  islandData.lostItem = lostItem;
  EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh);
}

/** The visitor who has lost something: asks for help, thanks the finder, or leaves sadly. */
export class EventsLooking extends BaseView {
  override readonly hasBanner = true;
  override readonly handlers = { [EventConst.RefreshEventsLookingGate]: this.draw };
  private rows!: Node;
  private buttons = <Layout type="row" align="center" spacing={28} height={96} />;

  override render() {
    return (
      <Dialog title="ui_lost1" spacing={22} onClose={() => this.close()}>
        <Name text="ui_lost14" align="center" components={[use(MenuCover, {})]} />
        <Field ref={(rows) => (this.rows = rows)} />
        {this.buttons}
      </Dialog>
    );
  }

  override draw() {
    const status = questStatus();
    // Leaves before the rows are touched, so the button cases further down never meet this status.
    if (status === QuestStatus.none) return this.close();
    this.rows.removeChildren();
    this.rows.add(<Speech status={status} />);
    this.rows.add(<Thing isFound={status === QuestStatus.found} />);
    if (!speeches[status]) this.rows.add(<Line text="ui_lost8" />);
    this.buttons.removeChildren();
    for (const button of this.buttonsFor(status)) this.buttons.add(button);
    // Showing an offered quest accepts it.
    if (status !== QuestStatus.offered) return;
    // Drops a mark that an earlier quest left on the device before the new search begins.
    forgetFound();
    // takeQuest dispatches the gate's event, not the one this view handles, so it does not itself
    // redraw the offer as a running search.
    submit(ServerMsg.lost_item_begin, {}, { onReply: takeQuest });
  }

  private buttonsFor(status: QuestStatus): Node[] {
    const search = (text: TextKey) => (
      <TextButton name="BtnMain" text={text} colour="orange" onClick={() => this.close()} />
    );
    const refuse = (text: TextKey) => (
      <TextButton name="BtnRefuse" text={text} colour="blue" onClick={() => this.endQuest("false")} />
    );
    if (status === QuestStatus.found) {
      return [<TextButton name="BtnMain" text="ui_lost16" onClick={() => this.endQuest("true")} />];
    }
    if (status === QuestStatus.searching) return [refuse("ui_lost19"), search("ui_lost18")];
    if (status === QuestStatus.offered) return [search("ui_lost13")];
    // What remains is a failed quest: give it up, or watch a video for a second search.
    return [
      refuse("ui_lost20"),
      <VideoButton
        name="BtnMain"
        text="ui_lost17"
        size={[280, 96]}
        tag={ServerMsg.lost_item_begin}
        earned={secondTry}
        onReward={() => this.tryAgain()}
      />,
    ];
  }

  private tryAgain() {
    // The same request as the one draw() sends for an offer, but here the dialog closes once the
    // new quest is stored, so that the player can go and search.
    submit(
      ServerMsg.lost_item_begin,
      {},
      {
        onReply: (reply) => {
          takeQuest(reply);
          this.close();
        },
      },
    );
  }

  /**
   * Serves both outcomes: "true" when the thing was found, "false" when the player gives up. They
   * are strings because the endpoint declares its parameter that way.
   */
  private endQuest(success: "true" | "false") {
    claim(
      ServerMsg.lost_item_end,
      { success },
      {
        onReply: (reply) => {
          // The device mark goes before takeQuest, whose event makes the gate work out its status
          // again, partly from that mark.
          forgetFound();
          // Written before the event, so that its listeners can read the new values.
          Object.assign(islandData, { satisfaction: reply.satisfaction, happy: reply.happy });
          EventCenter.dispatchEvent(EventConst.RefreshSatisfaction);
          takeQuest(reply);
          this.close();
        },
      },
    );
  }
}

function Speech({ status }: { status: QuestStatus }) {
  const { id, params } = islandData.lostItem;
  // The two become values 1 and 2 of the speech. With a shorter list the defaults keep undefined
  // out of i18n.t.
  const [homeland = "", thing = ""] = params;
  const animation = status === QuestStatus.found ? "cheer" : "idle";
  const visitor = (
    <Node size={[140, 200]}>
      <Skeleton src="spine/person" skin={String(id)} animation={animation} y={-96} scale={1.3} />
    </Node>
  );
  return (
    <ItemRow size={[540, 230]} tile={visitor}>
      <RichText
        name="Desc"
        text={speeches[status] ?? "ui_lost2"}
        values={{ 1: i18n.t(homeland), 2: i18n.t(thing) }}
        align="left"
        fontSize={30}
        lineHeight={42}
        color={colours.text}
        isOnLight
      />
    </ItemRow>
  );
}

/** The lost item, or the reward for it. */
function Thing({ isFound }: { isFound: boolean }) {
  const { name, rewards } = islandData.lostItem;
  // Takes the first reward alone: an entry of 50 under key "a" gives ["a", 50]. Before the find,
  // or with no rewards, reward is undefined and the picture of the thing is shown instead.
  const [reward] = isFound ? Object.entries(rewards) : [];
  const tile = reward ? (
    <RewardCell data={{ type: reward[0], cnt: reward[1] }} />
  ) : (
    <Tile src={lostThingPicture()} colour="blue" />
  );
  return (
    <ItemRow tile={tile} colour={isFound ? "orange" : undefined}>
      {reward ? <Name text="ui_lost6" /> : <Line text="ui_lost5" />}
      {reward ? <Line text="ui_lost10" values={{ 1: i18n.t(name) }} /> : <Name text={name} />}
    </ItemRow>
  );
}
