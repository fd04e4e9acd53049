/*
 * Compares the scaler's time with that of the engine's clock: a pause stops the first, and the
 * second only when the scaler was told to take it along. The last test reads the status from a
 * text on the screen.
 */
#include "game/core/time/TimeScaler.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/unused/core/TimeScalerDebug.h"

namespace core {

TEST(TimeScaler, PausesWhatGoesByItAndNothingElse) {
  TestGame game;
  auto& scaler = The<TimeScaler>();
  int told = 0;
  AddTo(game, scaler.StatusChanged().Subscribe([&] { ++told; }));
  game.Frame(0.1f);
  EXPECT_EQ(scaler.Status(), TimeScaler::TimeStatus::Playing);
  EXPECT_FLOAT_EQ(scaler.DeltaTime(), 0.1f);

  scaler.Pause();
  scaler.Pause();
  EXPECT_EQ(told, 2) << "also when it was paused already";
  EXPECT_EQ(scaler.DeltaTime(), 0);
  // The clock keeps its pace, since taking it along is off by default.
  EXPECT_EQ(The<Clock>().TimeScale(), 1);

  // Setting the scale tells no one, and during a pause `TimeScale` stays 0; the 2 shows with
  // `Play`.
  scaler.SetScale(2);
  scaler.Play();
  EXPECT_EQ(scaler.TimeScale(), 2);
}

TEST(TimeScaler, TakesTheGameAlongIfToldTo) {
  TestGame game;
  auto& scaler = The<TimeScaler>();
  // This alone leaves the clock as it is: the next `Pause` or `Play` sets it.
  scaler.SetModifyEngineTimeScale(true);

  scaler.Pause();
  EXPECT_EQ(The<Clock>().TimeScale(), 0);
  scaler.Play();
  EXPECT_EQ(The<Clock>().TimeScale(), 1);
}

TEST(TimeScaler, ItsStatusCanBeShown) {
  TestGame game;
  auto object = New<SceneObject>("status", New<RectTransform>());
  auto text = object->AddComponent<Text>();
  object->AddComponent<TimeScalerDebug>()->Text = text;
  The<World>().ActiveScene().Add(object);

  game.Frame();
  EXPECT_EQ(text->GetText(), "Playing");
  The<TimeScaler>().Pause();
  game.Frame();
  EXPECT_EQ(text->GetText(), "Paused");
}

}  // namespace core
