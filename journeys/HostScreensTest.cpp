/*
 * Walks through the screens that the host draws around the game: error, loader, plaque, pages,
 * panel and signed-out screen. Some are reached by breaking or stopping the backend, others by
 * AskAsTheGame, which sends the request that the game would send over the host link. The panel's
 * test goes further and uses its buttons to move the clock, break a route and cut the network,
 * then checks what the game shows after the next start. The plaque's tests look at how its number
 * follows the backend when answers come slowly.
 */
#include "engine/host/HostLink.h"
#include "engine/net/Network.h"
#include "engine/sound/Sounds.h"
#include "journeys/player/Player.h"

namespace journeys {

using standins::host::Bridge;
using testing::Contains, testing::HasSubstr;

namespace {

// In the place of features that the town doesn't have yet. The game ignores the answer, which it doesn't wait for.
void AskAsTheGame(std::string_view name, const Json& payload = Json::object()) {
  // The same trackId serves for each request, which works because nobody here matches an answer to
  // its question.
  Json request = {
      {"type", "request"}, {"trackId", "11111111-1111-4111-8111-111111111111"}, {"name", name}, {"payload", payload}};
  The<HostLink>().Call(Bridge::ClassName, Bridge::MethodName, ToText(request));
}

// Language and screen width; the height is the same in all cases.
struct HostScreens : testing::TestWithParam<std::tuple<std::string, int>> {};

}  // namespace

// Leaves a picture of each in build/pictures/host/.
TEST_P(HostScreens, CanAllBeReachedAndLeft) {
  auto [language, width] = GetParam();
  Player player("mayor", {.Language = language, .Screen = {width, 812}});
  auto picture = [&](std::string_view name) {
    player.Wait(0.6s);
    player.Picture(fmt::format("host/{}-{}-{}", name, language, width));
  };

  // The backend dies before the game has loaded, so the start itself fails and the error screen
  // appears.
  player.Servers().Kill();
  player.WaitFor("Host/Error");
  picture("error");
  player.Servers().Revive();
  // The first answer takes two seconds, which keeps the loader on screen long enough for its
  // picture. With Times at 1 later requests are not held up.
  player.Servers().Break({.Route = "v1/main-screen", .How = Fault::Kind::Slow, .Seconds = 2, .Times = 1});
  player.Tap("Host/Error/Button");
  EXPECT_TRUE(The<Sounds>().IsPlaying("event:/Host/Tap")) << "Before anything was downloaded";
  player.WaitUntil("there is progress", [&] { return player.CountRequests("APP_LOADING_PROGRESS") > 0; });
  picture("loader");
  player.WaitForTheGame();

  AskAsTheGame("SHOW_PLAQUE", {{"animation", "SLIDE"}, {"canvasScale", 1}});
  picture("plaque");
  EXPECT_EQ(player.Read("Host/Plaque"), "2480");

  AskAsTheGame("OPEN_DEEPLINK", {{"deeplink", "https://tovnik.example/currencies"}});
  picture("page");
  player.Tap("Host/Page/Button");

  AskAsTheGame("OPEN_WEB_SCREEN", {{"url", "https://elsewhere.example/"}});
  // The loader is asked for while the web screen is open, so it has to be hidden again before that
  // screen can be pictured and closed.
  AskAsTheGame("SHOW_LOADER");
  picture("interlude");
  AskAsTheGame("HIDE_LOADER");
  picture("web-screen");
  player.Tap("Host/Page/Close");

  player.Press(Key::F1);
  picture("panel");
  player.Tap("Host/Panel/LogOut");
  picture("signed-out");
  player.Tap("Host/SignedOut/new");
  player.WaitForTheGame();
  // The architect greets a new player.
  EXPECT_TRUE(player.Sees("Talk/Answer"));
}

// The names are joined without a separator, such as en375 and en1300, since googletest takes only
// letters, digits and underscores in them.
INSTANTIATE_TEST_SUITE_P(In, HostScreens,
                         testing::Values(std::tuple("en", 375), std::tuple("ru", 375), std::tuple("kk", 375),
                                         std::tuple("en", 1300)),
                         [](auto& info) { return std::get<0>(info.param) + std::to_string(std::get<1>(info.param)); });

TEST(HostPanel, LetsTimePassBreaksRoutesAndStartsAfresh) {
  Player player("settler");
  player.WaitForTheGame();
  player.Servers().Give({{"Coins", 200}});
  player.Press(Key::F1);

  player.Tap("Panel/Hour");
  player.WaitFor(Text("The server’s clock has moved on"));
  player.Tap("Panel/Play");
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Energy"), "72");
  // This includes the 200 coins given above. Starting afresh later takes them away, which leaves
  // 4800.
  EXPECT_EQ(player.Read("Hud/Coins"), "5000");

  // The panel shows one route at a time, so the loop steps back through them until the wanted one
  // is there. It ends only if that route is in the panel's list.
  player.Press(Key::F1);
  while (player.Read("Panel/Route/Value") != "v1/tovnik/refresh") player.Tap("Panel/Route/Back");
  player.Tap("Panel/Faults/Error");
  player.WaitFor(Text("The route is broken"));
  player.Tap("Panel/Afresh");
  // The broken route makes the fresh start fail with a 500, which is announced here as expected.
  player.ExpectError("500");
  player.WaitFor("Host/Error/Button");

  player.Press(Key::F1);
  // The route is repaired before the network is cut, so that once online again nothing stands in
  // the way of the retry.
  player.Tap("Panel/Repair");
  player.Tap("Panel/Offline");
  EXPECT_FALSE(The<Network>().IsReachable());
  player.Tap(Text("Go online"));
  player.Tap("Panel/Send");
  player.Tap("Host/Error/Button");
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
  EXPECT_THAT(player.Logged(), Contains(HasSubstr("Add deep link game/userScreen")));
}

TEST(HostPlaque, CountsUpToWhatTheBackendHas) {
  Player player("settler");
  player.WaitForTheGame();
  AskAsTheGame("SHOW_PLAQUE", {{"animation", "FADE"}, {"canvasScale", 1}});
  player.WaitFor(Text("150").In("Host/Plaque"));

  player.Servers().Give({{"Points", 600}});
  AskAsTheGame("REFRESH_PLAQUE", {{"shouldShowAnimation", true}});
  player.Wait(0.4s);
  // After 0.4 seconds the number must be on its way from 150 to 150 + 600 = 750, and equal to
  // neither end.
  EXPECT_THAT(std::stoi(player.Read("Host/Plaque")), testing::AllOf(testing::Gt(150), testing::Lt(750)));
}

TEST(HostPlaque, ShowsALateAnswerThoughTheGameHasAskedAnewMeanwhile) {
  Player player("settler");
  player.WaitForTheGame();
  AskAsTheGame("SHOW_PLAQUE", {{"animation", "FADE"}, {"canvasScale", 1}});
  player.WaitFor(Text("150").In("Host/Plaque"));

  player.Servers().Give({{"Points", 600}});
  // Answers take five seconds and a new question goes out every two, so the first answer arrives
  // after the second and third questions. When the plaque is read, at about eight seconds, the
  // last question is still open. A plaque that waited only for the newest answer would still show
  // 150.
  player.Servers().Break({.Route = "v1/*", .How = Fault::Kind::Slow, .Seconds = 5});
  for (int i = 0; i < 4; ++i) {
    AskAsTheGame("REFRESH_PLAQUE", {{"shouldShowAnimation", true}});
    player.Wait(2s);
  }
  EXPECT_EQ(player.Read("Host/Plaque"), "750");
}

TEST(HostPage, OffersTheGiftOfTheDayUntilItIsTaken) {
  Player player("mayor");
  player.Tap("Hud/Daily/Button");
  player.Tap("Host/Page/Action");
  player.WaitUntilGone("Host/Page/Action");
  EXPECT_TRUE(player.Sees(Text("Thank you! Your Glintra points have been added. Look for the gem.")));
}

}  // namespace journeys
