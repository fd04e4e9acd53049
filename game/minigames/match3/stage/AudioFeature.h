#pragma once

#include "engine/sound/SoundEmitter.h"
#include "engine/tasks/Task.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/IAudio.h"

namespace match3 {

// The board's sounds and its theme. It is silent until its bank is there, whoever brings that, and for good without a
// loader.
class AudioFeature final : public BaseDisposable, public IAudio {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<SoundEmitter> MusicEmitter;
  };

  static constexpr auto BankKey = "fmodbanks/match3";

  explicit AudioFeature(Ctx ctx) : _ctx(std::move(ctx)) { _initTask = Init(); }

  Task<> InitTask() const { return _initTask; }

  void Rocket() override { PlaySound("Rocket"); }
  void Bomb() override { PlaySound("Bomb"); }
  void Airplane() override { PlaySound("Ship"); }
  void Cube() override { PlaySound("Cube"); }
  void ChipDestroy() override { PlaySound("Pickup"); }
  void HookGrab() override { PlaySound("HookGrabbed"); }
  void HookRelease() override { PlaySound("HookReleased"); }
  void Brush() override { PlaySound("Brush"); }
  void Eraser() override { PlaySound("Eraser"); }
  void TaskCount() override { PlaySound("CountCoins"); }
  void Swipe(bool isToRight) override { PlaySound(isToRight ? "SwipeRight" : "SwipeLeft"); }
  void Obstacle(ObstacleSound sound) override { PlaySound(NameOf(sound)); }

 private:
  void OnDispose() override;
  Task<> Init();
  void AddDebugOptions();
  void PlaySound(std::string_view name) const;

  Ctx _ctx;
  Task<> _initTask;
  // Its name, while it is loaded.
  std::optional<std::string> _bank;
};

}  // namespace match3
