#pragma once

#include "game/core/graph/State.h"

namespace legacy {

// Shows the story of `PuzzleStatics` on a sheet, and goes on to "puzzle_idle".
class PuzzleStoryState : public core::graph::State {
 protected:
  // `closed` is called when the player has left it.
  void ShowStory(bool fromLanding, std::function<void()> closed);
};

// Over the town, with a piece that was found there.
class MainToPuzzleStoryState final : public PuzzleStoryState {
 public:
  void OnEnter() override;
};

// In place of the season's popup, which is back after a story that is complete. From another one the way leads to the
// town, where its pieces are.
class PuzzleLandingToPuzzleStoryState final : public PuzzleStoryState {
 public:
  void OnEnter() override;
};

// In place of the player's own page, where they come back to their pictures.
class UserToStory final : public PuzzleStoryState {
 public:
  void OnEnter() override;
};

// Tells how the pieces are found.
class MainToPuzzleStoryTutorialState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace legacy
