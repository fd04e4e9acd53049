#pragma once

#include "engine/base/Runtime.h"
#include "engine/canvas/RectTransform.h"

namespace engine {

// Knows what has to be laid out before the next frame is drawn, and how.
//
// Widths come wholly before heights, since a text is as high as its width lets it be. For each, everybody is asked from
// the bottom upwards what they need, then everything is arranged from the top downwards.
class LayoutQueue final : public Module {
 public:
  LayoutQueue();

  // Whatever arranges this rectangle, up to the topmost layout, works in the next frame.
  void Mark(RectTransform& changed);
  // Its components are told when the layout has settled.
  void NoteNewSize(RectTransform& rect);

  void Rebuild(RectTransform& root);
  // Works off all that was marked, and what changes because of it.
  void RebuildMarked();

 private:
  void TakeMarkedLayouts(std::vector<Ref<RectTransform>>& layouts);
  void Measure(RectTransform& rect, Axis axis);
  void Arrange(RectTransform& rect, Axis axis);
  void TellNewSizes();

  std::vector<Ref<RectTransform>> _marked;
  std::vector<Ref<RectTransform>> _withNewSize;
  // What is being laid out at the moment.
  RectTransform* _current = nullptr;
};

}  // namespace engine
