#pragma once

#include "engine/canvas/ListScroller.h"

// Places in a list, in points from its start.
namespace core {

// The middle of the window.
inline float FocusOf(ListScroller& list) { return list.ScrollPosition() + list.ViewportSize() / 2; }

// Where a cell begins. The list itself says 0 of the first one, and not where its padding ends.
inline float StartOf(const ListScroller& list, int cell) {
  return cell == 0 ? list.Padding.Before(list.Direction) : list.PositionOf(cell, ListScroller::Edge::Before);
}

inline float CenterOf(const ListScroller& list, int cell) {
  return (StartOf(list, cell) + list.PositionOf(cell, ListScroller::Edge::After)) / 2;
}

}  // namespace core
