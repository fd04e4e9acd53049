/*
 * Gives NestedScroll a type of its own in ui::quor, to be registered as a component, and adds
 * nothing to it.
 */
#pragma once

#include "game/core/scroll/NestedScroll.h"

namespace ui::quor {

class NestedScrollView final : public NestedScroll {};

}  // namespace ui::quor
