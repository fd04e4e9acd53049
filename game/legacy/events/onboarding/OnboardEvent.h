#pragma once

#include "game/legacy/events/GameEvent.h"
#include "game/legacy/events/pointers/MenuLesson.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

// A lesson. It is wanted at its time, such as while the player is at that step, and where it takes place.
class OnboardEvent : public GameEvent {
 public:
  struct Ctx {
    std::function<bool()> IsWanted;
    // Tells when that may have changed.
    Observable<> Changed;
    // Has the backend take the player on, if it is one of the first steps.
    std::function<void()> StepUpOnboard = {};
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
    ui::zorvik::ZorvikScreen::SnapshotType Snapshot = ui::zorvik::ZorvikScreen::SnapshotType::OverAllBackToScene;
  };

  OnboardPagesEvent(Ctx ctx, Pages pages) : OnboardEvent(std::move(ctx)), _pages(std::move(pages)) {}

 private:
  void OnRun() override;

  Pages _pages;
};

// Welcomes a newcomer, before the first of their steps.
class TovnikWelcomeEvent final : public OnboardEvent {
 public:
  using OnboardEvent::OnboardEvent;

 private:
  void OnRun() override;
};

// Tells a newcomer what the main menu is for.
class QuickOnboardEvent final : public OnboardEvent {
 public:
  using OnboardEvent::OnboardEvent;

 private:
  void OnRun() override;
};

// Nothing is to be learnt here. The backend hears that the player has come by.
class OnboardGlintraEvent final : public OnboardEvent {
 public:
  using OnboardEvent::OnboardEvent;

 private:
  void OnRun() override { Pass(); }
  Task<> Pass();
};

// Points at an element of the main menu.
class OnboardMenuEvent final : public OnboardEvent {
 public:
  OnboardMenuEvent(Ctx ctx, MenuLesson lesson) : OnboardEvent(std::move(ctx)), _lesson(std::move(lesson)) {}

 private:
  void OnRun() override {
    PointAtMenu(_lesson, OnBehalfOf(this, [this] { Finish(); }));
  }

  MenuLesson _lesson;
};

}  // namespace legacy
