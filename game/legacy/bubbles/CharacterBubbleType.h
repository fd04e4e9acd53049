#pragma once

namespace legacy {

// What a bubble over one of the map's people means.
enum class CharacterBubbleType {
  BubbleViewSmile,
  BubbleViewFail,
  BubbleViewMystery,
  BubbleViewTovnikReward,
  BubbleViewTovnikRewardFail,
};
BOOST_DESCRIBE_ENUM(CharacterBubbleType, BubbleViewSmile, BubbleViewFail, BubbleViewMystery, BubbleViewTovnikReward,
                    BubbleViewTovnikRewardFail)

}  // namespace legacy
