/*
 * Runs the configuration against a fake host and fake servers, covering the values taken from the
 * host, a user renewed later, and the version answers that let the game go on or stop it. Most
 * cases append members to one shared JSON beginning, and the fixture's `Load` sets the server's
 * answer before it starts the loading that asks for it.
 */
#include "game/legacy/config/Configurations.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/streams/MessageBroker.h"
#include "engine/text/StringTables.h"
#include "game/api/player/AvatarData.h"
#include "game/config/game/GameConfig.h"
#include "game/legacy/config/UserConfigEntity.h"
#include "game/legacy/config/test/StartFixture.h"
#include "game/legacy/config/version/AppVersionConfig.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/root/ReloadMessage.h"

namespace legacy {

namespace {

// It lacks its closing brace, so a test can append members. In the format strings "{}}}" and
// "{}{}}}" the last two braces print the one that closes it.
constexpr auto Sound =
    R"({"minimumAllowedVersion": "1", "isVersionAllowed": true, "userRegionId": "5", "isRegionAllowed": true)";

struct ConfigurationsTest : StartFixture {
  Task<bool> Load(const std::string& versionAnswer) {
    Servers->Answer("v2/app/version-info", versionAnswer);
    return Configs->LoadAsync();
  }

  Ref<Configurations> Configs = AddTo(Game, New<Configurations>({.NativeBridge = Host.Bridge(),
                                                                 .NativeCallback = Host.NativeCallback(),
                                                                 .NativeErrorScreen = Screen,
                                                                 .UseNativeErrorScreen = UseNative}));
};

}  // namespace

TEST_F(ConfigurationsTest, TheHostTellsTheLanguageAndTheBackend) {
  EXPECT_TRUE(Await(Game, Load(fmt::format("{}}}", Sound))));
  auto& environment = config::GameConfig::Instance()->EnvironmentConfig;
  EXPECT_TRUE(environment.IsTesting);
  EXPECT_EQ(Servers->LastRequest().Url, "https://api.test/v2/app/version-info?platform=ANDROID&version=1.2");
  EXPECT_EQ(The<StringTables>().Locale(), "kk");
  // A locale that the game does not take falls back to "ru-RU".
  config::GameConfig::Instance()->SetLocale("fr-FR");
  EXPECT_EQ(config::GameConfig::Instance()->Locale(), "ru-RU");
}

TEST_F(ConfigurationsTest, ARenewedUserIsTakenOverAndAnotherOneNeedsAnotherTown) {
  Await(Game, Configs->UserConfig()->LoadAsync());
  auto& user = config::GameConfig::Instance()->UserConfig;
  auto& avatar = The<api::AvatarStaticData>().Url;
  EXPECT_EQ(user.Token, "T");
  EXPECT_NE(avatar->Value(), "") << "An empty address says nothing";
  int renewals = 0, reloads = 0;
  AddTo(Game, config::GameConfig::Instance()->UserChanged->Subscribe([&] { ++renewals; }));
  AddTo(Game, The<MessageBroker>().Receive<ReloadMessage>().Subscribe([&] { ++reloads; }));

  Json renewed = {{"type", "USER_UPDATE_RESPONSE"}, {"result", "success"}, {"uid", "7"}, {"oauth_token", "U"}};
  // The changes add up. Uid "7" is the user already loaded, so it renews them; "8" asks for a
  // reload and leaves the stored user alone; the failed result, still with "8", does nothing. That
  // makes one renewal and one reload.
  for (auto [key, value] : {std::pair("uid", "7"), {"uid", "8"}, {"result", "fail"}}) {
    renewed[key] = value;
    Host.Tell(renewed);
    Game.Frame();
    EXPECT_EQ(user.Token, "U");
  }
  // The renewed user came without an image address, and a renewal writes even an empty one, unlike
  // the first load.
  EXPECT_EQ(avatar->Value(), "");
  EXPECT_EQ(renewals, 1);
  EXPECT_EQ(reloads, 1);
}

TEST_F(ConfigurationsTest, OnlyAnAllowedVersionThatNeedNotMoveGoesOn) {
  // The last case repeats a key that the shared beginning has as true, and relies on the later
  // value winning.
  std::pair<const char*, bool> cases[] = {
      {R"(, "migrationType": "warn", "contentVersion": "7.5", "experimentsInfo": [])", true},
      {R"(, "migrationType": null, "featureToggles": null)", true},
      {R"(, "migrationType": "Force", "appUrl": "https://new.test")", false},
      {R"(, "isVersionAllowed": false)", false},
  };
  for (auto& [more, isAllowed] : cases) {
    EXPECT_EQ(Await(Game, Load(fmt::format("{}{}}}", Sound, more))), isAllowed) << more;
  }
  // The null type of the second case reads as `None`, and the two refused answers after it have
  // not replaced it.
  EXPECT_EQ(Configs->AppVersionConfig()->AppVersionInfo().MigrationInfo.MigrationType, MigrationType::None)
      << "The last one that was allowed";
}

TEST_F(ConfigurationsTest, TheGameSaysItselfWhyItDoesNotGoOn) {
  // The game's own error screens are looked up in this object, so it has to be in the scene before
  // anything fails.
  PutIntoScene(CopyObject(*The<Assets>().Load<SceneObject>("legacy/global/GlobalUI")));
  UseNative->Set(false);
  // "FORCE" here and "Force" in the test above both stop the game, so the case of the letters does
  // not matter.
  for (auto& [more, type] : {std::pair(R"(, "isVersionAllowed": false)", ErrorScreenType::UpdateRequired),
                             {R"(, "migrationType": "FORCE")", ErrorScreenType::AppMigrated}}) {
    EXPECT_FALSE(Await(Game, Load(fmt::format("{}{}}}", Sound, more))));
    EXPECT_TRUE(GlobalUI::Error()->GetScreen(type)->IsEnabled());
  }
  EXPECT_THAT(Screen->Shown, testing::IsEmpty());
}

TEST_F(ConfigurationsTest, ThreeBadAnswersLeadToAButtonThatTriesAgain) {
  Game.ExpectError("parse response error");
  Game.ExpectError("isRegionAllowed");
  // This answer has no "isRegionAllowed", which the second expected error names.
  auto loading = Load(R"({"minimumAllowedVersion": "1", "isVersionAllowed": true, "userRegionId": 5})");
  // Gives the automatic tries time to run out. The task itself stays pending, as it now waits for
  // the button.
  Game.Run(1);
  EXPECT_EQ(Servers->Count("version-info"), 3);
  EXPECT_THAT(Screen->Shown, testing::ElementsAre(host::NativeErrorScreenType::COMMON));

  // The good answer is put in place before the press, because the press sends the request again.
  // The four braces at the end print two, closing the toggles and the whole answer.
  Servers->Answer("version-info",
                  fmt::format(R"({}, "contentVersion": "7", "featureToggles": {{"a": true}}}})", Sound));
  Screen->Press();
  EXPECT_TRUE(Await(Game, loading));
  auto& info = Configs->AppVersionConfig()->AppVersionInfo();
  // Both numbers arrive as strings, "7" and "5", and are read as integers.
  EXPECT_EQ(info.ContentVersion, 7);
  EXPECT_EQ(info.UserRegionId, 5);
  EXPECT_TRUE(info.FeatureToggles.at("a"));
}

}  // namespace legacy
