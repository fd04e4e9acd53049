#pragma once

#include "game/legacy/seasons/screens/SeasonalPopupUI.h"

namespace legacy {

class BlackFridayProgressScrollDelegate;

// That of a season whose targets have chests: of the sale, and of both in spring.
class BlackFridayPopupUI final : public SeasonalMiniGamePopupUI {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 protected:
  void Refresh() override;

 private:
  Ref<BlackFridayProgressScrollDelegate> _progressBarDelegate;
};

}  // namespace legacy
