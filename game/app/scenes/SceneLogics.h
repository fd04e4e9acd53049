#pragma once

#include "engine/base/Runtime.h"
#include "game/app/scenes/IScene.h"

// Makes a scene logic known to the factory. The line stands in the logic's .cpp file, and the function picks what the
// logic needs:
//
//     SCENE_LOGIC(SceneNames::Cabbo, [](SceneFactory& factory, const ISceneContext&) {
//       return New<CabboSceneLogic>({.AppConfig = factory.Services().AppConfig});
//     })
#define SCENE_LOGIC(sceneName, ...) APP_SCENE_LOGIC(__COUNTER__, sceneName, __VA_ARGS__)
#define APP_SCENE_LOGIC(number, ...) APP_SCENE_LOGIC_AS(number, __VA_ARGS__)
#define APP_SCENE_LOGIC_AS(number, ...) \
  [[maybe_unused]] static const bool isSceneKnown##number = ::app::SceneLogics::Register(__VA_ARGS__);

namespace app {

class SceneFactory;

// How the logic of each scene is made.
class SceneLogics final : public Module {
 public:
  using Maker = std::function<Ref<IScene>(SceneFactory&, const ISceneContext&)>;

  static bool Register(std::string_view sceneName, Maker maker);

  bool Knows(std::string_view sceneName) const { return _makers.contains(sceneName); }
  // Throws for a scene without one.
  const Maker& MakerOf(std::string_view sceneName) const;
  // In this game alone, as a test may wish.
  void Replace(std::string_view sceneName, Maker maker) { _makers[std::string(sceneName)] = std::move(maker); }

 private:
  using Makers = std::map<std::string, Maker, std::less<>>;

  static Makers& Registered();

  Makers _makers = Registered();
};

}  // namespace app
