// The oldest browsers that play the game know ES2022, and of ES2023 only this.

interface Array<T> {
  /**
   * The type guard overload comes first because overloads are tried in order; after the general
   * one, results would not be narrowed.
   */
  findLast<Found extends T>(isWanted: (item: T, index: number, all: T[]) => item is Found): Found | undefined;
  findLast(isWanted: (item: T, index: number, all: T[]) => unknown): T | undefined;
  findLastIndex(isWanted: (item: T, index: number, all: T[]) => unknown): number;
}

interface ReadonlyArray<T> {
  findLast<Found extends T>(isWanted: (item: T, index: number, all: readonly T[]) => item is Found): Found | undefined;
  findLast(isWanted: (item: T, index: number, all: readonly T[]) => unknown): T | undefined;
  findLastIndex(isWanted: (item: T, index: number, all: readonly T[]) => unknown): number;
}

/**
 * Merging with the built-in interface requires the same type parameter name and constraint, so
 * neither can be changed here alone.
 */
interface Float32Array<TArrayBuffer extends ArrayBufferLike> {
  findLastIndex(isWanted: (item: number, index: number, all: this) => unknown): number;
}
