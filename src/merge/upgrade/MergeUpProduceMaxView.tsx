/*
 * Shows the picture, title, level and details of a producer that cannot be upgraded further. The
 * upgrade view opens it in its own place when the producer has no next type, and passes its data
 * on. Rendering keeps references to the empty labels and the sprite, which draw then fills from
 * the cell.
 */
import { colours, Dialog, Field, Line, Name, Rays } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite } from "#engine";
import type { MergeCell } from "../rules/types.ts";
import { pointsOf, producerPicture, titleOf } from "./producerTexts.ts";

declare module "#core/feature.ts" {
  interface Views {
    MergeUpProduceMaxView: MergeCell;
  }
}

/** A producer at its highest level. */
export class MergeUpProduceMaxView extends BaseView<"MergeUpProduceMaxView"> {
  private title!: Label;
  private picture!: Sprite;
  private level!: Label;
  private points!: Label;

  override render() {
    return (
      <Dialog width={690} titleRef={(title) => (this.title = title)} spacing={18} onClose={() => this.close()}>
        <Node size={[400, 260]}>
          <Rays side={400} />
          <Sprite ref={(picture) => (this.picture = picture)} fit={[220, 220]} />
        </Node>
        <Name name="Level" ref={(level) => (this.level = level)} />
        <Line text="mergeDes184" />
        <Field width={630}>
          <Line
            ref={(points) => (this.points = points)}
            color={colours.text}
            align="center"
            fontSize={23}
            maxWidth={590}
          />
        </Field>
      </Dialog>
    );
  }

  override draw() {
    this.title.string = titleOf(this.data);
    this.picture.src = producerPicture(this.data);
    this.level.string = i18n.t("guildGoldWash75", { 1: this.data.lvl });
    // The details share one centred label, parted by four spaces, and wrap at its maximum width.
    this.points.string = pointsOf(this.data).join("    ");
  }
}
