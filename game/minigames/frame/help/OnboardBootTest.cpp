/*
 * Opens and closes the help by clicks and checks what follows from it: which view is visible, what
 * the sound is told and what the pause is told. The boot is put together by hand, with a pause
 * that writes down each call.
 */
#include "game/minigames/frame/help/OnboardBoot.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/streams/MessageBroker.h"
#include "engine/test/TestGame.h"
#include "game/minigames/frame/visit/AudioMessage.h"

namespace minigames::frame {

namespace {

struct NotedPause final : MiniGamePause {
  void SetPause(bool isPaused) override { Notes.push_back(isPaused); }

  std::vector<bool> Notes;
};

}  // namespace

TEST(OnboardBoot, WhileTheHelpIsOpenTheGameStandsStill) {
  TestGame game;
  std::vector<AudioState> sound;
  AddTo(game, The<MessageBroker>().Receive<AudioMessage>().Subscribe(
                  [&](AudioMessage message) { sound.push_back(message.AudioState); }));
  auto screen = New<SceneObject>();
  auto boot = screen->AddComponent<OnboardBoot>();
  // Otherwise `OnStart()` could build a second help beside the one from `Init()` below.
  boot->InitOnStart = false;
  boot->OnboardButton = The<Assets>().Load<OnboardButtonView>("minigames/help/Button");
  boot->OnboardPanel = The<Assets>().Load<OnboardPanelView>("minigames/help/Panel");
  boot->UIRoot = game.Blank<RectTransform>();
  auto pause = screen->AddComponent<NotedPause>();
  boot->Pause = pause;
  PutIntoScene(screen);
  boot->Init();

  // Counts just the active panels: while the help is closed its panel exists as well, but hidden.
  auto views = [&] { return The<World>().FindAll<OnboardPanelView>().size(); };
  auto button = The<World>().Find<OnboardButtonView>();
  PointerEvent press;
  EXPECT_EQ(views(), 0);
  button->Button->OnPointerClick(press);
  ASSERT_EQ(views(), 1);
  EXPECT_FALSE(button->Owner().IsActive());
  The<World>().Find<OnboardPanelView>()->ContinueButton->OnPointerClick(press);
  EXPECT_EQ(views(), 0);

  using enum AudioState;
  // The leading entry comes from subscribing, which tells the current value, closed, at once.
  EXPECT_THAT(sound, testing::ElementsAre(Unpause, Pause, Unpause));
  EXPECT_THAT(pause->Notes, testing::ElementsAre(false, true, false));
}

}  // namespace minigames::frame
