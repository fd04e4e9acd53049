#pragma once

#include "engine/data/Json.h"
#include "engine/models/ModelData.h"
#include "workshop/baking/Sculpture.h"

namespace workshop {

// All that the lines of a model say, before any light is baked.
struct Toy {
  // What is to be made of it.
  struct Settings {
    // None for what comes with the game.
    std::string Catalog;
    bool Turns = false;
    float Floor = 0;
    // In pixels. What turns has a blot instead.
    int Shadow = engine::ModelShadow::UsualSize;
    bool HasStandIn = true;
    bool IsTappable = false;
    bool IsInShop = false;
    // By how many degrees it is turned in the shop's pictures.
    float Pose = 0;
    // The colour behind it in its clip, if it has one.
    std::optional<engine::Color> Clip;
    std::optional<int> MostTriangles;
    // The ground around its origin that it must keep to.
    std::optional<engine::Vec2> Cells;
    // The width of the square around its origin whose shadows and lamps go into a picture of their own.
    std::optional<float> Lightmap;
    // How many points of the screen one unit takes up in its game, if a plain mesh is to be made for that.
    std::optional<float> Points;
  };

  // An object of its template.
  struct Object {
    std::string Name;
    int Parent = 0;
    // In the model.
    engine::Mat4 Place{1};
    engine::Json Data = engine::Json::object();
  };

  struct Piece {
    engine::ModelPart Part;
    // What it turns about, when that is all that it does; nothing when anything may be done to it.
    std::optional<engine::Vec3> Axis;
  };

  // "buildings/bakery"
  std::string Key;
  Settings Wanted;
  workshop::Sculpture Sculpture;
  std::vector<Piece> Pieces;
  std::vector<engine::ModelCard> Cards;
  std::vector<engine::ModelLamp> Lamps;
  // The model itself is the first, and each comes after its parent.
  std::vector<Object> Objects{1};
  // What others, such as the backend, must know about it.
  engine::Json Facts = engine::Json::object();
};

}  // namespace workshop
