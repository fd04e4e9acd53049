/*
 * Keeps the pigeon on the map in step with the player's level, the feature toggle and the
 * backend's time for the next reward. Each change of level leads to a check, which either wakes
 * the pigeon and shows its bubble or hides the bubble and sets a timer for the next check. The
 * result goes into the shared state that the tap game follows. After a win, ClaimReward fetches
 * the loot, has it shown, and checks anew once the main screen is idle.
 */
#include "game/town/attractions/pigeon/PigeonInTovnikLogic.h"

#include "engine/collide/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/content/TransformContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/network/http/ServerTime.h"
#include "game/town/attractions/pigeon/PigeonAnalytics.h"
#include "game/ui/bubbles/BubbleView.h"

namespace town::attractions {

using enum analytics::AnalyticsEvents;
using ui::bubbles::BubbleView;

namespace {

// In seconds: the backend isn't asked more often than this.
constexpr double PinattaUpdateRate = 30;

}  // namespace

COMPONENT(PigeonView)

PigeonInTovnikLogic::PigeonInTovnikLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _toggleState(_ctx.Features->GetFeature(_ctx.Config.ToggleName)),
      _pigeonRoot(The<World>().FindNamed(_ctx.Config.PigeonRootName)),
      _nextAvailableAt(The<network::ServerTime>().UtcNow() + std::chrono::days(365)) {
  // It starts asleep, so that the first successful check counts as waking up and brings the
  // bubble.
  _ctx.PinataState->Set({false, The<network::ServerTime>().UtcNow()});
  CreateTapBox();
  AddTo(this, _ctx.UserLevel->Subscribe([this] {
    UpdateView();
    UpdateBubble();
  }));
  AddTo(this, _ctx.SceneClick.Subscribe([this](const ClickInteraction& click) {
    // A tap on the bubble above the pigeon counts as one on the pigeon itself.
    bool isMeant = click.Data.As<PigeonView>() || BubbleView::IsOver(&_pigeonView->GetTransform(), click.Data);
    if (isMeant && IsThere()) OnClick();
  }));
}

// The box is an object of its own, placed and sized by the config, apart from the pigeon's root in
// the scene.
void PigeonInTovnikLogic::CreateTapBox() {
  auto& file = _ctx.Config;
  _pigeonView = &AddTo(this, New<content::TransformContent>("PigeonView"))->Get()->Owner();
  _pigeonView->SetLayer(The<Layers>().Find(ClickableLayer));
  _pigeonView->GetTransform().SetPosition(
      {file.PigeonViewPositionX, file.PigeonViewPositionY, file.PigeonViewPositionZ});
  auto box = _pigeonView->AddComponent<BoxCollider>();
  box->SetCenter({file.PigeonViewColliderOffsetX, file.PigeonViewColliderOffsetY, file.PigeonViewColliderOffsetZ});
  box->SetSize({file.PigeonViewColliderSizeX, file.PigeonViewColliderSizeY, file.PigeonViewColliderSizeZ});
  _pigeonView->AddComponent<PigeonView>();
}

bool PigeonInTovnikLogic::HasRequiredLevel() const {
  return _ctx.UserLevel->Value() >= _ctx.Config.RequiredPlayerLevel;
}

bool PigeonInTovnikLogic::IsThere() const { return HasRequiredLevel() && _toggleState->CurrentValue(); }

void PigeonInTovnikLogic::UpdateView() {
  // The scene may have no object with the configured root name.
  if (!_pigeonView || !_pigeonRoot) return;
  _pigeonView->SetActive(IsThere());
  _pigeonRoot->SetActive(IsThere());
}

Task<> PigeonInTovnikLogic::UpdateBubble() {
  // A pending check is dropped first, because this one sets its own timer if needed. Below the
  // required level none is set; the next change of level calls this again.
  _timer->Set(nullptr);
  if (!HasRequiredLevel()) co_return;
  bool isAvailable = co_await UpdateAvailability();
  if (IsDisposed()) co_return;
  isAvailable ? WakeUp() : SetUpdateTimer();
}

// False can mean asleep, switched off or no answer. In the last two cases the time known before
// stays in force.
Task<bool> PigeonInTovnikLogic::UpdateAvailability() {
  if (!_toggleState->CurrentValue()) co_return false;
  auto pinata = co_await _ctx.GetPinata(_ctx.Config.PinataId);
  if (!pinata) co_return false;
  _nextAvailableAt = pinata->NextRewardAvailableAt;
  co_return The<network::ServerTime>().UtcNow() >= _nextAvailableAt;
}

void PigeonInTovnikLogic::WakeUp() {
  // Only the step from asleep to awake brings the bubble and its event. The state is therefore set
  // after this test, not before.
  if (!_ctx.PinataState->Value().IsAvailable) {
    _ctx.SimpleShowBubble->Execute(&_pigeonView->GetTransform(), BubbleId, ViewId, true);
    SendPigeonBubbleEvent(*_ctx.Analytics, pigeon_bubble_shown, false, _ctx.ActionPoints->Value());
  }
  _ctx.PinataState->Set({true, The<network::ServerTime>().UtcNow()});
}

void PigeonInTovnikLogic::SetUpdateTimer() {
  std::chrono::duration<double> left = _nextAvailableAt - The<network::ServerTime>().UtcNow();
  // With an hour left it waits the hour; with 5 seconds left, or a time already past, it waits 30.
  _timer->Set(Timer(std::max(PinattaUpdateRate, left.count()), TimeKind::Real).Subscribe([this] { UpdateBubble(); }));
  _ctx.SimpleHideBubble->Execute(BubbleId, true);
  _ctx.PinataState->Set({false, _nextAvailableAt});
}

Task<> PigeonInTovnikLogic::OnClick() {
  SendPigeonBubbleEvent(*_ctx.Analytics, pigeon_bubble_clicked, _ctx.PinataState->Value().IsAvailable,
                        _ctx.ActionPoints->Value());
  co_await DelayFrames(1);
  // The logic may be disposed during the frame of waiting, and then the screen must not open.
  if (IsDisposed()) co_return;
  TryInvoke(_ctx.OpenUi);
  SendPigeonStateEvent(*_ctx.Analytics, pigeon_webview_opened, _ctx.PinataState->Value().IsAvailable);
}

Task<> PigeonInTovnikLogic::ClaimReward() {
  constexpr auto Energy = data::RewardType::ActionPoints;
  auto claim = co_await _ctx.GetPinataReward(_ctx.Config.PinataId);
  if (IsDisposed()) co_return;
  // Without a claim there is nothing to show or to fly, so the rest is skipped.
  if (!claim) co_return Log::Error("PigeonInTovnikLogic the pinata's reward could not be claimed");

  auto rewards = data::ToRewardTypesDictionary(claim->LootBundle);
  // This is only logged: the bundle may hold other rewards, which still fly at the end.
  if (rewards.at(Energy) == 0) Log::Error("PigeonInTovnikLogic no energy in pinata reward");
  co_await _ctx.GetShowRewardTask(Energy, rewards.at(Energy));
  // Disposal ends the wait too, or it could go on for a main screen that never becomes idle.
  co_await WaitUntil([this] { return IsDisposed() || _ctx.IsMainScreenIdle->Value(); });
  if (IsDisposed()) co_return;

  // The claim has moved the time of the next reward, so the backend is asked again, and the pigeon
  // can fall asleep.
  UpdateBubble();
  UpdateView();
  _ctx.Loot.FlyAll(rewards, _pigeonView->GetTransform().Position(), true);
}

}  // namespace town::attractions
