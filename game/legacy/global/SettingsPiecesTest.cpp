/*
 * Tests two separate pieces: the popup that changes the language, with what it stores, tells the
 * host and has loaded anew, and the avatar that follows a shared address. Taps and a fake
 * transport drive them.
 */
#include "engine/canvas/Image.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/streams/MessageBroker.h"
#include "engine/test/FakeTransport.h"
#include "engine/text/StringTables.h"
#include "game/api/player/AvatarData.h"
#include "game/config/game/GameConfig.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/global/avatar/Avatar.h"
#include "game/legacy/global/locale/LocalePopupUI.h"
#include "game/legacy/root/ReloadMessage.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

TEST(LocalePopupUI, TellsEverybodyOfTheChosenLanguageOnceAndHasTheTownLoadedAnew) {
  TestGame game;
  host::TestBridge host;
  ui::zorvik::TestMenus menus(game);
  auto config = New<config::GameConfig>();
  config::GameConfig::SetInstance(config);
  int reloads = 0;
  AddTo(game, The<MessageBroker>().Receive<ReloadMessage>().Subscribe([&] { ++reloads; }));

  auto popup = menus.Bring<LocalePopupUI>(LocalePopupUI::Template);
  popup->GetScreen<ui::zorvik::ZorvikScreen>()->PlayShowAnimation({}, [] { ui::zorvik::ZorvikScreen::UnlockInput(); });
  menus.Settle();
  auto choose = [&](std::string_view field) {
    auto* row = popup->GetTransform().Find(fmt::format("Window/Content/{}", field));
    menus.Tap(*row->Owner().GetComponent<LocaleSelectField>());
    game.Run(0.2f);
    // After 0.2 seconds the choice is still being shown, and the reload may come only in the 0.5
    // seconds that follow.
    EXPECT_EQ(reloads, 0) << "before the mark has arrived";
    game.Run(0.5f);
    // Sets the counter back to 0, so each choice returns just its own reloads.
    return std::exchange(reloads, 0);
  };
  EXPECT_EQ(choose("Russian"), 0);
  EXPECT_EQ(choose("Kazakh"), 1);
  // Kazakh is already chosen by now, so nothing is loaded again.
  EXPECT_EQ(choose("Kazakh"), 0);
  EXPECT_EQ(config->Locale(), "kk-KZ");
  // The config keeps the full "kk-KZ", the string tables just the language.
  EXPECT_EQ(The<StringTables>().Locale(), "kk");
  auto told = host.Sent(host::GameTypes::USER_SETTINGS_CHANGED);
  // Three taps, but one real change, so the host is told once.
  ASSERT_EQ(told.size(), 1);
  EXPECT_EQ(ToText(told[0]), R"({"type":"USER_SETTINGS_CHANGED","locale":"kk-KZ","sound":true})");
}

TEST(Avatar, ShowsWhoIsPlayingAndNobodyElse) {
  TestGame game;
  auto servers = New<FakeTransport>();
  servers->Answer("cat", ReadFile(GameFolder() / "assets/sprites/plaque.png"));
  servers->Answer("nobody", "", 404);
  auto& shared = The<api::AvatarStaticData>();
  shared.Url->Set("https://h/cat");
  auto avatar = Instantiate(The<Assets>().Load<Avatar>("legacy/global/Avatar"));
  auto photo = avatar->GetTransform().Find("Photo")->Owner().GetComponent<Image>();
  game.Run(1);
  EXPECT_EQ(photo->GetSprite(), shared.Avatar);
  EXPECT_EQ(photo->Alpha(), 1);

  shared.Url->Set("https://h/nobody");
  game.Run(1);
  // A failed load also clears the shared sprite, so the former player's picture doesn't linger.
  EXPECT_FALSE(shared.Avatar);
  EXPECT_EQ(photo->Alpha(), 0);
}

}  // namespace legacy
