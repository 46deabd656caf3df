/*
 * Shows the identity of a pet and its figures in two columns of captioned values. `render` lays
 * the captions out once and keeps references to the value labels; `onData` then fills those labels
 * whenever a record is assigned. `showRise` compares the record now held with an older one, so the
 * new record has to be assigned before it is called.
 */
import { Name } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Button, type Label, Layout, Node, Sprite, use } from "#engine";
import { aniNum2 } from "../card/riseMark.tsx";
import { formatPedigree, getPetSpeciesName } from "../model/PetsProxy.ts";
import { PetNewCtl } from "../PetNewCtl.ts";
import type { PetAdultData } from "../wire.ts";
import { Fact } from "./parts.tsx";

/**
 * Left edges of the two columns; the nature button and the level are placed by offsets from
 * `right`, past their captions.
 */
const [left, right] = [-320, 30];

/** Species, nature, pedigree, level and both scores. */
export class PetFacts extends BaseItem<PetAdultData> {
  private species!: Label;
  private natureIcon!: Sprite;
  private nature!: Label;
  private pedigree!: Label;
  private level!: Label;
  private topLevel!: Label;
  private score!: Label;
  private baseScore!: Label;

  override render() {
    // The text key is computed from the nature, so nature 3 reads `ui_pets533`. The cast hides
    // this from the type check: a new nature needs a text at 530 plus its number. The nature is
    // read at the tap, so it is that of the pet shown then.
    const explain = () => TipSuccess.show(i18n.t(`ui_pets${530 + this.data.nature}` as TextKey));
    return (
      <Node size={[690, 138]}>
        <Fact text="ui_pets370" x={left} y={46} ref={(label) => (this.species = label)} />
        <Fact text="ui_pets366" x={right} y={46} />
        <Node name="BtnNature" size={[140, 48]} x={right + 140} y={46} components={[use(Button, { onClick: explain })]}>
          <Sprite ref={(icon) => (this.natureIcon = icon)} fit={[42, 42]} x={-46} />
          <Name ref={(label) => (this.nature = label)} x={16} fontSize={28} />
        </Node>
        <Fact text="ui_pets368" x={left} ref={(label) => (this.pedigree = label)} />
        <Fact text="ui_pets367" x={right} />
        <Layout type="row" align="center" height={44} anchor={[0, 0.5]} x={right + 76}>
          <Name ref={(label) => (this.level = label)} name="PetLevel" fontSize={30} />
          <Name ref={(label) => (this.topLevel = label)} fontSize={30} />
        </Layout>
        <Fact name="Score" text="ui_pets456" x={left} y={-46} ref={(label) => (this.score = label)} />
        <Fact text="ui_pets457" x={right} y={-46} ref={(label) => (this.baseScore = label)} />
      </Node>
    );
  }

  override onData() {
    const { genus, species, nature, pedigree, lvls, score, score1 } = this.data;
    this.species.string = i18n.t(getPetSpeciesName(genus, species));
    PetNewCtl.setNewNature(this.natureIcon, this.nature, nature);
    this.pedigree.string = formatPedigree(pedigree);
    this.level.string = `${lvls[0]}`;
    // `lvls` holds the current level and then the top one; the two labels sit side by side and
    // read as, say, 12/40. They are separate so that a rise can float from the current level
    // alone.
    this.topLevel.string = `/${lvls[1]}`;
    this.score.string = `${score}`;
    this.baseScore.string = `${score1}`;
  }

  /** Floats the gains since `before` within `view`. */
  showRise(before: PetAdultData, view: Node) {
    // Each gain is new minus old: from level 12 to 22 the level label gets 10. Called before the
    // new data is in, the differences would be 0.
    const { lvls, score, score1 } = this.data;
    aniNum2(lvls[0] - before.lvls[0], this.level.node, view);
    aniNum2(score - before.score, this.score.node, view);
    aniNum2(score1 - before.score1, this.baseScore.node, view);
  }
}
