/*
 * Prepares a test game with a scripted backend, the loaded missions config and the MissionsLogic
 * that works on both. A test calls Have to give the player missions, then Make for a single view
 * or ShowCards for the cards, which takes the missions known at that moment. Pictures stay pending
 * until the test completes Picture, and Target keeps the last id that the cards have reported.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/missions/details/MasterScrollEntity.h"
#include "game/town/missions/details/MissionsDetailsUIView.h"
#include "game/town/missions/list/MissionsScrollLogic.h"
#include "game/town/ui/test/TestUi.h"

namespace town::missions {

// The designed list and cards of missions, over those that the test gives the player.
struct MissionFixture : testing::Test {
  // With these changes to a plain one each, and ids from 1 on.
  void Have(std::initializer_list<std::string_view> changes) {
    Json missions = Json::array();
    for (auto change : changes) {
      Json mission = ParseJson(R"({"missionBoxName": "Town", "missionTextsView": {"name": "Build"},
          "progress": {"counter": {"current": 3, "target": 3}}, "missionSpec": {"category": "GLINTRA", "section": "daily"}})");
      // The size is taken before the push, so the ids run 1, 2, 3. It is set ahead of the patch,
      // so a change can still give an id of its own.
      mission["id"] = missions.size() + 1;
      // A merge patch goes into nested objects: a change that sets only the counter's current to 1
      // keeps the target at 3, while a null removes its key.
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

  void ShowCards(int64_t target, bool animates = false) {
    Details = Make<MissionsDetailsUIView>(Config->MissionsDetailsUIView);
    auto cards = AddTo(Game, New<MasterScrollEntity>({
                                 .View = Details,
                                 .Missions = Missions,
                                 .Cards = {Load, {}, New<Property<bool>>(false)},
                                 .AllowShowCompletedAnimation = [animates] { return animates; },
                                 .TargetMissionChanged = [this](int64_t id) { Target = id; },
                             }));
    cards->SetData(Missions->GetAllMissionsSorted(), target);
  }

  // The order of these members matters, as each initializer may use only what stands above it:
  // Missions needs Game, Backend and Config.
  TestGame Game;
  TestUi Ui{Game};
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<MissionsConfig> Config = The<Assets>().Load<MissionsConfig>("config/town/MissionsConfig");
  Ref<MissionsLogic> Missions =
      AddTo(Game, New<MissionsLogic>({Config, Backend->Client(), New<Property<bool>>(false)}));
  CompletionSource<Ref<Sprite>> Picture;
  PictureLoader Load = [this](auto) { return Picture.GetTask(); };
  Ref<MissionsDetailsUIView> Details;
  int64_t Target = 0;
};

}  // namespace town::missions
