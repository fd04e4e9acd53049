/*
 * Builds the boosters of a level from its config and ties each to its count, its button and the
 * host. A press goes to ActivateBooster, which puts the others away before it takes the chosen
 * one. When a booster takes effect, it calls the Use function made here, which charges the host,
 * does the work and then reports it. The end of the level or the game, or a change of the tutorial
 * mode, puts away whatever is in hand.
 */
#include "game/minigames/match3/boosters/BoostersFeature.h"

#include "engine/base/Log.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/boosters/BrushBoosterSystem.h"
#include "game/minigames/match3/boosters/EraserBoosterSystem.h"
#include "game/minigames/match3/boosters/HookBoosterSystem.h"

namespace match3 {

BoostersFeature::BoostersFeature(const LevelCtx& level, Links links, Host host)
    : BoardSystem(level), _links(std::move(links)), _host(std::move(host)) {
  using enum BoosterType;
  // All three counts are set here, even for a kind that the config leaves out and that gets no
  // system below.
  auto hook = CtxOf(Match3BoosterType::Hook, _channels.HooksAvailable, _channels.HooksSpent);
  auto brush = CtxOf(Match3BoosterType::Brush, _channels.BrushesAvailable, _channels.BrushesSpent);
  auto eraser = CtxOf(Match3BoosterType::Eraser, _channels.ErasersAvailable, _channels.ErasersSpent);

  // In the order of their buttons.
  auto& list = *_level.Game->BoosterList;
  if (auto data = list.Find(Cell)) AddBooster<EraserBoosterSystem>(Cell, eraser, data->DestroyTime);
  if (auto data = list.Find(RowColumn)) AddBooster<BrushBoosterSystem>(RowColumn, brush, data->DestroyTime);
  if (list.Find(Swap)) AddBooster<HookBoosterSystem>(Swap, hook, _links.Swaps);

  AddTo(this, Merge({_channels.IsTutorMode->Changes(), _channels.IsLevelEnd->Changes(), _channels.IsGameEnd->Changes()})
                  .Subscribe([this] { DeactivateBoosters(); }));
  _links.Panel->PlayShowAnimation();
  AddTo(this, _channels.IsGameEnd->Subscribe([this](bool isOver) {
    if (isOver) _links.Panel->PlayHideAnimation();
  }));
}

BoosterSystem::Ctx BoostersFeature::CtxOf(Match3BoosterType kind, const Ref<Property<int>>& available,
                                          Ref<Property<int>> spent) {
  constexpr int Plenty = 100;
  // A saved 0 stays 0. Only a kind that is missing from the save, or a missing save, gives 100.
  available->Set(_host.Save && _host.Save->contains(kind) ? _host.Save->at(kind) : Plenty);
  return {.Available = available,
          .Spent = std::move(spent),
          .Background = _links.Background,
          .Use = [this, kind](const std::function<void()>& work) {
            // The host is charged before the work, and a failure there is caught inside, so the
            // work is still done.
            SyncSpendBooster(kind);
            work();
            TryInvoke(_host.BoosterUsedAnalytics, std::string(NameOf(kind)));
          }};
}

void BoostersFeature::SyncSpendBooster(Match3BoosterType kind) {
  try {
    // Without a save there is nothing to charge. An empty function would throw here too, and end
    // up in the log.
    if (_host.Save) _host.SpendBooster(kind);
  } catch (...) {
    Log::Error("Exception upon spending Match3 booster!\n{}", Describe(std::current_exception()));
  }
}

template <class System, class Argument>
void BoostersFeature::AddBooster(BoosterType type, BoosterSystem::Ctx ctx, Argument argument) {
  // It is stored in the map before anything subscribes, so that the check below sees it as well.
  auto booster = _boosters[type] = AddTo(this, New<System>(_level, std::move(ctx), std::move(argument)));
  AddTo(this, booster->IsActive()->Changes().Subscribe([this] {
    // Asks all of them instead of copying the one that changed, since one going out of hand says
    // nothing about the rest.
    _channels.IsBoosterMode->Set(
        std::ranges::any_of(_boosters, [](auto& entry) { return entry.second->IsActive()->Value(); }));
  }));
  AddButton(type, booster);
}

void BoostersFeature::AddButton(BoosterType type, const Ref<BoosterSystem>& booster) {
  auto button = _links.Panel->AddOrGetButton(type);
  if (!button) return Log::Error("can't get or create booster button by type {}", NameOf(type));
  auto data = _level.Game->BoosterList->Find(type);
  button->Icon->SetSprite(data->Sprite);
  button->SetCountColor(data->TextGradient);

  auto update = [this, button, count = booster->AvailableCount()] {
    button->SetCount(count->Value());
    // One booster at work locks the buttons of all, which is why the same update also listens to
    // BoostersAtWork.
    button->Button->IsInteractable = count->Value() > 0 && _channels.BoostersAtWork->Value() == 0;
  };
  AddTo(this, booster->AvailableCount()->Subscribe(update));
  AddTo(this, _channels.BoostersAtWork->Changes().Subscribe(update));
  AddTo(this, booster->IsActive()->Changes().Subscribe(
                  [this, type](bool isActive) { _links.Panel->ShowInHand(type, isActive); }));
  AddTo(this, button->Button->Clicked().Subscribe([this, type] { ActivateBooster(type); }));
}

void BoostersFeature::Run() {
  // The map is sorted by type, so they run in the order of the enum and not in that of their
  // buttons.
  for (auto& [type, booster] : _boosters) booster->Run();
}

void BoostersFeature::ActivateBooster(BoosterType type) {
  // A lesson counts on the board as it is, also while its steps are still on their way.
  bool isLesson = _channels.IsTutorMode->Value() || _channels.InputWhiteList->Count() > 0;
  if (isLesson || _channels.IsOver()) return;
  auto& chosen = *_boosters.at(type);
  if (chosen.IsActive()->Value()) return void(chosen.TryDeactivate());
  for (auto& [other, booster] : _boosters) {
    // Another one that is performing refuses to be put away, and then the chosen one isn't taken
    // either.
    if (other != type && !booster->TryDeactivate()) return;
  }
  chosen.TryActivate();
}

void BoostersFeature::DeactivateBoosters() {
  // One that is performing stays as it is and puts itself away when it is done.
  for (auto& [type, booster] : _boosters) booster->TryDeactivate();
}

}  // namespace match3
