import { answer, type Told } from "../host/answer.ts";
import type { HostPayment, HostPlace, TTHost } from "../host/MiniGameHost.ts";
import { settings } from "../settings.ts";
import { CodeHostApi } from "./CodeHostApi.ts";

export class TTAPI extends CodeHostApi<TTHost> {
  protected override isLoginForced = true;
  protected override oldestWithPrograms = "0";
  private inputCallback: ((text: string) => void) | null = null;

  constructor(host: TTHost) {
    super(host);
    host.onKeyboardComplete(({ value }) => this.inputCallback?.(value));
  }

  requestGamePayment(payment: HostPayment, success: () => void, fail: Told) {
    answer(this.host.requestGamePayment(payment), success, fail);
  }

  openAwemeCustomerService(payment: HostPayment, fail: Told) {
    answer(this.host.openAwemeCustomerService(payment), undefined, fail);
  }

  getGameRecorderManager() {
    return this.host.getGameRecorderManager();
  }

  /** Publishes a recorded clip. `fail` gets the host's error number. */
  shareVideo(videoPath: string, fail: (errNo?: number) => void) {
    const title = "Quellby";
    const desc = "背起行囊，不要回头，来上一场说走就走的旅行！";
    const extra = { videoPath, videoTopics: [title] };
    this.host
      .shareVideo({ channel: "video", query: "", templateId: settings.ttShareTemplate, title, desc, extra })
      .catch((error: { errNo?: number } | undefined) => fail(error?.errNo));
  }

  /** An invisible button that opens the host's chat with customer service. */
  createContactButton(place: HostPlace) {
    return this.host.createContactButton({ ...place, type: "image", image: "./image/empty.png" });
  }

  /** The host's keyboard does not know its field, so the one that was edited last gets the text. */
  setInputCallback(callback: (text: string) => void) {
    this.inputCallback = callback;
  }
}
