import { colours, Dialog, Scroll } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, RichText } from "#engine";

/** The rules of the map battle. */
export class GuildGoldWashHelpView extends BaseView {
  override render() {
    return (
      <Dialog title="park5" onClose={() => this.close()}>
        <Scroll most={760}>
          <RichText
            text="guildGoldWash141"
            color={colours.text}
            fontSize={26}
            lineHeight={38}
            align="left"
            maxWidth={520}
          />
        </Scroll>
      </Dialog>
    );
  }

  override onOpen() {
    this.node.find("View/BtnClose")!.getComponent(Button)!.sound = "normal_btn";
  }
}
