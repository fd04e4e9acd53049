#pragma once

namespace engine {
class ScrollRect;
}

namespace core {

// Lets the gaps between the things in a list be touched, so that it can be dragged there as well.
void AddContentRaycaster(ScrollRect& list);

}  // namespace core
