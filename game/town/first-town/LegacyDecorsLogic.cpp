/*
 * Puts decors on the named spots of the scene, once, at construction. The spots become a map from
 * name to position, and each pair of spot and decor key then gets a view from the factory, moved
 * to that position. The pool and the factory belong to this logic and go with it.
 */
#include "game/town/first-town/LegacyDecorsLogic.h"

#include "game/content/TemplatePool.h"
#include "game/content/TransformContent.h"
#include "game/town/first-town/LegacyTovnikViews.h"
#include "game/town/map/decors/units/DecorViewFactory.h"

namespace town {

namespace {

std::map<std::string, Vec3> PlacesByName(const std::vector<Ref<SceneObject>>& spots) {
  std::map<std::string, Vec3> places;
  for (auto& spot : spots) {
    // Emplace keeps the first of two equal names, so without the check a decor could silently
    // stand on the wrong spot.
    bool isNew = places.emplace(spot->Name(), spot->GetTransform().Position()).second;
    if (!isNew) throw ArgumentError(fmt::format("There are two spots named {}", spot->Name()));
  }
  return places;
}

}  // namespace

LegacyDecorsLogic::LegacyDecorsLogic(const Ctx& ctx) {
  auto places = PlacesByName(ctx.SceneConfig->Spots);
  auto parent = AddTo(this, New<content::TransformContent>("Decors"))->Get();
  auto pool =
      AddTo(this, New<content::TemplatePool<map::DecorContainerView>>(ctx.DecorContainerTemplate, parent.Get(), true));
  auto views = AddTo(this, New<map::DecorViewFactory>({
                               .AssetLoader = ctx.AssetLoader,
                               .ContainerPool = pool,
                               .DecorViewCreated = AddTo(this, New<Command<map::DecorViewEvent>>()),
                               .TovnikDecorOffsetsConfig = network::TovnikDecorOffsetsConfig::GetDefault(),
                           }));

  for (auto& [spot, decorKey] : ctx.DecorsBySpots) {
    if (auto place = places.find(spot); place != places.end()) {
      // A decor key "oak" asks for the asset "legacy/oak".
      views->Get(AssetKeyOf(decorKey))->GetTransform().SetPosition(place->second);
    } else {
      Log::Warning("Can't find transform for spot {}", spot);
    }
  }
}

}  // namespace town
