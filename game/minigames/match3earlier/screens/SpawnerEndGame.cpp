#include "game/minigames/match3earlier/screens/SpawnerEndGame.h"

#include "engine/scene/Instantiate.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/ending/EndBubbles.h"
#include "game/minigames/match3/ending/LoseScreen.h"
#include "game/minigames/match3/ending/WinScreen.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::match3earlier {

namespace {

// While energy is infinite, levels cost nothing.
int EnergyForLevel() {
  auto& start = The<frame::MiniGameInitializer>();
  return start.IsEnergyInfiniteNow() ? 0 : start.StartActionPoints;
}

Task<> UpdateEnergy() {
  CompletionSource<bool> updated;
  auto& update = The<GlobalCtx>().UpdateActionPoints;
  if (!update) co_return;
  TryInvoke(update, [updated] { updated.Complete(true); });
  co_await updated.GetTask();
}

}  // namespace

SpawnerEndGame::SpawnerEndGame(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Channels->IsWinned->Subscribe([this](bool isWin) { Spawn(isWin); }));
}

Task<> SpawnerEndGame::Spawn(bool isWin) {
  // For the verdict.
  constexpr float Interval = 2;
  _ctx.Verdict->Announce(isWin);
  co_await WhenAll(UpdateEnergy(), Delay(Interval));
  if (IsDisposed()) co_return;

  auto canvas = Instantiate(_ctx.Templates->Canvas, _ctx.Parent.Get());
  _windows = AddTo(this, New<match3::UIFeature>({.ScreensParent = &canvas->GetTransform()}));
  auto& progress = The<match3::SaveSystem>().Progress();
  match3::EndScreenCtx shared{
      .LevelNumber = progress.LevelData.FakeNumber,
      .StartActionPoints = EnergyForLevel(),
      .UserCoins = New<Property<int>>(The<frame::MiniGameInitializer>().ResourcesCount + progress.SessionScore.Score),
      .UserActionPoints = The<GlobalCtx>().ActionPoints,
      .GameEnded = OnBehalfOf(this, [this](int, bool isWin) { _ctx.Ways->Load(isWin && _ctx.Channels->IsWinSaved); }),
      .Exit = OnBehalfOf(this, [this] { _ctx.Ways->Close(); })};
  isWin ? ShowWin(shared) : ShowLoss(shared);
}

void SpawnerEndGame::ShowWin(const match3::EndScreenCtx& shared) {
  auto& host = The<GlobalCtx>();
  bool isSaved = _ctx.Channels->IsWinSaved;
  if (_ctx.Ways->IsLastLevel() && isSaved) {
    _windows->AddScreen(_ctx.Templates->LastLevelBubble, true)->Init(shared.Exit);
    _windows->ShowScreen(match3::LastLevelBubble::Type);
    return;
  }
  int coins = isSaved ? host.CommonResForLvl->Value() : 0;
  int onTop = isSaved && host.HasNorvaneGlintra ? host.GlintraRewardResourcesForLvl : 0;
  auto& earned = The<match3::SaveSystem>().Progress().SessionScore.Score;
  earned += coins + onTop;
  auto window = _windows->AddScreen(_ctx.Templates->WinScreen, true);
  auto ctx = shared;
  ctx.UserCoins = New<Property<int>>(shared.UserCoins->Value() + coins + onTop);
  window->Init(ctx, [] { return false; });
  window->SetCoinsReward(isSaved ? std::optional(coins) : std::nullopt, onTop);
  _windows->ShowScreen(match3::WinScreen::Type);
  FollowEnergy(window);
  // There, developers choose the level themselves.
  window->PlayButton->Owner().SetActive(!host.IsEmulator->Value());
  window->QuitButton->Owner().SetActive(!host.IsEmulator->Value());
}

void SpawnerEndGame::ShowLoss(const match3::EndScreenCtx& shared) {
  auto window = _windows->AddScreen(_ctx.Templates->LoseScreen, true);
  window->Init(shared);
  _windows->ShowScreen(match3::LoseScreen::Type);
  FollowEnergy(window);
}

void SpawnerEndGame::FollowEnergy(const Ref<match3::ResultScreen>& window) {
  auto energy = The<GlobalCtx>().ActionPoints;
  auto update = [window, energy] {
    window->Resources->SetCurrencyValue(data::GameCurrencyType::BIRDS, energy->Value());
    window->PlayButton->Setup(energy->Value(), EnergyForLevel());
  };
  AddTo(this, energy->Changes().Subscribe(update));
  AddTo(this, The<frame::MiniGameInitializer>().IsEnergyInfinite->Changes().Subscribe(update));
}

}  // namespace minigames::match3earlier
