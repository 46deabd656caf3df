import { colours, Ground } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Component, Label, Layout, stopTweens, tween } from "#engine";

/** A free-standing caption, hidden until `actionShow`. It is as wide as its text, and wraps at `maxWidth`. */
export class TalkBubbleItem extends Component {
  /** The text key. */
  text: TextKey | "" = "";
  maxWidth = 100;
  private label!: Label;

  override render() {
    return (
      <Layout type="column" align="center" padding={26} active={false}>
        <Ground name="BgNode" src="image/kit/info" />
        <Label
          name="Txt"
          ref={(label) => (this.label = label)}
          text={this.text}
          maxWidth={this.maxWidth}
          fontSize={30}
          align="left"
          color={colours.text}
        />
      </Layout>
    );
  }

  setTxt(text: TextKey) {
    this.label.text = this.text = text;
  }

  changeMaxWidth(width: number) {
    this.label.maxWidth = this.maxWidth = width;
  }

  /** Fades in after `delay` seconds. */
  actionShow(delay: number, done = () => {}) {
    const { node } = this;
    stopTweens(node);
    node.active = true;
    node.opacity = 0;
    tween(node).delay(delay).to(0, { opacity: 100 }).to(0.8, { opacity: 255 }, "quadIn").call(done).start();
  }
}
