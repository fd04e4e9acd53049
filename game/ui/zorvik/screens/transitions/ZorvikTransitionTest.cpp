/*
 * Runs transitions on a small card in a test game and checks where they stand and what they tell,
 * in which order. Callbacks write short notes into one string, which is emptied at each reading.
 * The cases cover turning around, jumping to a value, openings that fail, and the kinds that move
 * parts or sheets. Times are chosen around the default length of half a second.
 */
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/zorvik/screens/transitions/ZorvikPopupTransitions.h"
#include "game/ui/zorvik/screens/transitions/ZorvikScreenTransition.h"

namespace ui::zorvik {

namespace {

struct ZorvikTransitionTest : testing::Test {
  // A card that takes half a second.
  template <class T = ZorvikTransition>
  Ref<T> Make(std::string_view parts) {
    // The doubled braces are for the formatter and come out single. The parts are passed as an
    // argument, so their own braces stay as written.
    auto card = ObjectReader("card.json")
                    .ReadOne(ParseJson(fmt::format(R"({{"name": "Card", "RectTransform": {{}}, {}}})", parts)));
    The<World>().ActiveScene().Add(card);
    auto transition = card->GetComponent<T>();
    // The cards here don't ask for AutoInit, so the tween has to be made by hand.
    transition->Init();
    return transition;
  }
  std::function<void()> Note(std::string what) {
    return [this, what] { Told += what + "; "; };
  }
  // Reading empties the string, so each check sees just what was told since the one before.
  std::string TakeTold() { return std::exchange(Told, ""); }

  TestGame Game;
  std::string Told;
};

constexpr auto Counting = R"("ui.zorvik.ZorvikTransition": {"AutoEnableTarget": true, "AutoDisableTarget": true})";

}  // namespace

TEST_F(ZorvikTransitionTest, GoesToItsEndAndBackAndCanTurnAround) {
  auto transition = Make(Counting);
  auto& card = transition->Owner();
  card.SetActive(false);
  AddTo(Game, transition->Completed().Subscribe(Note("completed")));
  AddTo(Game, transition->Rewound().Subscribe(Note("rewound")));

  transition->PlayForward(false, Note("shown"));
  EXPECT_TRUE(card.IsActive());
  // Half of the 0.5 seconds, hence a value near 0.5. The tolerance leaves room for the length of a
  // frame.
  Game.Run(0.25f);
  EXPECT_NEAR(transition->TransitionValue(), 0.5f, 0.05f);
  transition->PlayBackward(false, Note("hidden"));
  // About 0.25 seconds lie behind it, so 0.3 are enough to get back to the start.
  Game.Run(0.3f);
  EXPECT_EQ(TakeTold(), "rewound; hidden; ") << "it never got there";
  EXPECT_FALSE(card.IsActive());

  transition->PlayForward(false, Note("shown"));
  Game.Run(0.6f);
  EXPECT_EQ(TakeTold(), "completed; shown; ");
  // No frame runs before the check: an arrival that needs no way is told within the call itself.
  transition->PlayForward(false, Note("there already"));
  EXPECT_EQ(TakeTold(), "completed; there already; ");
  transition->PlayForward(true);
  // It stood at its end. The rewinding takes effect at once, before a frame has passed.
  EXPECT_EQ(transition->TransitionValue(), 0);
}

TEST_F(ZorvikTransitionTest, CanBePutAnywhereAndStaysThere) {
  auto transition = Make(Counting);
  std::vector<float> followed;
  AddTo(Game, transition->LinkUpdated().Subscribe([&](float value) { followed.push_back(value); }));
  transition->PlayForward(false, Note("shown"));
  transition->SetValue(0.5f);
  Game.Run(1);
  EXPECT_EQ(TakeTold(), "") << "whoever waited is forgotten";
  // No frame ran between PlayForward and SetValue, so the jump is the only movement. The second
  // that follows adds none, because the tween doesn't go on by itself afterwards.
  EXPECT_THAT(followed, testing::ElementsAre(0.5f));
  AddTo(Game, transition->Completed().Subscribe(Note("completed")));
  transition->SetValue(1, false);
  transition->SetValue(0, false);
  transition->SetValue(1, true);
  // The first two jumps reach an end and the start silently. Only the last one asks for callbacks,
  // so one note is left.
  EXPECT_EQ(TakeTold(), "completed; ");
}

// Each case starts an opening, disturbs it and then lets the watch run out. Being stopped or
// switched off counts as a failure, while turning around or opening again makes the older watch
// void.
TEST_F(ZorvikTransitionTest, TellsWhenAScreenDidntCome) {
  auto transition = Make(Counting);
  auto play = [&] { transition->PlayForward(true, {}, Note("failed")); };
  struct Case {
    std::string_view Name;
    std::function<void()> Happens;
    std::string_view Told;
  };
  for (auto& [name, happens, told] : std::vector<Case>{
           {"nothing", [] {}, ""},
           {"it was stopped", [&] { transition->Stop(); }, "failed; "},
           {"it was switched off", [&] { transition->Disable(); }, "failed; "},
           {"it was turned around", [&] { transition->PlayBackward(); }, ""},
           {"it was left at once, and then opened again",
            [&] {
              transition->PlayBackward(true);
              play();
            },
            ""},
           {"a slow frame brings time and end together",
            [&] {
              // Two frames make 0.38 seconds, the third 0.57. That one step passes both the
              // tween's end at 0.5 and the watch's delay of 0.55, so the watch must look after the
              // tween has moved.
              for (int i = 0; i < 3; ++i) Game.Frame(0.19f);
            },
            ""},
       }) {
    // Playing with a rewind gives each case the same start, wherever the one before left the
    // transition.
    play();
    happens();
    Game.Run(1);
    EXPECT_EQ(TakeTold(), told) << name;
  }
}

TEST_F(ZorvikTransitionTest, MovesAndTurnsThePartsOfAScreen) {
  auto transition = Make<ZorvikScreenTransition>(R"(
    "ui.zorvik.AnchorPositionTargets": {"Values": [[0, 0, 0], [0, -400, 0]]},
    "ui.zorvik.ZorvikScreenTransition": {"AnimationTargets": [".", "Sign"]},
    "children": [{"name": "Sign", "ui.zorvik.EulerRotationTargets": {"Values": [[0, 0, 10], [0, 0, 90]]}}])");
  auto pose = [&] {
    auto& card = transition->GetRect();
    return glm::round(Vec2(card.AnchoredPosition().y, card.Child(0).LocalAngles().z));
  };
  // Making the tween already puts both parts into their second pose: the card at -400, the sign at
  // 90 degrees.
  EXPECT_EQ(pose(), Vec2(-400, 90));
  transition->SetValue(0.5f);
  // Halfway between -400 and 0 is -200, and between 90 and 10 it is 50.
  EXPECT_EQ(pose(), Vec2(-200, 50));
  transition->SetValue(1);
  EXPECT_EQ(pose(), Vec2(0, 10));
}

// The three poses are told apart by their heights. At first the sheet stands at the second, 0, and
// its end is the first, 600. After the change of indices that same end lies at 612, and the value
// stays 1.
TEST_F(ZorvikTransitionTest, ASheetGoesOnFromWhereItIsWhenItsWayChanges) {
  auto sheet = Make<ZorvikPopupShowTransition>(R"(
    "ui.zorvik.AnchorPositionTargets": {"Values": [[0, 600, 0], [0, 0, 0], [0, 612, 0]]},
    "ui.zorvik.ZorvikPopupShowTransition": {"AnimationTargets": "."})");
  auto height = [&] { return sheet->GetRect().AnchoredPosition().y; };
  EXPECT_EQ(height(), 0);
  sheet->SetValue(1);
  EXPECT_EQ(height(), 600);
  sheet->ChangeIndices(ZorvikPopupTransition::Back, ZorvikPopupTransition::Closed);
  EXPECT_EQ(height(), 612);
  EXPECT_EQ(sheet->TransitionValue(), 1);
}

}  // namespace ui::zorvik
