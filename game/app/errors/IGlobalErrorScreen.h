#pragma once

#include "engine/data/Fields.h"
#include "engine/tasks/Task.h"
#include "game/app/errors/ErrorScreenAnalyticData.h"

namespace app {

// The words of the error screen, each with its "{@key}".
struct ErrorScreenLocalization {
  std::string TitleLocaleKey;
  std::string MessageLocaleKey;
  std::string ButtonLocaleKey;

  void Fields(engine::Fields& f) {
    f("TitleLocaleKey", TitleLocaleKey);
    f("MessageLocaleKey", MessageLocaleKey);
    f("ButtonLocaleKey", ButtonLocaleKey);
  }
};

// A message over everything, with one button.
class IGlobalErrorScreen {
 public:
  virtual ~IGlobalErrorScreen() = default;

  // False when it is showing already, can't be shown, or is disposed before the player presses the button.
  virtual Task<bool> ShowScreenAndWaitButtonClick(ErrorScreenLocalization localeData,
                                                  ErrorScreenAnalyticData analyticsData) = 0;
};

}  // namespace app
