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

Observable<> Timer(double seconds, TimeKind kind) { return Interval(seconds, 0, kind).First(); }

Observable<> Interval(double period, TimeKind kind) { return Interval(period, period, kind); }

Observable<> Interval(double due, double period, TimeKind kind) {
  return Observable<>([=](const Ref<Listener<>>& listener) {
    auto tick = [=, next = The<Clock>().Now(kind) + due - Clock::Rounding](Listener<>& listener) mutable {
      double now = The<Clock>().Now(kind);
      if (now < next) return;
      // After a long frame it goes on from there instead of catching up.
      next = std::max(next + period, now);
      listener.OnNext();
    };
    The<FrameLoop>().Attach(FramePhase::Waits, New<Relay<Listener<>, decltype(tick)>>(listener, tick));
  });
}

}  // namespace engine
