/*
 * Builds streams of time on the frame loop. `Every` attaches a listener to one phase; the waits
 * put a relay in between, which looks at the clock and passes on only what is due. The start is
 * taken when a listener is attached, so each has its own due time.
 */
#include "engine/streams/Timers.h"

#include "engine/frame/FrameLoop.h"

namespace engine {

namespace {

Observable<> Every(FramePhase phase) {
  return Observable<>([phase](const Ref<Listener<>>& listener) { The<FrameLoop>().Attach(phase, listener); });
}

}  // namespace

Observable<> EveryFrame() { return Every(FramePhase::Update); }
Observable<> EveryLateUpdate() { return Every(FramePhase::LateUpdate); }
Observable<> EveryFixedUpdate() { return Every(FramePhase::FixedUpdate); }
Observable<> EveryEndOfFrame() { return Every(FramePhase::EndOfFrame); }

// With a period of 0 the interval would pass in every frame once it is due; `First()` ends it
// after one.
Observable<> Timer(double seconds, TimeKind kind) { return Interval(seconds, 0, kind).First(); }

Observable<> FrameTimer(int frames) {
  return Observable<>([=](const Ref<Listener<>>& listener) {
    int last = The<Clock>().FrameCount() + frames;
    Every(FramePhase::Waits).Attach(New<Relay<Listener<>>>(listener, [=](auto& relay) {
      if (The<Clock>().FrameCount() >= last) relay.PassLast();
    }));
  });
}

Observable<> Interval(double period, TimeKind kind) { return Interval(period, period, kind); }

Observable<> Interval(double delay, double period, TimeKind kind) {
  return Observable<>([=](const Ref<Listener<>>& listener) {
    double due = The<Clock>().Now(kind) + delay;
    Every(FramePhase::Waits).Attach(New<Relay<Listener<>>>(listener, [=](auto& relay) mutable {
      double now = The<Clock>().Now(kind) + Clock::Rounding;
      if (now < due) return;
      // Counting from `due` and not from `now` keeps the rhythm: with a period of 0.5, a tick due
      // at 1.0 but seen at 1.1 is followed by one at 1.5.
      due += period;
      // What a long frame has swallowed is not made up for.
      if (due <= now) due = now + period;
      relay.Pass();
    }));
  });
}

}  // namespace engine
