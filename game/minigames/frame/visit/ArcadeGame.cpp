/*
 * Keeps the fixed table of arcade games and turns an entry into what the application runs. Find
 * looks an entry up by its id, and SceneLogic wraps a copy of it in a maker, which builds an
 * ArcadeSceneLogic from the services of the scene factory whenever it is called.
 */
#include "game/minigames/frame/visit/ArcadeGame.h"

#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeSceneContext.h"
#include "game/minigames/frame/visit/ArcadeSceneLogic.h"

namespace minigames::frame {

std::span<const ArcadeGame> ArcadeGame::All() {
  namespace Scenes = app::SceneNames;
  using Config = app::AppConfig;
  static constexpr ArcadeGame Games[] = {
      {MinigameNames::Tradory, Scenes::Tradory, &Config::TradoryConfig},
      {MinigameNames::Pantrix, Scenes::Pantrix, &Config::PantrixConfig},
      {MinigameNames::Movaro, Scenes::Movaro, &Config::MovaroConfig},
      {MinigameNames::Munchet, Scenes::Munchet, &Config::MunchetConfig},
      {MinigameNames::Cabbo, Scenes::Cabbo, &Config::CabboConfig},
      {MinigameNames::Stack, Scenes::Stack, &Config::StackConfig},
      {MinigameNames::Tunario, Scenes::Tunario, &Config::TunarioConfig},
  };
  return Games;
}

const ArcadeGame& ArcadeGame::Find(std::string_view id) {
  // Both calls of All span the same static array, so their iterators can be compared, and the
  // reference returned below stays valid.
  auto game = std::ranges::find(All(), id, &ArcadeGame::Id);
  if (game == All().end()) throw ArgumentError(fmt::format("There is no arcade game '{}'", id));
  return *game;
}

app::SceneLogics::Maker ArcadeGame::SceneLogic() const {
  return [game = *this](app::SceneFactory& factory, const app::ISceneContext& context) {
    auto& app = factory.Services();
    // Another kind of context gives null here, and the visit then has no route for a player
    // without energy.
    auto* scene = dynamic_cast<const ArcadeSceneContext*>(&context);
    return New<ArcadeSceneLogic>({
        .Game = game,
        .AppConfig = app.AppConfig,
        .Catalogs = app.Catalogs,
        .SoundSettingsPrefs = app.SoundSettingsPrefs,
        .Loader = app.Loader,
        .GoHome = OnBehalfOf(&factory, [&factory, id = game.Id] { factory.LeaveGame(id, {}); }),
        .WithoutEnergy = scene ? scene->WithoutEnergy : nullptr,
    });
  };
}

}  // namespace minigames::frame
