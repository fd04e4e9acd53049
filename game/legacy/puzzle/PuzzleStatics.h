#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/legacy/puzzle/PuzzleNetworkData.h"

namespace legacy {

// What the player has of the pictures, for all who show them.
struct PuzzleStatics final : Module {
  // Also while their season doesn't run. There are none before the backend has told.
  const Ref<Property<PuzzleNetworkData>> Stories = New<Property<PuzzleNetworkData>>();

  // Whether somebody in town has a piece, or when one will.
  const Ref<Property<bool>> IsPieceAvailable = New<Property<bool>>(false);
  DateTime PieceNextRevealTime;

  // The one that is shown next, and whether its last piece has only just been found.
  int ShownStory = 0;
  bool HasNewPiece = false;

  // The one that may have been completed by a piece whose answer got lost. It lasts until the player has seen it, also
  // when the town is loaded anew.
  std::optional<int> UnheardStory;

  // The player has left what was shown to them over the town.
  const Ref<Command<>> Left = New<Command<>>();

  // Whether the player's own page opens where the pictures are, once.
  bool ScrollToCollections = false;
};

}  // namespace legacy
