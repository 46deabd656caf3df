import { answer, type Told } from "../host/answer.ts";
import type { HostPayment, HostPlace, TTHost } from "../host/MiniGameHost.ts";
import { CodeHostApi } from "./CodeHostApi.ts";

export class TTAPI extends CodeHostApi<TTHost> {
  protected override isLoginForced = true;
  protected override oldestWithPrograms = "0";
  private inputCallback: ((text: string) => void) | null = null;

  constructor(host: TTHost) {
    super(host);
    host.onKeyboardComplete(({ value }) => this.inputCallback?.(value));
  }

  requestGamePayment(payment: HostPayment, success: () => void) {
    answer(this.host.requestGamePayment(payment), success);
  }

  openAwemeCustomerService(payment: HostPayment, fail: Told) {
    answer(this.host.openAwemeCustomerService(payment), undefined, fail);
  }

  /** An invisible button that opens the host's chat with customer service. */
  createContactButton(place: HostPlace) {
    return this.host.createContactButton({ ...place, type: "image", image: "./image/empty.png" });
  }

  /** The host's keyboard does not know which field it writes for: the one that was edited last gets the text. */
  setInputCallback(callback: (text: string) => void) {
    this.inputCallback = callback;
  }
}
