/*
 * Turns a list of pieces into a path, and builds the street along it while the robot rides. `Lay`
 * computes the whole path at once and puts the follower on it; `OnUpdate` then creates pieces
 * ahead and destroys those behind, by the follower's distance. `Lay` adds to the starts and the
 * menu without clearing them, so it is meant for one call per road.
 */
#include "game/minigames/runner/levels/LevelRoad.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/hero/Follower.h"

namespace minigames::runner {

COMPONENT(LevelRoad)

namespace {

constexpr float PieceLength = LevelPiece::Length;
constexpr float BendAngle = 45;
// How high a hill is. `runner/up` and `runner/down` have the same shape.
constexpr float Rise = 0.9f;

// A point on the road and the direction there, in degrees around the vertical. Chaining `After`
// over the pieces gives the whole road, as each begins where the one before ended.
struct RoadPlace {
  Vec3 Position{0, 0, 0};
  float Heading = 0;

  // So far along a piece that begins here.
  RoadPlace After(float distance, TypeTurn turn) const {
    auto forward = FromEuler({0, Heading, 0});
    if (turn != TypeTurn::Left && turn != TypeTurn::Right) {
      // Half a cosine wave: 0 at the start, 0.45 in the middle and 0.9 at the end. It is level at
      // both ends, so that hills join other pieces without a kink.
      float up = Rise * (1 - std::cos(glm::pi<float>() * distance / PieceLength)) / 2;
      float height = turn == TypeTurn::Up ? up : turn == TypeTurn::Down ? -up : 0;
      return {Position + forward * Vec3(0, height, distance), Heading};
    }
    float side = turn == TypeTurn::Right ? 1 : -1, angle = BendAngle * distance / PieceLength;
    // With this radius the arc of 45 degrees is just as long as a straight piece. Halfway through
    // a right bend the heading has grown by 22.5 degrees.
    float radius = PieceLength / glm::radians(BendAngle), radians = glm::radians(angle);
    Vec3 way{side * radius * (1 - std::cos(radians)), 0, radius * std::sin(radians)};
    return {Position + forward * way, Heading + side * angle};
  }
};

}  // namespace

void LevelRoad::Fields(engine::Fields& f) {
  f("Follower", Follower);
  f("Path", Path);
  f("Straight", Straight);
  f("Left", Left);
  f("Right", Right);
  f("Up", Up);
  f("Down", Down);
  f("Meals", Meals);
  f("Houses", Houses);
  f("Ornaments", Ornaments);
  f("Things", Things);
}

void LevelRoad::Lay(std::vector<LevelPiece> pieces, int level) {
  constexpr int PointsPerPiece = 8;
  // Before the first piece, to get used to the robot; after the last, up to the line; and the place with the table.
  pieces.insert(pieces.begin(), LevelPiece());
  // Ten pieces become thirteen: one before them and two after.
  pieces.resize(pieces.size() + 2);
  _pieces = std::move(pieces);
  // A level looks the same whenever it is played. Draws happen piece by piece in order, so one
  // more draw changes what follows it.
  _luck.SetSeed(uint32_t(level));
  // The next level has others.
  constexpr size_t Kinds = 4;
  // With ten meals, level 1 takes 0 to 3, level 2 takes 4 to 7, and level 3 takes 8, 9, 0 and 1.
  // `Meals` must not be empty.
  for (size_t i = 0; i < Kinds; ++i) _menu.push_back(Meals[(size_t(level - 1) * Kinds + i) % Meals.size()]);

  std::vector<Vec3> points{{0, 0, 0}};
  std::vector<TypeTurn> turns;
  RoadPlace place;
  for (auto& piece : _pieces) {
    _starts.emplace_back(place.Position, FromEuler({0, place.Heading, 0}));
    turns.push_back(piece.Turn);
    // Starts at 1, because a piece's first point is the last one of the piece before.
    for (int i = 1; i <= PointsPerPiece; ++i) {
      points.push_back(place.After(PieceLength * float(i) / PointsPerPiece, piece.Turn).Position);
    }
    place = place.After(PieceLength, piece.Turn);
  }
  // The points have to be set before `PutOn`, which places the follower on the path at once.
  // `OnUpdate` comes last, as it needs the follower's distance, and lays the first stretch without
  // waiting for a frame.
  Path->SetPoints(std::move(points));
  Follower->PutOn(Path, std::move(turns), StartDistance);
  OnUpdate();
}

void LevelRoad::OnUpdate() {
  constexpr float Sight = 42, Past = 7;
  float here = Follower->DistanceTravelled();
  while (_next < _pieces.size() && float(_next) * PieceLength < here + Sight) AddPiece(_next++);
  // Pieces are laid in order, so the front is the one furthest behind. It goes once its far end is
  // more than 7 units back.
  while (!_laid.empty() && float(_laid.front().Index + 1) * PieceLength < here - Past) {
    _laid.front().Object->Destroy();
    _laid.pop_front();
  }
}

Vec3 LevelRoad::PlaceAt(float distance, float offset) const {
  return Path->PointAt(distance) + Path->RotationAt(distance) * Vec3(offset, 0, 0);
}

// Whatever belongs to a piece hangs under one object, so that destroying this removes it all.
void LevelRoad::AddPiece(size_t index) {
  auto object = New<SceneObject>("Piece");
  PutIntoScene(object, &GetTransform());
  _laid.push_back({index, object});
  // The last one comes with the table.
  if (index + 1 == _pieces.size()) return;
  // Indexed by the value of `TypeTurn`, so the order here must match that enum.
  const Ref<SceneObject>* streets[] = {&Left, &Right, &Straight, &Up, &Down};
  Instantiate(*streets[size_t(_pieces[index].Turn)], _starts[index].first, _starts[index].second,
              &object->GetTransform());
  AddHouses(index, object->GetTransform());
  AddThings(index, object->GetTransform());
}

// Rows are one unit apart, starting where the piece does. A sign other than a meal or nothing
// needs an entry in `Things`.
void LevelRoad::AddThings(size_t index, Transform& parent) {
  auto& rows = _pieces[index].Rows;
  for (size_t row = 0; row < rows.size(); ++row) {
    for (size_t lane = 0; lane < rows[row].size(); ++lane) {
      char sign = rows[row][lane];
      if (sign == LevelPiece::Nothing) continue;
      auto& thing =
          sign == LevelPiece::Meal ? _menu[size_t(_luck.Int(0, int(_menu.size())))] : Things.at(std::string(1, sign));
      float distance = float(index) * PieceLength + float(row);
      Instantiate(thing, PlaceAt(distance, LevelPiece::OffsetOf(lane)), Path->RotationAt(distance), &parent);
    }
  }
}

void LevelRoad::AddHouses(size_t index, Transform& parent) {
  constexpr float HouseOffset = 4.1f, OrnamentOffset = 2.05f;
  for (int side : {-1, 1}) {
    bool isInside = _pieces[index].Turn == (side < 0 ? TypeTurn::Left : TypeTurn::Right);
    // The inner side of a bend is shorter and gets fewer houses. Three stand at 1/6, 1/2 and 5/6
    // of the piece, two at 1/4 and 3/4.
    int houses = isInside ? 2 : 3;
    for (int i = 0; i < houses; ++i) {
      float distance = (float(index) + (float(i) + 0.5f) / float(houses)) * PieceLength;
      // On both sides the player sees a front and a side of it, and these are the ones with windows.
      PutBeside(Houses[size_t(_luck.Int(0, int(Houses.size())))], distance, HouseOffset * float(side),
                side < 0 ? 90 : 180, parent);
    }
    for (int i = 0; i < 2; ++i) {
      float distance = (float(index) + 0.2f + 0.5f * float(i)) * PieceLength;
      PutBeside(Ornaments[size_t(_luck.Int(0, int(Ornaments.size())))], distance, OrnamentOffset * float(side), 0,
                parent);
    }
  }
}

void LevelRoad::PutBeside(const Ref<SceneObject>& thing, float distance, float offset, float turn, Transform& parent) {
  // Its lower side is to stand on the slope.
  constexpr float HalfWidth = 1;
  Vec3 way = Path->RotationAt(distance) * Vec3(0, 0, 1);
  // The thing stands upright, so on a slope one edge would hang in the air. On 30 degrees, up or
  // down, it sinks by 0.5.
  Vec3 place = PlaceAt(distance, offset) - Vec3(0, HalfWidth * std::abs(way.y), 0);
  Instantiate(thing, place, LookRotation({way.x, 0, way.z}) * FromEuler({0, turn, 0}), &parent);
}

}  // namespace minigames::runner
