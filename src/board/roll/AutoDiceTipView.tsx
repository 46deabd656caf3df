/*
 * Presents a fixed picture of the lesson: a disc with an energy icon and a tapping finger, an
 * arrow, and a second disc with rolling dice and the auto badge. It keeps no state and changes no
 * setting; the dialog does nothing but close.
 */
import { colours, Dialog, Name, TextButton } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Skeleton, Sprite } from "#engine";

/** Explains the auto-roll when it unlocks. */
export class AutoDiceTipView extends BaseView {
  override render() {
    // Shared by the dialog's close control, its backdrop and the button, so that all three leave
    // in the same way.
    const close = () => this.close();
    return (
      <Dialog title="ui_dice115" onClose={close} onBackdrop={close}>
        <Name text="ui_dice119" fontSize={36} color={colours.stamp} />
        <Layout type="row" align="center" spacing={26} height={190}>
          <Sprite src="image/dice/roll_disc" size={[150, 156]}>
            <Sprite src="image/comIcon/comIcon_energy2" size={[100, 88]} />
            <Skeleton src="spine/common/finger" animation="tap" x={30} y={-40} scale={0.8} />
          </Sprite>
          <Sprite src="image/dice/target_arrow" angle={90} scale={0.8} />
          <Sprite src="image/dice/roll_disc" size={[150, 156]}>
            <Skeleton src="spine/dice/rollFace" animation="dice_tx" scale={0.62} />
            <Sprite src="image/dice/roll_auto" x={54} y={54} />
          </Sprite>
        </Layout>
        <Name text="ui_dice117" fontSize={30} />
        <TextButton name="BtnOk" text="ui_dice120" onClick={close} />
      </Dialog>
    );
  }
}
