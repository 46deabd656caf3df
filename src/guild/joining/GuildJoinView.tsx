/*
 * Lists guilds to join and lets the player search by number, fetch another batch, found a guild or
 * be placed in one automatically. The view's data holds the current batch and found holds a search
 * result, which takes precedence in draw while it is set. Searching and cancelling change found
 * through showFromTop. Rows from GuildJoinItem report changed entries by event, and these are
 * written into both lists.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { colours, Empty, Input, Line, Panel, TextButton } from "#core/kit/index.ts";
import { ask } from "#core/net/ask.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Button, clock, type EditBox, Node, Sprite, use } from "#engine";
import { enterGuild } from "../membership.ts";
import { GuildJoinItem } from "./GuildJoinItem.tsx";
import type { GuildJoinEntry, GuildJoinListReply } from "./wire.ts";

/**
 * Opening this view requires a list reply, which becomes the data that draw falls back on.
 */
declare module "#core/feature.ts" {
  interface Views {
    GuildJoinView: GuildJoinListReply;
  }
}

/** The guilds that a player without one can search, join or apply to. */
export class GuildJoinView extends BaseView<"GuildJoinView"> {
  private baseList!: BaseList<GuildJoinEntry>;
  private searchEditBox!: EditBox;
  private searchEmpty!: Node;
  /** The result of a search, until it is cancelled. */
  private found: GuildJoinListReply | null = null;

  override readonly handlers: Handlers = { [EventConst.RefreshGuildJoinItem]: this.refreshGuildJoinItem };

  override render() {
    const cancel = use(Button, { onClick: () => this.cancelSearchClick() });
    const button = { size: [226, 96] as [number, number] };
    this.searchEmpty = <Empty name="SearchEmpty" text="guild199" active={false} />;
    return (
      <Panel title="guild1" onBack={() => this.close()}>
        <Node size={[750, 170]} margins={{ centerX: 0, top: 0 }}>
          <Line text="guild215" y={54} align="center" color={colours.text} />
          <Input
            name="Search"
            ref={(box) => (this.searchEditBox = box)}
            placeholder="guild6"
            kind="number"
            maxLength={9}
            size={[520, 76]}
            x={-90}
            y={-24}
          />
          <Sprite name="BtnCancelSearch" src="image/guild/btn_clear" x={126} y={-24} components={[cancel]} />
          <TextButton
            name="BtnSearch"
            text="guild7"
            colour="blue"
            isSmall
            x={268}
            y={-24}
            onClick={() => this.searchBtnClick()}
          />
        </Node>
        <BaseList
          ref={(list) => (this.baseList = list as BaseList<GuildJoinEntry>)}
          item={GuildJoinItem}
          spacing={12}
          margins={{ left: 25, right: 25, top: 166, bottom: 140 }}
        />
        {this.searchEmpty}
        <Node size={[750, 136]} margins={{ centerX: 0, bottom: 0 }}>
          <TextButton
            name="BtnRefresh"
            text="guild8"
            colour="blue"
            {...button}
            x={-240}
            onClick={() => this.refreshBtnClick()}
          />
          <TextButton
            name="BtnCreate"
            text="guild2"
            colour="orange"
            {...button}
            onClick={() => openView(ViewType.GuildCreateView)}
          />
          <TextButton name="BtnAuto" text="guild3" {...button} x={240} onClick={autoBtnClick} />
        </Node>
      </Panel>
    );
  }

  override draw() {
    // Only null falls back to the batch. A search that found nothing is still a result, so its
    // empty list is drawn and the notice appears.
    const { list } = this.found ?? this.data;
    this.baseList.replaceAll(list);
    this.searchEmpty.active = list.length === 0;
  }

  /**
   * The list is replaced before it is scrolled, so that index 0 means the first row of the new
   * list.
   */
  private showFromTop(found: GuildJoinListReply | null) {
    this.found = found;
    this.draw();
    this.baseList.scrollToIndex(0);
  }

  /** The guild may be in the search result and in the list that cancelling brings back. */
  private refreshGuildJoinItem({ itemID, item }: { itemID: number; item: GuildJoinEntry }) {
    // The guild is matched by id, since its place can differ between the two lists. A list without
    // that guild keeps the same entries, and found is skipped while it is null.
    for (const reply of [this.data, this.found]) {
      if (reply) reply.list = reply.list.map((entry) => (entry.id === item.id ? item : entry));
    }
    // Only this row is drawn again, so the list is not replaced while the player is reading it.
    this.baseList.refreshItem(itemID, item);
  }

  private async searchBtnClick() {
    const id = this.searchEditBox.string;
    // An empty box gets a notice and no request. The input yields a string, and the id is sent as
    // one.
    if (!id) return TipDefeat.show(i18n.t("guild193"));
    this.showFromTop(await this.until(ask("/guild/join-search", { id })));
  }

  /**
   * Returns to the batch already held in data, without asking the server again.
   */
  private cancelSearchClick() {
    this.searchEditBox.string = "";
    this.showFromTop(null);
  }

  private async refreshBtnClick() {
    // The number of the batch: when the list is read again, it must name the same guilds.
    const batch = await this.until(ask("/guild/join-list", { refresh: Math.floor(clock.now) }));
    // Found is dropped before the new batch is shown, because draw prefers a search result and
    // would hide the batch behind it. This happens only after the reply, so a failed request
    // leaves the list as it was.
    this.found = null;
    this.turnTo(batch);
    this.baseList.scrollToIndex(0);
  }
}

/**
 * Stands outside the class because it uses nothing of the view.
 */
function autoBtnClick() {
  submit(
    ServerMsg.guild_join_auto,
    {},
    {
      // The guild's `prestige` is what it demands, not the player's.
      except: ["prestige"],
      // The reply is the guild record itself here, whereas joining a chosen guild wraps it in a
      // reply with a success field. The notice does not wait for enterGuild to finish.
      onReply: (record) => {
        enterGuild(record);
        TipSuccess.show(i18n.t("guild103"));
      },
      // A failed request ends in a notice, and the player can still choose a guild from the list.
      onFail: () => TipDefeat.show(i18n.t("guild104")),
    },
  );
}
