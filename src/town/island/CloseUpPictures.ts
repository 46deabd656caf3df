import { hasPicture, isWaiting, type Node, Sprite, stage } from "#engine";
import { sharpen } from "./farPictures.ts";
import { IslandPart } from "./IslandPart.ts";

/** The path suffix of a picture's sharper version. */
const suffix = "_near";
/** Above the player's own zoom: only the close-ups of the build panels get here. */
const closeScale = 1.65;
/** Seconds between two looks whether the main screen, which is built after the island, still waits for a file. */
const patience = 0.5;

/**
 * Swaps the pictures for sharper ones as the camera comes closer: once on arriving, and during each close-up. They are
 * loaded only then, so they cost the start nothing; a picture shows until its sharper version has arrived.
 */
export class CloseUpPictures extends IslandPart {
  private wasClose = false;

  override onLoad() {
    this.schedule(this.swap, 0.2);
  }

  override onBuilt() {
    this.schedule(this.arrive, patience);
  }

  private arrive = () => {
    if (isWaiting()) return;
    this.unschedule(this.arrive);
    sharpen(this.island.nodeMaps.values());
  };

  private swap = () => {
    const { node, nodeMaps } = this.island;
    const isClose = node.toWorld({ x: 1, y: 0 }).x - node.toWorld().x > closeScale;
    if (!isClose && !this.wasClose) return;
    this.wasClose = isClose;
    for (const thing of nodeMaps.values()) {
      const sprite = thing.getComponent(Sprite);
      if (!sprite) continue;
      const { src } = sprite;
      if (!isClose && src.endsWith(suffix)) sprite.src = src.slice(0, -suffix.length);
      if (isClose && hasPicture(src + suffix) && isOnScreen(thing)) sprite.src = src + suffix;
    }
  };
}

function isOnScreen({ worldBox: { x, y, width, height } }: Node) {
  return x < stage.width && x + width > 0 && y < stage.height && y + height > 0;
}
