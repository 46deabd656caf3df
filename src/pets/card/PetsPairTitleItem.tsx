/*
 * Lets the player narrow a pet list by species. `reset` fills the strip for a genus and selects
 * the first tab, and each selection passes through `report`, which hands the tab's title to the
 * host. A flag shared by the two keeps the click sound for real taps.
 */
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { List, ListItem } from "#core/view/List.ts";
import { Component, Node, Sprite } from "#engine";
import { getPetTitleIcon, getPetTitleList, PetGenus, type PetTitle } from "../model/PetsProxy.ts";

/** One species tab. */
export class PetsPairTitleItem extends ListItem<PetTitle> {
  private board!: Sprite;
  private picture!: Sprite;

  override render() {
    return (
      <Node name="PetsPairTitleItem" size={[96, 88]}>
        <Sprite ref={(board) => (this.board = board)} src="image/kit/btn_orange_small" size={[96, 84]} active={false} />
        <Sprite ref={(picture) => (this.picture = picture)} name="PetType" fit={[68, 68]} y={4} />
      </Node>
    );
  }

  override onData() {
    this.picture.src = getPetTitleIcon(this.data.genus, this.data.species);
  }

  override onSelected() {
    this.board.node.active = this.selected;
  }
}

/** The strip of species tabs above a list of pets, 600 x 100. Its host calls `reset` at each opening. */
export class SpeciesTabs extends Component {
  /** Called for a tap on another tab, and by `reset`. */
  onSelect: ((title: PetTitle) => void) | null = null;
  private list!: List<PetTitle>;
  private isResetting = false;

  override render() {
    return (
      <Sprite name="TitleList" src="image/kit/tab_track" size={[600, 100]}>
        <List<PetTitle>
          ref={(list) => (this.list = list)}
          item={PetsPairTitleItem}
          layoutType="horizontal"
          size={[576, 88]}
          onSelect={(_row, index) => this.report(index)}
        />
      </Sprite>
    );
  }

  /** Fills the strip and selects "all". */
  reset(genus: number = PetGenus.Dog) {
    this.isResetting = true;
    // Clearing the selection makes the 0 below a change even if the first tab was already chosen,
    // so the host hears of each reset. It also keeps an old index from pointing into the new
    // titles.
    this.list.selectedId = -1;
    this.list.setDataProvider(getPetTitleList(genus));
    this.list.selectedId = 0;
    this.isResetting = false;
  }

  private report(index: number) {
    const title = this.list.listData[index];
    // An index without a title, such as the -1 set during a reset, goes no further.
    if (!title) return;
    if (!this.isResetting) SoundManager._ins.playEffect(SoundType.normal_btn);
    this.onSelect?.(title);
  }
}
