#pragma once

#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace legacy {

class LoadingScreen;

enum class LoadingActionType { Show, ShowAnimated, Hide, HideAnimated };

// Lets the clouds come before everything else, and go again:
//
//     co_await GlobalUI::Loading()->Show();
//
// They are there from the first frame on.
class LoadingUI final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("LoadingScreen", _loadingScreen); }

  // Ends when the clouds have come to rest: where they were sent, or where somebody else has sent them meanwhile.
  Task<> LoadingAction(LoadingActionType action);
  Task<> Show() { return LoadingAction(LoadingActionType::ShowAnimated); }
  Task<> Hide() { return LoadingAction(LoadingActionType::HideAnimated); }

  const Ref<legacy::LoadingScreen>& LoadingScreen() const { return _loadingScreen; }

 private:
  void Move();

  Ref<legacy::LoadingScreen> _loadingScreen;
  bool _isShown = true;
};

}  // namespace legacy
