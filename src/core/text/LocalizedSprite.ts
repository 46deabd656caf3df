import { Component, phrases, Sprite } from "#engine";
import { Global } from "../data/Global.ts";

/** Lets the sprite of its node show a picture with letters in the player's language. */
export class LocalizedSprite extends Component {
  private _textKey = "";

  get textKey() {
    return this._textKey;
  }
  set textKey(key: string) {
    if (key === this._textKey) return;
    this._textKey = key;
    this.updateSprite();
  }

  /** Only simplified Chinese has pictures of its own. */
  updateSprite = () => {
    const sprite = this.node?.getComponent(Sprite);
    if (sprite && this._textKey) sprite.src = `image/i18n/${Global.language === "zh" ? "zh" : "en"}/${this._textKey}`;
  };

  override onEnable() {
    phrases.changed.on(this.updateSprite);
    this.updateSprite();
  }

  override onDisable() {
    phrases.changed.off(this.updateSprite);
  }
}
