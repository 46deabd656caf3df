/*
 * Tells the player how much income the next shop needs and how far the town has come, and offers a
 * way to raise it. `render` keeps references to the two labels and the bar, and `draw` fills them.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Bar, Dialog, Line, Name, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { type Label, Node, Sprite, use } from "#engine";

/**
 * `openBuilds` opens this view only if `needSpeed` is above `nowSpeed`; an equal income already
 * lets the player build.
 */
interface Speeds {
  nowSpeed: number;
  needSpeed: number;
}

declare module "#core/feature.ts" {
  interface Views {
    BuildSpeedView: Speeds;
  }
}

/** The town does not earn enough for its next shop yet. */
export class BuildSpeedView extends BaseView<"BuildSpeedView"> {
  private eNeedSpeed!: Label;
  private eNowSpeed!: Label;
  private bar!: Bar;

  override render() {
    const dialog = (
      <Dialog title="speed07" spacing={22} onClose={() => this.close()} onBackdrop={() => this.close()}>
        <Sprite src="image/build/image/income" />
        <Name ref={(label) => (this.eNeedSpeed = label)} align="center" maxWidth={540} />
        <Bar ref={(bar) => (this.bar = bar)} size={[440, 40]} colour="orange" />
        <Line ref={(label) => (this.eNowSpeed = label)} />
        <TextButton name="BtnGoUp" text="speed04" colour="orange" onClick={() => this.onClickGoUp()} />
      </Dialog>
    );
    dialog.add(<Node components={[use(MenuCover)]} />);
    return dialog;
  }

  override draw() {
    const { needSpeed } = this.data;
    // Read from the live state, so a redraw shows the income of that moment and not the one at
    // opening.
    const nowSpeed = LoginData.speed;
    this.eNeedSpeed.values = { 1: formatNum(needSpeed) };
    this.eNeedSpeed.text = "speed08";
    this.eNowSpeed.values = { 1: formatNum(nowSpeed) };
    this.eNowSpeed.text = "speed09";
    // With a need of 101 and an income of 100 the bar stands at 100 of 101.
    this.bar.max = needSpeed;
    this.bar.value = nowSpeed;
  }

  private onClickGoUp() {
    this.close();
    DataProxy.gotoAimNew("upSpeed");
  }
}
