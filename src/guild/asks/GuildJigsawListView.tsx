/*
 * Lists the guild's open requests for pieces and fruit, with a button to fill each. The view opens
 * with the list reply as its data, and `draw` hands the reply's list to the rows. A later
 * `RefreshGuildJigsawAskList` brings a whole reply, which `take` puts in place of the old one.
 * Each row works out from its request what is wanted, how much of that the player holds and
 * whether the button can be pressed.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { ComHead, colours, Dialog, ItemRow, Line, Name, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, RichText, Sprite } from "#engine";
import { heldCount } from "#games/jigsaw/JigsawProxy.ts";
import { GuildProxy } from "../guild.ts";
import { PlayerName } from "../members/PlayerName.tsx";
import { PostBadge } from "../members/PostBadge.tsx";
import { fruitsHeld, giveFruit, givePiece } from "./requests.ts";
import type { GuildHelpAskEntry, GuildHelpListReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /**
     * The view does not fetch the list itself when it opens, so the opener has to pass the reply.
     */
    GuildJigsawListView: GuildHelpListReply;
  }
}

const FruitWanted = ({ fruitId, cnt }: { fruitId: number; cnt: number }) => (
  <Layout type="row" spacing={4} align="center" height={40}>
    <Line text="guild171" fontSize={22} />
    <Sprite src={getRewardObj(`fruit${fruitId}`).icon} fit={[44, 44]} />
    <Name string={`x${cnt}`} fontSize={28} />
  </Layout>
);

/**
 * A fruit request is named by its own `id`, a request for a piece by the asker's `slotId`.
 */
const give = ({ type, uid, id, slotId }: GuildHelpAskEntry) =>
  type === "fruit" ? giveFruit(uid, id) : givePiece(uid, slotId);

const GuildJigsawListItem = listRow([590, 166], (ask: GuildHelpAskEntry) => {
  const member = GuildProxy.getMemberByUid(ask.uid);
  // Undefined for a piece, which is how the rest of the row tells the two kinds apart.
  const fruit = ask.type === "fruit" ? ask.extraData : undefined;
  const held = fruit ? fruitsHeld(fruit.fruitId) : heldCount(ask.idx);
  // The button works only on another member's request and only if the player holds enough: a
  // request for 3 fruits needs 3, while a piece has no `cnt` and needs 1. The player's own request
  // is listed too, but its button is off and has no refusal text.
  const action = (
    <Node size={[124, 130]}>
      <TextButton
        name="BtnGive"
        text="guild97"
        isSmall
        size={[124, 68]}
        y={18}
        refusal={ask.uid === LoginData.uid ? undefined : "ui_chat37"}
        ref={(button) => (button.interactable = ask.uid !== LoginData.uid && held >= (fruit?.cnt ?? 1))}
        onClick={() => give(ask)}
      />
      <Line name="Held" text="guild96" values={{ 1: held }} fontSize={22} y={-38} align="center" />
    </Node>
  );
  return (
    <ItemRow
      subject={ask.id}
      size={[590, 166]}
      tile={<ComHead data={member} number="prestige" y={6} />}
      action={action}
    >
      <PlayerName player={member} />
      <PostBadge position={member.position} />
      {fruit ? (
        <FruitWanted {...fruit} />
      ) : (
        <RichText text="guild94" values={{ 1: ask.idx }} fontSize={22} color={colours.soft} align="left" isOnLight />
      )}
    </ItemRow>
  );
});

/** The open requests of all members, each with a button to give. */
export class GuildJigsawListView extends BaseView<"GuildJigsawListView"> {
  private list!: BaseList<GuildHelpAskEntry>;

  override readonly handlers: Handlers = { [EventConst.RefreshGuildJigsawAskList]: this.take };

  override render() {
    return (
      <Dialog title="guild111" width={680} onClose={() => this.close()}>
        <ListField
          item={GuildJigsawListItem}
          size={[590, 740]}
          ref={(list) => (this.list = list)}
          empty="guild_noAsks"
        />
      </Dialog>
    );
  }

  override draw() {
    this.list.replaceAll(this.data.list);
  }

  private take(reply: GuildHelpListReply) {
    // Stored before drawing because `draw` reads `data`; any later redraw then shows this list and
    // not the one the view opened with.
    this.data = reply;
    this.draw();
  }
}
