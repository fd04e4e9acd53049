/*
 * Leads on from a finished level: it saves the next number if need be, asks the town for a start,
 * and reloads the scene or leaves it. Its flags make repeated taps harmless: `_isStarting` blocks
 * a second request while one is pending, `_isAdvanced` lets the number move once, and `_isClosed`
 * ends everything.
 */
#include "game/minigames/match3earlier/screens/LoadLevel.h"

#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::match3earlier {

bool LoadLevel::IsLastLevel() const {
  // Numbers count from 0 and may run past the list: of two levels, 1 and 3 are both last. The
  // count must not be 0.
  return !_isTrial && (The<match3::SaveSystem>().Progress().LevelData.Number + 1) % _levelsCount == 0;
}

Task<> LoadLevel::Load(bool isWin) {
  if (_isClosed || std::exchange(_isStarting, true)) co_return;
  // Done before the town is asked, so a refused start does not lose the progress.
  if (isWin) SetNumberLevel();
  // Holds no `this`, only a copy of the flag, so it does not depend on this object when the town
  // calls it.
  auto reload = [isTrial = _isTrial](std::optional<int> playersLevel) {
    // A win may have reached the town late, and it takes the next one only by its number.
    auto& level = The<match3::SaveSystem>().Progress().LevelData;
    if (playersLevel && !isTrial) {
      level.Number = *playersLevel - 1;
      level.SetFakeNumber(*playersLevel);
    }
    The<SceneLoader>().Load(The<World>().ActiveScene().Path());
  };
  constexpr float Moment = 0.5f;
  _waiting->ShowAfter(Moment);
  auto start = co_await TryInvoke(The<GlobalCtx>().StartNewLvl, reload);
  if (IsDisposed() || _isClosed) co_return;
  _waiting->Hide();
  // Or the button would seem to do nothing.
  if (start == frame::LevelStart::Refused) co_await TryInvoke(The<GlobalCtx>().TellOfFailure);
  // After a start it stays set, as the scene is being reloaded. After any other answer the button
  // works again.
  _isStarting = start == frame::LevelStart::Started;
}

void LoadLevel::Close() {
  if (std::exchange(_isClosed, true)) return;
  SetNumberLevel();
  TryInvoke(The<GlobalCtx>().Exit);
}

void LoadLevel::SetNumberLevel() {
  if (_isTrial || std::exchange(_isAdvanced, true)) return;
  auto& saved = The<match3::SaveSystem>();
  auto& level = saved.Progress().LevelData;
  level.IncreaseLevel(IsLastLevel() ? 0 : level.Number + 1);
  saved.Save();
}

}  // namespace minigames::match3earlier
