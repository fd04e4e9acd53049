/*
 * Declares the view factory for decors, which adds its own set-up step to what ItemViewFactory
 * does with the loader and the pool.
 */
#pragma once

#include "engine/streams/Command.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/town/map/decors/units/DecorContainerView.h"
#include "game/town/map/decors/units/DecorViewEvent.h"
#include "game/town/map/views/ItemViewFactory.h"

namespace town::map {

// Hands out containers with a decor's model in them, lifted onto the ground.
class DecorViewFactory final : public ItemViewFactory<DecorContainerView> {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<content::TemplatePool<DecorContainerView>> ContainerPool;
    Ref<Command<DecorViewEvent>> DecorViewCreated;
    network::TovnikDecorOffsetsConfig TovnikDecorOffsetsConfig;
  };

  // The base is given the loader and the pool first, as bases are built before members; ctx is
  // moved from after that.
  explicit DecorViewFactory(Ctx ctx) : ItemViewFactory(ctx.AssetLoader, ctx.ContainerPool), _ctx(std::move(ctx)) {}

 private:
  void SetUp(const Ref<DecorContainerView>& container, const Ref<SceneObject>& model,
             const std::string& assetKey) override;

  Ctx _ctx;
};

}  // namespace town::map
