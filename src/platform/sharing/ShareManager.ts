import type { ParamValue } from "#core/net/params.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { clock } from "#engine";

export interface ShareOptions {
  /** Defaults to one of the server's share texts and pictures. */
  title?: string;
  imageUrl?: string;
  /** The launch query of players who follow the link, such as `{ shareType: "petHelp" }`. */
  params?: Record<string, ParamValue>;
  onSuccess?: () => void;
  onFail?: () => void;
  /** True counts the share as made, whatever the player does. */
  noFail?: boolean;
  /** Where in the game it was made, such as "offlineViewShare". */
  from?: string;
}

export interface Share extends ShareOptions {
  title: string;
  imageUrl: string;
}

/** A channel's way to share. No host reports a share's result, so it is judged by the time away. */
export interface Shares {
  send(share: Share): void;
  /** Ends the share, or lets the player send it again. `away` is how long they were gone, in milliseconds. */
  judge(share: Share, away: number): void;
}

/** Lets the player share the game. Offer it only where `canShare()` holds. */
export class ShareManager {
  private static instance?: ShareManager;
  static get _ins() {
    return (ShareManager.instance ??= new ShareManager());
  }

  /** Null on channels that do not share. */
  shares: Shares | null = null;
  private current: Share | null = null;

  /** Exactly one of `onSuccess` and `onFail` is called: when the player returns, or starts another share. */
  share(options: ShareOptions) {
    this.end(false);
    const content = pickContent();
    const { title = content?.desc ?? "", imageUrl = content?.img ?? "" } = options;
    this.current = { ...options, title, imageUrl };
    this.send();
  }

  /** Sends the share that is under way, for the first time or again. */
  send() {
    if (!this.shares || !this.current) {
      this.end(false);
      return;
    }
    Global.shareTime = clock.now;
    Global.isShare = true;
    this.shares.send(this.current);
  }

  /** Judges the pending share; call it whenever the player returns to the game. */
  shareBack() {
    if (!Global.isShare || !this.current) return;
    Global.isShare = false;
    this.shares?.judge(this.current, clock.now - Global.shareTime);
  }

  end(isShared: boolean) {
    const share = this.current;
    this.current = null;
    Global.isShare = false;
    if (isShared) share?.onSuccess?.();
    else share?.onFail?.();
  }
}

/** One of the server's texts and pictures for shares. */
export function pickContent() {
  const { shareConfigs } = LoginData;
  return shareConfigs[getRandomRange(0, shareConfigs.length, true)];
}
