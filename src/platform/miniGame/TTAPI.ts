import type { TTHost } from "../host/MiniGameHost.ts";
import { CodeHostApi } from "./CodeHostApi.ts";

export class TTAPI extends CodeHostApi<TTHost> {
  protected override isLoginForced = true;
  protected override oldestWithPrograms = "0";
  private inputCallback: ((text: string) => void) | null = null;

  constructor(host: TTHost) {
    super(host);
    host.onKeyboardComplete(({ value }) => this.inputCallback?.(value));
  }

  /** The host's keyboard does not know which field it writes for: the one that was edited last gets the text. */
  setInputCallback(callback: (text: string) => void) {
    this.inputCallback = callback;
  }
}
