#include "game/town/camera/ICameraControl.h"

#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"

namespace town {

namespace {

// Who waited must not go on in the middle of the change of modes.
Task<> TellOfInterruption(CompletionSource<bool> flight) {
  co_await Yield();
  flight.Complete(false);
}

}  // namespace

Task<bool> ICameraControl::Fly(const CameraFlight& flight) {
  CompletionSource<bool> arrival;
  SetTweenControl({
      .PositionTween = CameraTween<Vec3>{flight.Position, flight.Ease, flight.Duration},
      .DistanceTween = CameraTween<float>{flight.Distance, flight.Ease, flight.Duration},
      .OnComplete =
          [this, arrival, thenNavigate = flight.ThenNavigate] {
            if (thenNavigate) SetNavigationControl();
            arrival.Complete(true);
          },
      .OnInterrupted = [arrival] { TellOfInterruption(arrival); },
  });
  return arrival.GetTask();
}

}  // namespace town
