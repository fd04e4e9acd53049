/*
 * Hands over granted rewards one grant at a time. Show queues a grant and starts it if no other is
 * waiting; ShowNext routes to the screen along with the counters the rewards need; PlayFx sends
 * them flying; Complete, called when the flight ends, leaves the screen, drops the grant and turns
 * to the next. Late rewards are announced first and join the queue once the main screen is idle.
 */
#include "game/town/rewards/obtain/RewardObtainEntity.h"

#include "engine/tasks/Waits.h"
#include "game/content/TemplateContent.h"
#include "game/town/rewards/RewardFxUtils.h"
#include "game/town/rewards/RewardsConfig.h"
#include "game/town/rewards/obtain/RewardObtainUiView.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {

RewardObtainEntity::RewardObtainEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _view = AddTo(this, content::AsTemplateContent(_ctx.ViewTemplate, _ctx.UiCommon->WidgetMountPoint().Get()))->Get();
  Disable();
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::RewardObtain, Ref(this));
  AddTo(this, _ctx.OpenRewardObtainUi.Subscribe([this](const RewardObtainConfig& config) {
    auto rewards = RewardFxUtils::RewardToRewardFx(config.Rewards);
    if (config.IsLate) {
      ShowOnceIdle(std::move(rewards));
    } else {
      Show({std::move(rewards), config.OnComplete});
    }
  }));
}

void RewardObtainEntity::PlayShow(Callback onComplete) {
  _isShown = true;
  TryInvoke(onComplete);
  if (_grants.empty()) return Log::Error("Invalid RewardObtainConfig");
  PlayFx();
}

void RewardObtainEntity::PlayHide(Callback onComplete) {
  _isShown = false;
  _view->FadeOut(std::move(onComplete));
}

Ref<SceneObject> RewardObtainEntity::ViewObject() const { return _view ? &_view->Owner() : nullptr; }

void RewardObtainEntity::OnDispose() { _ctx.UiCommon->Widgets()->Remove(UiWidgetIds::RewardObtain); }

void RewardObtainEntity::Show(Grant grant) {
  _grants.push_back(std::move(grant));
  // At a size of 2 or more, another grant is under way, and its Complete will get to this one.
  if (_grants.size() == 1) ShowNext();
}

Task<> RewardObtainEntity::ShowOnceIdle(data::RewardFxMap rewards) {
  // Who has been away meanwhile may have been told of it already.
  _ctx.RewardReceived->Execute(RewardReceivedEvent::Of(rewards, true));
  // Disposal ends the wait as well, or the task would hang on a screen that no longer becomes
  // idle.
  co_await WaitUntil([this] { return IsDisposed() || _ctx.IsMainScreenIdle->Value(); });
  if (!IsDisposed()) Show({.Rewards = std::move(rewards), .IsBooked = true});
}

void RewardObtainEntity::ShowNext() {
  RouteState state{{UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::RewardObtain}, {.IsPassing = true}};
  for (auto [type, amount] : _grants.front().Rewards) {
    auto counter = _ctx.RewardsConfig->GetEffectLook(type).HudWidget;
    // Two rewards may share a counter, which is then listed once; an empty name means there is
    // none to bring along.
    if (counter.empty() || state.Contains(counter)) continue;
    _ctx.HudLayout->SetActive(counter, true);
    state.Widgets.push_back(counter);
  }
  // Kept with the grant, because Complete has to end this very state.
  _grants.front().State = state;
  _ctx.UiCommon->Route(state);
  // The router doesn't show again what is still there.
  if (_isShown && !_grants.empty()) PlayFx();
}

void RewardObtainEntity::PlayFx() {
  auto& grant = _grants.front();
  // PlayShow and ShowNext can both get here for the same grant. A second flight would call
  // Complete twice and drop a grant that has not had its turn.
  if (std::exchange(grant.IsFlying, true)) return;
  _ctx.PlayRewardFx->Execute({
      .LayoutCells = _view->GetCells(int(grant.Rewards.size())),
      .Rewards = grant.Rewards,
      .IsBooked = grant.IsBooked,
      .OnComplete = OnBehalfOf(this, [this] { Complete(); }),
  });
}

void RewardObtainEntity::Complete() {
  if (auto leave = _grants.front().OnComplete) {
    TryInvoke(leave);
  } else {
    _ctx.UiCommon->EndPassingState(_grants.front().State);
  }
  // Dropped only after the callback: a Show from inside it finds the queue occupied and just
  // waits, and the line below starts it.
  _grants.pop_front();
  if (!IsDisposed() && !_grants.empty()) ShowNext();
}

}  // namespace town
