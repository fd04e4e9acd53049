/*
 * Runs the whole application against a fake host and fake servers. The constructor prepares the
 * answers and replaces the town's maker, which has to happen before `Start` takes the application
 * through its own beginning. Afterwards tests look at the towns made and at the requests that the
 * host has received.
 */
#include "game/app/test/TestApp.h"

#include "engine/host/Application.h"
#include "engine/scene/World.h"
#include "game/app/Start.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/app/ui/AppUiView.h"

namespace app {

TestApp::TestApp() {
  Host.AnswerWith("CONFIGURATION", ProfileWith("first"));
  // Another token than the first, so that a test can tell which user is in use.
  Host.AnswerWith("USER_UPDATE", {{"result", "Success"}, {"user", ProfileWith("renewed")["user"]}});
  Servers->Answer("v1/tovnik/", "");
  Servers->Answer("v1/content-catalogs", "[]");
  Servers->Answer("v2/app/version-info", R"({"featureToggles": {"toggle-snail": true}})");
  The<SceneLogics>().Replace(SceneNames::Tovnik, [this](SceneFactory& factory, const ISceneContext& context) {
    Factory = &factory;
    // A cast to a reference throws if the town is asked for with another kind of context.
    MissionsToShow = dynamic_cast<const TovnikSceneContext&>(context).MissionsToShow;
    return Towns.emplace_back(New<TestScene>(LoadTown()));
  });
}

// Runs before the members are destroyed, so the host and the servers are still there while the
// application ends.
TestApp::~TestApp() { The<Application>().End(); }

Json TestApp::ProfileWith(std::string_view token) {
  return {
      {"apiHost", "https://api.test"},
      {"velkoHost", "wss://push.test"},
      {"version", "1.2"},
      {"user", {{"token", token}, {"uid", "7"}}},
      {"versionInfo", R"({"featureToggles": {"toggle-mining": true}})"},
  };
}

void TestApp::Start() {
  app::Start();
  Game.Run(1);
}

void TestApp::PressErrorButton() {
  Host.Send("ERROR_ACTION", {{"errorType", "COMMON"}});
  Game.Run(1);
}

bool TestApp::IsInputBlocked() const { return bool(The<World>().Find<UiRaycastBlockerView>()); }

std::string TestApp::TakeStory() {
  std::vector<std::string> names;
  // Goes on where the last call stopped: with 3 told and 5 received, it looks at the last 2.
  // Analytics requests are left out but count as told.
  for (; _told < Host.Requests().size(); ++_told) {
    if (auto& name = Host.Requests()[_told].Name(); !name.ends_with("ANALYTICS")) names.push_back(name);
  }
  return fmt::to_string(fmt::join(names, " "));
}

std::vector<Json> TestApp::Events(std::string_view name) const {
  std::vector<Json> events;
  for (auto& request : Host.Requests("LEGACY_ANALYTICS")) {
    if (request.At("message") == name) events.push_back(ParseWireJson(host::TextOf(request.At("json"))));
  }
  return events;
}

}  // namespace app
