import type { LoginReply, RenewedBlocks } from "./data/wire.ts";
import type { Pushes, SocketMessage } from "./net/wire.ts";
import type { PlainView } from "./tables/declared.ts";
import type { ViewType } from "./tables/ViewType.ts";

/**
 * How a feature plugs itself in: it names what it takes part in and leaves out the rest.
 *
 *     export const mail: Feature = {
 *       name: "mail",
 *       goto: { mail: ({ done }) => openMail(done) },
 *       pushes: { "shop:mailDot": () => lightMail() },
 *       dots: { mail: () => LoginData.mailDot > 0 },
 *     };
 *
 * The core knows no feature by name: it asks whoever has plugged in, and goes on without those that are missing.
 */
export interface Feature {
  name: string;
  /** Blocks of the player's state that it keeps. Told at the sign-in, at each return, and when a reply renews them. */
  takes?: { [K in keyof Blocks]?: (block: NonNullable<Blocks[K]>) => void };
  /** What its pushed messages do, by their type. */
  pushes?: { [T in keyof Pushes]?: (content: Pushes[T], message: SocketMessage) => void };
  /** The ways into it by navigation code. One that ends in "*" takes longer codes too: "build*" also "build2_5". */
  goto?: Record<string, (trip: Trip) => void>;
  /** Runs once a second, for what runs out; see `countDown`. */
  everySecond?: () => void;
  /** Whether it lights a badge of the main screen. Several features may light the same one. */
  dots?: Record<string, () => boolean>;
  /** Its buttons on the main screen. */
  entries?: MainEntry[];
  /** What it shows a player who has just come, one after another. */
  greetings?: Greeting[];
  /** What it offers a player who is short of something. */
  offers?: Offer[];
  /** What it does and answers for others. */
  services?: Partial<Services>;
}

type Blocks = LoginReply & RenewedBlocks;

/** A way through the game that a navigation code asks for. */
export interface Trip {
  /** What a longer code adds, split at "_": `["2", "5"]` for "build2_5". */
  parts: string[];
  /** To be called when the player is there. */
  done?: () => void;
  /** To be called when the view has opened. */
  opened?: () => void;
  /** Leaves the views open that are open now. */
  noCloseView?: boolean;
  /** What to point at there. */
  id?: number;
}

/** Something on the main screen. It takes room there only while it is made, unlocked and shown. */
interface EntryPlace {
  /** The node's name, by which guides and unlocks find it. */
  name: string;
  /**
   * A column at an edge, or the row at the lower one, from the corner to the dice button; a pop-up that a button opens;
   * or "middle" for wide things above the dice button. These stay while the others are hidden (`Global.isMenuHide`).
   */
  place: "left" | "right" | "bottomLeft" | "bottomRight" | "menu" | "activities" | "middle";
  /** Its rank among its neighbours, the smallest first. */
  order: number;
  /** The feature that must be unlocked. */
  system?: string;
  /** Asked once a second, and on `RefreshMainButtonBtns`. */
  isShown?: () => boolean;
}

interface RoundEntry extends EntryPlace {
  icon: string;
  text: string;
  /** The badge that it carries. */
  dot?: string;
}

/** A button that leads to a view. */
export type EntryButton = RoundEntry &
  (
    | { view: PlainView; goto?: undefined }
    /** `goto` is the navigation code of the way there, which fetches the view's data. */
    | { view: ViewType; goto: string }
  );

/** A button behind which the entries of another place wait. */
export interface EntryGroup extends RoundEntry {
  holds: EntryPlace["place"];
}

/** One with a look of its own: the class that draws it and answers taps is found by its name, as views are. */
export interface EntryItem extends EntryPlace {
  item: string;
}

export type MainEntry = EntryButton | EntryGroup | EntryItem;

/** Something that a player who comes to the game is shown first. */
export interface Greeting {
  /** The smallest comes first. */
  order: number;
  /** Whether it also greets those who come back after a while; the others are for the start of the game. */
  onReturn?: boolean;
  /** Shows it, or answers false when there is nothing now. It calls `next` when it has gone or could not be shown. */
  show: (next: () => void) => boolean;
}

export type Shortage = "gold" | "wood" | "diamond" | "energy";

export interface Offer {
  of: Shortage;
  /** The smallest is made first. */
  order: number;
  /**
   * Shows the offer, or answers false when there is none now. When it has gone, or could not open after all, it calls
   * `next` for a player who has declined, so that the following offer is made, and otherwise `over`.
   */
  show: (next: () => void, over: () => void, hasDeclined: boolean) => boolean;
}

/**
 * What the core and other features ask of a feature: `services.isGuideEnd?.(0) ?? true`, where the caller says what
 * holds while the feature is missing. More are declared by whoever provides them:
 *
 *     declare module "#core/feature.ts" {
 *       interface Services {
 *         showPlayer(uid: number): void;
 *       }
 *     }
 */
export interface Services {
  /** Whether a guide, or a step of it, is over. */
  isGuideEnd(guide: number, step?: number): boolean;
  /** The saved step of a guide; 0 before its first. */
  getGuideStep(guide: number): number;
  setGuideStep(guide: number, step: number): void;
  /** Hands out what the host says was paid. */
  deliverOrder(hostOrderId: string): void;
  showLimitBuildPackGiftAlert(): void;
  /** The buttons that the host draws above every view: whoever covers them hides them, and shows them again. */
  showHostButtons(isShown: boolean): void;
}

/**
 * The data that each view is opened with, by its name in `ViewType`. A view that is not declared takes nothing.
 *
 *     declare module "#core/feature.ts" {
 *       interface Views {
 *         MailDetailView: { id: number };
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the views
export interface Views {}

/**
 * The payload of each event, by its name in `EventConst`; declared like `Views`. An event that is not declared carries
 * nothing. A name that `EventConst` lacks declares a new event, whose text is that name.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the listeners
export interface Events {}
