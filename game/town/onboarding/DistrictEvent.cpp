#include "game/town/onboarding/DistrictEvent.h"

#include "engine/files/Preferences.h"
#include "engine/tasks/Waits.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

bool SoftStep::Describes(const data::DistrictMapItem& district) const {
  return std::ranges::count(district.Labels, Label) > 0;
}

bool SoftStep::IsNewTo(const std::vector<Ref<data::DistrictMapItem>>& districts) const {
  return The<Preferences>().Int(Key) == 0 &&
         std::ranges::none_of(districts, [this](auto& district) { return Describes(*district); });
}

DistrictEvent::DistrictEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.IsDistrictBuilt.Subscribe([this] { _isDistrictAlreadyBuilt = true; }));
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this](bool isIdle) { SetReady(_isDistrictAlreadyBuilt && isIdle); }));
}

Task<> DistrictEvent::Run() {
  // The player has a look at it, but can't leave for a game: the next town would take the district for known. A lock
  // would put off the level that it brings until after the dialogue.
  constexpr float TimeToLook = 2;
  _ctx.EnableClickCatcher->Execute(true);
  co_await Delay(_ctx.IsAdmiring->Value() ? TimeToLook : 0);
  _ctx.EnableClickCatcher->Execute(false);
  if (IsDisposed()) co_return;
  _ctx.Analytics->OnboardSituation(_ctx.Kind.Step, _ctx.Kind.Dialogue);
  co_await TryInvoke(_ctx.GetShowDialogueTask, _ctx.Kind.Key);
  if (IsDisposed()) co_return;
  _ctx.Analytics->OnboardButtonClicked(_ctx.Kind.Step, _ctx.Kind.Dialogue, _ctx.Kind.Key);
  The<Preferences>().Set(_ctx.Kind.Key, 1);

  _ctx.UiCommon->Route(RouteState{UiWidgetIds::HudWidgets()});
  co_await WaitUntil([this] { return _ctx.IsMainScreenIdle->Value(); });
  Finish();
}

}  // namespace town::onboarding
