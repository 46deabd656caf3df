/*
 * Layers a logo in the current language over the animated sea. The pictures are preloaded through
 * the static method first; showLanguage then swaps the logo whenever the language changes.
 */
import { Global } from "#core/state/Global.ts";
import { Component, fill, Node, preloadPictures, Sprite, tween } from "#engine";
import { Seascape } from "./Seascape.tsx";

const logoPicture = () => `image/start/logo_${Global.language}`;

/** The background of the loading scene: the game's title above its island. */
export class Scenery extends Component {
  private sea!: Node;
  private logo!: Sprite;

  static preload() {
    return preloadPictures(["image/start/background", "image/start/wave", logoPicture()]);
  }

  override render() {
    return (
      <Node margins={fill}>
        <Seascape ref={({ node }) => (this.sea = node)} margins={{ centerX: 0, centerY: 0 }} />
        <Sprite ref={(logo) => (this.logo = logo)} size={[620, 340]} margins={{ centerX: 0, top: 130 }} />
      </Node>
    );
  }

  override onLoad() {
    this.showLanguage();
    tween(this.logo.node).to(1.8, { scale: 1.035 }, "sineInOut").to(1.8, { scale: 1 }, "sineInOut").repeat().start();
  }

  override onBoxChanged() {
    // Enlarges the sea to cover a tall box but never shrinks it: a box 1800 high over a sea 1500
    // high gives 1.2, a lower box 1.
    this.sea.scale = Math.max(1, this.node.height / this.sea.height);
  }

  showLanguage() {
    this.logo.src = logoPicture();
  }
}
