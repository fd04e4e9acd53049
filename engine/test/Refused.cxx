// Slips that must not compile. The build has the compiler check that it refuses each of them, and nothing else.
#include "engine/frame/FrameLoop.h"
#include "engine/streams/Command.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/tweens/Sequence.h"

namespace engine {

// expected-error@engine/tasks/Task.h:* 6 {{A coroutine takes its parameters by value}}
Task<> ByReference(const std::string&) { co_return; }
Task<> ByReferenceToARef(const Ref<Object>&) { co_return; }
Task<> ByView(std::string_view) { co_return; }
Task<> BySpan(int, std::span<int>) { co_return; }

struct Lamp : Object {
  Task<> ByReference(const std::vector<int>&) { co_return; }
  Task<> ByValue(std::vector<int>, Ref<Object>) const { co_return; }

  void Slip(Command<>& tapped, Tween& tween, Sequence& sequence) {
    tapped.Subscribe([this] {});                             // expected-error {{It must end with its owner}}
    The<FrameLoop>().On(FramePhase::Update, [this] {});      // expected-error {{It must end with its owner}}
    tween.OnComplete([this] {});                             // expected-error {{too few arguments}}
    sequence.Append([this] {});                              // expected-error {{no matching member function}}
    sequence.Insert(1, [this] {});                           // expected-error {{no matching member function}}
    Tween::FromTo(0, 1, 1, [this](float) {});                // expected-error {{no matching function}}
    Tween::To([] { return 0.0f; }, [this](float) {}, 1, 1);  // expected-error {{no matching function}}

    RunOnPool([this] {});                                    // expected-error {{Await it}}
    Task<> work = RunOnPool([this] {});                      // expected-error {{no viable conversion}}

    // expected-error@engine/tasks/Task.h:* {{A lambda that is a coroutine captures nothing}}
    [this]() -> Task<> { co_await ByValue({}, this); }();
  }
};

struct MereValue {
  Task<> Member() { co_return; }
};

}  // namespace engine
