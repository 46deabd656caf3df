import { Line } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, Sprite, use } from "#engine";
import { PetsCardItem } from "../card/PetsCardItem.tsx";
import { getPetImage } from "../model/PetsProxy.ts";
import type { PetAdultData } from "../wire.ts";

interface EmptyProps {
  /** With it the empty place invites a tap. */
  onAdd?: () => void;
}

/** What stands in for a parent that is not chosen yet. */
const EmptySlot = ({ onAdd }: EmptyProps) => (
  <Sprite
    name={onAdd ? "BtnAdd" : "Empty"}
    src="image/comPet/petNew/viewIcon/bg_petItem"
    size={[200, 240]}
    components={onAdd ? [use(Button, { onClick: onAdd })] : []}
  >
    {onAdd ? <Sprite src="image/pets/home/add" y={20} /> : <Sprite src={getPetImage()} fit={[150, 150]} />}
    {onAdd && <Line text="ui_pets19" y={-66} />}
  </Sprite>
);

/** The place of one parent: its card, or an empty frame. */
export class ParentSlot extends BaseItem<{ adult?: PetAdultData }> {
  onAdd?: () => void;
  onCard?: () => void;
  private card!: PetsCardItem;
  private empty?: Node;

  override render() {
    return (
      <Node size={[200, 240]}>
        <PetsCardItem ref={(card) => (this.card = card)} parts={["name", "pedigree"]} onClick={() => this.onCard?.()} />
      </Node>
    );
  }

  override onData() {
    const { adult } = this.data;
    this.empty ??= this.node.add(<EmptySlot onAdd={this.onAdd} />);
    this.empty.active = !adult;
    this.card.node.active = Boolean(adult);
    if (adult) this.card.data = adult;
  }
}
