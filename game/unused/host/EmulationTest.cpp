/*
 * Runs the emulated host against the game's own request classes, joined by a fake bridge. Requests
 * leave through Output on the client's side, reach the handlers that Emulate adds on the fake
 * client's side, and come back as results. Time moves only when Game.Run is called, so each test
 * steps to just before and just after a wait to pin down when an answer comes.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/content/TemplateContent.h"
#include "game/host/NativeConfig.h"
#include "game/host/emulation/LoaderScreenView.h"
#include "game/host/handlers/Handlers.h"
#include "game/host/requests/Requests.h"
#include "game/host/requests/UserRequests.h"
#include "game/host/transport/FakeMessengerEntity.h"
#include "game/host/transport/HostMessageListenerView.h"
#include "game/unused/host/EmulatingHandlers.h"
#include "game/unused/host/LoaderScreenEntity.h"

namespace host::emulation {

namespace {

struct DevelopersProfile final : ProfileConfig {
  std::optional<Profile> GetConfiguration() const override {
    Profile profile;
    profile.ApiHost = "api";
    profile.User = {.Token = "t", .Uid = "7"};
    return profile;
  }
};

// The order of the members matters: the game comes first because loading the config needs its
// assets, then the bridge needs the config, and the output needs the bridge.
struct EmulationTest : testing::Test {
  void Emulate(const Ref<IMessageHandler>& handler) { Bridge->FakeClient()->Handler()->AddHandler(handler); }

  TestGame Game;
  Ref<NativeConfig> Config = The<Assets>().Load<NativeConfig>("config/NativeConfig");
  Ref<FakeMessengerEntity> Bridge = New<FakeMessengerEntity>(
      {.ListenerViewContent = content::AsTemplateContent(Config->ListenerTemplate), .DefaultRequestTimeout = 10});
  Ref<OutputMessenger> Output = Bridge->Client()->Output();
};

}  // namespace

TEST_F(EmulationTest, TheGameUnderstandsTheEmulatedUser) {
  Emulate(New<ConfigurationHandler>(New<DevelopersProfile>()));
  Emulate(New<UserUpdateHandler>(New<DevelopersProfile>()));
  // No Run is needed before the result, as this handler answers within the call.
  EXPECT_EQ(ConfigurationRequest(Output).Send().Result()->ApiHost, "api");

  auto update = UserUpdateRequest(Output).Send();
  // The host takes 1 second: at 0.9 the answer is still out, and at 1.1 it is there.
  Game.Run(0.9f);
  EXPECT_FALSE(update.IsDone());
  Game.Run(0.2f);
  EXPECT_EQ(update.Result().User.Token, "t");
}

TEST_F(EmulationTest, WithoutAProfileThereIsNoUser) {
  Emulate(New<ConfigurationHandler>(New<ProfileConfig>()));
  Emulate(New<UserUpdateHandler>(New<ProfileConfig>()));
  // Sent as a bare message, so that the error can be read from the answer itself.
  auto answer = Output->SendRequest(NativeMessage::CreateRequest("CONFIGURATION"));
  EXPECT_EQ(answer.Result().Error()->Name, "InvalidConfiguration");

  // Must be announced before time runs, since the failure comes only after the host's second. The
  // text joins the name and message of the handler's error.
  Game.ExpectError("UserUpdate - no profile data");
  UserUpdateRequest(Output).Send();
  Game.Run(1.1f);
}

TEST_F(EmulationTest, ALinkLaysAnOverlayOverTheGameForAWhile) {
  auto shown = New<Command<>>(), hidden = New<Command<>>();
  std::string story;
  AddTo(Game, shown->Subscribe([&] { story += "shown "; }));
  AddTo(Game, hidden->Subscribe([&] { story += "hidden"; }));
  Bridge->Client()->Handler()->AddHandler(New<OverlayShownHandler>(shown));
  Bridge->Client()->Handler()->AddHandler(New<OverlayHiddenHandler>(hidden));
  Emulate(New<OpenDeepLinkHandler>(Bridge->FakeClient()->Output(), 2.0f));

  EXPECT_TRUE(OpenDeepLinkRequest(Output).Send({"shop://basket"}).IsDone());
  // The overlay lasts 2 seconds: at 1.9 only its start has been told, at 2.1 its end as well.
  Game.Run(1.9f);
  EXPECT_EQ(story, "shown ");
  Game.Run(0.2f);
  EXPECT_EQ(story, "shown hidden");
}

TEST_F(EmulationTest, TheLoaderAnswersWhenItHasFadedAndTurnsRoundHalfWay) {
  auto loader = New<LoaderScreenEntity>({Bridge->FakeClient(), Config->LoaderScreenTemplate});
  // A hidden loader's object is inactive, so a plain search could miss it.
  auto view = The<World>().Find<LoaderScreenView>(World::Including::Inactive);
  auto shown = ShowLoaderRequest(Output).Send();
  // A full fade ends between 0.45 and 0.55 seconds.
  Game.Run(0.45f);
  EXPECT_FALSE(shown.IsDone());
  Game.Run(0.1f);
  EXPECT_TRUE(shown.IsDone());

  auto hidden = HideLoaderRequest(Output).Send();
  // Only 0.1 seconds into hiding, the loader is asked back. It needs less than a full fade to
  // return, so 0.3 seconds are enough, and the overtaken hide request is answered too.
  Game.Run(0.1f);
  ShowLoaderRequest(Output).Send();
  Game.Run(0.3f);
  EXPECT_TRUE(hidden.IsDone());
  EXPECT_TRUE(view->Owner().IsActive());
  EXPECT_EQ(view->CanvasGroup->Alpha, 1);

  HideLoaderRequest(Output).Send();
  Game.Run(0.55f);
  EXPECT_FALSE(view->Owner().IsActive());
}

}  // namespace host::emulation
