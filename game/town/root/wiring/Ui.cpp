#include "game/town/root/wiring/Ui.h"

#include "engine/host/Application.h"
#include "game/analytics/legacy/Extensions.h"
#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void ReportLeaving(Town& town) {
  town.Keep(The<Application>().PauseChanged().Subscribe(
      [reports = town.App.Analytics, lastScreen = town.Ui->LastScreen](bool isPaused) {
        if (isPaused) analytics::SendApplicationQuitEvent(*reports, lastScreen->Value());
      }));
}

}  // namespace town::wiring
