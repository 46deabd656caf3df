import { guard } from "#engine";

/** Told the answer to a question, or why there is none: exactly one of the two. */
export type Told<T = unknown> = (answer: T) => void;

/** Passes on the answer to a question, or its failure; one that nobody handles is only logged. */
export function answer<T>(asked: Promise<T>, success?: Told<T>, fail: Told = (error) => console.warn(error)) {
  asked.then(
    (result) => guard(() => success?.(result)),
    (error) => guard(() => fail(error)),
  );
}
