/*
 * Checks that a pause is told while `SetPaused` runs, whereas its end waits for the input phase of
 * the next frame.
 */
#include "engine/host/Application.h"

#include "engine/frame/Clock.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(Application, TellsOfAPauseAtOnceAndOfItsEndWhenTheClockGoesOn) {
  TestGame game;
  auto& application = The<Application>();
  std::vector<std::pair<bool, double>> heard;
  AddTo(game, application.PauseChanged().Subscribe(
                  [&](bool isPaused) { heard.emplace_back(isPaused, The<Clock>().RealTime()); }));

  application.SetPaused(true);
  application.SetPaused(true);
  ASSERT_EQ(heard.size(), 1);
  EXPECT_TRUE(heard[0].first);

  // Nobody hears this yet. The first frame moves the clock on by 100 and tells it; the second must
  // not tell again.
  application.SetPaused(false);
  game.Frame(100);
  game.Frame();
  ASSERT_EQ(heard.size(), 2);
  EXPECT_FALSE(heard[1].first);
  EXPECT_FLOAT_EQ(heard[1].second - heard[0].second, 100);
}

}  // namespace engine
