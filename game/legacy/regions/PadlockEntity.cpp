/*
 * Puts a padlock on each closed region that has a view point, and answers the taps on them. The
 * constructor empties the list of regions already known, then waits for one that isn't empty and
 * builds the padlocks from it. A tap locks the input and leads straight to the dialogue if the
 * level is too low; otherwise the backend is asked first, and the dialogue follows the padlock's
 * fall. The dialogue reads its data from a shared module, which is filled before it opens.
 */
#include "game/legacy/regions/PadlockEntity.h"

#include "game/api/player/UserParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/root/GameActions.h"

namespace legacy {

PadlockEntity::PadlockEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto parser = The<api::ApiData>().Get<api::MainScreenParser>();
  // Only fresh data tells which regions are closed now.
  if (auto known = parser->GetLoadedData(); known && !known->RegionsWithLevels.empty()) {
    known->RegionsWithLevels.clear();
    parser->SetData(*known, false);
  }
  // An empty list, like the one set above, must not use up the First below.
  auto hasRegions = [](const api::MainScreenData& screen) { return !screen.RegionsWithLevels.empty(); };
  AddTo(this, parser->DataChanged().Where(hasRegions).First().Subscribe([this](const api::MainScreenData& screen) {
    CreatePadlocks(screen);
  }));
}

// The module outlives this entity, so the sticker is let go here. The cast assigns only the plain
// data within the module.
void PadlockEntity::OnDispose() { static_cast<PadlockDialogue&>(The<PadlockDialogueStatics>()) = {}; }

void PadlockEntity::CreatePadlocks(const api::MainScreenData& screen) {
  std::map<std::string, Transform*> points;
  auto& root = _ctx.ViewPointsRoot->GetTransform();
  for (int i = 0; i < root.ChildCount(); ++i) {
    points[RegionsConstants::IdOf(root.Child(i).Owner().Name())] = &root.Child(i);
  }
  for (auto& [region, unlockLevel] : screen.RegionsWithLevels) {
    // The check comes first because [] would add a null point for an unknown id.
    if (points.contains(region)) CreatePadlock(region, unlockLevel, *points[region]);
  }
}

void PadlockEntity::CreatePadlock(const std::string& region, int unlockLevel, Transform& point) {
  auto unlocked = AddTo(this, New<Property<bool>>(false));
  AddTo(this, _ctx.UserLevel->Subscribe([=](int level) { unlocked->Set(level >= unlockLevel); }));

  auto view = _ctx.ViewPool->Get();
  view->GetTransform().SetParent(&point);
  view->GetTransform().SetLocalPosition({0, 0, 0});
  auto feature = _ctx.FeaturedRegions.find(region);
  view->Init({.Number = unlockLevel,
              .Unlocked = unlocked,
              .FeatureEnabled = feature == _ctx.FeaturedRegions.end() ? nullptr : feature->second});
  AddTo(this, _ctx.TapPerform.Subscribe([=, this](const Ref<Object>& tapped) {
    // Each padlock hears every tap, so it picks out its own.
    if (tapped == view) OnClicked(view, region, unlockLevel);
  }));
}

void PadlockEntity::OnClicked(const Ref<PadlockView>& view, const std::string& region, int unlockLevel) {
  // This comes before the lock, as nothing on this path would release it.
  if (_ctx.BuildMode->Value() != core::BuildModeType::None) return;
  TryInvoke(_ctx.SetInputLocked, true);
  if (_ctx.UserLevel->Value() < unlockLevel) return ShowDialogue(region, unlockLevel);

  auto show = OnBehalfOf(this, [=, this] { ShowDialogue(region, unlockLevel); });
  auto finish = OnBehalfOf(this, [=, this, answered = WaitForAnswer()](bool isOpen) {
    // The wait ends on either answer. After a failure the padlock stays and only the input is
    // given back.
    answered.Complete();
    if (isOpen) {
      The<GameActions>().RegionToShow = region;
      view->PlayHide(show);
    } else {
      TryInvoke(_ctx.SetInputLocked, false);
    }
  });
  The<api::ApiData>().Get<api::UserParser>()->OpenRegions(
      RegionsConstants::GetRegionsToOpen(region, _ctx.OpenedRegions->Value()), finish);
}

void PadlockEntity::ShowDialogue(const std::string& region, int unlockLevel) {
  static_cast<PadlockDialogue&>(The<PadlockDialogueStatics>()) = {
      .Unlocked = _ctx.UserLevel->Value() >= unlockLevel,
      .Level = unlockLevel,
      .RegionSticker = TryInvoke(_ctx.RegionNameToRegionSticker, region),
  };
  TryInvoke(_ctx.SetInputLocked, false);
  TryInvoke(_ctx.OpenDialogue);
}

}  // namespace legacy
