import type { Node } from "#engine";
import type { LoginReply, RenewedBlocks } from "./data/wire.ts";
import type { PlainView } from "./declared.ts";
import type { Handlers } from "./EventCenter.ts";
import type { Pushes, Shape, SocketMessage } from "./net/wire.ts";
import type { EventConst } from "./tables/EventConst.ts";
import type { FeatureType } from "./tables/FeatureType.ts";
import type { TextKey } from "./tables/TextKey.ts";
import type { ViewType } from "./tables/ViewType.ts";

/** A count, true for a plain dot, or "quiet" for what waits nearly every day: red is for rewards that are ready. */
export type DotValue = boolean | number | "quiet";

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
 * The core imports no feature: it calls those that were added, works without the others, and opens their views by name.
 */
export interface Feature {
  name: string;
  /**
   * The values of its blocks in `LoginData` until a reply brings them. Entries of `activity` are merged with the
   * others.
   */
  defaults?: Partial<LoginReply>;
  /** Callbacks for the blocks that it keeps in a model: called at the sign-in, at a re-entry, and when a reply renews one. */
  takes?: { [K in keyof Blocks]?: (block: NonNullable<Blocks[K]>) => void };
  /** Its push handlers, by message type. */
  pushes?: { [T in keyof Pushes]?: Push<Pushes[T]> };
  /** Called when the push channel is back after a break, to fetch what was missed. */
  reconnected?: () => void;
  /** Requests that run in the background and never put up the loading mask. */
  ignoreLoading?: string[];
  /** How the view stack treats those of its views that are no ordinary dialogs. */
  views?: { [View in ViewType]?: ViewTraits };
  /** The node that a reward flies to, by reward key; null is the upper edge. A key ending in "*" is a wildcard. */
  rewardPlaces?: Record<string, () => Node | null>;
  /** Its navigation handlers, by code. A code ending in "*" is a wildcard: "build*" also handles "build2_5". */
  goto?: Record<string, (trip: Trip) => void>;
  /** Runs once a second, for count-downs; see `keepTime`. */
  everySecond?: () => void;
  /**
   * By badge name: whether it lights that badge of the main screen, and how. Features may share a badge.
   */
  dots?: Record<string, () => DotValue>;
  /** Its buttons on the main screen. */
  entries?: MainEntry[];
  /** What it does while the main screen is open: one set of hooks for each gate or subject. */
  mainScreen?: MainScreenHooks[];
  /** Its pop-ups in the chain that follows the login. */
  greetings?: Greeting[];
  /** Its offers to a player who is short of a currency. */
  offers?: Offer[];
  /** The functions that it provides to the core and other features. */
  services?: Partial<Services>;
}

type Blocks = LoginReply & RenewedBlocks;

type PushHandler<Content> = (content: Content, message: SocketMessage) => void;

/**
 * A plain text goes straight to its handler. JSON is parsed and checked against `content` before `run` is called.
 *
 * After a push, what the open views show is read again. One that brings all that it changes, or whose handler reads it,
 * spares that: it `isWhole`.
 */
type Push<Content> = [Content] extends [string]
  ? PushHandler<Content> | { run: PushHandler<Content>; isWhole: true }
  : { content: Shape<Content>; run?: PushHandler<Content>; isWhole?: boolean | ((content: Content) => boolean) };

export interface ViewTraits {
  /** A part of the screen: `closeAllView` leaves it open, and it does not hide the resource bar. */
  isPermanent?: boolean;
  /** `isHideAllView` is true although it is open, so pop-ups may come. */
  leavesScreenFree?: boolean;
  /** The dice board, which takes the town's place. */
  isBoard?: boolean;
  /** The resource bar may show while this is the only open view. */
  allowsBar?: boolean;
  /** The resource bar hides the player's head while it is open. */
  hidesTitle?: boolean;
  /** Requests for other views are refused while it is open. */
  isExclusive?: boolean;
  /** Opens even over an exclusive view. */
  isNeverRefused?: boolean;
  /** It closes when the player leaves the guild. */
  isForMembers?: boolean;
  /** The name of its close button, to which rewards fly while it covers their counters. */
  exit?: string;
}

/** The arguments of a navigation. */
export interface Trip {
  /** What a longer code adds, split at "_": `["2", "5"]` for "build2_5". */
  parts: string[];
  /** Call it when the player has arrived. */
  done?: () => void;
  /** Call it when the view has opened. */
  opened?: () => void;
  /** Keeps the open views open. */
  noCloseView?: boolean;
  /** The id of the thing to point at on arrival. */
  id?: number;
}

/** Something on the main screen. It takes room only while its view or class exists, and it is unlocked and shown. */
interface EntryPlace {
  /** The node's name, by which guides and unlocks find it. */
  name: string;
  /**
   * A column at an edge (hidden until the town is open); the row under the resource bar; a corner beside the dice
   * button; a pop-up group; or "middle" for wide things stacked upwards from the dice button, which never slide away.
   */
  place: "left" | "right" | "top" | "bottomLeft" | "bottomRight" | "menu" | "activities" | "middle";
  /** The sort order within its place, the smallest first. */
  order: number;
  /** The feature that must be unlocked. */
  system?: FeatureType;
  /** Hidden until the town is open, like the columns. */
  needsTown?: boolean;
  /** Called once a second, on `RefreshMainButtonBtns`, and on the events in `refreshOn`. */
  isShown?: () => boolean;
  refreshOn?: EventConst[];
}

/** The lock mark that stands in for a button while that is not shown. A tap tells when it opens. */
export interface EntryLock {
  /** The node's name. */
  name: string;
  /** The key in `mainSystemUnlock`, and the text key of the feature's name. */
  key: FeatureType;
  text: TextKey;
  isShown?: () => boolean;
}

interface RoundEntry extends EntryPlace {
  icon: string;
  text: TextKey;
  /** The badge that it carries. */
  dot?: string;
  lock?: EntryLock;
  /** The seconds left, shown under its name. */
  remain?: () => number;
  /** The class name of a component that is drawn over the button. */
  decoration?: string;
  /** Its tap plays no click sound. */
  isSilent?: boolean;
}

/** A button that leads to a view: directly, by a navigation code, or by a callback that fetches the view's data. */
export type EntryButton = RoundEntry &
  (
    | { view: PlainView; goto?: undefined; onTap?: undefined }
    | { view?: undefined; goto: string; onTap?: undefined }
    | { view?: undefined; goto?: undefined; onTap: () => void }
  );

/** A button that opens a pop-up group with the entries of another place. */
export interface EntryGroup extends RoundEntry {
  holds: EntryPlace["place"];
  onTap: () => void;
}

/** An entry with its own component, which is loaded by its class name as views are. */
export interface EntryItem extends EntryPlace {
  item: string;
}

export type MainEntry = EntryButton | EntryGroup | EntryItem;

/** Callbacks of the main screen, which stays open for the whole run. */
export interface MainScreenHooks {
  handlers?: Handlers;
  onOpen?(): void;
  /** At the opening, and each time an island has been drawn. */
  onIslandOpened?(): void;
  /** The game goes to the background, and comes back. */
  onLeave?(): void;
  onReturn?(): void;
}

/** A pop-up of the chain that follows the login. */
export interface Greeting {
  /** The smallest comes first. */
  order: number;
  /** Whether it also shows on a return from the background, not only at the start. */
  onReturn?: boolean;
  /** For one that comes at most once a day, also after a new start: the name under which the device remembers it. */
  daily?: string;
  /** Shows it and settles when it has gone; false, at once or then, when there was nothing to show. */
  show: () => Promise<unknown> | false;
}

export type Shortage = "gold" | "wood" | "diamond" | "energy";

export interface Offer {
  of: Shortage;
  /** The smallest is made first. */
  order: number;
  /**
   * Shows the offer and settles when it has gone: with true if the player has declined, so that the next one follows.
   * Returns false when there is none now.
   */
  show: (hasDeclinedOthers: boolean) => Promise<boolean> | false;
}

/**
 * What the core and other features ask of a feature: `services.isGuideEnd?.(0) ?? true`, where the caller says what
 * holds while the feature is missing. The providing feature declares more:
 *
 *     declare module "#core/feature.ts" {
 *       interface Services {
 *         showPlayer(uid: number): void;
 *       }
 *     }
 */
export interface Services {
  /** Whether a guide, or one step of it, is finished. */
  isGuideEnd(guide: number, step?: number): boolean;
  /** The saved step of a guide; 0 before its first. */
  getGuideStep(guide: number): number;
  /** Skips or rewinds a guide, or sets a one-shot flag. */
  setGuideStep(guide: number, step: number): void;
  /** The number of a guide's steps. */
  getGuideDataStepCnt(guide: number): number;
  /** Shows a step if the guide stands there and no other step is shown; `done` is called when this step ends. */
  showGuide(guide: number, step: number, done?: () => void): void;
  /** Shows a guide's next step when nothing is in its way any more, unless the player has done what it asks for. */
  showGuideLater(guide: number): void;
  /** Ends a step if the guide stands there, shown or not, and then calls `done`. */
  nextGuide(guide: number, step: number, done?: () => void): void;
  /** Whether a guide darkens the screen. */
  isDimmed(): boolean;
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
