/*
 * Tests when a record asks the server and when its views are drawn anew. `getReq` is replaced by a
 * mock that answers nothing, so the tests play the server: they call the callbacks that the mock
 * has captured, or emit `replied` through `reply`. The set of shown records and the time of the
 * last check in `served.ts` outlast a test, which is why `setUp` lets time pass and destroys its
 * view at the end.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from "vitest";
import { Component, clock, Node } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { mount } from "../../../test/pieces.ts";
import { lastArrival, news, stampArrival } from "../net/arrival.ts";
import { HttpErrorType } from "../net/failures.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { addViewTraits } from "../plugins.ts";
import { ViewType } from "../tables/ViewType.ts";
import { Served, show } from "./served.ts";

addViewTraits({ [ViewType.MainButton]: { isPermanent: true } });

const path = "/invest/show";
const read = vi.spyOn(HttpServer._ins, "getReq").mockImplementation(() => {});
// `void` matters: `mockClear` returns the mock, and Vitest would call a returned function as a
// teardown.
beforeEach(() => void read.mockClear());

it.each([
  ["a failed request", HttpErrorType.onerror, 2],
  ["a refusal", 100, 1],
])("after %s (%i) it has asked %i times", (_name, code, requests) => {
  new Served("/invest/show", {}).read();
  // Argument 3 is the failure callback. A code below `codeerror` ends the try as failed, so
  // `Retry` asks again; a refusal ends it as done.
  read.mock.lastCall![3]!(code);
  clock.step(6000);
  expect(read).toHaveBeenCalledTimes(requests);
});

it("is drawn anew, but not under the player's finger", () => {
  const record = new Served<{ gold: number }>("/invest/show", {}, { gold: 1 });
  const drawn: number[] = [];
  class Purse extends Component {
    override render() {
      return <Node />;
    }
    override onLoad() {
      show(this, record, ({ gold }) => drawn.push(gold));
    }
  }
  mount(<Purse />);
  touchStart(1, { x: 10, y: 10 });
  record.take({ gold: 2 });
  // A blocked redraw tries again after 0.2 s, so this second covers several tries.
  for (let frame = 0; frame < 10; frame++) clock.step(100);
  expect(drawn).toEqual([1]);
  touchEnd(1, { x: 10, y: 10 });
  for (let frame = 0; frame < 10; frame++) clock.step(100);
  expect(drawn).toEqual([1, 2]);
});

describe("news", () => {
  /** A reply to the last read, which left when `asked` was the latest arrival. */
  function reply(value: { gold: number; remain?: number; slots?: number[] }, asked = lastArrival()) {
    stampArrival(value, 0, { path, params: {} }, asked);
    read.mock.lastCall?.[2]?.(value as never);
    // This, not the callback above, brings the value to the records.
    HttpServer._ins.replied.emit(path, {}, value);
    return value;
  }

  function setUp(name: string, clocks: { remain?: number; slots?: number[] } = { remain: 6000 }) {
    const drawn: number[] = [];
    const record = new Served(path, {}, reply({ gold: 1, ...clocks }));
    class Purse extends Component {
      override render() {
        return <Node name={name} />;
      }
      override onLoad() {
        show(this, record, ({ gold }) => drawn.push(gold));
      }
    }
    onTestFinished(() => view.destroy());
    const view = mount(<Purse />);
    // Longer than the rest of 1000 ms after an earlier check, so the next news waits only for the
    // burst of 100 ms.
    clock.step(5000);
    read.mockClear();
    return drawn;
  }

  it("has an open view read again once for a burst, and drawn only if something is new", () => {
    const drawn = setUp("MailView");
    for (let burst = 0; burst < 5; burst++) news.emit();
    clock.step(100);
    expect(read).toHaveBeenCalledTimes(1);
    reply({ gold: 1, remain: 5995 });
    expect(drawn).toEqual([1]);
    news.emit();
    // A check has just run, so the next one waits out the full 1000 ms.
    clock.step(1000);
    reply({ gold: 2, remain: 5994 });
    expect([read.mock.calls.length, drawn]).toEqual([2, [1, 2]]);
  });

  it.each([
    ["draws a count that has gone down", { remain: 8 }, { remain: 4 }, 2],
    ["draws a count-down that has ended", { remain: 4 }, { remain: 0 }, 2],
    ["draws a count-down that has begun anew", { remain: 60 }, { remain: 60 }, 2],
    ["draws a slot that has been taken", { slots: [0, 20] }, { slots: [600, 0] }, 2],
    ["draws no count that is the same", { remain: 3 }, { remain: 3 }, 1],
    ["draws no clocks that have only gone on", { slots: [0, 90] }, { slots: [0, 25] }, 1],
  ])("%s", (_name, before, now, times) => {
    const drawn = setUp("MailView", before);
    // About 65 s pass in all, with those of `setUp`. A `remain` of 60 would have run out, so
    // another 60 is a new count-down, while a slot of 90 has about 25 left. A `remain` below 60 is
    // compared as a plain count.
    clock.step(60_000);
    news.emit();
    clock.step(100);
    reply({ gold: 1, ...now });
    expect(drawn).toHaveLength(times);
  });

  it("is read once for all views that show the same", () => {
    // The second view is the one looked at, because its record did not ask for itself.
    const [, drawn] = [setUp("MailView"), setUp("NewsView")];
    news.emit();
    clock.step(100);
    expect(read).toHaveBeenCalledTimes(1);
    reply({ gold: 1, remain: 5995 });
    expect(drawn).toEqual([1]);
  });

  it("that was quicker than a reply has it read once more", () => {
    setUp("MailView");
    const asked = lastArrival();
    news.emit();
    reply({ gold: 1 }, asked);
    // No time has passed since the news, so the check of the screen has not run; this read comes
    // from `receive`.
    expect(read).toHaveBeenCalledTimes(1);
  });

  it("leaves the main screen alone, which its pushes keep true", () => {
    setUp("MainButton");
    news.emit();
    clock.step(5000);
    expect(read).not.toHaveBeenCalled();
  });
});
