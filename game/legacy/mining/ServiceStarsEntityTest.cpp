/*
 * Checks on a small map that a reward brings a star to the right one of two equal houses, and that
 * shuffling hides it for a while.
 */
#include "game/legacy/mining/ServiceStarsEntity.h"

#include "engine/streams/MessageBroker.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/screens/MiningRefreshMessage.h"
#include "game/legacy/mining/MiningStarView.h"
#include "game/legacy/products/test/MapOfProducts.h"

namespace legacy {

using core::BuildModeType;

TEST_F(MapOfProducts, APartnersStarFindsTheirHouseAndMakesWayWhileBuildingsChangePlaces) {
  api::MainScreenData screen;
  screen.PartnersWithAvailableRewards = {{.BuildingId = 10, .PartnerId = 5}};
  The<api::ApiData>().Get<api::MainScreenParser>()->SetData(screen, true);
  // A season has given an equal building, which isn't theirs.
  auto present = House(1, "A"), house = present;
  house.Id = 2;
  house.Spot = "B";
  house.MetaData.RepresentsService = true;
  // Only the second house passes the RepresentsService test in HasReward, so a count of 1 below
  // also means that the gift got no star.
  Buildings->Refresh({present, house});
  AddTo(Game, New<ServiceStarsEntity>({
                  .Buildings = Buildings,
                  .StarView = The<Assets>().Load<MiningStarView>("legacy/mining/ServiceStar"),
                  .TapPerform = TapPerform,
                  .BuildMode = BuildMode,
                  .IsMainScreenIdle = New<Property<bool>>(true),
              }));
  The<MessageBroker>().Publish(api::MiningRefreshMessage());
  // The second None shows that the star comes back after shuffling, without another message.
  // IsShown is counted rather than the views, since a hidden star may still exist.
  for (auto [mode, count] :
       {std::pair(BuildModeType::None, 1), {BuildModeType::ShuffleMode, 0}, {BuildModeType::None, 1}}) {
    BuildMode->Set(mode);
    Game.Run(2);
    auto stars = The<World>().FindAll<MiningStarView>();
    EXPECT_EQ(std::ranges::count_if(stars, [](auto& star) { return star->IsShown(); }), count);
  }
}

}  // namespace legacy
