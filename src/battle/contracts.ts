declare module "#core/feature.ts" {
  interface Services {
    /** Fetches the peak tournament and opens it. Neither callback is called when that fails. */
    enterPetPeak(opened?: () => void, closed?: () => void): void;
  }
}

export {};
