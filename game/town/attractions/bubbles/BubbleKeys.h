#pragma once

#include "engine/random/Random.h"

// The views that the game itself asks for. `BubblesConfig` has a template for each.
namespace town::attractions::BubbleKeys {

inline constexpr auto Mystery = "BubbleViewMystery";
inline constexpr auto Default = "BubbleViewFaceSweat";

inline constexpr const char* Happy[] = {
    "BubbleViewFaceCrooked", "BubbleViewFaceLaugh",    "BubbleViewFaceLove",     "BubbleViewFaceStar",
    "BubbleViewFaceSmiling", "BubbleViewFaceSmiling2", "BubbleViewFaceSmirking", "BubbleViewFaceWinking",
};
inline constexpr const char* Sad[] = {
    "BubbleViewFaceAngry", "BubbleViewFaceGrin",    "BubbleViewFaceSad",
    "BubbleViewFaceSad2",  "BubbleViewFaceSerious", "BubbleViewFaceSerious2",
};
// What a mystery bubble without a prize turns out to be.
inline constexpr const char* Emotional[] = {
    "BubbleViewFaceAngry",    "BubbleViewFaceCrooked",  "BubbleViewFaceGrin",    "BubbleViewFaceLaugh",
    "BubbleViewFaceLaughCry", "BubbleViewFaceLove",     "BubbleViewFaceSad",     "BubbleViewFaceSad2",
    "BubbleViewFaceSerious",  "BubbleViewFaceSerious2", "BubbleViewFaceSmiling", "BubbleViewFaceSmiling2",
    "BubbleViewFaceSmirking", "BubbleViewFaceStar",     "BubbleViewFaceSweat",   "BubbleViewFaceUpside",
    "BubbleViewFaceWinking",  "BubbleViewSnail",
};

inline std::string AnyOf(std::span<const char* const> keys) {
  return keys[size_t(The<Random>().Int(0, int(keys.size())))];
}

}  // namespace town::attractions::BubbleKeys
