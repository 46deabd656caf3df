/**
 * What goes over the wire, declared once for the client and the server. Each feature adds its endpoints and pushes in a
 * `wire.ts` of its own:
 *
 *     declare module "#core/net/wire.ts" {
 *       interface Endpoints {
 *         "/dice/roll": { params: { bet: number }; reply: { step: number; energy: number } };
 *       }
 *       interface Pushes {
 *         "newGoal:task": number;
 *       }
 *     }
 */
export interface Endpoints {
  /** Client error reports; accepted without a sign-in. */
  "/basic/log-no-auth": { params: { action: string; params: string } };
  /** Copies of waiting requests: a JSON list of their paths and parameter strings. */
  "/basic/send-ahead": { params: { requests: string } };
  "/player/log": { params: { action: string; params: string } };
  "/player/tga-log": { params: { event: string; params: string } };
}

/** The parsed `content` of every push by its type; `string` for those whose content is plain text. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Pushes {}

export type Path = keyof Endpoints;
export type Params<P extends Path> = (Endpoints[P] extends { params: infer T } ? T : unknown) & AnyParams;
export type Reply<P extends Path> = Endpoints[P] extends { reply: infer T } ? T : Record<string, never>;

/** What every request may carry besides its own parameters. */
export interface AnyParams {
  /** The amount that the player has seen. The server takes no more. */
  price?: number;
}

/** What every reply may carry besides its own fields. */
export interface AnyReply {
  loginDot?: number[];
  videoScore?: number;
}

/** The envelope of every reply. */
export interface ServerReply<T = unknown> {
  /** 0 is success. */
  errcode: number;
  /** Why a request was refused, in the player's language. */
  errmsg: string;
  data: T & AnyReply;
  /** The server's clock, in seconds since 1970. */
  t: number;
  /** In an answer that is given again: the seconds since it was first given. */
  age?: number;
  /** The oldest client version that the server accepts. */
  ver: string;
}

/** One frame of the push channel. */
export interface SocketMessage {
  type: string;
  fromUid: number;
  toUid: number;
  content: string;
  guildName?: string;
  token?: string;
}

/** What a field of a push must be; "integer" also accepts numeric text. */
export type Kind = "number" | "integer" | "text" | "record" | "list" | "numbers";
/** With "?" a field may be missing. */
type FieldKind = Kind | `${Kind}?`;
export type AnyShape = FieldKind | { [field: string]: FieldKind | undefined };

/** What a push's JSON content is checked for, so that its handler can rely on it. */
export type Shape<T> = T extends number
  ? "number" | "integer"
  : T extends unknown[]
    ? "numbers"
    : { [Field in keyof T & string]?: FieldKind };
