#pragma once

#include "engine/assets/Assets.h"
#include "engine/base/Lifetime.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/core/graph/StateMachine.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/snapshot/CanvasEntity.h"

namespace core::graph {
class State;
}
namespace engine {
class Camera;
}

namespace ui::zorvik {

// What the older town's menus stand on, for the test of one: camera, canvas, still picture, tint, and a machine that
// walks the states between which there are lines. The first one is where it begins.
//
//     TestGame game;
//     TestMenus menus(game, "main_screen_idle - games_show - games_idle - main_screen_idle");
//     auto games = menus.Bring<GamesScreenUI>("legacy/games/Games");
//     menus.AddState<GamesShowState>("games_show");
//
//     menus.GoTo("games_show");
//
//     EXPECT_EQ(menus.State(), "games_idle");
//     menus.Tap(*games->Play);
class TestMenus {
 public:
  explicit TestMenus(TestGame& game, std::string_view lines = "main_screen_idle");

  // The main one, if there is one already.
  Ref<engine::Camera> Camera;
  Ref<CanvasEntity> Canvases;

  // Puts a menu on the canvas and lets it switch itself off, as one does that is there from the beginning.
  template <class T>
  Ref<T> Bring(std::string_view key) {
    auto menu = Instantiate(The<Assets>().Load<T>(key), &Canvases->UiCanvas()->GetTransform());
    _game.Run(0.1f);
    return menu;
  }

  // What happens in the states with this id. `fields` is what the template of the machine says of it.
  template <class T>
  Ref<T> AddState(std::string_view id, Json fields = Json::object()) {
    auto object = New<SceneObject>(std::string(id));
    auto state = object->AddComponent<T>();
    fields["ScriptId"] = id;
    Begin(*state, fields);
    return state;
  }

  // Asks for a state and lets everything come to rest.
  void GoTo(const std::string& id);
  static std::string State();
  // Those that the machine has come to, in order.
  std::vector<std::string> Visited;

  // Runs until the input is open, which it must be in the end.
  void Settle();
  bool IsLocked() const;
  // Taps the middle of something on a canvas.
  void Tap(const Component& part);

 private:
  void MakeMachine(std::string_view lines);
  void Begin(core::graph::State& state, const Json& fields);

  TestGame& _game;
  Lifetime _life;
};

}  // namespace ui::zorvik
