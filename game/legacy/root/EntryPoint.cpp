/*
 * Runs the game while this component is enabled, and disposes of it on disabling or when the
 * application ends. On waking it moves its owner to the world's kept scene.
 */
#include "game/legacy/root/EntryPoint.h"

#include "engine/host/Application.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/UiContentMap.h"
#include "game/legacy/root/GameEntity.h"

namespace legacy {

COMPONENT(EntryPoint)

void EntryPoint::Fields(engine::Fields& f) {
  f("ContentMap", _contentMap);
  f("UiContentMap", _uiContentMap);
}

void EntryPoint::OnAwake() {
  The<World>().KeptScene().Add(&Owner());
  AddTo(this, The<Application>().Ending().Subscribe([this] { Dispose(); }));
}

void EntryPoint::OnEnable() {
  _game = New<GameEntity>({.ContentMap = _contentMap, .UiContentMap = _uiContentMap});
  _game->LoadGame();
}

void EntryPoint::Dispose() {
  // The member is emptied first, so a second call, as when disabling follows the application's
  // end, does nothing.
  if (auto game = std::exchange(_game, nullptr)) game->Dispose();
}

}  // namespace legacy
