#pragma once

#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/host/test/TestHost.h"

namespace app {

// A scene without anything in it, whose loading ends as a test says.
class TestScene final : public BaseDisposable, public IScene {
 public:
  explicit TestScene(Task<OperationResult> loading) : _loading(std::move(loading)) {}

  Task<OperationResult> LoadAsync() override { return _loading; }
  bool OutlivesNetwork() const override { return CanBePlayedOffline; }

  bool CanBePlayedOffline = false;

 private:
  Task<OperationResult> _loading;
};

// The whole application between a host and servers that do as a test says. As they begin, they let it reach the town,
// which is a `TestScene`.
class TestApp {
 public:
  TestApp();
  ~TestApp();

  static Json ProfileWith(std::string_view token);

  // Lets it run for a second.
  void Start();
  void PressErrorButton();

  bool IsInTown() const { return !Towns.empty() && !Towns.back()->IsDisposed(); }
  bool IsInputBlocked() const;
  // What the latest town was given.
  const SceneFactory::Ctx& Services() const { return Factory->Services(); }

  // What the host was asked, apart from analytics, since this was last called.
  std::string TakeStory();
  // The JSON of the events of this name that were reported to it.
  std::vector<Json> Events(std::string_view name) const;

  TestGame Game;
  host::TestHost Host;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  // How the loading of the next towns ends.
  std::function<Task<OperationResult>()> LoadTown = [] {
    return Task<OperationResult>::Done(OperationResult::Success());
  };
  std::vector<Ref<TestScene>> Towns;
  // What the latest one was to open with.
  std::vector<int64_t> MissionsToShow;
  Ref<SceneFactory> Factory;

 private:
  size_t _told = 0;
};

}  // namespace app
