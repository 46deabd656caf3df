import { ViewManager } from "#core/flows/ViewManager.ts";
import { Dot, HudButton } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Component, Node } from "#engine";
import { platform } from "#platform/platform.ts";

const longestSeconds = 300;
/** The host's error for a clip that is too short. */
const tooShort = 21105;

const offerClip = (videoPath: string) =>
  ViewManager._ins.showAlert({
    title: i18n.t("ui_share11"),
    desc: i18n.t("ui_share10"),
    confirmBtnLabel: i18n.t("ui_share12"),
    confirmCallback: () =>
      platform.api.shareVideo?.(videoPath, (errNo) => errNo === tooShort && TipDefeat.show(i18n.t("tips43"))),
  });

/** Records the screen on the "tt" host, and offers to publish the clip. */
export class RecordGate extends Component {
  private recorder = platform.api.getGameRecorderManager?.();
  private isRecording = false;
  private mark!: Dot;

  override render() {
    const toggle = () =>
      this.isRecording ? this.recorder?.stop() : this.recorder?.start({ duration: longestSeconds });
    return (
      <Node size={[110, 122]}>
        <HudButton name="BtnRecord" icon="image/main/record" text="ui_share13" onClick={toggle} />
        <Dot name="Recording" ref={(mark) => (this.mark = mark)} x={34} y={44} />
      </Node>
    );
  }

  override onLoad() {
    // The host keeps its listeners for ever, also those of a gate that has gone.
    const setRecording = (isOn: boolean) => {
      if (this.isValid) this.mark.count = this.isRecording = isOn;
    };
    this.recorder?.onStart(() => setRecording(true));
    this.recorder?.onError(() => setRecording(false));
    this.recorder?.onStop(({ videoPath }) => {
      setRecording(false);
      if (this.isValid) offerClip(videoPath);
    });
  }
}
