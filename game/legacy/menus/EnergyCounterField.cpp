/*
 * Switches between a number and the sign of endless energy, and runs the clock on the plate below.
 * `SetEnergyData` starts the clock; when it runs out, `OnTimerElapsed` asks the backend or works
 * out the new points itself, and in that case starts the next countdown through `SetEnergyData`.
 */
#include "game/legacy/menus/EnergyCounterField.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/ui/quor/text/DynamicTextView.h"
#include "game/ui/zorvik/screens/widgets/TimerPlate.h"

namespace legacy {

COMPONENT(EnergyCounterField)

void EnergyCounterField::Fields(engine::Fields& f) {
  f("Text", _text);
  f("InfiniteSign", _infiniteSign);
  f("Plate", _plate);
  f("Timer", _timer);
  f("Hourglass", _hourglass);
}

void EnergyCounterField::OnEnable() {
  AddUntilDisabled(_timer->Elapsed().Subscribe([this] { OnTimerElapsed(); }));
  constexpr float Rest = 4, Turn = 0.6f;
  // One round takes 4.6 seconds: 4 at rest, then half a turn in 0.6. It never ends by itself, so
  // `OnDisable` has to cancel it.
  _turning = New<Sequence>()
                 ->AppendInterval(Rest)
                 ->Append(RotateTo(_hourglass, {0, 0, -180}, Turn)->SetEase(Ease::InOutCubic))
                 ->SetLoops(Tween::Endless)
                 ->SetTime(TimeKind::Real);
}

void EnergyCounterField::OnDisable() { Cancel(_turning); }

void EnergyCounterField::SetCount(std::string_view count, bool immediate) {
  immediate ? _text->SetText(count) : _text->SetTextAndAnimate(count);
}

void EnergyCounterField::SetEnergyData(const api::ActionPointsData& data) {
  _infiniteSign->SetActive(data.IsInfinite);
  _text->Owner().SetActive(!data.IsInfinite);

  double end = data.IsInfinite ? data.InfiniteInSecSinceStartup : data.NextPointRestoredInSecSinceStartup;
  // The data holds a moment since startup, not a length: with an end at 130 and the clock at 90,
  // 40 seconds are left.
  std::chrono::duration<double> left(end - The<Clock>().RealTime());
  _plate->SetActive(left.count() > 0);
  if (left.count() > 0) _timer->Init(std::chrono::duration_cast<TimeSpan>(left));
}

void EnergyCounterField::OnTimerElapsed() {
  auto energy = The<api::ApiData>().Get<api::ActionPointsParser>();
  _plate->SetActive(false);
  auto& known = energy->GetLoadedData();
  if (!known || known->IsInfinite) {
    _infiniteSign->SetActive(false);
    _text->Owner().SetActive(true);
    // Only the backend knows what is left when endless energy is over.
    return energy->RequestData(true);
  }
  energy->RecalculateLocalData();
  // This sets the sign and the clock, but not the number, which changes only through `SetCount`.
  SetEnergyData(*energy->GetLoadedData());
}

}  // namespace legacy
