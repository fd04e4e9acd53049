/*
 * Turns the daily status into a star and a bubble. Each status queues a game event that becomes
 * ready when the main screen is idle; its run starts ShowBubble, which picks a bubble, slides it
 * in, waits and hides it. A flag kept in a module, outside the entity, limits this to one bubble.
 * If the screen is no longer idle once the bubble is in, or the bubble is off by then, the flag is
 * cleared and a new event queued.
 */
#include "game/town/hud/buttons/HudDailyUiEntity.h"

#include "engine/tasks/Waits.h"
#include "engine/tweens/Tween.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/gameevents/IGameEvents.h"
#include "game/ui/quor/common/UiButton.h"

namespace town {

namespace {

// Outlasts the town.
struct DailyBubbleMemory : Module {
  bool WasShown = false;
};

// Gives a bubble its turn when the HUD is at rest and nothing else wants the screen.
class HudDailyBubbleGameEvent final : public BaseGameEvent {
 public:
  HudDailyBubbleGameEvent(std::function<void()> openBubble, const Ref<ReadOnlyProperty<bool>>& isMainScreenIdle)
      : _openBubble(std::move(openBubble)) {
    // Readiness follows the property both ways, so an event still waiting loses it when the screen
    // gets busy.
    AddTo(this, isMainScreenIdle->Subscribe([this](bool isIdle) { SetReady(isIdle); }));
  }

  Task<> Run() override {
    // Only starts the bubble; the event finishes without waiting for it and doesn't hold up others
    // for those seconds.
    TryInvoke(_openBubble);
    Finish();
    co_return;
  }

 private:
  std::function<void()> _openBubble;
};

}  // namespace

// The base is built first, so it reads ctx.Button before _ctx takes ctx over.
HudDailyUiEntity::HudDailyUiEntity(Ctx ctx) : HudButtonUiEntity(ctx.Button), _ctx(std::move(ctx)) {
  OpenOnTap(_view->GiftBubble, _ctx.OpenDailyGifts);
  OpenOnTap(_view->NewMissionBubble, _ctx.OpenDailyMissions);
  OpenOnTap(_view->PromocodeBubble, _ctx.OpenDailyPromocodes);
  AddTo(this, _ctx.DailyStatus->Subscribe([this](const data::GlintraDailyInfo& status) {
    _view->Star->SetActive(status.HasNewMissions);
    QueueBubble();
  }));
}

void HudDailyUiEntity::OpenOnTap(const Ref<HudDailyUiBubbleView>& bubble, const std::function<void()>& open) {
  AddTo(this, bubble->Button->Clicked().Subscribe([bubble, open] {
    bubble->PlayHide();
    TryInvoke(open);
  }));
}

Ref<HudDailyUiBubbleView> HudDailyUiEntity::MostUrgentBubble() const {
  auto& status = _ctx.DailyStatus->Value();
  // The order is the priority: with a reached reward and new missions together, the gift bubble is
  // chosen.
  if (status.HasExpiringPromoCode) return _view->PromocodeBubble;
  if (status.HasReachedReward) return _view->GiftBubble;
  return status.HasNewMissions ? _view->NewMissionBubble : nullptr;
}

void HudDailyUiEntity::QueueBubble() {
  // Several events may be queued at once. Those that run after a bubble has claimed its turn stop
  // at the flag in ShowBubble.
  auto event = New<HudDailyBubbleGameEvent>(OnBehalfOf(this, [this] { ShowBubble(); }), _ctx.IsMainScreenIdle);
  _ctx.GameEvents->Add(AddTo(this, event), GameEventPriority::Minimal);
}

Task<> HudDailyUiEntity::ShowBubble() {
  constexpr float DelayInSeconds = 0.1f, ShowInSeconds = 5;
  auto bubble = MostUrgentBubble();
  // Leaves before the flag is touched, so a later status can still bring a bubble.
  if (!bubble || !_ctx.Features->GetFeature(config::FeatureNames::DailyBanners)->CurrentValue()) co_return;
  co_await Delay(DelayInSeconds);
  // The exchange must stay last: a disposed entity or a bubble that isn't running then returns
  // without using up the one turn.
  if (IsDisposed() || !bubble->IsRunning() || std::exchange(The<DailyBubbleMemory>().WasShown, true)) co_return;
  auto show = bubble->PlayShow();
  co_await show;
  // A tap on it has cut it short, too, but that was an answer.
  bool isLeaving = show->IsComplete() && !_ctx.IsMainScreenIdle->Value();
  if (isLeaving || !bubble || !bubble->IsRunning()) {
    // Who went elsewhere before it was there gets it when they are back.
    The<DailyBubbleMemory>().WasShown = false;
    if (!IsDisposed()) QueueBubble();
    co_return;
  }
  co_await Delay(ShowInSeconds);
  if (!IsDisposed()) bubble->PlayHide();
}

}  // namespace town
