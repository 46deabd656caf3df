import type { Events, Views } from "./feature.ts";
import type { EventConst } from "./tables/EventConst.ts";
import type { ViewType } from "./tables/ViewType.ts";

/** Re-keys declarations from a table's names to its values, which is what calls pass. */
type ByValue<Declared, Table extends Record<string, string>> = {
  [Name in keyof Declared as Name extends keyof Table ? Table[Name] : Name]: Declared[Name];
};

/** What is declared for a key. For a union of keys it is what suits all of them. */
type Lookup<Declared, Key> = (
  Key extends keyof Declared
    ? (value: Declared[Key]) => void
    : (value: undefined) => void
) extends (value: infer Value) => void
  ? Value
  : never;

/** The keys whose value cannot be left out. */
type Demanding<Declared> = { [Key in keyof Declared]: undefined extends Declared[Key] ? never : Key }[keyof Declared];

type DataByView = ByValue<Views, typeof ViewType>;
type PayloadByEvent = ByValue<Events, typeof EventConst>;

export type ViewData<View extends ViewType> = Lookup<DataByView, View>;
/** The views that can be opened without data. */
export type PlainView = Exclude<ViewType, Demanding<DataByView>>;
/** The views that can be opened with `Data`. */
export type ViewTaking<Data> = { [View in ViewType]: [Data] extends [ViewData<View>] ? View : never }[ViewType];

export type EventName = EventConst | keyof PayloadByEvent;
export type Payload<Name extends EventName> = Lookup<PayloadByEvent, Name>;
/** The events that can be dispatched without a payload. */
export type PlainEvent = Exclude<EventName, Demanding<PayloadByEvent>>;
