#pragma once

#include "engine/streams/Property.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class ListScroller;
class Text;
}  // namespace engine

namespace legacy {

class PuzzleCellView;

// The pictures that a player has completed, on their own page. Without any, it isn't there.
class CollectionsBlock final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Once. It then follows what the player finds.
  void Init(Ref<ReadOnlyProperty<bool>> isFeatureEnabled);
  // Brings it into sight if somebody has asked for that.
  void ScrollHere();

 private:
  void Refresh(bool isFeatureEnabled);

  Ref<ListScroller> _storiesScroller;
  Ref<PuzzleCellView> _completedPuzzleCell;
  float _cellSize = 127.68f;
  Ref<Text> _completedCollectionsText;
};

}  // namespace legacy
