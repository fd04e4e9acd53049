/*
 * Runs the error screen logic against a test host and checks how a wait ends: by the right button,
 * a wrong screen type, an error answer, no answer or disposal. The last test does the same with
 * the emulated host. Open() builds the entity and the logic only when a test calls it, so that
 * preferences can be written first.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/host/NativeConfig.h"
#include "game/host/emulation/NativeEmulationScreenUiView.h"
#include "game/host/older/NativeEntity.h"
#include "game/host/older/NativeErrorScreenLogic.h"
#include "game/host/test/TestHost.h"

namespace host {

namespace {

struct NativeErrorScreenTest : testing::Test {
  void Open() {
    Native = New<NativeEntity>({
        .Config = The<Assets>().Load<NativeConfig>("config/NativeConfig"),
        .EmulationScreens = The<Assets>().Load<emulation::NativeEmulationScreenUiView>("legacy/host/EmulatedErrors"),
        .UseNativeErrorScreens = UseNative,
    });
    Screens = New<NativeErrorScreenLogic>({.Native = Native});
  }
  void Press(std::string_view errorType) {
    Host.Send("ERROR_ACTION", {{"errorType", errorType}});
    Game.Frame();
  }

  TestGame Game;
  TestHost Host;
  Ref<Property<bool>> UseNative = New<Property<bool>>(false);
  Ref<NativeEntity> Native;
  Ref<NativeErrorScreenLogic> Screens;
};

}  // namespace

TEST_F(NativeErrorScreenTest, TheHostShowsOneScreenAtATimeAndTellsOfItsButton) {
  Open();
  auto pressed = Screens->ShowScreenAndWaitButtonClick(NativeErrorScreenType::LOCATION);
  // Texts that are left out reach the host as nulls, with their keys still there.
  EXPECT_EQ(Host.Requests().back().PayloadText(),
            R"({"errorType":"LOCATION","buttonText":null,"bodyText":null,"headerText":null})");
  Game.Frame();
  EXPECT_TRUE(Screens->IsOnShow());

  Game.ExpectError("native error screen is already on show");
  // The refused call has its result at once and leaves the first wait alone, which the press below
  // still completes with true.
  EXPECT_FALSE(Screens->ShowScreenAndWaitButtonClick(NativeErrorScreenType::COMMON).Result());
  Press("LOCATION");
  EXPECT_TRUE(pressed.Result());
  EXPECT_FALSE(Screens->IsOnShow());
}

TEST_F(NativeErrorScreenTest, WhateverGoesWrongTheWaitEndsAndTheNextScreenCanBeShown) {
  Open();
  // The first three waits below log one of these each, in this order. The fourth ends by disposal
  // and logs no error.
  for (auto part : {"wrong screen type", "NativeMessageError - Busy : no", "No answer came in time"}) {
    Game.ExpectError(part);
  }
  auto show = [this] { return Screens->ShowScreenAndWaitButtonClick(NativeErrorScreenType::VERSION); };
  auto mistaken = show();
  Game.Frame();
  Press("COMMON");
  EXPECT_FALSE(mistaken.Result());

  Host.AnswerWith("SHOW_ERROR", {}, NativeMessageError{"Busy", "no"});
  auto refused = show();
  Game.Frame();
  EXPECT_FALSE(refused.Result());

  Host.Hold("SHOW_ERROR");
  auto unanswered = show();
  // The default request timeout in NativeEntity is 10, so a run of 11 goes just past it.
  Game.Run(11);
  EXPECT_FALSE(unanswered.Result());

  Host.AnswerWith("SHOW_ERROR");
  auto left = show();
  Game.Frame();
  // The host has accepted the request by now and only the button is missing, so the false comes
  // from the handler that gives up.
  Screens->Dispose();
  EXPECT_FALSE(left.Result());
}

TEST_F(NativeErrorScreenTest, AnEmulatedHostShowsItsOwnScreens) {
  // Both keys are written before Open(), as the entity reads them only in its constructor.
  The<Preferences>().Set("NativeEmulation", 1);
  The<Preferences>().Set("NativeErrorScreens", 1);
  Open();
  EXPECT_TRUE(UseNative->Value());
  // The entity holds this same property, so a change made from outside is stored too, here by
  // removing the key.
  UseNative->Set(false);
  EXPECT_FALSE(The<Preferences>().Has("NativeErrorScreens"));

  auto pressed = Screens->ShowScreenAndWaitButtonClick(NativeErrorScreenType::LOCATION);
  Game.Frame();
  auto shown = The<World>().FindAll<emulation::NativeEmulationErrorScreenUiView>();
  // Asserted and not merely expected, as the lines below would otherwise read the first element of
  // an empty list.
  ASSERT_EQ(shown.size(), 1);
  EXPECT_EQ(shown[0]->Type, NativeErrorScreenType::LOCATION);
  EXPECT_FALSE(pressed.IsDone());
  shown[0]->Button->Click();
  EXPECT_TRUE(pressed.Result());
  EXPECT_TRUE(The<World>().FindAll<emulation::NativeEmulationErrorScreenUiView>().empty());
  EXPECT_TRUE(Host.Requests().empty());
}

}  // namespace host
