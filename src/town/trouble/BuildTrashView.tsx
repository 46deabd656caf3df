/*
 * Fills a sheet with a row for each entry of getNowTrash and turns the view to the building of the
 * first, which is the worst. Every draw rebuilds the rows from the model, and an empty list hides
 * the sheet. During a repair or a clean-up one event moves the sheet aside; another redraws it and
 * brings it back.
 */
import { Line, Scroll } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { type Label, Layout, type Node } from "#engine";
import { nodeOf } from "../builds/nodeOf.ts";
import { forgetPostponed } from "../builds/openBuilds.ts";
import { SheetView } from "../builds/SheetView.tsx";
import { BuildTrashItem } from "./BuildTrashItem.tsx";
import { findBuilding } from "./buildings.ts";
import { getNowTrash } from "./trash.ts";

/** Lists the damage and litter that others have left on the island. */
export class BuildTrashView extends SheetView {
  private title!: Label;
  private rows!: Node;
  private list!: Node;
  /** The list's height at the opening. It keeps that, so that the next row comes to where the last one was tapped. */
  private room = 0;

  override render() {
    return this.sheet({
      titleRef: (title) => (this.title = title),
      onClose: () => this.hide(),
      children: [
        <Line text="ui_build30" />,
        <Scroll
          width={710}
          most={560}
          spacing={10}
          ref={(column) => (this.rows = column)}
          scrollRef={({ node }) => (this.list = node)}
        />,
      ],
    });
  }

  override readonly handlers = {
    [EventConst.IslandCloseTrashView]: this.stepAside,
    [EventConst.RefreshTrashView]: this.refresh,
  };

  override onOpen() {
    super.onOpen();
    // Forgets the height of an earlier opening, which could be too tall for a shorter list.
    this.room = 0;
  }

  override onClose() {
    forgetPostponed();
  }

  private refresh() {
    this.draw();
    this.comeBack();
  }

  override draw() {
    const trash = getNowTrash();
    const [worst] = trash;
    if (!worst) return this.hide();
    this.title.values = { 1: trash.length };
    this.title.text = "ui_build36";
    this.rows.removeChildren();
    for (const entry of trash) this.rows.add(<BuildTrashItem entry={entry} />);
    // The rows must be laid out now, because the height is read right below.
    this.rows.getComponent(Layout)!.refresh();
    // The height can grow but not shrink: if 480 was kept and fewer rows need 320, it stays 480.
    this.room = this.list.height = Math.max(this.room, this.list.height);
    // An advert has no `buildId`; its own id is that of the shop.
    const id = "buildId" in worst ? worst.buildId : worst.id;
    this.lookAt(nodeOf(id), Boolean(findBuilding(id)?.repairTime));
  }
}
