#pragma once

#include "game/legacy/events/GameEvent.h"
#include "game/legacy/menus/MSElementType.h"
#include "game/ui/screens/base/ZorvikScreen.h"

namespace legacy {

// One of the first steps. It is wanted while the player is at that step, and where it takes place.
class OnboardEvent : public GameEvent {
 public:
  struct Ctx {
    std::function<bool()> IsWanted;
    // Tells when that may have changed.
    Observable<> Changed;
    // Has the backend take the player on.
    std::function<void()> StepUpOnboard;
  };

  explicit OnboardEvent(Ctx ctx);

 protected:
  void Finish();

 private:
  Ctx _ctx;
};

// Says something on pages of the dialogue.
class OnboardPagesEvent final : public OnboardEvent {
 public:
  struct Pages {
    std::string Group;
    std::vector<int> Places;
    // Hides what is on the still picture behind the dialogue, and shows it again.
    std::function<void(bool isCovered)> Cover;
    ui::screens::ZorvikScreen::SnapshotType Snapshot = ui::screens::ZorvikScreen::SnapshotType::OverAllBackToScene;
  };

  OnboardPagesEvent(Ctx ctx, Pages pages) : OnboardEvent(std::move(ctx)), _pages(std::move(pages)) {}

 private:
  void OnRun() override;

  Pages _pages;
};

// Tells a newcomer what the main menu is for.
class QuickOnboardEvent final : public OnboardEvent {
 public:
  using OnboardEvent::OnboardEvent;

 private:
  void OnRun() override;
};

// Points at an element of the main menu, and lets the player do nothing but tap it.
class OnboardMenuEvent final : public OnboardEvent {
 public:
  struct Lesson {
    MSElementType Element;
    // Of the `PointersScreen`.
    std::string Pointer;
    // Where the element leads.
    std::string StateId;
  };

  OnboardMenuEvent(Ctx ctx, Lesson lesson) : OnboardEvent(std::move(ctx)), _lesson(std::move(lesson)) {}

 private:
  void OnRun() override;
  void OnPressed();
  // Alone of all elements.
  void SetReachable(bool isReachable) const;

  Lesson _lesson;
};

}  // namespace legacy
