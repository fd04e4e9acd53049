/*
 * Gives nested scrolling a type of its own that adds no behaviour.
 */
#pragma once

#include "game/core/scroll/NestedScroll.h"

namespace ui::town {

class NestedScrollRect final : public NestedScroll {};

}  // namespace ui::town
