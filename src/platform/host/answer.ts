import { guard } from "#engine";

/** A success or failure callback; exactly one of a pair is called. */
export type Told<T = unknown> = (answer: T) => void;

/** Passes a promise's result to callbacks; an unhandled failure is only logged. */
export function answer<T>(asked: Promise<T>, success?: Told<T>, fail: Told = (error) => console.warn(error)) {
  asked.then(
    (result) => guard(() => success?.(result)),
    (error) => guard(() => fail(error)),
  );
}
