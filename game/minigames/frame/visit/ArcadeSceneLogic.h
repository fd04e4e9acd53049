#pragma once

#include "game/app/scenes/SceneContext.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/visit/ArcadeGame.h"

namespace config {
class SettingsPreferences;
}
namespace content {
class ICatalogCollection;
}

namespace minigames::frame {

class Visit;
struct ArcadeGameConfig;

// Opens an arcade game for a visit from the town. The level is started before anything of the game is there, so a
// player who can't play it never sees the game.
class ArcadeSceneLogic final : public BaseDisposable, public app::IScene {
 public:
  struct Ctx {
    ArcadeGame Game;
    Ref<app::AppConfig> AppConfig;
    Ref<content::ICatalogCollection> Catalogs;
    Ref<config::SettingsPreferences> SoundSettingsPrefs;
    Ref<app::ILoaderScreen> Loader;
    // To the HUD of the town.
    std::function<void()> GoHome;
    app::UiRoutes WithoutEnergy;
  };

  explicit ArcadeSceneLogic(Ctx ctx);

  Task<OperationResult> LoadAsync() override;
  void GiveUpLoading() override;
  Ref<app::ISceneContext> WayOut() const override;
  // Whether that is why the game hasn't begun.
  bool LacksEnergy() const { return _lacksEnergy; }
  // A level in a tunnel is played to its end, and its win is told later.
  bool OutlivesNetwork() const override { return true; }

 private:
  void OnDispose() override;
  Task<OperationResult> Load();
  Task<Ref<ArcadeGameConfig>> LoadConfig();

  Ctx _ctx;
  Ref<Visit> _visit;
  bool _lacksEnergy = false;
};

}  // namespace minigames::frame
