/*
 * Builds a populated town for benchmarks and moves its people and vehicles along the lanes of its
 * districts. The constructor sets only the camera's field of view, so LookFrom has to place it
 * before a picture is taken. Move advances everybody by the clock's last time step, so it belongs
 * once to each frame.
 */
#include "bench/FullTown.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Renderer.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"
#include "game/town/attractions/mining/MiningIndicatorView.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/districts/lightmaps/LightmapsLogic.h"
#include "game/town/population/roads/SplinePathView.h"

using namespace town::map;

namespace {

constexpr int DistrictsAcross = 5, DistrictCount = DistrictsAcross * DistrictsAcross;
constexpr float PlinthHeight = 0.23f;

}  // namespace

FullTown::FullTown(TestGame& game) : _land(game, DistrictsAcross) {
  auto eye = New<SceneObject>();
  _camera = eye->AddComponent<Camera>();
  _camera->FieldOfView = 12;
  PutIntoScene(eye);
  Instantiate(The<Assets>().Load<SceneObject>("town/Environment"));

  for (auto& decor : _land.Decors) {
    Instantiate(The<Assets>().Load<SceneObject>(decor.Key), decor.Middle + Vec3(0, PlinthHeight, 0), Quat(1, 0, 0, 0));
  }
  for (auto& district : _land.Districts->GetAll()) {
    // As in the game, where each shows its own progress.
    auto view = district->View()->DistrictView;
    view->Owner().GetComponent<Renderer>()->OwnMaterial();
    view->MiningIndicator->Owner().GetComponent<Renderer>()->OwnMaterial()->SetFloat("_TerminalLevel", 0.7f);
  }
  auto config = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig");
  AddTo(game, New<LightmapsLogic>({config->LightmapsConfig, _land.Districts, "bench", *New<Command<int64_t>>()}));
  AddGoers("characters", 100, 1.5f, 1);
  AddGoers("vehicles", 40, 0, 3);
}

void FullTown::LookFrom(float distance) {
  _camera->GetTransform().SetLocalAngles(toy_look::ViewAngles);
  _camera->GetTransform().SetLocalPosition(toy_look::ViewAxes()[2] * -distance);
  // The clip planes follow the distance: from 350 away they lie at 175 and 700.
  _camera->NearClip = distance / 2;
  _camera->FarClip = distance * 2;
}

void FullTown::AddGoers(std::string_view folder, int count, float aside, float speed) {
  auto keys = ModelKeysIn(folder);
  for (int i = 0; i < count; ++i) {
    // The models take turns, so the folder must hold at least one.
    auto goer = Instantiate(The<Assets>().Load<SceneObject>(keys[i % keys.size()]));
    if (auto animator = goer->GetComponent<Animator>()) {
      animator->CullingMode = AnimatorCulling::CullCompletely;
      animator->SetFloat("WalkSpeed", speed * 1.2f);
    }
    // Goers 0, 1 and 2 go to districts 12, 19 and 1. As 7 and 25 share no factor, any 25 in a row
    // get 25 different districts.
    auto& lanes = _land.Districts->Get((DistrictCount / 2 + i * 7) % DistrictCount)->View()->DistrictView->Paths;
    // Each round of 25 goers moves on to the next lane and starts over after the last: goer 25
    // takes lane 1 where there are two or more. Every district needs at least one path.
    auto& lane = lanes[i / DistrictCount % lanes.size()];
    _goers.push_back({&goer->GetTransform(), lane, aside, speed, _luck.Float(0, lane->Length())});
  }
}

void FullTown::Move() {
  constexpr float Ahead = 0.2f;
  for (auto& goer : _goers) {
    // Wrapping a little before the end keeps the point Ahead on the lane, so there are two places
    // to take a heading from. The lane must be longer than Ahead.
    goer.Way = std::fmod(goer.Way + goer.Speed * The<Clock>().DeltaTime(), goer.Lane->Length() - Ahead);
    Vec3 place = goer.Lane->PathToWorldPosition(goer.Way);
    Quat heading = LookRotation(goer.Lane->PathToWorldPosition(goer.Way + Ahead) - place);
    // The heading turns the offset too, so a goer stays on the same side of its lane through every
    // bend.
    goer.Place->SetLocalPosition(place + heading * Vec3(goer.Aside, 0, 0));
    goer.Place->SetLocalRotation(heading);
  }
}
