#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/legacy/bubbles/CharacterBubbleTarget.h"
#include "game/legacy/camera/FocusControl.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

using ::legacy::CharacterBubbleTarget;
using ::legacy::FocusControl;

// Those who carry a present.
std::vector<Ref<CharacterBubbleTarget>> FindCarriers() {
  auto people = The<World>().FindAll<CharacterBubbleTarget>();
  std::erase_if(people, [](const Ref<CharacterBubbleTarget>& person) {
    return !person->Owner().GetComponent<Collider>()->IsEnabled();
  });
  return people;
}

int CoinsOf(Player& player) { return player.Servers().State()["Wallet"]["Coins"]; }

// They walk on, so a finger has to follow them.
void TapBubble(Player& player, const Ref<CharacterBubbleTarget>& person) {
  The<FocusControl>().FocusOnSpot(person, 240, 0.3f, {6, 0, 6});
  player.Wait(600ms);
  player.Picture("region-map/present-before-tap");
  auto bubble = person->GetTransform().Position() + Vec3(0, 3, 0);
  player.Game().Tap(Vec2(Camera::Main()->WorldToScreen(bubble)));
  player.Frame();
}

}  // namespace

TEST(RegionMapAttractions, SomeOfThePresentsThatPeopleCarryHaveCoinsInThem) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.WaitUntil("people carry presents", [] { return FindCarriers().size() == 5; });
  player.Wait(1s);
  player.Picture("region-map/presents");

  int before = CoinsOf(player);
  for (int tap = 1; tap <= 5 && CoinsOf(player) == before; ++tap) {
    TapBubble(player, FindCarriers().at(0));
    player.Wait(400ms);
    player.Picture(fmt::format("region-map/present-{}", tap));
  }
  EXPECT_EQ(CoinsOf(player), before + 15);
  player.Wait(3s);
  player.Picture("region-map/present-found");
  EXPECT_EQ(std::atoi(player.Read("MainMenu/Resources/Coins/Count").c_str()), before + 15);
}

}  // namespace journeys
