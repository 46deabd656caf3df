import type { ParkingMessage } from "#parking/wire.ts";

/** A message as it is kept. */
export interface KeptMessage extends ParkingMessage {
  /** In a ticket's: when the car had come to the site where it got it. */
  parkedAt?: number;
}

export interface Car {
  carId: number;
  lvl: number;
  /** On whose car park it stands; 0 in the garage. Only `stays.ts` changes it, together with that car park. */
  host: number;
}

/** A car on a site. */
export interface Stay {
  siteId: number;
  owner: number;
  carId: number;
  /** The level that it arrived with, which sets its protection and earnings. */
  lvl: number;
  /** Its level after upgrades on the site, which counts for its look and in duels. */
  upgradedTo?: number;
  since: number;
  /** Points that others have taken from it. */
  lost: number;
  tickets: number;
  ticketedAt: number;
}

export interface Lot {
  host: number;
  stays: Stay[];
  /** The latest visitors, who are told of changes. */
  watchers: number[];
  /** On a townsperson's car park: the hour in which other townspeople last came and went. */
  trafficHour: number;
}

/** What begins anew with every round. */
export const newRound = () => ({
  cars: [{ carId: 1, lvl: 1, host: 0 }] as Car[],
  points: 0,
  /** How many milestones are claimed, from the lowest. */
  claimed: 0,
  /** Spent towards the parts task. */
  dice: 0,
  /** Who has parked here, latest first. */
  guests: [] as number[],
  messages: [] as KeptMessage[],
  unread: 0,
  /** How much earlier the event opens for this player, in milliseconds. */
  headStart: 0,
  hasJoined: false,
});

export const newPlayer = () => ({
  ...newRound(),
  /** When the last barrel came back; 0 while the tank is full. */
  gasAt: 0,
  /** Until the lesson's end, which is the first parking. */
  isNewcomer: true,
  /** Townspeople stay away until the player has parked once, so that the guide finds its site free. */
  hasParked: false,
});

declare module "../core/state.ts" {
  interface PlayerParts {
    park: ReturnType<typeof newPlayer>;
  }
  interface Collections {
    /** By the uid of the host; emptied when a round ends. */
    carPark: Lot;
  }
}
