/*
 * Builds areas together with their scene objects and checks what comes out of the entity: bubbles,
 * links and which objects are seen. Bubble commands are noted in Told as short texts, such as
 * "Post Letter" or "Machine hidden". News lets the game run and then empties that list, so a check
 * sees only what came since the one before.
 */
#include "game/town/attractions/areas/InteractAreaEntity.h"

#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "engine/test/FakeTransport.h"
#include "game/content/TransformContent.h"
#include "game/town/attractions/areas/InteractAreaView.h"
#include "game/town/attractions/test/AttractionFixture.h"
#include "game/town/daily/DailyConfig.h"

namespace town::attractions {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct InteractAreas : AttractionFixture {
  // With both its objects in the scene.
  network::AreaData Area(const std::string& name) {
    for (auto& object : {name, name + "Site"}) AddTo(Game, New<content::TransformContent>(object))->Get();
    return {
        .AreaRootEnableName = name, .AreaRootDisableName = name + "Site", .DeeplinkURL = name, .Bubble = {"Letter"}};
  }

  void Open(std::vector<network::AreaData> areas) {
    auto show = New<Command<Ref<Transform>, std::string, std::string, bool>>();
    auto hide = New<Command<std::string, bool>>();
    AddTo(Game, show->Subscribe([this](auto&, auto& id, auto& key, bool) { Told.push_back(id + " " + key); }));
    AddTo(Game, hide->Subscribe([this](auto& id, bool) { Told.push_back(id + " hidden"); }));
    auto hosts = New<DailyConfig>();
    hosts->ProductionHost = "https://festival.test";
    // Made after the subscriptions, because the areas refresh as soon as they are built and their
    // first bubbles must be noted.
    AddTo(Game,
          New<InteractAreaEntity>({
              .GetConfig =
                  [=] {
                    return Task<std::optional<network::InteractAreasConfig>>::Done(network::InteractAreasConfig{areas});
                  },
              .Services = {.OpenWebView = [this](auto& url) { Links.push_back(url); },
                           .SimpleShowBubble = show,
                           .SimpleHideBubble = hide,
                           .Features = Features,
                           .SceneClick = SceneClick,
                           .UserLevel = Level,
                           .IsMainScreenIdle = IsMainScreenIdle,
                           .Festival = {hosts, host::ApiEnvironment::prod, "token"}},
          }));
  }

  void ComeBack() {
    // It has to turn false first: the areas listen to changes and refresh when the value becomes
    // true.
    IsMainScreenIdle->Set(false);
    IsMainScreenIdle->Set(true);
  }
  std::vector<std::string> News() {
    // Gives the festival's answer and the frame's delay before a bubble time to pass.
    Game.Run(0.2f);
    return std::exchange(Told, {});
  }
  // The tests use this for objects that are switched on; the hidden one of a pair counts as not
  // seen.
  static bool IsSeen(std::string_view name) { return bool(The<World>().FindNamed(name)); }

  Ref<Property<int>> Level = New<Property<int>>(4);
  std::vector<std::string> Told;
};

}  // namespace

TEST_F(InteractAreas, EachOpensByItsOwnLevelAndToggleAndOneThatIsMissingStopsNoOther) {
  auto post = Area("Post"), board = Area("Board"), fair = Area("Fair");
  board.RequiredLevel = 5;
  fair.ToggleName = "toggle-fair";
  // The missing one comes first, which proves that the areas after it are still made.
  Open({{.AreaRootEnableName = "Nowhere", .AreaRootDisableName = "PostSite"}, post, board, fair});
  Game.ExpectError("the scene has no object \"Nowhere\"");
  // The level is now enough for the board, but without a return to the main screen it stays
  // closed.
  Level->Set(5);
  EXPECT_THAT(News(), ElementsAre("Post Letter"));
  EXPECT_TRUE(IsSeen("Post") && IsSeen("BoardSite") && IsSeen("FairSite"));
  EXPECT_FALSE(IsSeen("PostSite") || IsSeen("Board") || IsSeen("[Board]_collider"));

  // The second return must add nothing: the board's bubble is told once, and the post's not again.
  ComeBack();
  ComeBack();
  EXPECT_THAT(News(), ElementsAre("Board Letter"));
  EXPECT_TRUE(IsSeen("Board") && !IsSeen("BoardSite") && !IsSeen("Fair"));

  Click(The<World>().FindNamed("[Board]_collider")->GetComponent<InteractAreaView>());
  // Called only to let time pass, since the page opens a frame after the click.
  News();
  EXPECT_THAT(Links, ElementsAre("Board"));
}

TEST_F(InteractAreas, TheGameMachineIsOnFromElevenTickets) {
  auto festival = New<FakeTransport>();
  auto machine = Area("Machine");
  machine.Bubble.LogicId = "Krutomat";
  // 10 is the last count that leaves the machine off, and 11 below is the first that turns it on.
  festival->Answer("festival.test/glintraometer/v2/festival2025", R"({"ticketsCount": 10})");
  Open({machine});
  EXPECT_THAT(News(), ElementsAre("Machine GameMachineOff"));
  EXPECT_EQ(festival->LastRequest().Headers.Find("Authorization"), "OAuth token");
  ComeBack();
  // The same answer gives the same bubble name, so nothing is hidden or shown anew.
  EXPECT_THAT(News(), IsEmpty());

  festival->Answer("festival2025", R"({"ticketsCount": 11})");
  ComeBack();
  EXPECT_THAT(News(), ElementsAre("Machine hidden", "Machine GameMachineOn"));
  // With status 500 the answer counts as unknown, so the machine goes off although the body says
  // 11.
  festival->Answer("festival2025", R"({"ticketsCount": 11})", 500);
  ComeBack();
  EXPECT_THAT(News(), ElementsAre("Machine hidden", "Machine GameMachineOff"));
  // After the failure the area keeps asking by itself, so a good answer is enough to turn the
  // machine on again.
  festival->Answer("festival2025", R"({"ticketsCount": 11})");
  Game.Run(2);
  EXPECT_THAT(News(), ElementsAre("Machine hidden", "Machine GameMachineOn")) << "though nobody has come back";
}

}  // namespace town::attractions
