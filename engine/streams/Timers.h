#pragma once

#include "engine/frame/Clock.h"
#include "engine/streams/Observable.h"

namespace engine {

// These tell something on every frame, in the part of it that their name says. `The<Clock>()` has the time.
Observable<> EveryFrame();
Observable<> EveryLateUpdate();
Observable<> EveryFixedUpdate();
Observable<> EveryEndOfFrame();

// What `get` reads off the object: at once, and then whenever it has changed from one frame to the next. It ends when
// the object is destroyed.
//
//     EveryValueChanged(_ctx.View, [](auto& view) { return view.GetTransform().Position(); })
//
template <class T, class Function>
auto EveryValueChanged(Ref<T> target, Function get) {
  using Value = std::decay_t<std::invoke_result_t<Function&, T&>>;
  return Observable<Value>([=](const Ref<Listener<Value>>& listener) {
    Value value = get(*target);
    EveryFrame().Attach(New<Relay<Listener<Value>>>(listener, [=](auto& relay) mutable {
      if (!target) return relay.End();
      if (auto now = get(*target); !(now == value)) relay.Pass(value = std::move(now));
    }));
    listener->OnNext(value);
  });
}

// Tells once, so many seconds later. With none it does so in this frame or the next one.
Observable<> Timer(double seconds, TimeKind kind = TimeKind::Game);
// So many frames later.
Observable<> FrameTimer(int frames);

// Tells again and again, though only once in a frame, and the first time after one period or after its own delay.
Observable<> Interval(double period, TimeKind kind = TimeKind::Game);
Observable<> Interval(double delay, double period, TimeKind kind = TimeKind::Game);

}  // namespace engine
