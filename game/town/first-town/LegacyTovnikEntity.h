#pragma once

#include "game/app/scenes/SceneFactory.h"
#include "game/town/first-town/LegacyDecorsLogic.h"

namespace engine {
class Camera;
}

namespace town {

class CameraEntity;
struct LegacyTovnikConfig;
class Tovnik2InputActions;

// The town that the player had before this one, to be looked at and nothing more.
class LegacyTovnikEntity final : public BaseDisposable {
 public:
  struct Ctx {
    app::SceneFactory::Ctx App;
    Ref<LegacyTovnikConfig> Config;
    Ref<content::KeyedAssetLoader> AssetLoader;
    town::DecorsBySpots DecorsBySpots;
    network::TovnikUrlsConfig TovnikUrlsConfig;
    std::function<void()> ExitLegacyTovnik;
  };

  explicit LegacyTovnikEntity(Ctx ctx);

 private:
  Task<> AddMap(Ref<Transform> mountPoint);
  void AddDaytime();
  Ref<CameraEntity> AddCamera();
  void AddSceneInput(const Ref<Camera>& camera, const Ref<Tovnik2InputActions>& actions);
  void AddSounds(const CameraEntity& camera);
  void AddInterface();

  Ctx _ctx;
  Ref<Property<bool>> _isMapRendering = AddTo(this, New<Property<bool>>(true));
  // For all that the town switches on now and then, and this one doesn't.
  Ref<ReadOnlyProperty<bool>> _never = AddTo(this, New<Property<bool>>(false));
};

}  // namespace town
