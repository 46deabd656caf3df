/*
 * Draws the event's photos and hangs them on the wall at fixed places. Each `show` rebuilds all of
 * them and compares ids, place by place, with the list shown before, to find those that should
 * arrive with a flash.
 */
import { Rays } from "#core/kit/index.ts";
import { Button, Component, type Node, type NodeProps, Sprite, tween, use } from "#engine";
import { getPetImage, getPetQualityImage, Path } from "../model/PetsProxy.ts";
import type { PetPhoto } from "./wire.ts";

export const photoImages = `${Path}windows/photo/`;
export const photoSize: [number, number] = [136, 156];

export const PetsActivityPhotoItem = ({ photo, ...place }: NodeProps & { photo: PetPhoto }) => (
  <Sprite name="Photo" src={`${photoImages}print`} {...place}>
    <Sprite src={getPetImage(photo.species, photo.quality)} fit={[112, 112]} y={12} />
    <Sprite src={getPetQualityImage(photo.quality)} scale={0.8} y={-56} />
  </Sprite>
);

/**
 * Fills three rows of four. Index 5 hangs at x -83 and y 0; index 12 would fall to a fourth row at
 * y -320, so `show` cuts the list here.
 */
const places = 12;

/** Where a photo hangs: four in a row, each a little askew. */
export const wallPlace = (index: number) => ({
  x: 166 * ((index % 4) - 1.5),
  y: 160 * (1 - Math.floor(index / 4)),
  angle: [4, -3, 2, -5, -2][index % 5]!,
});

export class PhotoWall extends Component {
  onPhoto: (photo: PetPhoto, node: Node) => void = () => {};
  private shown: PetPhoto[] = [];

  /** With `isAnimated`, the photos that have changed arrive one after the other. */
  show(photos: PetPhoto[], isAnimated: boolean) {
    let arrivals = 0;
    this.node.removeChildren();
    for (const [index, photo] of photos.slice(0, places).entries()) {
      const button = use(Button, { onClick: () => this.onPhoto(photo, node) });
      const node = this.node.add(<PetsActivityPhotoItem photo={photo} {...wallPlace(index)} components={[button]} />);
      // The first arrival waits 0.85 seconds, just before the 0.9 second flight from the album
      // ends; a second one follows at 1.05.
      if (isAnimated && this.shown[index]?.id !== photo.id) this.actChange(node, 0.85 + 0.2 * arrivals++);
    }
    this.shown = photos;
  }

  private actChange(photo: Node, delay: number) {
    const flash = this.node.add(<Rays side={340} x={photo.x} y={photo.y} opacity={0} />);
    // Hidden at scale 0 until its delay is over, when it jumps to 1.2 and settles at 1.
    photo.scale = 0;
    tween(photo).delay(delay).set({ scale: 1.2 }).to(0.5, { scale: 1 }, "backOut").start();
    tween(flash)
      .delay(delay + 0.1)
      .set({ opacity: 255 })
      .to(0.5, { opacity: 0 })
      .call(() => flash.destroy())
      .start();
  }
}
