/*
 * Declares an error screen that lives inside the game and serves one caller at a time, until a
 * press or disposal.
 */
#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/app/errors/IGlobalErrorScreen.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class Transform;
}

namespace app {

class ErrorUiView;

// The error screen that the game draws itself.
class GameErrorScreenEntity final : public BaseDisposable, public IGlobalErrorScreen {
 public:
  struct Ctx {
    Ref<ErrorUiView> ErrorUiViewTemplate;
    // May be left empty, as the test does.
    Ref<Transform> ErrorUIMountPoint;
  };

  explicit GameErrorScreenEntity(Ctx ctx);

  Task<bool> ShowScreenAndWaitButtonClick(ErrorScreenLocalization localeData, ErrorScreenAnalyticData) override;

 private:
  void OnDispose() override;

  void Dismiss();
  void LogStatus() const;

  // Made in the constructor and inactive except while a showing is up.
  Ref<ErrorUiView> _view;
  // Of the latest showing.
  std::optional<CompletionSource<bool>> _pressed;
};

}  // namespace app
