#include "game/minigames/match3earlier/root/InitScene.h"

#include "engine/assets/SceneLoader.h"
#include "engine/data/Fields.h"
#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::match3earlier {

COMPONENT(InitScene)

void InitScene::Fields(engine::Fields& f) { f("GameScene", GameScene); }

void InitScene::OnDestroy() {
  if (_isOpened) TryInvoke(The<GlobalCtx>().GameLoaded);
}

Task<> InitScene::StartLevel() {
  auto& town = The<GlobalCtx>();
  // The town may know better than the card that led here; it counts from 1.
  auto open = [this](std::optional<int> level) {
    Open(level ? *level - 1 : The<frame::MiniGameInitializer>().StartLevel);
  };
  auto start = co_await TryInvoke(town.StartNewLvl, OnBehalfOf(this, open));
  if (IsDestroyed() || start == frame::LevelStart::Started) co_return;
  // Its energy may be gone, and nobody would know why the town is back.
  if (start == frame::LevelStart::Refused) co_await TryInvoke(town.TellOfFailure);
  if (!IsDestroyed()) TryInvoke(town.Exit);
}

void InitScene::Open(int number) {
  auto& progress = The<match3::SaveSystem>().Progress();
  progress.StartLevel(number);
  progress.LevelData.SetFakeNumber(number + 1);
  _isOpened = true;
  The<SceneLoader>().Load(GameScene);
}

}  // namespace minigames::match3earlier
