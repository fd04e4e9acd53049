/*
 * Stands models in the present town and gives a set of rewards when a certain object is tapped.
 * Open keeps the context first, as AddModels and the subscription both read from it. Clicks in the
 * scene go two ways: to the models' panel, as the object that was hit, and to the subscription
 * here, which answers for a RewardTestObject alone. Places fill the ground that the camera is
 * bound to.
 */
#include "game/tools/towns/TovnikTools.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/tools/towns/RewardTestObject.h"
#include "game/town/camera/ICameraControl.h"

namespace tools {

COMPONENT(RewardTestObject)
COMPONENT(TovnikTools)

namespace {

Task<Ref<SceneObject>> CopyOf(Ref<content::KeyedAssetLoader> loader, std::string key) {
  // A null original passes through as null, and nothing is instantiated.
  auto original = co_await loader->LoadAssetAsync<SceneObject>(key);
  co_return original ? Instantiate(original) : nullptr;
}

}  // namespace

void TovnikTools::Fields(engine::Fields& f) { f("Models", _models); }

void TovnikTools::Open(Ctx ctx) {
  _ctx = std::move(ctx);
  AddModels();
  AddTo(this, _ctx.SceneClick.Subscribe([this](const town::ClickInteraction& click) {
    using enum data::RewardType;
    if (!click.Data.As<RewardTestObject>()) return;
    // The last one is nothing that could be shown.
    _ctx.OpenRewardObtain->Execute(
        {.Rewards = {{Coins, 12}, {Hook, 3}, {GlintraPoints, 10}, {Promo_Code_Chomvel, 1}, {Birds, 10}, {None, 2}}});
  }));
}

void TovnikTools::AddModels() {
  constexpr float ViewDistance = 165, FlightTime = 0.6f;
  // Has them stand above the line that their keys are written in.
  static constexpr Vec3 Before(9, 0, 9);
  // The ground is a flat rectangle, so its y is z in the scene.
  Vec2 corner = _ctx.CameraBoundRect->Value().Min;
  _nextPlace = {corner.x, _models.Offset.y, corner.y};
  auto models = New<AssetDebugEntity>({
      .Config = _models,
      .Taps = _ctx.SceneClick.Select([](const town::ClickInteraction& click) { return click.Data; }),
      .GetModel = [loader = _ctx.AssetLoader](std::string key) { return CopyOf(loader, std::move(key)); },
      .GetPicture = [loader =
                         _ctx.AssetLoader](std::string key) { return loader->LoadAssetAsync<Sprite>(std::move(key)); },
      .NextPlace = [this] { return NextPlace(); },
      .LookAt =
          [camera = _ctx.CameraControl](Vec3 middle) {
            camera->Fly(
                {.Position = Vec3(middle.x, 0, middle.z) + Before, .Distance = ViewDistance, .Duration = FlightTime});
          },
  });
  AddTo(this, models)->Open();
}

// Column by column, from the corner of the ground that the camera can go to.
Vec3 TovnikTools::NextPlace() {
  Vec3 place = _nextPlace;
  Rect ground = _ctx.CameraBoundRect->Value();
  _nextPlace.z += _models.Offset.z;
  // With z from 0 to 20 and a step of 8, models stand at 0, 8 and 16; the next would be at 24, so
  // a new column begins at x plus the offset. A place right on the far edge counts as outside.
  if (_nextPlace.z >= ground.Max().y) _nextPlace = {place.x + _models.Offset.x, _models.Offset.y, ground.Min.y};
  return place;
}

}  // namespace tools
