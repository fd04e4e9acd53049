/*
 * Checks how values pass from a master to its slaves and what is left after links are broken. Each
 * follower appends its name and value to one shared string, which Lead hands out and empties, so
 * an expectation covers values and order for a single step.
 */
#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"

#include "engine/test/TestGame.h"

namespace ui::zorvik {

namespace {

struct ZorvikLinkageTest : testing::Test {
  // Each writes down where it was put.
  Ref<ZorvikLinkableAction> Follower(std::string name) {
    return New<ZorvikLinkableAction>([this, name](float value) { Told += fmt::format("{} {:.1f}; ", name, value); });
  }
  std::string Lead(float value) {
    Master->SetLinkValue(value);
    return std::exchange(Told, "");
  }

  TestGame Game;
  ZorvikLinkage& Linkage = The<ZorvikLinkage>();
  std::string Told;
  Ref<ZorvikLinkableAction> Master = New<ZorvikLinkableAction>(nullptr);
  Ref<ZorvikLinkableAction> Tint = Follower("tint"), Sheet = Follower("sheet");
};

}  // namespace

TEST_F(ZorvikLinkageTest, LetsOthersGoAlongWithinTheirOwnRange) {
  Linkage.CreateLink(Master, Tint, {0, 1}, {1, 0});
  Linkage.CreateLink(Master, Tint, {0, 1}, {0, 100});  // there is one already
  // Maps 0.5 to 1 onto 0 to 10 without clamping: 1.2 gives (1.2 - 0.5) / 0.5 * 10 = 14.
  Linkage.CreateLink(Master, Sheet, {0.5f, 1}, {0, 10});
  Linkage.CreateLink(Master, nullptr);
  EXPECT_EQ(Lead(0.5f), "tint 0.5; sheet 0.0; ");
  EXPECT_EQ(Lead(1.2f), "tint -0.2; sheet 14.0; ");

  auto end = Follower("end");
  Linkage.CreateLink(Tint, end);
  // Tint passes its value on before the master reaches its next slave, so "end" comes ahead of
  // "sheet".
  EXPECT_EQ(Lead(1), "tint 0.0; end 0.0; sheet 10.0; ") << "a slave leads others";
}

TEST_F(ZorvikLinkageTest, BreaksOneLinkOrAllOfAMaster) {
  Linkage.CreateLink(Master, Tint);
  Linkage.CreateLink(Master, Sheet);
  // No such pair is linked, so both followers must still hear the master.
  Linkage.BreakLink(Master, Follower("stranger"));
  EXPECT_EQ(Lead(1), "tint 1.0; sheet 1.0; ");
  Linkage.BreakLink(Master, Tint);
  EXPECT_EQ(Lead(1), "sheet 1.0; ");
  Linkage.BreakLink(Master);
  EXPECT_EQ(Lead(1), "");
  EXPECT_FALSE(Linkage.HasLink(Master));
}

}  // namespace ui::zorvik
