/*
 * Keeps the player's energy in the shared resources, in step with the backend's records and with
 * the points that return over time. A record sets the amount and then starts the restoration logic
 * on its times; that logic books returned points into the same resources. Each booking of energy
 * comes back through OnChange, where the entity decides whether the timer must stop or a fresh
 * record is needed. Two widgets show the same amount and the same countdown.
 */
#include "game/town/resources/energy/UserActionPointsEntity.h"

#include "engine/base/Log.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/town/hud/SlidingWidget.h"
#include "game/town/resources/ShowAmount.h"
#include "game/town/resources/energy/EnergyWidgetUiView.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {

namespace {

constexpr auto Energy = data::RewardType::ActionPoints;
// Energy is written out in full up to 99,999.
constexpr Rounding OfEnergy{.Min = 100'000, .Max = 10'000'000, .MaxRound = "999k+"};

class EnergyWidgetEntity final : public SlidingWidget {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<int>> ActionPoints;
    Ref<ReadOnlyProperty<std::optional<DateTime>>> NextRestorationTimeUtc;
    Ref<EnergyWidgetUiView> WidgetTemplate;
    Ref<Transform> WidgetMountPoint;
  };

  explicit EnergyWidgetEntity(const Ctx& ctx) : SlidingWidget(ctx.WidgetTemplate, ctx.WidgetMountPoint) {
    auto view = ViewAs<EnergyWidgetUiView>();
    AddTo(this, ShowAmount(ctx.ActionPoints, view->EnergyDynamicText, OfEnergy, WhileRolling::ShowsItAtOnce));
    AddTo(this, ctx.NextRestorationTimeUtc->Subscribe(
                    [view](std::optional<DateTime> time) { view->TimerView->CountDownTo(time); }));
    // Both widgets offer their entries on the same "EnergyWidget" panel, so the view's name goes
    // in front to tell them apart.
    std::string name = fmt::format("[{}] ", view->Owner().Name());
    OfferAmount(AddTo(this, New<DebugPanelWrapper>()), "EnergyWidget", name + "Energy", name + "Animate Energy", 100,
                view->EnergyDynamicText, OfEnergy);
  }
};

}  // namespace

UserActionPointsEntity::UserActionPointsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // The order matters: SetActionPoints needs the restoration logic, and the widgets need the
  // amount, as Get throws in UserResourcesLogic for a type never set. OnChange is subscribed to
  // later, so the initial booking doesn't reach HandleChange.
  _restorationLogic = AddTo(this, New<UserActionPointsRestorationLogic>(_ctx.UserResources));
  SetActionPoints(_ctx.InitialActionPoints);

  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::HudEnergy,
                                AddWidget(_ctx.HudWidgetTemplate, _ctx.UiCommon->WidgetMountPoint()));
  // This one isn't listed among the common widgets, so it is enabled right here.
  AddWidget(_ctx.ButtonWidgetTemplate, _ctx.ButtonWidgetMountPoint)->Enable();

  AddTo(this, _ctx.UserResources->OnChange().Subscribe([this](data::RewardType type, int old, int now) {
    if (type == Energy) HandleChange(old, now);
  }));
  AddTo(this, _ctx.SetActionPoints.Subscribe([this](const data::ActionPoints& energy) { SetActionPoints(energy); }));
  AddTo(this, _ctx.StopEnergyRestoreTimer.Subscribe([this] { _restorationLogic->StopRestorationTimer(); }));
}

// Each widget gets the same two properties and differs only in its template and mount point, so
// the two can't show different amounts or times.
Ref<IWidgetDisplay> UserActionPointsEntity::AddWidget(const Ref<EnergyWidgetUiView>& viewTemplate,
                                                      const Ref<Transform>& mountPoint) {
  return AddTo(this, New<EnergyWidgetEntity>({_ctx.UserResources->Get(Energy),
                                              _restorationLogic->NextRestorationTimeUtc(), viewTemplate, mountPoint}));
}

void UserActionPointsEntity::SetActionPoints(const data::ActionPoints& energy) {
  _ctx.UserResources->Set(Energy, energy.CurrentAmount);
  Log::Info("[UserActionPoints] from response: {}", energy.CurrentAmount);
  // Set tells its subscribers before it returns, and one of them may have disposed of this entity.
  // Following the record then would start a timer that nobody stops.
  if (!IsDisposed()) _restorationLogic->Follow(energy);
}

// With a capacity of 30, going from 30 to 25 without a timer asks the backend, while going on from
// 25 to 20 leaves the running timer alone, as the next point is already on its way. Reaching 30 or
// more, by whatever booking, stops the timer.
void UserActionPointsEntity::HandleChange(int old, int now) {
  if (now >= _restorationLogic->Capacity()) return _restorationLogic->StopRestorationTimer();
  // Only the backend knows when the first missing point set out.
  if (now < old && !_restorationLogic->IsTimerRunning()) RequestActionPointsUpdateAsync();
}

// Gets a whole record instead of only the amount, because Follow needs its restoration times. The
// booking is read through ReadBetweenBookings, as energy may be spent while the question is under
// way.
Task<> UserActionPointsEntity::RequestActionPointsUpdateAsync() {
  auto ask = [client = Quietly(_ctx.NetworkClient)] { return network::UserActionPointsRequest(client).GetAsync(); };
  auto energy = co_await UntilAnswered(*this, [=, this] { return ReadBetweenBookings(_ctx.UserResources, ask); });
  // The entity may have been disposed of during the wait, and the result may be empty; in both
  // cases the amount and the timer stay untouched.
  if (!IsDisposed() && energy) SetActionPoints(*energy);
}

}  // namespace town
