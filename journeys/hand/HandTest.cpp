/*
 * Plays a prepared town through lines of text, and checks what is answered, which pictures are
 * written and that a failing deed stops its line.
 */
#include "journeys/hand/Hand.h"

namespace journeys {

TEST(Hand, FollowsLinesUntilOneCantBeDone) {
  Player player("settler");
  // The process id keeps runs at the same time out of each other's folders.
  auto folder = std::filesystem::temp_directory_path() / fmt::format("town-hand-{}", getpid());
  Hand hand(player, folder);
  hand.Follow("wait 4");

  // The shop's button, in the middle below the town.
  auto said = hand.Follow("tap 188 760; wait 1; picture shop; read");
  EXPECT_THAT(said, testing::StartsWith((folder / "shop.png").string() + "\n"));
  EXPECT_TRUE(std::filesystem::exists(folder / "shop.png"));
  EXPECT_THAT(said, testing::HasSubstr("\"Cherry blossom\""));

  EXPECT_THAT(hand.Follow("wait a minute; picture late"), testing::HasSubstr("'a' is no number"));
  EXPECT_EQ(hand.Follow("dance; picture late"), "What is 'dance'? There is help.\n");
  // Both failing lines would have taken this picture next.
  EXPECT_FALSE(std::filesystem::exists(folder / "late.png"));
  std::filesystem::remove_all(folder);
}

}  // namespace journeys
