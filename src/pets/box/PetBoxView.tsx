/*
 * Lists the boxes in two groups, each a heading followed by rows of cells, over a background of
 * drifting cats. `draw` returns the old rows to a pool and builds both groups anew from the data,
 * then checks whether the puppies fit below them. The count of stones at the top is changed by
 * events: `updateGem` writes a new amount, and `aniColorStone` lets stones fly to the counter and
 * then calls back. Closing gives the rows and the cats back to their pools, and destroying the
 * view empties the pool of rows.
 */
import { DiamondPill } from "#core/flows/more/pills.tsx";
import { Caption, Counter, colours, Name, Panel } from "#core/kit/index.ts";
import { leavesRoom } from "#core/kit/panels/leavesRoom.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, instantiate, type Label, Layout, Node, Pool, ScrollView, Sprite, stage, tween, use } from "#engine";
import { DriftingCats } from "./DriftingCats.tsx";
import { stoneIcon } from "./opening.ts";
import { boxesPerRow, PetBoxItem } from "./PetBoxItem.tsx";
import type { BoxState, PetBoxConfig, PetBoxShowReply } from "./wire.ts";

interface StoneFlight {
  addColorStone: number;
  /** Called when the last stone has landed. */
  callback: () => void;
}

declare module "#core/feature.ts" {
  interface Views {
    PetBoxView: PetBoxShowReply;
  }
  interface Events {
    RefreshPetBoxCell: BoxState;
    /** The colour stones held. */
    RefreshGreenGem: number;
    AniColorStone: StoneFlight;
  }
}

const shelves = {
  keys: { src: "image/pets/scenes/shelf_keys", edge: colours.blueEdge },
  stones: { src: "image/pets/scenes/shelf_stones", edge: colours.purpleEdge },
};

/**
 * Kept outside the view so that rows outlive a single draw or closing and can be taken again.
 */
const petBoxItemPool = new Pool(() => instantiate(PetBoxItem));
/** How many icons fly for an amount of stones. */
const flyingStones: Record<number, number> = { 1: 2, 4: 4, 10: 6, 40: 8 };

/** The boxes that hold pets: those for keys, and the better ones for colour stones. */
export class PetBoxView extends BaseView<"PetBoxView"> {
  private column!: Node;
  private gemIcon!: Node;
  private gems!: Label;
  private cats!: DriftingCats;
  private scroll!: ScrollView;
  /** They fill the foot of a tall screen, and yap at a tap. */
  private puppies = (
    <Sprite
      src="image/pets/scenes/puppies"
      margins={{ centerX: 0, bottom: 0 }}
      components={[use(Button, { sound: SoundType.pet_1_child })]}
    />
  );
  /**
   * The rows now on show, which are the ones owed to the pool.
   */
  private readonly rows: PetBoxItem[] = [];

  override readonly handlers = {
    [EventConst.RefreshGreenGem]: this.updateGem,
    [EventConst.AniColorStone]: this.aniColorStone,
  };

  override render() {
    this.column = <Layout type="column" align="center" spacing={26} width={750} paddingTop={14} paddingBottom={40} />;
    return (
      <Panel title="ui_sign10" onBack={() => this.close()} corner={<DiamondPill />}>
        <DriftingCats ref={(cats) => (this.cats = cats)} margins={{ centerX: 0, bottom: -60 }} />
        <Node size={[750, 60]} margins={{ centerX: 0, top: 14 }}>
          <Name text="petBox02" anchor={[0, 0.5]} x={-344} fontSize={30} />
          <Counter
            type="colorStone"
            iconRef={({ node }) => (this.gemIcon = node)}
            labelName="Gems"
            labelRef={(label) => (this.gems = label)}
            x={260}
          />
        </Node>
        <ScrollView ref={(scroll) => (this.scroll = scroll)} margins={{ left: 0, right: 0, top: 90, bottom: 0 }}>
          {this.column}
        </ScrollView>
        {this.puppies}
      </Panel>
    );
  }

  override draw() {
    const { list1, list2, colorStone = 0 } = this.data;
    // Only the rows are pooled. The headings are made afresh by `addGroup`, so the whole column
    // can be emptied afterwards.
    this.stashRows();
    this.column.removeChildren();
    this.updateGem(colorStone);
    // Each box is copied with its place in the list, because a cell grants the free or video
    // opening only to index 0.
    this.addGroup(
      "petBox01",
      shelves.keys,
      list1.map((box, index) => ({ ...box, index })),
    );
    this.addGroup("ui_shop188", shelves.stones, list2);
    // `leavesRoom` measures the column, so the layout has to take in the new rows first.
    this.column.getComponent(Layout)!.refresh();
    this.puppies.active = leavesRoom({ node: this.scroll.node, content: this.column }, this.puppies);
  }

  override onClose() {
    this.stashRows();
    this.cats.clear();
  }

  private stashRows() {
    // `splice(0)` empties the list as it hands the rows over, so no row goes into the pool twice
    // when a closing follows a draw.
    for (const row of this.rows.splice(0)) petBoxItemPool.put(row);
  }

  override onDestroy() {
    petBoxItemPool.clear();
  }

  private addGroup(title: TextKey, { src, edge }: typeof shelves.keys, boxes: PetBoxConfig[]) {
    this.column.add(
      <Sprite src={src} size={[700, 84]}>
        <Caption text={title} y={5} fontSize={38} outlineColor={edge} />
      </Sprite>,
    );
    // Seven boxes make rows of 3, 3 and 1, as `slice` stops at the end of the list. An empty list
    // leaves just the heading.
    for (let first = 0; first < boxes.length; first += boxesPerRow) {
      const row = petBoxItemPool.take();
      // The whole reply serves as the state of the boxes, and each cell picks out the fields that
      // it needs.
      row.init(boxes.slice(first, first + boxesPerRow), this.data);
      this.column.add(row.node);
      this.rows.push(row);
    }
  }

  private updateGem(count: number) {
    this.gems.string = formatNum(count);
  }

  private aniColorStone({ addColorStone, callback }: StoneFlight) {
    // The stones fly above the view in a layer of their own, so both the start and the counter's
    // icon are converted to that layer's coordinates.
    const layer = UIView._ins.layerMap.topLayer;
    const count = flyingStones[addColorStone] ?? 0;
    for (let index = 0; index < count; index++) {
      const stone = layer.add(<Sprite src={stoneIcon} fit={[54, 54]} {...layer.toLocal(stage.centre)} />);
      // Each stone takes 0.1 seconds longer than the one before. For 10 stones added, six icons
      // land from 0.5 to 1 second after the start, so the one with the highest index lands last
      // and may call back.
      tween(stone)
        .to(0.5 + 0.1 * index, layer.toLocal(this.gemIcon.toWorld()), "sineOut")
        .call(() => {
          SoundManager._ins.playEffect(SoundType.resource_fly);
          stone.destroy();
          if (index === count - 1) callback();
        })
        .start();
    }
  }
}
