/*
 * The kinds of haptic feedback that a level's `PlayHaptic` takes.
 */
#pragma once

namespace match3 {

enum class HapticType { LIGHT, MEDIUM, HEAVY, SOFT, SELECTION };

}  // namespace match3
