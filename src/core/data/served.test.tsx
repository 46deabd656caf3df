import { beforeEach, expect, it, vi } from "vitest";
import { Component, clock, Node } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { mount } from "../../../test/pieces.ts";
import { HttpErrorType } from "../net/failures.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { Served, show } from "./served.ts";

const read = vi.spyOn(HttpServer._ins, "getReq").mockImplementation(() => {});
beforeEach(() => void read.mockClear());

it.each([
  ["a failed request", HttpErrorType.onerror, 2],
  ["a refusal", 100, 1],
])("after %s (%i) it has asked %i times", (_name, code, requests) => {
  new Served("/invest/show", {}).read();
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
  for (let frame = 0; frame < 10; frame++) clock.step(100);
  expect(drawn).toEqual([1]);
  touchEnd(1, { x: 10, y: 10 });
  for (let frame = 0; frame < 10; frame++) clock.step(100);
  expect(drawn).toEqual([1, 2]);
});
