/*
 * Asks for the older town's scene, with a new context each time, when the start stream fires or
 * the shortcut is used.
 */
#pragma once

#include "engine/streams/Observable.h"
#include "game/app/scenes/SceneContext.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/loading/SceneShortcut.h"

namespace town {

class LegacyTovnikSceneContext final : public app::SceneContext {
 public:
  LegacyTovnikSceneContext() : SceneContext(app::SceneNames::LegacyTovnik) {}
};

// The way from the town to the player's older one.
class LegacyTovnikStartLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<void(Ref<app::ISceneContext>)> LoadScene;
    Observable<> StartLegacyTovnik;
  };

  explicit LegacyTovnikStartLogic(const Ctx& ctx) {
    // Copies the callback instead of capturing ctx, which is only a reference and may be gone when
    // the stream fires.
    auto start = [loadScene = ctx.LoadScene] { TryInvoke(loadScene, New<LegacyTovnikSceneContext>()); };
    AddTo(this, ctx.StartLegacyTovnik.Subscribe(start));
    AddTo(this, SceneShortcut("LegacyTovnik", start));
  }
};

}  // namespace town
