/*
 * Checks that a listener hears each event once, and nothing more after it is replaced or removed.
 * `Hearer` gathers what it is told in a string, which `Happened` hands out and empties.
 */
#include "game/tools/input/UserInput.h"

#include "engine/input/Input.h"
#include "engine/test/TestGame.h"

namespace tools {

namespace {

struct Hearer final : Object, UserInput::IUIActions {
  void OnClick(const CallbackContext& context) override { Note(context); }
  // Kept silent, so that pointer positions do not mix into the expected texts.
  void OnPoint(const CallbackContext&) override {}
  void OnEscapeAction(const CallbackContext& context) override { Note(context); }

  void Note(const CallbackContext& context) { Heard += fmt::format("{} {}, ", context.Action, int(context.What)); }
  std::string Happened() { return std::exchange(Heard, ""); }

  std::string Heard;
};

}  // namespace

TEST(UserInput, EachListenerHearsOnceUntilItIsRemovedOrReplaced) {
  TestGame game;
  auto input = AddTo(game, New<UserInput>());
  auto first = New<Hearer>(), second = New<Hearer>();
  input->Enable();
  input->UI.AddCallbacks(first);
  // Added twice on purpose: the second call must not double what is heard.
  input->UI.AddCallbacks(first);
  auto pressEscape = [&] {
    for (bool isDown : {true, false}) {
      The<Input>().SetDown(Key::Escape, isDown);
      game.Frame();
    }
  };
  pressEscape();
  // The numbers are the phases: 0 started, 1 performed, 2 canceled.
  EXPECT_EQ(first->Happened(), "UI/EscapeAction 0, UI/EscapeAction 1, UI/EscapeAction 2, ");
  game.Press({5, 5});
  EXPECT_EQ(first->Happened(), "UI/Click 1, ");

  input->UI.SetCallbacks(second);
  pressEscape();
  EXPECT_EQ(first->Happened(), "");
  EXPECT_NE(second->Happened(), "");
  input->UI.RemoveCallbacks(second);
  pressEscape();
  EXPECT_EQ(second->Happened(), "");
}

}  // namespace tools
