/*
 * Starts a visit to the game outside its usual frame, holds the sounds it needs, and loads its
 * scene. Both are kept until End, which the next Begin also calls.
 */
#include "game/minigames/rhythm/editor/Rehearsal.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "game/app/scenes/SceneNames.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGameConfig.h"
#include "game/minigames/frame/visit/Visit.h"

namespace minigames::rhythm {

void Rehearsal::Begin(int song, const std::string& wayBack) {
  End();
  // The path is captured by value, as GoHome runs long after Begin has returned.
  _visit = New<frame::Visit>({.GameId = std::string(frame::MinigameNames::Tunario),
                              .GoHome = [wayBack] { The<SceneLoader>().Load(wayBack); }});
  _visit->Start(song);
  for (auto& bank : The<Assets>().Load<frame::ArcadeGameConfig>("config/minigames/Tunario")->SoundBanks) {
    _sounds.push_back(content::HoldSoundBank(bank));
  }
  The<SceneLoader>().Load(app::SceneNames::Tunario);
}

void Rehearsal::End() {
  // The members are emptied first, so a second End finds nothing to dispose.
  if (auto visit = std::exchange(_visit, nullptr)) visit->Dispose();
  for (auto& sound : std::exchange(_sounds, {})) sound->Dispose();
}

}  // namespace minigames::rhythm
