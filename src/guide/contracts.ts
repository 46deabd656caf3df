export {};

declare module "#core/feature.ts" {
  interface Events {
    /** The goal's new count. */
    RefreshNewGoalItem: number;
  }
}
