#pragma once

#include "engine/scene/Component.h"

namespace app {

class AppConfig;
class AppEntity;

// Where the game begins: the application runs for as long as this is enabled.
class EntryPoint final : public Component {
 public:
  void Fields(engine::Fields& f) override { f("AppConfig", _appConfig); }

  void OnAwake() override;
  void OnEnable() override;
  void OnDisable() override { Dispose(); }

  void Dispose();

 private:
  Ref<AppConfig> _appConfig;
  Ref<AppEntity> _app;
};

// Brings the object with the `EntryPoint` into the boot scene.
class VersionBootloader final : public Component {
 public:
  void Fields(engine::Fields& f) override { f("Tovnik2Boot", _tovnik2Boot); }

  void OnStart() override;

 private:
  Ref<SceneObject> _tovnik2Boot;
};

}  // namespace app
