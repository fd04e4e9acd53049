#include "game/minigames/frame/visit/TownPhotograph.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Instantiate.h"

namespace minigames::frame {

TownPhotograph::TownPhotograph() = default;
TownPhotograph::~TownPhotograph() = default;

void TownPhotograph::Take() {
  // So few pixels that it is out of focus behind a game, and on no screen so few that one sees them.
  int size = std::max(The<Screen>().Width(), The<Screen>().Height()) * 5 / 8;
  auto eye = New<SceneObject>("TownPhotographer");
  auto camera = eye->AddComponent<Camera>();
  camera->Target = New<RenderTexture>(IntVec2(size), "Town below");
  camera->FieldOfView = 42;
  camera->NearClip = 10;
  camera->FarClip = 1500;
  // Nobody calls the player while they are away.
  camera->CullingMask = {~LayerMask::Of({"Bubbles"}).Bits};
  camera->Background = {0.80f, 0.91f, 1, 1};
  camera->Haze = {.Low = {0.80f, 0.92f, 1, 1}, .High = {0.50f, 0.76f, 0.98f, 1}, .Start = 0, .End = 300};
  eye->GetTransform().SetLocalPosition({85, 72, 85});
  eye->GetTransform().SetLocalAngles({33, 225, 0});
  PutIntoScene(eye);
  camera->Render();
  _picture = camera->Target;
  eye->SetActive(false);
  eye->Destroy();
}

Ref<RenderTexture> TownPhotograph::Picture() {
  if (_picture) return _picture;
  auto corner = Instantiate(The<Assets>().Load<SceneObject>("minigames/TownCorner"));
  Take();
  corner->SetActive(false);
  corner->Destroy();
  return _picture;
}

void TownPhotograph::Forget() { _picture = nullptr; }

}  // namespace minigames::frame
