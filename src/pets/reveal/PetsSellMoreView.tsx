/*
 * Lists the released pets in a dialog, previews some of the rewards, and presents all of them when
 * the player leaves. `render` builds empty containers and keeps references to them; `onOpen` then
 * fills them from `this.data`, so it depends on `render` having run. The dialog's close and the
 * button both end in `collect`, so the rewards are presented whichever one the player uses.
 */
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import {
  Caption,
  colours,
  Dialog,
  Fit,
  Line,
  Name,
  PetsQualityItem,
  PetTile,
  RewardRow,
  Scroll,
  SectionTitle,
  TextButton,
} from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite, use } from "#engine";
import type { ManyOpenReply } from "../box/wire.ts";

type SoldPets = ManyOpenReply["delPetList"];

declare module "#core/feature.ts" {
  interface Views {
    PetsSellMoreView: { list: SoldPets; data: Pick<ManyOpenReply, "rewardsList"> };
  }
}

/**
 * Keyed by `sellType`. The `ground` completes the image path of the mark, so "blue" loads
 * `mark_blue`.
 */
const fates = {
  1: { name: "eBlueNode", ground: "blue", text: "ui_pets521", edge: colours.blueEdge },
  2: { name: "eRedNode", ground: "red", text: "ui_pets522", edge: colours.redEdge },
} as const;

function PetSellItem({ sold }: { sold: SoldPets[number] }) {
  // A `sellType` without an entry in `fates` gives undefined here, and the row is then drawn
  // without a mark.
  const fate = fates[sold.sellType];
  return (
    <Sprite name="PetSellItem" src="image/kit/row" size={[540, 150]}>
      <PetTile hasBadge={false} data={sold} x={-202} y={2} scale={0.52} />
      <PetsQualityItem data={sold} anchor={[0, 0.5]} x={-262} y={52} scale={0.8} />
      <Name string={sold.name} anchor={[0, 0.5]} x={-134} y={24} components={[use(Fit, { width: 200 })]} />
      <Line text="ui_pets441" values={{ 1: sold.score }} anchor={[0, 0.5]} x={-134} y={-22} />
      {fate && (
        <Sprite name={fate.name} src={`image/pets/home/mark_${fate.ground}`} x={170}>
          <Caption text={fate.text} fontSize={26} outlineColor={fate.edge} />
        </Sprite>
      )}
    </Sprite>
  );
}

/** Lists the pets that had to leave the roster when several boxes were opened. */
export class PetsSellMoreView extends BaseView<"PetsSellMoreView"> {
  private rows!: Node;
  private eTipNode!: Node;
  private rewards!: Node;
  private eBtnLabel!: Label;

  override render() {
    this.eTipNode = <SectionTitle name="eTipNode" text="ui_pets523" />;
    this.rewards = <Node name="Rewards" size={[540, 130]} />;
    return (
      <Dialog title="ui_pets519" spacing={18} onClose={() => this.collect()}>
        <Line text="ui_pets520" maxWidth={560} align="center" />
        <Scroll most={500} ref={(column) => (this.rows = column)} />
        {this.eTipNode}
        {this.rewards}
        <TextButton
          name="BtnReward"
          text="ui_main9"
          labelRef={(label) => (this.eBtnLabel = label)}
          onClick={() => this.collect()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // Old rows go first, because a second opening would otherwise add its pets below the earlier
    // ones.
    this.rows.removeChildren();
    for (const sold of this.data.list) this.rows.add(<PetSellItem sold={sold} />);
    // The dialog has room for a preview of two rewards; `collect` still passes on the full list.
    // With no rewards, the heading and the row are both hidden and the button takes its other
    // label.
    const shown = this.data.data.rewardsList.slice(0, 2);
    this.eTipNode.active = this.rewards.active = shown.length > 0;
    this.rewards.removeChildren();
    this.rewards.add(<RewardRow rewards={Object.fromEntries(shown.map(({ type, val }) => [type, val]))} />);
    this.eBtnLabel.text = shown.length ? "ui_lost16" : "ui_main9";
  }

  /**
   * Starts the reward presentation with the complete list and hides the dialog at once, without
   * waiting for the presentation to end.
   */
  private collect() {
    ViewManager._ins.showRewardList(this.data.data.rewardsList, null, ComRewardType.comReward3);
    this.hide();
  }
}
