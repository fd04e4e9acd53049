/*
 * Sets up the camera entity from its real asset in a test game, and keeps the commands and
 * properties it was given, so that a test can set them or see what comes out. Focus and distance
 * are measured at the ground point in the middle of the picture.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/test/TestGame.h"
#include "game/content/TemplateContent.h"
#include "game/legacy/camera/CameraControl.h"
#include "game/legacy/camera/CameraEntity.h"
#include "game/legacy/camera/CameraNavigation.h"
#include "game/town/camera/CameraExtensions.h"

namespace legacy {

// The region map's camera as it is designed, over a map without anything.
struct MapCamera {
  // The drag callback counts through `this`, so the object has to stay in place for as long as the
  // entity may call it.
  explicit MapCamera(TestGame& game) : Game(game) {
    auto content = AddTo(game, content::AsTemplateContent(The<Assets>().Load<Camera>("legacy/camera/Camera")));
    Entity = AddTo(game, New<CameraEntity>({
                             .CameraContent = content,
                             .HoldPerform = Held,
                             .TapPerform = Tapped,
                             .DragBoundsSettings = Bounds,
                             .OpenedRegions = OpenedRegions,
                             .BeginDragOrZoom = [this] { ++Moves; },
                             .CameraNavigationInteracting = IsInteracting,
                             .OnTap = NoTap,
                         }));
    Eye = content->Get();
    Control = Entity->Control();
    game.Frame();
  }

  Vec3 GroundAt(Vec2 point) const { return town::CameraExtensions::GroundAt(*Eye, point); }
  Vec3 Focus() const { return GroundAt(Vec2(Eye->PixelSize()) / 2.0f); }
  float Distance() const { return glm::distance(Eye->GetTransform().Position(), Focus()); }

  // Leaves the finger down; lifting it is up to the caller. With 4 frames it moves to a quarter, a
  // half, three quarters and the whole of the way, so the last step lands exactly on `to`.
  void Pull(Vec2 from, Vec2 to, int frames) {
    Game.Press(from);
    for (int frame = 1; frame <= frames; ++frame) Game.Move(glm::mix(from, to, float(frame) / float(frames)));
  }

  TestGame& Game;
  // These are made before the constructor's body runs, which hands them to the entity.
  Ref<Command<HoldEvent>> Held = New<Command<HoldEvent>>();
  Ref<Command<Ref<Object>>> Tapped = New<Command<Ref<Object>>>();
  Ref<Property<CameraDragBoundsSettings>> Bounds = New<Property<CameraDragBoundsSettings>>();
  Ref<Property<std::vector<std::string>>> OpenedRegions = New<Property<std::vector<std::string>>>();
  Ref<Property<bool>> IsInteracting = New<Property<bool>>(false);
  Ref<Property<Vec2>> NoTap = New<Property<Vec2>>();
  int Moves = 0;
  Ref<CameraEntity> Entity;
  Ref<Camera> Eye;
  Ref<CameraControl> Control;
};

}  // namespace legacy
