/*
 * Plays presses, moves and keys through whole frames and checks what six actions tell. Each writes
 * its name and a sign into one diary: `<` for started, `!` for performed, `>` for canceled. Since
 * they share the diary, the expected texts also fix the order within a frame, which is the order
 * of the settings.
 */
#include "engine/input/ActionMap.h"

#include "engine/data/Records.h"
#include "engine/input/Input.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct ActionMapTest : testing::Test {
  ActionMapTest() {
    for (auto name : {"Move", "Press", "Tap", "Hold", "Pan", "Zoom"}) {
      auto& action = Actions->At(name);
      auto note = [this, name](char what) { return [this, name, what] { Diary += fmt::format("{}{} ", name, what); }; };
      AddTo(Game, action.Started().Subscribe(note('<')));
      AddTo(Game, action.Performed().Subscribe(note('!')));
      AddTo(Game, action.Canceled().Subscribe(note('>')));
    }
    Actions->Enable();
  }

  // Empties the diary too, so each expectation sees only what came after the previous call.
  std::string Happened() { return std::exchange(Diary, ""); }

  TestGame Game;
  std::string Diary;
  Ref<ActionMap> Actions = New<ActionMap>(FromJsonText<Ref<ActionMapSettings>>(R"({"Actions": {
    "Move": {"Control": "Position"},
    "Press": {"Control": "Press", "Interaction": "Press"},
    "Tap": {"Control": "Press", "Interaction": "Tap"},
    "Hold": {"Control": "Press", "Interaction": "Hold", "Duration": 0.7},
    "Pan": {"Up": ["W", "Up"], "Down": ["S"], "Left": ["A"], "Right": ["D"]},
    "Zoom": {"Left": ["Q"], "Right": ["E"]}
  }})"));
};

}  // namespace

// The tap allows the default 0.2 seconds, the hold needs 0.7. The second press is at the same
// place, so Move is silent; after 0.6 + 0.2 = 0.8 seconds the hold is performed, which leaves only
// Press and Tap to be canceled by the release.
TEST_F(ActionMapTest, OnePressIsWhatTheTimeMakesOfIt) {
  Game.Press({5, 5});
  EXPECT_EQ(Happened(), "Move! Press< Press! Tap< Hold< ");
  Game.Release();
  EXPECT_EQ(Happened(), "Press> Tap! Hold> ");

  Game.Press({5, 5});
  Happened();
  Game.Run(0.6f);
  EXPECT_EQ(Happened(), "");
  Game.Run(0.2f);
  EXPECT_EQ(Happened(), "Hold! ") << "without any new event";
  Game.Release();
  EXPECT_EQ(Happened(), "Press> Tap> ");
}

// Time counts up to the last frame that found the finger down: 0 or 0.1 seconds in the loop,
// whatever the one-second frame of the release adds.
TEST_F(ActionMapTest, ALongFrameSpoilsNoTap) {
  for (float pressed : {0.0f, 0.1f}) {
    Game.Press({5, 5});
    Game.Run(pressed);
    Happened();
    The<Input>().Release(0);
    Game.Frame(1);
    EXPECT_EQ(Happened(), "Press> Tap! Hold> ");
  }

  // Here a frame does find it down after 0.5 seconds, too long for the tap and too short for the
  // hold.
  Game.Press({5, 5});
  Game.Frame(0.5f);
  Happened();
  Game.Release();
  EXPECT_EQ(Happened(), "Press> Tap> Hold> ") << "the finger was still down after it";
}

TEST_F(ActionMapTest, EveryoneFindsTheNewPositionWhenAPressIsTold) {
  Vec2 seen{0, 0};
  AddTo(Game, Actions->At("Press").Started().Subscribe([&] { seen = Actions->At("Move").Vector(); }));
  Game.Press({30, 40});
  EXPECT_EQ(seen, Vec2(30, 40));
}

TEST_F(ActionMapTest, KeysMakeDirections) {
  auto& input = The<Input>();
  auto& pan = Actions->At("Pan");
  input.SetDown(Key::W, true);
  input.SetDown(Key::Up, true);
  Game.Frame();
  // Up still holds the direction, so the value stays (0, 1) and nothing is told again.
  input.SetDown(Key::W, false);
  Game.Frame();
  EXPECT_EQ(pan.Vector(), Vec2(0, 1));
  EXPECT_EQ(Happened(), "Pan! ");

  input.SetDown(Key::A, true);
  Game.Frame();
  EXPECT_NEAR(pan.Vector().x, -std::sqrt(0.5f), 1e-5);

  input.SetDown(Key::Q, true);
  input.SetDown(Key::E, true);
  Game.Frame();
  EXPECT_EQ(Actions->At("Zoom").Value(), 1);
}

TEST_F(ActionMapTest, ASecondFingerChangesNothing) {
  Game.Press({5, 5}, 0);
  Happened();
  Game.Press({50, 50}, 1);
  Game.Move({60, 60}, 1);
  Game.Release(1);
  EXPECT_EQ(Happened(), "");
}

TEST_F(ActionMapTest, WhatIsInterruptedIsCanceledAndNeverATap) {
  Game.Press({5, 5});
  Happened();
  The<Input>().Cancel();
  Game.Frame();
  EXPECT_EQ(Happened(), "Press> Tap> Hold> ");

  Game.Press({5, 5});
  Happened();
  // Move reacts to any change and counts as under way because its position isn't zero, so it is
  // canceled too.
  Actions->Disable();
  EXPECT_EQ(Happened(), "Move> Press> Tap> Hold> ");

  Actions->Enable();
  Game.Release();
  EXPECT_EQ(Happened(), "") << "the press was made before the map was enabled";
}

TEST_F(ActionMapTest, AMissingActionIsAnError) { EXPECT_THROW(Actions->At("Jump"), ArgumentError); }

}  // namespace engine
