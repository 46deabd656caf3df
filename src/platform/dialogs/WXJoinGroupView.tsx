/*
 * Shows one of two QR codes with a matching title and description. render only builds the empty
 * parts and keeps references to them; draw then fills them from the view's data and the server's
 * configuration. Where no picture is configured, a notice takes its place.
 */
import { colours, Dialog, Empty, Field, Line } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite } from "#engine";

declare module "#core/feature.ts" {
  interface Views {
    WXJoinGroupView: string;
  }
}

/** Shows a QR code: the players' group for "player", otherwise customer service. */
export class WXJoinGroupView extends BaseView<"WXJoinGroupView"> {
  private titleLabel!: Label;
  private codeImg!: Sprite;
  /**
   * Created once as a field so that render can place it in the frame and draw can switch it.
   */
  private noCode = <Empty text="club_no_code" />;
  private descLabel!: Label;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.titleLabel = label)} onClose={() => this.close()}>
        <Field width={460}>
          <Node size={[420, 420]}>
            {this.noCode}
            <Sprite ref={(sprite) => (this.codeImg = sprite)} size={[420, 420]} />
          </Node>
        </Field>
        <Line
          ref={(label) => (this.descLabel = label)}
          align="center"
          fontSize={28}
          maxWidth={540}
          color={colours.text}
        />
        <Line text="club10" align="center" />
      </Dialog>
    );
  }

  override draw() {
    const { groupCode, officialCode } = LoginData.envConf;
    // An empty string, as the "club5" button passes, gives officialCode with the texts "club5" and
    // "club9".
    const isGroup = this.data === "player";
    this.titleLabel.string = i18n.t(isGroup ? "club7" : "club5");
    this.codeImg.src = isGroup ? groupCode : officialCode;
    this.noCode.active = !this.codeImg.src;
    this.descLabel.string = i18n.t(isGroup ? "club8" : "club9");
  }
}
