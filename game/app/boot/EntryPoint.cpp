/*
 * Creates the application when its boot object is enabled, and disposes of it when that is
 * disabled or the host application ends.
 */
#include "game/app/boot/EntryPoint.h"

#include "engine/host/Application.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/app/boot/AppEntity.h"

namespace app {

COMPONENT(EntryPoint)
COMPONENT(VersionBootloader)

void EntryPoint::OnAwake() {
  The<World>().KeptScene().Add(&Owner());
  AddTo(this, The<Application>().Ending().Subscribe([this] { Dispose(); }));
}

void EntryPoint::OnEnable() { _app = New<AppEntity>({.AppConfig = _appConfig}); }

// Clears the field first, so a second call, as from OnDisable after the ending, does nothing.
void EntryPoint::Dispose() {
  if (auto app = std::exchange(_app, nullptr)) app->Dispose();
}

void VersionBootloader::OnStart() { Instantiate(_tovnik2Boot); }

}  // namespace app
