/*
 * Turns the words of a level's text into objects: a fitting and ice on the van, the things of the
 * load, humps and a sign on the road. Each thing of the load is set down on those the container
 * already has, so their order in the text decides how they stack. Text that can't be used ends in
 * BadData, upon which Delivery::Load destroys the half-built level.
 */
#include "game/minigames/strap/levels/Loading.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/load/BoxesContainer.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/rope/Protector.h"
#include "game/minigames/strap/van/Borders.h"
#include "game/minigames/strap/van/Car.h"

namespace minigames::strap {

namespace {

// All things show the player their faces, which look along their own z.
const Quat FacingBack = FromEuler({0, 180, 0});

// A name, a number, and perhaps another one.
struct Words {
  explicit Words(const std::string& text) {
    std::istringstream words(text);
    if (!(words >> Name >> First)) throw BadData(fmt::format("'{}' is to be a name and a place", text));
    // A failed read would leave 0 in the number, so Second is set only on success: "gift -0.5" has
    // no height, while "ball 0 0" has the height 0.
    if (float number = 0; words >> number) Second = number;
  }

  std::string Name;
  float First = 0;
  std::optional<float> Second;
};

template <class T>
Ref<T> Make(std::string_view folder, std::string_view name, Transform& parent) {
  auto original = The<Assets>().Find<T>(fmt::format("minigames/strap/{}/{}", folder, name));
  if (!original) throw BadData(fmt::format("There is nothing called '{}'", name));
  return Instantiate(original, &parent);
}

}  // namespace

Loading::Loading(Delivery& level, const LevelText& text)
    : _level(level), _text(text), _van(level.Car->GetTransform()), _borders(*level.Builder->Borders) {}

void Loading::Run() {
  if (!_text.Fitting.empty()) Make<SceneObject>("fittings", _text.Fitting, _van);
  for (auto& thing : _text.Load) AddThing(thing);
  for (auto& place : _text.Ice) AddIce(place);
  for (float distance : _text.Humps) AddToRoad("Hump", {0, 0, distance});
  // The van hides them at first.
  if (!_text.Humps.empty()) AddToRoad("Sign", {2.65f, 0.1f, 7.8f});
  if (_level.Boxes->Boxes().empty()) throw BadData("A van without a load has nothing to lose");
}

// Measures the thing at the level's origin first, then shifts it so that its lowest point meets
// the floor, the given height or the highest thing below it. It hangs on the level but is measured
// from the van, so the axes of both must agree here.
void Loading::AddThing(const std::string& text) {
  constexpr float Room = 0.05f, Air = 0.002f, Touching = 0.01f;
  Words words(text);
  auto box = Make<Box>("load", words.Name, _level.GetTransform());
  auto& place = box->GetTransform();
  place.SetLocalRotation(FacingBack);
  place.SetLocalPosition(Vec3(0));

  Mat4 toVan = *InverseOf(_van.LocalToWorld());
  auto boundsOf = [&](const Box& thing) { return thing.WorldBounds().Transformed(toVan); };
  Bounds own = boundsOf(*box);
  float x = words.First, y = _borders.MinInnerPosition.y + words.Second.value_or(0);
  for (auto& other : _level.Boxes->Boxes()) {
    Bounds below = boundsOf(*other);
    // Things that merely touch don't stack: of two that are 0.5 wide, one at 0 and one at 0.5
    // stand side by side, as 0.25 isn't less than 0.24, while one at 0.4 would rest on the first.
    bool isBelow = own.Min.x + x < below.Max.x - Touching && own.Max.x + x > below.Min.x + Touching;
    if (!words.Second && isBelow) y = std::max(y, below.Max.y);
  }
  place.SetLocalPosition({x, y - own.Min.y + Air, _borders.Depth - own.Min.z + Room});
  own = boundsOf(*box);
  // Each thing in a stack adds 0.002 of air, so four that fill the height exactly end 0.008 above
  // it and still pass.
  if (own.Max.y > _borders.MaxInnerPosition.y + Touching || own.Min.x < _borders.MinInnerPosition.x - Touching ||
      own.Max.x > _borders.MaxInnerPosition.x + Touching) {
    throw BadData(fmt::format("'{}' doesn't fit into the van", text));
  }
  _level.Boxes->Add(box);
}

// "left 1.2" covers the left band from 0.93 to 1.47 in height: half of 0.5 and another 0.02 each
// way.
void Loading::AddIce(const std::string& text) {
  constexpr float Length = 0.5f;
  Words words(text);
  auto& side = words.Name;
  auto [low, high] = _borders.MiddleOfBand();
  float along = words.First, width = _borders.MaxOuterPosition.x - _borders.MaxInnerPosition.x;
  bool isUpright = side == "left" || side == "right";
  // Without this, a misspelt side would be taken for the top below.
  if (!isUpright && side != "top" && side != "bottom") throw BadData(fmt::format("'{}' is no side", side));
  Vec2 middle =
      isUpright ? Vec2(side == "left" ? low.x : high.x, along) : Vec2(along, side == "bottom" ? low.y : high.y);
  // Also for a thumb that goes past the frame.
  Vec2 reach = (isUpright ? Vec2(width, Length) : Vec2(Length, width)) / 2.0f + 0.02f;

  auto ice = Make<Protector>("load", "Ice", _van);
  ice->Min = middle - reach;
  ice->Max = middle + reach;
  ice->GetTransform().SetLocalPosition(Vec3(middle, _borders.Depth));
  ice->GetTransform().SetLocalRotation(FromEuler({0, 180, isUpright ? 90.0f : 0.0f}));
  _level.Builder->Add(ice);
}

// Hangs the thing on the level and not on the van, so that it stays behind when the van drives
// off.
void Loading::AddToRoad(std::string_view thing, Vec3 place) {
  Make<SceneObject>("road", thing, _level.GetTransform())->GetTransform().SetLocalPosition(place);
}

}  // namespace minigames::strap
