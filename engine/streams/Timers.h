#pragma once

#include "engine/frame/Clock.h"
#include "engine/streams/Observable.h"

namespace engine {

// Tell on every frame, until the subscription is disposed. Read the time from `The<Clock>()`.
Observable<> EveryFrame();
Observable<> EveryLateUpdate();
Observable<> EveryFixedUpdate();
// After the picture is complete.
Observable<> EveryEndOfFrame();

// Once, in the first frame that comes so many seconds later, or in the next one if that is not positive.
Observable<> Timer(double seconds, TimeKind kind = TimeKind::Game);

// Over and over, the first time after one period; at most once a frame.
Observable<> Interval(double period, TimeKind kind = TimeKind::Game);
// With a first delay of its own.
Observable<> Interval(double due, double period, TimeKind kind = TimeKind::Game);

}  // namespace engine
