import { guard } from "#engine";
import type { Feature, MainEntry, Services, Shortage, Trip } from "./feature.ts";
import type { SocketMessage } from "./net/wire.ts";

type Take = (block: never) => void;
type Push = (content: never, message: SocketMessage) => void;

const takers = new Map<string, Take[]>();
const pushes = new Map<string, Push>();
const ways = new Map<string, (trip: Trip) => void>();
const features: Feature[] = [];

/** What the features do for others; those of missing features are missing here. */
export const services: Partial<Services> = {};

export function addFeatures(list: Feature[]) {
  for (const feature of list) {
    features.push(feature);
    Object.assign(services, feature.services);
    for (const [name, take] of Object.entries<Take>(feature.takes ?? {})) {
      takers.set(name, [...(takers.get(name) ?? []), take]);
    }
    for (const [type, push] of Object.entries<Push>(feature.pushes ?? {})) pushes.set(type, push);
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

/** All blocks that somebody keeps. */
export const takenBlocks = () => takers.keys();

export const findPush = (type: string) => pushes.get(type);

/** The way that a navigation code names: the code itself, or else the longest with "*" that occurs in it. */
export function findWay(code: string) {
  const exact = ways.get(code);
  if (exact) return { go: exact, parts: [] };
  const stems = [...ways.keys()].filter((way) => way.endsWith("*") && code.includes(way.slice(0, -1)));
  const [longest] = stems.sort((one, other) => other.length - one.length);
  if (!longest) return null;
  const rest = code.slice(longest.length - 1);
  return { go: ways.get(longest)!, parts: rest ? rest.split("_") : [] };
}

export function passSecondInFeatures() {
  for (const { everySecond } of features) if (everySecond) guard(everySecond);
}

export const isDotLit = (badge: string) => features.some(({ dots }) => dots?.[badge]?.());

/** The buttons of one place of the main screen, or of all, in their order. */
export const mainEntries = (place?: MainEntry["place"]) =>
  inOrder(features.flatMap(({ entries = [] }) => entries).filter((entry) => !place || entry.place === place));

/** What a player who comes is shown, in its order. */
export const greetings = (isReturn: boolean) =>
  inOrder(features.flatMap(({ greetings = [] }) => greetings).filter(({ onReturn }) => onReturn || !isReturn));

/**
 * Makes the offers for a shortage one after another until one is shown; false when none is. After a true, `over` is
 * called once, when the last of them has gone.
 */
export function showOffer(of: Shortage, over = () => {}): boolean {
  const offers = inOrder(features.flatMap(({ offers = [] }) => offers).filter((offer) => offer.of === of));
  const showFrom = (first: number): boolean =>
    offers.slice(first).some((offer, index) => {
      let isOpen = true;
      const once = (then: () => void) => () => {
        if (!isOpen) return;
        isOpen = false;
        then();
      };
      const next = () => {
        if (!showFrom(first + index + 1)) over();
      };
      let isShown = false;
      // A faulty offer is passed over: somebody waits for the end.
      guard(() => {
        isShown = offer.show(once(next), once(over), first > 0);
      });
      isOpen &&= isShown;
      return isShown;
    });
  return showFrom(0);
}

const inOrder = <T extends { order: number }>(list: T[]) => list.sort((one, other) => one.order - other.order);
