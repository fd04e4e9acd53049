#pragma once

// The views that the game itself asks for. `BubblesConfig` has a template for each.
namespace town::attractions::BubbleKeys {

inline constexpr auto Mystery = "BubbleViewMystery";
inline constexpr auto Default = "BubbleViewFaceSweat";

inline constexpr std::array Happy{
    "BubbleViewFaceCrooked", "BubbleViewFaceLaugh",    "BubbleViewFaceLove",     "BubbleViewFaceStar",
    "BubbleViewFaceSmiling", "BubbleViewFaceSmiling2", "BubbleViewFaceSmirking", "BubbleViewFaceWinking",
};
inline constexpr std::array Sad{
    "BubbleViewFaceAngry", "BubbleViewFaceGrin",    "BubbleViewFaceSad",
    "BubbleViewFaceSad2",  "BubbleViewFaceSerious", "BubbleViewFaceSerious2",
};
// What a mystery bubble without a prize turns out to be.
inline constexpr std::array Emotional{
    "BubbleViewFaceAngry",    "BubbleViewFaceCrooked",  "BubbleViewFaceGrin",    "BubbleViewFaceLaugh",
    "BubbleViewFaceLaughCry", "BubbleViewFaceLove",     "BubbleViewFaceSad",     "BubbleViewFaceSad2",
    "BubbleViewFaceSerious",  "BubbleViewFaceSerious2", "BubbleViewFaceSmiling", "BubbleViewFaceSmiling2",
    "BubbleViewFaceSmirking", "BubbleViewFaceStar",     "BubbleViewFaceSweat",   "BubbleViewFaceUpside",
    "BubbleViewFaceWinking",  "BubbleViewSnail",
};

}  // namespace town::attractions::BubbleKeys
