import { guard, type Node } from "#engine";
import type { Feature, MainEntry, Services, Shortage, Trip, ViewTraits } from "./feature.ts";
import type { AnyShape, SocketMessage } from "./net/wire.ts";
import { LoginData } from "./state/LoginData.ts";
import type { ViewType } from "./tables/ViewType.ts";

type Take = (block: never) => void;
type PushHandler = (content: never, message: SocketMessage) => void;
type Push = PushHandler | { content?: AnyShape; run?: PushHandler; isWhole?: boolean | ((content: never) => boolean) };

const takers = new Map<string, Take[]>();
const pushes = new Map<string, Push[]>();
const ways = new Map<string, (trip: Trip) => void>();
const rewardPlaces = new Map<string, () => Node | null>();
const traits = new Map<string, ViewTraits>();
const features: Feature[] = [];

/** The functions that features provide to each other; undefined where a feature is absent. */
export const services: Partial<Services> = {};

export function addFeatures(list: Feature[]) {
  for (const feature of list) {
    features.push(feature);
    Object.assign(services, feature.services);
    for (const [name, take] of Object.entries<Take>(feature.takes ?? {})) {
      takers.set(name, [...(takers.get(name) ?? []), take]);
    }
    for (const [type, push] of Object.entries<Push>(feature.pushes ?? {}))
      pushes.set(type, [...findPushes(type), push]);
    for (const [key, find] of Object.entries(feature.rewardPlaces ?? {})) rewardPlaces.set(key, find);
    addViewTraits(feature.views);
    const { activity, ...blocks } = feature.defaults ?? {};
    Object.assign(LoginData, blocks);
    Object.assign(LoginData.activity, activity);
    for (const [code, go] of Object.entries(feature.goto ?? {})) ways.set(code, go);
  }
}

/** Hands blocks of a reply to the features that keep them. A block that the reply lacks leaves its models alone. */
export function handOver(reply: object, names: Iterable<string>) {
  for (const name of names) {
    const block = Reflect.get(reply, name);
    if (block === undefined || block === null) continue;
    for (const take of takers.get(name) ?? []) guard(() => take(block as never));
  }
}

/** The names of all blocks that features take. */
export const takenBlocks = () => takers.keys();

export const findPushes = (type: string) => pushes.get(type) ?? [];

export function announceReconnect() {
  for (const { reconnected } of features) if (reconnected) guard(reconnected);
}

export const ignoresLoading = (path: string) => features.some(({ ignoreLoading }) => ignoreLoading?.includes(path));

export function addViewTraits(views: Feature["views"] = {}) {
  for (const [view, own] of Object.entries(views)) traits.set(view, own);
}

export const traitsOf = (view: ViewType) => traits.get(view) ?? {};

export const viewsWith = (trait: keyof ViewTraits) =>
  [...traits].filter(([, own]) => own[trait]).map(([view]) => view as ViewType);

export const findRewardCounter = (type: string) => match(rewardPlaces, type)?.value() ?? null;

/** The entry for a key: that of the key itself, or else the longest ending in "*" that it begins with. */
function match<T>(table: Map<string, T>, key: string) {
  const exact = table.get(key);
  if (exact) return { value: exact, rest: "" };
  const stems = [...table.keys()].filter((stem) => stem.endsWith("*") && key.startsWith(stem.slice(0, -1)));
  const [longest] = stems.sort((one, other) => other.length - one.length);
  return longest ? { value: table.get(longest)!, rest: key.slice(longest.length - 1) } : null;
}

/** The handler of a navigation code, and the parts that follow its stem. */
export function findWay(code: string) {
  const way = match(ways, code);
  return way && { go: way.value, parts: way.rest ? way.rest.split("_") : [] };
}

export function passSecondInFeatures() {
  for (const { everySecond } of features) if (everySecond) guard(everySecond);
}

/** What a badge shows. */
export const dotOf = (badge: string) => features.map(({ dots }) => dots?.[badge]?.()).find(Boolean) ?? false;

export const isDotLit = (badge: string) => Boolean(dotOf(badge));

/** Whether a badge stands for a reward that is ready. */
export const isDotRed = (badge: string) => isDotLit(badge) && dotOf(badge) !== "quiet";

/** The buttons of one place of the main screen, or of all, in their order. */
export const mainEntries = (place?: MainEntry["place"]) =>
  inOrder(features.flatMap(({ entries = [] }) => entries).filter((entry) => !place || entry.place === place));

/** The pop-ups of the login chain, in order. */
export const greetings = (isReturn: boolean) =>
  inOrder(features.flatMap(({ greetings = [] }) => greetings).filter(({ onReturn }) => onReturn || !isReturn));

/** The offers for a shortage, in order. */
export const offersFor = (of: Shortage) =>
  inOrder(features.flatMap(({ offers = [] }) => offers).filter((offer) => offer.of === of));

const inOrder = <T extends { order: number }>(list: T[]) => list.sort((one, other) => one.order - other.order);

export const mainScreenHooks = () => features.flatMap(({ mainScreen = [] }) => mainScreen);
