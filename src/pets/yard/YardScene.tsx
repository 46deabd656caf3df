/*
 * Builds the draggable lawn with the pairing house, the map that holds beds and decorations, and
 * the guide's scene. The refs fill `map`, `guidePets` and `beds` during `render`; the view then
 * hands the map to `Walkers` and reaches the beds and the guide through these fields.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { MapScale } from "#core/kit/map/MapScale.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, fill, Node, Sprite, use } from "#engine";
import { PetsAdornBedItem } from "../nursery/PetsAdornBedItem.tsx";
import { PetsAdornItem } from "../nursery/PetsAdornItem.tsx";
import { GuidePets } from "./GuidePets.tsx";
import { bedPlaces, decorations, oval, walkArea, yardSize } from "./layout.ts";
import { PetsMap } from "./PetsMap.ts";

function Decoration({ image, x, y, reach }: (typeof decorations)[number]) {
  // The blocked ground is an oval around the decoration's own origin: the pond's reach of 140 by
  // 70 takes a patch 280 wide and 140 deep.
  const dress = (adorn: PetsAdornItem) => {
    adorn.changeImage(image);
    adorn.changeCollider({ x: 0, y: 0 }, oval(reach));
  };
  return <PetsAdornItem ref={dress} x={x} y={y} />;
}

/** The lawn with its beds and the pairing house. It can be dragged, but not zoomed. */
export class YardScene extends Component {
  map!: PetsMap;
  guidePets!: GuidePets;
  /**
   * Filled in the order of `bedPlaces`, so index 0 is the middle bed at x 0. The view's feeding
   * events pick a bed by this index.
   */
  readonly beds: PetsAdornBedItem[] = [];

  override render() {
    const drag = use(MapScale, { isInitial: true });
    drag.setIsLockScale(true);
    const pair = use(Button, { onClick: () => openView(ViewType.PetsPairView), pressedScale: 0.97 });
    return (
      <Node margins={fill} components={[drag]}>
        <Sprite name="Lawn" src="image/pets/yard/lawn" size={yardSize}>
          <Sprite name="BtnSelfPair" src="image/pets/pairing/house" size={[273, 260]} y={390} components={[pair]}>
            <Caption text="ui_petSelfPair" y={-108} outlineColor={colours.pinkEdge} />
          </Sprite>
          <PetsMap ref={(map) => (this.map = map)} name="PetsMap" points={walkArea()}>
            {bedPlaces.map((place) => (
              <PetsAdornBedItem ref={(bed) => this.beds.push(bed)} scale={0.8} {...place} />
            ))}
            {decorations.map(Decoration)}
          </PetsMap>
          <GuidePets ref={(made) => (this.guidePets = made)} y={-90} />
        </Sprite>
      </Node>
    );
  }
}
