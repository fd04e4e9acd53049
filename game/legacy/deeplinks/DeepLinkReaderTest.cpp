/*
 * Tests what becomes of the links that reach DeepLinkReader. Links are opened through LaunchLinks
 * or handed to the reader directly; the results are read from the Shown property, from the
 * messages that the test bridge has gathered, and from the game config.
 */
#include "game/legacy/deeplinks/DeepLinkReader.h"

#include "engine/host/LaunchLinks.h"
#include "engine/test/TestGame.h"
#include "game/config/game/GameConfig.h"
#include "game/host/test/TestBridge.h"

namespace legacy {

namespace {

struct DeepLinkReaderTest : testing::Test {
  TestGame Game;
  host::TestBridge Host;
  Ref<Property<std::optional<DeepLinkShowParameters>>> Shown =
      New<Property<std::optional<DeepLinkShowParameters>>>(std::nullopt);
};

}  // namespace

TEST_F(DeepLinkReaderTest, ScreensOfTheTownWaitUntilTheyCanBeShown) {
  // Opened before there is a reader, so that the constructor has to pick it up by itself. The
  // links in the loop below come through its subscription.
  The<LaunchLinks>().Open("solvarn://game/userScreen");
  auto reader = New<DeepLinkReader>({.DeepLinkShowParams = Shown});
  EXPECT_EQ(Shown->Value()->DeepLinkName, "userScreen");
  reader->ClearDeepLink();
  EXPECT_FALSE(Shown->Value());

  // The expected values stand in the order of the struct's fields: name, partner, mini-game, game
  // and season. What is left out keeps its default, so a partner that is missing or not a number
  // is -1.
  std::pair<std::string, DeepLinkShowParameters> cases[] = {
      {"https://a.example/GAME/partnerLanding/12?from=mail", {"partnerLanding", 12}},
      {"solvarn://game/partnerLanding", {"partnerLanding", -1}},
      {"solvarn://game/partnerLanding/x", {"partnerLanding", -1}},
      {"solvarn://game/miniGame/stack?from=mail", {"miniGame", -1, "stack"}},
      {"solvarn://game/seasonalEvent/Stack/SPRING", {"seasonalEvent", -1, "", "stack", "spring"}},
      {"solvarn://game/seasonalEvent/Stack/", {"seasonalEvent", -1, "", "stack", ""}},
      {"solvarn://game/daily/12", {"daily"}},
  };
  for (auto& [link, expected] : cases) {
    The<LaunchLinks>().Open(link);
    EXPECT_EQ(Shown->Value(), expected) << link;
  }
  // None of these has a name after "/game/", so they are refused and "daily" from the last case
  // stays.
  for (auto link : {"", "https://a.example", "solvarn://game/"}) EXPECT_FALSE(reader->TryOpenDeepLink(link)) << link;
  EXPECT_EQ(Shown->Value()->DeepLinkName, "daily");
  EXPECT_TRUE(Host.Sent().empty());
}

TEST_F(DeepLinkReaderTest, PagesOfTheHostAreOpenedAtOnce) {
  auto reader = New<DeepLinkReader>({.DeepLinkShowParams = Shown});
  auto open = [&](const std::string& link) {
    EXPECT_TRUE(reader->TryOpenDeepLink(link));
    // Gives the link in the latest message to the host.
    return std::string(Host.Sent(host::GameTypes::OPEN_GLINTRA_SDK_WEB_VIEW).back()["deeplink"]);
  };
  // Without "url=" the link is passed on whole.
  EXPECT_EQ(open("solvarn://glintra-home-sdk/points"), "solvarn://glintra-home-sdk/points");
  EXPECT_THAT(
      open("solvarn://glintra-home-sdk/smart-webview?url=https://a.example/game/x"),
      testing::StartsWith("solvarn://glintra-home-sdk/smart-webview?url=https://a.example/game/x&showNavBar=false"));
  // The page's address had "/game/" in it, yet no screen of the town was asked for.
  EXPECT_FALSE(Shown->Value());
}

TEST_F(DeepLinkReaderTest, AnInvitationsCodeIsKeptForTheStart) {
  // A fresh config, so that the code is known to be empty before the first check.
  config::GameConfig::SetInstance(New<config::GameConfig>());
  DeepLinkReader::CheckIfInviteCodeReceived();
  EXPECT_EQ(config::GameConfig::Instance()->InviteCodeReceived, "");
  // The capital letter and the space are meant: case is ignored in "invite", and the code is kept
  // as it was written.
  The<LaunchLinks>().Open("https://a.example/Invite/AB 12/now");
  DeepLinkReader::CheckIfInviteCodeReceived();
  EXPECT_EQ(config::GameConfig::Instance()->InviteCodeReceived, "AB 12");
}

}  // namespace legacy
