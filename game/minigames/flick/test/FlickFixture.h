/*
 * Gives each test a running game with the flick level in it, and helpers that put pieces into that
 * level and read where food is and how fast it moves. The level runs for 0.1 seconds before a test
 * begins.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/physics/Body.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "game/minigames/flick/food/PhysicsHandler.h"

namespace minigames::flick {

// An empty kitchen in which a test puts up what it needs.
struct FlickFixture : testing::Test {
  FlickFixture() : Level(Instantiate(The<Assets>().Load<SceneObject>("flick/Level"))) { Game.Run(0.1f); }

  // The piece becomes a child of the level, and `turned` is its angle about the z axis.
  Ref<SceneObject> Put(std::string_view piece, Vec2 place, float turned = 0) {
    auto object =
        Instantiate(The<Assets>().Load<SceneObject>(fmt::format("flick/pieces/{}", piece)), &Level->GetTransform());
    object->GetTransform().SetPosition(Vec3(place, 0));
    object->GetTransform().SetLocalAngles({0, 0, turned});
    return object;
  }
  // With its middle there.
  Ref<FoodItem> PutFood(Vec2 place, std::string_view kind = "Tomato") {
    // The kind has to name a piece that carries a FoodItem.
    return Put(kind, place)->GetComponent<FoodItem>();
  }

  static Vec2 PlaceOf(const Ref<FoodItem>& food) { return food->GetTransform().Position(); }
  static Vec2 VelocityOf(const Ref<FoodItem>& food) { return food->Physics()->GetBody()->Velocity(); }

  // Has to stay above Level: members are built in this order and destroyed in reverse, so the game
  // is there before the level is loaded and until it is released.
  TestGame Game;
  Ref<SceneObject> Level;
};

}  // namespace minigames::flick
