#pragma once

#include "game/legacy/seasons/screens/SeasonalEventScreens.h"

namespace legacy {

// The ends of the season of pictures. Who has completed any is led to them.
class GlintraBirthdayCloseEventUI final : public SeasonalCloseEventUI {
  void OnCompleteDefaultAction() override;
};

class GlintraBirthdayElapsedEventUI final : public SeasonalElapsedEventUI {
  void OnCompleteDefaultAction() override;
};

}  // namespace legacy
