#include "engine/assets/Assets.h"
#include "engine/canvas/ListScroller.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/missions/MissionsEntity.h"
#include "game/town/missions/details/MasterScrollEntity.h"
#include "game/town/missions/details/MissionsDetailsUIView.h"
#include "game/town/missions/list/MissionsScrollLogic.h"
#include "game/town/ui/test/TestUi.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace town::missions {

namespace {

struct MissionGestures : testing::Test {
  void Have(std::initializer_list<std::string_view> changes) {
    Json missions = Json::array();
    for (auto change : changes) {
      Json mission = ParseJson(R"({"missionBoxName": "Town", "missionTextsView": {"name": "Build"},
          "progress": {"counter": {"current": 3, "target": 3}}, "missionSpec": {"category": "GLINTRA", "section": "daily"}})");
      mission["id"] = missions.size() + 1;
      mission.merge_patch(ParseJson(change));
      missions.push_back(mission);
    }
    Backend->Answer("mission", ToText(Json{{"missions", missions}}));
    Missions->UpdateMissions();
    Game.Run(0.1f);
  }

  template <class View>
  Ref<View> Make(const Ref<Component>& screen) {
    return Instantiate(screen, Ui.Root->WidgetMountPoint().Get())->Owner().GetComponent<View>();
  }

  void ShowCards(int64_t target) {
    Details = Make<MissionsDetailsUIView>(Config->MissionsDetailsUIView);
    auto cards = AddTo(Game, New<MasterScrollEntity>({
                                 .View = Details,
                                 .Missions = Missions,
                                 .Cards = {Load, {}, New<Property<bool>>(false)},
                                 .AllowShowCompletedAnimation = [] { return false; },
                                 .TargetMissionChanged = [](int64_t) {},
                             }));
    cards->SetData(Missions->GetAllMissionsSorted(), target);
    Game.Frame();
  }

  TestGame Game;
  TestUi Ui{Game};
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<MissionsConfig> Config = The<Assets>().Load<MissionsConfig>("config/town/MissionsConfig");
  Ref<MissionsLogic> Missions =
      AddTo(Game, New<MissionsLogic>({Config, Backend->Client(), New<Property<bool>>(false)}));
  CompletionSource<Ref<Sprite>> Picture;
  PictureLoader Load = [this](auto) { return Picture.GetTask(); };
  Ref<MissionsDetailsUIView> Details;
};

}  // namespace

TEST_F(MissionGestures, TheOwnersStayWithCardsThatAreHeldBeyondTheirEnd) {
  constexpr auto Granny =
      R"({"missionSpec": {"section": "special", "clientParameters": {"characterImageKey": "granny"}}})";
  Have({Granny, Granny, Granny});
  ShowCards(1);
  auto &cards = *Details->MasterScroller, &owners = *Details->OwnersScroller;
  EXPECT_TRUE(owners.Scroll().IsLed);
  auto& rect = RectOf(cards);
  Vec2 middle(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)));
  Game.Press(middle);
  for (int i = 1; i <= 10; ++i) Game.Move(middle + Vec2(15 * i, 0));
  Game.Run(0.5f);
  EXPECT_LT(cards.ScrollPosition(), -30);
  EXPECT_NEAR(owners.ScrollPosition(), cards.ScrollPosition(), 1);
}

TEST_F(MissionGestures, ACardStaysInTheMiddleWhenThePhoneIsTurned) {
  Have({"{}", "{}", "{}", "{}", "{}", "{}"});
  ShowCards(3);
  auto& snap = *Details->Snap;
  int card = snap.GetCurrentIndex();
  for (IntVec2 size : {IntVec2(812, 375), IntVec2(600, 812), IntVec2(375, 812)}) {
    The<Screen>().SetSize(size);
    Game.Run(1);
    EXPECT_EQ(snap.GetCurrentIndex(), card) << size.x;
    EXPECT_NEAR(snap.GetCurrentPosition(), snap.GetCellPosition(card), 2) << size.x;
  }
}

TEST_F(MissionGestures, RowsGrowWhenTheWindowGetsSlimmer) {
  Have(
      {R"({"missionTextsView": {"name": "Build a house, and then another, and then a road between the two, and a shop beside that road"}})"});
  The<Screen>().SetSize({900, 812});
  Game.Frame();
  auto view = Make<MissionsUIView>(Config->MissionsUIView);
  auto rows = AddTo(Game, New<MissionsScrollLogic>({view, Missions, AddTo(Game, New<DailyRewardsLogic>({})), Load}));
  rows->UpdateScroller();
  Game.Frame();
  The<Screen>().SetSize({360, 780});
  Game.Run(0.5f);
  auto& list = *view->Scroller;
  auto height = [&](int row) {
    return list.PositionOf(row, ListScroller::Edge::After) - list.PositionOf(row, ListScroller::Edge::Before);
  };
  float given = height(3);
  rows->UpdateScroller();
  EXPECT_NEAR(given, height(3), 1) << "what it needs";
}

}  // namespace town::missions
