import { type Collection, Draft } from "./draft.ts";
import { type Beginnings, type Birth, complete, type PlayerParts, type PlayerState, type WorldParts } from "./state.ts";
import { DamagedDatabase, type Store } from "./store.ts";
import { isTownsperson } from "./townspeople.ts";

/** The game's state as one turn sees it. Nothing is saved before `commit`. */
export interface WorkingState {
  player(uid: number): PlayerState | null;
  playerUids(): number[];
  world(): WorldParts;
  records<T>(name: string): Collection<T>;
  commit(): void;
}

/** The kinds of records in the database. */
const kinds = {
  /** One empty record for each player, by uid. */
  players: "players",
  player: (uid: number) => `player/${uid}`,
  world: "world",
  collection: (name: string) => `collection/${name}`,
};

/** Maps players, the world and collections to records of the store. */
export class States {
  /** Players whose missing parts and fields have been added since the server started. */
  private completed = new Set<number>();

  constructor(
    private store: Store,
    private beginnings: { player: Beginnings<PlayerParts>; world: Beginnings<WorldParts> },
    private birth: (uid: number) => Birth,
  ) {}

  open(): WorkingState {
    const draft = new Draft(this.store);
    const { player, world } = this.beginnings;
    return {
      player: (uid) =>
        this.completePlayer(uid)
          ? Object.assign(draft.parts<PlayerParts>(kinds.player(uid), Object.keys(player)), { uid })
          : null,
      playerUids: () => this.store.ids(kinds.players).map(Number),
      world: () => draft.parts(kinds.world, Object.keys(world)),
      records: (name) => draft.collection(kinds.collection(name)),
      commit: () => draft.commit(),
    };
  }

  /** Is read before the world is completed, since new parts begin at the game's time. */
  reachedTime(): [offset: number, reached: number] {
    const { clock, calendar } = new Draft(this.store).parts<Partial<WorldParts>>(kinds.world, ["clock", "calendar"]);
    const [offset, reached] = [clock?.offset ?? 0, calendar?.settledUntil ?? 0];
    if (!Number.isFinite(offset)) throw new DamagedDatabase(this.store.file, `${kinds.world}/clock`);
    if (!Number.isFinite(reached)) throw new DamagedDatabase(this.store.file, `${kinds.world}/calendar`);
    return [offset, reached];
  }

  completeWorld() {
    this.complete(kinds.world, this.beginnings.world, 0);
  }

  /** Does nothing to a player who exists. */
  addPlayer(uid: number) {
    if (this.completePlayer(uid)) return;
    this.store.write([{ kind: kinds.players, id: String(uid), json: "{}" }]);
    this.completePlayer(uid);
  }

  removePlayer(uid: number) {
    const kind = kinds.player(uid);
    const listed = [kinds.players, kinds.collection("profile")].map((kind) => ({ kind, id: String(uid) }));
    const parts = this.store.ids(kind).map((id) => ({ kind, id }));
    this.store.write([...parts, ...listed].map((record) => ({ ...record, json: undefined })));
    this.completed.delete(uid);
  }

  /** Returns false when there is no such player. A townsperson gets a state when first touched. */
  private completePlayer(uid: number): boolean {
    if (this.completed.has(uid)) return true;
    if (!isTownsperson(uid) && this.store.read(kinds.players, String(uid)) === undefined) return false;
    this.complete(kinds.player(uid), this.beginnings.player, uid);
    this.completed.add(uid);
    return true;
  }

  private complete<Parts>(kind: string, beginnings: Beginnings<Parts>, uid: number) {
    const draft = new Draft(this.store);
    const damaged = complete(draft.parts<Parts>(kind, Object.keys(beginnings)), beginnings, this.birth(uid));
    if (damaged) throw new DamagedDatabase(this.store.file, `${kind}/${damaged}`);
    draft.commit();
  }
}
