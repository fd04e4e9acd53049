#pragma once

#include "engine/base/DateTime.h"
#include "engine/tasks/Task.h"

namespace engine {
class Fields;
}

namespace legacy {

// A picture that the player puts together from nine pieces, and what is told of it: a question at first, and the answer
// once it is complete. The texts are keys.
struct StoryNetworkData {
  void Fields(engine::Fields& f);
  bool operator==(const StoryNetworkData&) const = default;

  std::string Image, Header, TextMarked, TextClean;
  // From 1.
  int Order = 0;
};

// All the player's pictures, in their order, and how many pieces they have found of them.
struct PuzzleNetworkData {
  static constexpr int StoryPuzzleCount = 9;

  bool operator==(const PuzzleNetworkData&) const = default;

  int CompletedStories() const { return std::min(Current / StoryPuzzleCount, int(Stories.size())); }
  bool IsComplete() const { return Current >= Target; }
  // Of one picture.
  int PiecesOf(int story) const { return std::clamp(Current - story * StoryPuzzleCount, 0, StoryPuzzleCount); }

  int Current = 0, Target = 0;
  std::vector<StoryNetworkData> Stories;
};

// When somebody in town has the next piece, and how many have to be asked for it.
struct PieceAvailability {
  DateTime NextPieceAvailableAt;
  int InvolvedCharacters = 0;
};

// What the backend is asked, by those with an owner until it answers. Nothing after a failure, which is in the log.
namespace PuzzleRequests {

Task<std::optional<PuzzleNetworkData>> GetStories(Ref<const Object> owner);
Task<std::optional<PieceAvailability>> GetPieceAvailability(Ref<const Object> owner);
// Has a piece counted, with which its picture may be complete and paid.
Task<std::optional<PieceAvailability>> GatherPiece();

}  // namespace PuzzleRequests

}  // namespace legacy
