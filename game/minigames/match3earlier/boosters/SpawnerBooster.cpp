/*
 * Fills the booster bar and keeps three things in step: the saved numbers, the buttons and the
 * town's counts. The numbers are settled first, then each button follows its own entry and reports
 * a drop to the town. Clicks only change `CurrentBooster`; using a booster happens elsewhere and
 * comes back here as a lower number.
 */
#include "game/minigames/match3earlier/boosters/SpawnerBooster.h"

#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/requests/Api.h"
#include "game/minigames/frame/reports/Analytics.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::match3earlier {

using match3::BoosterType;

namespace {

// Both have the same numbers.
data::Match3BoosterType KindOf(BoosterType type) { return data::Match3BoosterType(int(type)); }

match3::BoosterData& DataOf(BoosterType type) {
  return The<match3::SaveSystem>().Progress().ListBoosterData[size_t(type)];
}

// Without a town there is nothing to tell. The count goes down before the request is sent, so it
// stays lowered even if that throws; the exception is logged and doesn't reach whoever changed the
// number.
void SpendBooster(data::Match3BoosterType kind) {
  auto& host = The<GlobalCtx>();
  if (!host.Boosters) return;
  int& count = host.Boosters()[kind];
  if (count < 1) return Log::Error("No such booster in the Match3Boosters!");
  std::string name(NameOf(kind));
  try {
    --count;
    if (!host.IsEmulator->Value()) The<api::Api>().Get<api::ApiMatch3UseItem>()->Execute({name});
    The<frame::Analytics>().SpendBoosterMatch3(name);
  } catch (...) {
    Log::Error("Exception upon spending Match3 booster!\n{}", Describe(std::current_exception()));
  }
}

}  // namespace

SpawnerBooster::SpawnerBooster(Ctx ctx) : _ctx(std::move(ctx)) {
  // Must come before the buttons, as each takes the number it finds as its starting point for
  // noticing a drop.
  SetBoosters();
  for (auto& booster : _ctx.Boosters->List) {
    if (booster) AddButton(*booster);
  }
  auto& channels = *_ctx.Channels;
  AddTo(this, channels.CurrentBooster->Changes().Subscribe([this](auto& inHand) { _ctx.View->ShowInHand(inHand); }));
  // Once the level is being won or is won, nothing may stay in hand.
  AddTo(this, Merge({channels.IsWinning, channels.IsWinned}).Subscribe([this] {
    _ctx.Channels->CurrentBooster->Set(std::nullopt);
  }));
  _ctx.View->PlayShowAnimation();
  AddTo(this, channels.IsWinned->Subscribe([this] { _ctx.View->PlayHideAnimation(); }));
}

void SpawnerBooster::SetBoosters() {
  constexpr int Plenty = 15;
  auto& host = The<GlobalCtx>();
  auto& progress = The<match3::SaveSystem>().Progress();
  // Without a town everything is filled up to 15 each time. With one, the flag is read and cleared
  // in one go: the first bar of a session takes the town's counts, later ones leave the saved
  // numbers alone.
  if (host.Boosters && !std::exchange(progress.SessionData.IsStartSession, false)) return;
  for (auto& booster : progress.ListBoosterData.List) {
    booster.Number = Plenty;
    if (!host.Boosters) continue;
    auto& counts = host.Boosters();
    // Looked up with `find`, so that a missing kind gives 0 without being added to the town's
    // counts.
    auto found = counts.find(KindOf(booster.BoosterType));
    booster.Number = found == counts.end() ? 0 : found->second;
  }
}

void SpawnerBooster::AddButton(const match3::StaticDataBooster& booster) {
  auto type = booster.BoosterType;
  auto button = _ctx.View->AddOrGetButton(type);
  button->Icon->SetSprite(booster.Sprite);
  button->SetCountColor(booster.TextGradient);

  auto show = [button, type] {
    int count = DataOf(type).Number;
    button->SetCount(count);
    button->Button->IsInteractable = count > 0;
  };
  show();
  // `before` lives on in the subscription and takes the new number each time. From 2 to 1 the town
  // is told; from 1 to 3 only the button changes.
  AddTo(this, DataOf(type).Updated->Subscribe([show, type, before = DataOf(type).Number]() mutable {
    show();
    int now = DataOf(type).Number;
    if (now < std::exchange(before, now)) SpendBooster(KindOf(type));
  }));
  AddTo(this, button->Button->Clicked().Subscribe([this, type] { Click(type); }));
}

// While the level is decided or a lesson limits the cells, a click leaves the hand as it is, even
// if it would only put a booster away.
void SpawnerBooster::Click(BoosterType type) {
  auto& inHand = *_ctx.Channels->CurrentBooster;
  // A lesson needs its pieces where they are.
  if (_ctx.Channels->IsDecided || _ctx.Channels->TouchableCells) return;
  inHand.Set(inHand.Value() == type ? std::nullopt : std::optional(type));
}

}  // namespace minigames::match3earlier
