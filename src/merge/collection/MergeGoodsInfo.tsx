/*
 * Describes one item, with the levels of its chain and up to three sources that yield it. `draw`
 * finds the chain in the atlas, asks `sourcesOf` for the sources and rebuilds the column from the
 * top down. A tap on a source goes through `openSource`, which leads to the producer's details,
 * the gift shop or this same view for the source.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, Field, Line, Name, SectionTitle, TextButton, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Button, clock, Layout, type Node, use } from "#engine";
import { openDetails } from "../board/selectionActions.ts";
import { itemPicture, MergeProxy } from "../model/MergeProxy.ts";
import { mergeData } from "../model/mergeData.ts";
import { chestType, idOf } from "../rules/items.ts";
import type { MergeCell, MergeItem } from "../rules/types.ts";
import { LevelTile } from "./LevelTile.tsx";
import { type Source, sourcesOf } from "./sources.ts";

/**
 * Merged interfaces may repeat a property only with an identical type, so this entry has to agree
 * with the one in `contracts.ts`.
 */
declare module "#core/feature.ts" {
  interface Views {
    MergeGoodsInfo: MergeItem & Partial<MergeCell>;
  }
}

const perLine = 4;

const showPack = (id: number) => DataProxy.gotoAimNew("mergeWelfare_hand", { id });

/** One item with its chain, and what makes it. */
export class MergeGoodsInfo extends BaseView<"MergeGoodsInfo"> {
  private column!: Node;

  // A source can be upgraded while this view stays open behind the upgrade view.
  override readonly handlers = { [EventConst.MergeRegreshData]: this.draw };

  override render() {
    return (
      <Dialog title="mergeDes166" width={660} onClose={() => this.close()}>
        <Layout type="column" align="center" spacing={18} width={600} ref={({ node }) => (this.column = node)} />
      </Dialog>
    );
  }

  private get chain() {
    return mergeData.atlas.find(({ type }) => type === this.data.type);
  }

  override draw() {
    const info = MergeProxy.getSelectTipInfo(this.data);
    // `chain` is undefined if the atlas lacks the item's type. `sourcesOf` then answers with a
    // single chest of level 1.
    const sources = sourcesOf(mergeData, this.chain);
    const parts = [
      info && <Name name="Name" string={info.title} fontSize={40} />,
      info && <Line string={info.des} align="center" maxWidth={560} />,
      this.renderChain(),
      sources.length > 0 && <SectionTitle text="mergeDes167" />,
      <Layout name="Sources" type="row" align="center" spacing={20} height={124} active={sources.length > 0}>
        {sources.map((source, index) => (
          <Tile
            name={`Source${index}`}
            src={itemPicture(source)}
            colour="blue"
            size={[124, 124]}
            components={[use(Button, { onClick: () => this.openSource(source) })]}
          />
        ))}
      </Layout>,
      this.data.produce && LoginData.paid?.switch && (
        <TextButton
          name="BtnMore"
          text="mergeDes168"
          colour="orange"
          onClick={() => DataProxy.gotoAimNew("mergeWelfare")}
        />
      ),
    ];
    this.column.removeChildren();
    // Parts that do not apply are false or undefined and are skipped, so they leave no gap in the
    // column.
    for (const part of parts) if (part) this.column.add(part);
  }

  private renderChain() {
    const { type, lvl: ownLvl } = this.data;
    const tiles = (this.chain?.list ?? []).map(({ lvl }) => {
      const isOwn = lvl === ownLvl;
      // Any state but 0 counts as found, so a level whose reward is still unclaimed shows its
      // picture here, though the atlas hides it until the claim.
      const isFound = Boolean(mergeData.mergeUnlockAtlas[idOf({ type, lvl })]);
      return <LevelTile name={`Level${lvl}`} item={{ type, lvl }} isKnown={isOwn || isFound} isMarked={isOwn} />;
    });
    // Six tiles make two lines: indexes 0 to 3, then 4 and 5.
    const lines = Array.from({ length: Math.ceil(tiles.length / perLine) }, (_, line) => (
      <Layout type="row" align="center" spacing={14} height={124}>
        {tiles.slice(line * perLine, (line + 1) * perLine)}
      </Layout>
    ));
    return <Field width={592}>{lines}</Field>;
  }

  private openSource(source: Source) {
    // Only sources on the board carry `pos`, which the upgrade view needs. A producer in the bag
    // falls through to the cases below.
    if ("pos" in source && source.produce) return openDetails(source.pos, source);
    if (source.type === chestType) return showPack(idOf(source));
    // The source is shown in the same type of view, so this one closes first and the next opens
    // after a short delay.
    this.close();
    clock.after(100, () => openView(ViewType.MergeGoodsInfo, source));
  }
}
