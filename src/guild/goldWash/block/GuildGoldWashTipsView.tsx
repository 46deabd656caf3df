/*
 * Tells the player which block they defend already and offers to go there. The block's dialog
 * opens it in place of the team choice when `myDefense.block` is set. The id is read once while
 * rendering, and the button uses that same id.
 */
import { colours, Dialog, Field, Line, Name, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { focusBlock } from "../enter.ts";
import { goldWashState } from "../GuildGoldWashCtl.ts";
import { blockTitle } from "./parts.tsx";

/** Tells a player who wants a second post where they defend already. */
export class GuildGoldWashTipsView extends BaseView {
  override render() {
    const { map, myDefense } = goldWashState();
    const blockId = myDefense.block;
    // The map may hold no block under this id, in which case the name stays empty.
    const block = map[blockId];
    return (
      <Dialog title="guildGoldWash59" onClose={() => this.close()}>
        <Line text="guildGoldWash60" color={colours.text} fontSize={30} />
        <Field>
          <Line text="guildGoldWash61" />
          <Name name="BlockName" string={block ? blockTitle(block) : ""} />
        </Field>
        <TextButton name="BtnShow" text="limit_rank08" colour="orange" onClick={() => this.showBlock(blockId)} />
      </Dialog>
    );
  }

  private showBlock(blockId: number) {
    this.close();
    // The block's dialog is still open beneath this one, so both have to go before the map turns
    // to the defended block.
    UIView._ins.destroyView(ViewType.GuildGoldWashInfoView);
    focusBlock(blockId);
  }
}
