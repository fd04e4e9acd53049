#include "game/minigames/match3earlier/root/EntryPoint.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/stage/AudioFeature.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::match3earlier {

COMPONENT(EntryPoint)

void EntryPoint::Fields(engine::Fields& f) {
  f("Levels", Levels);
  f("TestLevels", TestLevels);
  f("FixedLevel", FixedLevel);
  f("Templates", Templates);
  f("Camera", Camera);
  f("CameraShake", CameraShake);
  f("BoardParent", BoardParent);
  f("TaskPanel", TaskPanel);
  f("BoosterPanel", BoosterPanel);
  f("Music", Music);
}

Ref<BoardSettingsStaticData> EntryPoint::GetBoard() const {
  if (FixedLevel) return FixedLevel;
  auto& levels = The<GlobalCtx>().IsTest->Value() ? TestLevels : Levels;
  return levels->At(The<match3::SaveSystem>().Progress().LevelData.Number);
}

void EntryPoint::OnStart() {
  constexpr int Seeds = 65535;
  auto seed = match3::RandomSeedOverrideOptions::NewSeed();
  auto audio = AddTo(this, New<match3::AudioFeature>({The<GlobalCtx>().KeyedAssetLoader, Music}));
  _level = AddTo(this, New<Level>({.Settings = GetBoard(),
                                   .Templates = Templates,
                                   .Audio = audio,
                                   .Camera = Camera,
                                   .CameraShake = CameraShake,
                                   .Parent = BoardParent,
                                   .TaskPanel = TaskPanel,
                                   .BoosterPanel = BoosterPanel,
                                   .Seed = seed ? *seed : The<Random>().Int(0, Seeds)}));
}

}  // namespace minigames::match3earlier
