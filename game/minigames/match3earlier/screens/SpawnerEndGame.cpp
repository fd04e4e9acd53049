/*
 * Turns the verdict of a level into its closing window. `Spawn` announces the result, waits for
 * the town's word on energy, and then shows a win, a loss or the dialogue after the last level.
 * The buttons lead to `_ctx.Ways`, which starts a level or leaves. While a window is open,
 * subscriptions keep its coins, its energy and the price of the next start up to date.
 */
#include "game/minigames/match3earlier/screens/SpawnerEndGame.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ResourcesParser.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/launch/DialogueViewer.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/screens/EndNotes.h"

namespace minigames::match3earlier {

namespace {

// While energy is infinite, levels cost nothing.
int EnergyForLevel() {
  auto& start = The<frame::MiniGameInitializer>();
  // Asked anew at each use, since the infinite time can end while a window is open.
  return start.IsEnergyInfiniteNow() ? 0 : start.StartActionPoints;
}

// Finishes when the town calls back, not when the request has been sent. The lambda's copy
// completes the same task that is awaited here.
Task<> UpdateEnergy() {
  CompletionSource<bool> updated;
  auto& update = The<GlobalCtx>().UpdateActionPoints;
  // Without a hook nobody would ever complete the task, and the window would never come.
  if (!update) co_return;
  TryInvoke(update, [updated] { updated.Complete(true); });
  co_await updated.GetTask();
}

}  // namespace

SpawnerEndGame::SpawnerEndGame(Ctx ctx) : _ctx(std::move(ctx)) {
  // Covers the time between the report of a win and the verdict. `Spawn` takes the sign away
  // again.
  AddTo(this, _ctx.Channels->WinReported->Subscribe([this] { _ctx.Waiting->ShowAfter(1); }));
  AddTo(this, _ctx.Channels->IsWinned->Subscribe([this](bool isWin) { Spawn(isWin); }));
}

Task<> SpawnerEndGame::Spawn(bool isWin) {
  // For the verdict; and longer than that and a usual answer take together.
  constexpr float Interval = 2, Patience = 3;
  _ctx.Waiting->Hide();
  // Starts the count afresh, now with three seconds. Usually the window is there after two, and
  // the sign is seen only if the energy takes longer.
  _ctx.Waiting->ShowAfter(Patience);
  _ctx.Verdict->Announce(isWin);
  // Both run side by side, so the longer one decides: an answer after one second still gives a
  // window after two, an answer after four gives it after four.
  co_await WhenAll(UpdateEnergy(), Delay(Interval));
  // The level may have gone during the wait, and its parts must not be touched then.
  if (IsDisposed()) co_return;
  _ctx.Waiting->Hide();

  auto canvas = Instantiate(_ctx.Templates->Canvas, _ctx.Parent.Get());
  _windows = AddTo(this, New<match3::UIFeature>({.ScreensParent = &canvas->GetTransform()}));
  auto& progress = The<match3::SaveSystem>().Progress();
  // Shared by both kinds of window. A win that was not saved is passed on to `Load` as no win, so
  // the same level is played again.
  match3::EndScreenCtx shared{
      .LevelNumber = progress.LevelData.FakeNumber,
      .StartActionPoints = EnergyForLevel(),
      .UserCoins = New<Property<int>>(The<frame::MiniGameInitializer>().CoinsSoFar()),
      .UserActionPoints = The<GlobalCtx>().ActionPoints,
      .GameEnded = OnBehalfOf(this, [this](int, bool isWin) { _ctx.Ways->Load(isWin && _ctx.Channels->IsWinSaved); }),
      .Exit = OnBehalfOf(this, [this] { _ctx.Ways->Close(); })};
  if (!isWin) co_return ShowLoss(shared);
  // The saved number has not moved yet, so this asks about the level just played. An unsaved win
  // on the last level gets the usual window too, because that level has to be repeated.
  if (!_ctx.Ways->IsLastLevel() || !_ctx.Channels->IsWinSaved) co_return ShowWin(shared);
  constexpr int AllLevelsCompleted = 5;
  The<frame::DialogueViewer>().Show({AllLevelsCompleted}, "InGame", shared.Exit);
}

void SpawnerEndGame::ShowWin(match3::EndScreenCtx ctx) {
  auto& host = The<GlobalCtx>();
  bool isSaved = _ctx.Channels->IsWinSaved;
  // An unsaved win promises no coins, neither for the level nor on top.
  int coins = isSaved ? host.CommonResForLvl->Value() : 0;
  int onTop = isSaved && host.HasNorvaneGlintra->Value() ? host.GlintraRewardResourcesForLvl : 0;
  auto parser = The<api::ApiData>().Get<api::ResourcesParser>();
  // It is among the player's coins once these have been told anew.
  if (parser->IsRequestResultOutdated()) frame::MiniGameScoreData::SessionResources.Add(onTop);
  // Read after the extra coins have been added, so that the window opens with them. It replaces
  // the purse in this function's own copy of the context.
  auto purse = New<Property<int>>(The<frame::MiniGameInitializer>().CoinsSoFar());
  ctx.UserCoins = purse;

  auto window = _windows->AddScreen(_ctx.Templates->Win, true);
  // After a trial, no next level can be promised.
  window->Init(ctx, [isTrial = _ctx.Ways->IsTrial()] { return isTrial; });
  // No value at all means that the win was not saved, which differs from a reward of 0.
  window->SetCoinsReward(isSaved ? std::optional(coins) : std::nullopt, onTop);
  _windows->ShowScreen(match3::WinScreen::Type);
  // The win may arrive only now, or the coins be told.
  AddTo(this, parser->DataChanged().Subscribe([purse] { purse->Set(The<frame::MiniGameInitializer>().CoinsSoFar()); }));
  // Later changes of the sum are shown as a movement of the coins, for instance from 0 to 300 when
  // a late win is paid.
  AddTo(this, purse->Changes().Subscribe([window](int coins) {
    window->Resources->AnimateCurrencyValue(data::GameCurrencyType::COINS, coins);
  }));
  FollowEnergy(window);
  AddNotes(*window);
  // There, developers choose the level themselves.
  window->PlayButton->Owner().SetActive(!host.IsEmulator->Value());
  window->QuitButton->Owner().SetActive(!host.IsEmulator->Value());
}

void SpawnerEndGame::AddNotes(const match3::WinScreen& window) {
  auto notes = window.Owner().GetComponent<EndNotes>();
  // Still the level just won, counted from 0: only the window's buttons advance it.
  int level = The<match3::SaveSystem>().Progress().LevelData.Number;
  // The quest belongs to the first level alone, and a negative amount of energy turns it off.
  bool hasQuest = _ctx.AmountOfEnergyPerLevel >= 0 && level == 0;
  notes->Quest->SetActive(hasQuest);
  if (hasQuest) {
    // They have the same place.
    std::erase(window.PlayButton->DisableObjects, window.NoEnergyWarningRoot);
    window.NoEnergyWarningRoot->SetActive(false);
  }
  constexpr float UntilHop = 3.6f, Hop = 0.15f;
  New<Sequence>()
      ->AppendInterval(UntilHop)
      ->Append(ScaleTo(notes->Energy, 1.2f, Hop))
      ->Append(ScaleTo(notes->Energy, 1.0f, Hop));
  auto& host = The<GlobalCtx>();
  // On the second level, only who may run out of energy is asked.
  bool isTime = level > 1 || (level == 1 && !The<frame::MiniGameInitializer>().IsEnergyInfiniteNow());
  bool isOffered = !host.HasNorvaneGlintra->Value() && isTime && !_ctx.Ways->IsTrial();
  if (!isOffered || !host.OpenLanding) return;
  notes->OfferGlintra([] { TryInvoke(The<GlobalCtx>().OpenLanding); });
  // Tied to the notes and not to this object, so the plain pointer is used only as long as they
  // exist. Whoever subscribes while the window is open loses the offer at once.
  AddTo(notes, host.HasNorvaneGlintra->Changes().Subscribe([notes = notes.Get()](bool isSubscriber) {
    notes->GlintraOffer->Owner().SetActive(!isSubscriber);
  }));
}

void SpawnerEndGame::ShowLoss(const match3::EndScreenCtx& ctx) {
  // The town sets it to 0 after the player's first loss.
  constexpr std::string_view FirstFail = "MATCH_FIRST_FAIL_STATUS";
  constexpr int None = -1;
  // A status that was never set reads as -1 and so does not count as a first loss. Writing -1 back
  // makes sure that the special window comes once.
  bool isFirst = The<Preferences>().Int(FirstFail, None) == 0;
  if (isFirst) The<Preferences>().Set(FirstFail, None);
  auto window = _windows->AddScreen(isFirst ? _ctx.Templates->LossWithOtherGames : _ctx.Templates->Loss, true);
  window->Init(ctx);
  _windows->ShowScreen(match3::LoseScreen::Type);
  FollowEnergy(window);
}

// Keeps the displayed energy and the play button in step with what the player has and what a level
// costs at that moment.
void SpawnerEndGame::FollowEnergy(const Ref<match3::ResultScreen>& window) {
  auto energy = The<GlobalCtx>().ActionPoints;
  auto notes = window->Owner().GetComponent<EndNotes>();
  auto update = [window, notes, energy] {
    window->Resources->SetCurrencyValue(data::GameCurrencyType::BIRDS, energy->Value());
    window->PlayButton->Setup(energy->Value(), EnergyForLevel());
  };
  AddTo(this, energy->Changes().Subscribe(update));
  // The price can change while the amount of energy stays the same, so this needs a subscription
  // of its own.
  AddTo(this, The<frame::MiniGameInitializer>().IsEnergyInfinite->Changes().Subscribe(update));
  // When the free time runs out, the price returns, the clock for the next point starts, and the
  // town is asked for the current energy. Nobody waits for that answer here; a new amount arrives
  // through the first subscription.
  AddTo(this, notes->Energy->InfiniteEnergyEnded().Subscribe([notes, update] {
    update();
    notes->NextPoint->ActivateTimer();
    UpdateEnergy();
  }));
}

}  // namespace minigames::match3earlier
