#include "game/minigames/runner/levels/LevelRoad.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/hero/Follower.h"

namespace minigames::runner {

COMPONENT(LevelRoad)

namespace {

constexpr float PieceLength = LevelPiece::Length;
constexpr float BendAngle = 45;

struct RoadPlace {
  Vec3 Position{0, 0, 0};
  float Heading = 0;

  // So far along a piece that begins here.
  RoadPlace After(float distance, TypeTurn turn) const {
    auto forward = FromEuler({0, Heading, 0});
    if (turn == TypeTurn::Center) return {Position + forward * Vec3(0, 0, distance), Heading};
    float side = turn == TypeTurn::Right ? 1 : -1, angle = BendAngle * distance / PieceLength;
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
  f("Meals", Meals);
  f("Houses", Houses);
  f("Ornaments", Ornaments);
  f("Things", Things);
}

void LevelRoad::Lay(std::vector<LevelPiece> pieces, int level) {
  constexpr int PointsPerPiece = 8;
  // Before the first piece, to get used to the robot; after the last, up to the line; and the place with the table.
  pieces.insert(pieces.begin(), LevelPiece());
  pieces.resize(pieces.size() + 2);
  _pieces = std::move(pieces);
  _luck.SetSeed(uint32_t(level));

  std::vector<Vec3> points{{0, 0, 0}};
  std::vector<TypeTurn> turns;
  RoadPlace place;
  for (auto& piece : _pieces) {
    _starts.emplace_back(place.Position, FromEuler({0, place.Heading, 0}));
    turns.push_back(piece.Turn);
    for (int i = 1; i <= PointsPerPiece; ++i) {
      points.push_back(place.After(PieceLength * float(i) / PointsPerPiece, piece.Turn).Position);
    }
    place = place.After(PieceLength, piece.Turn);
  }
  Path->SetPoints(std::move(points));
  Follower->PutOn(Path, std::move(turns), StartDistance);
  OnUpdate();
}

void LevelRoad::OnUpdate() {
  constexpr float Sight = 42, Past = 7;
  float here = Follower->DistanceTravelled();
  while (_next < _pieces.size() && float(_next) * PieceLength < here + Sight) AddPiece(_next++);
  while (!_laid.empty() && float(_laid.front().Index + 1) * PieceLength < here - Past) {
    _laid.front().Object->Destroy();
    _laid.pop_front();
  }
}

Vec3 LevelRoad::PlaceAt(float distance, float offset) const {
  return Path->PointAt(distance) + Path->RotationAt(distance) * Vec3(offset, 0, 0);
}

void LevelRoad::AddPiece(size_t index) {
  auto object = New<SceneObject>("Piece");
  PutIntoScene(object, &GetTransform());
  _laid.push_back({index, object});
  // The last one comes with the table.
  if (index + 1 == _pieces.size()) return;
  TypeTurn turn = _pieces[index].Turn;
  auto& street = turn == TypeTurn::Left ? Left : turn == TypeTurn::Right ? Right : Straight;
  Instantiate(street, _starts[index].first, _starts[index].second, &object->GetTransform());
  AddHouses(index, object->GetTransform());
  AddThings(index, object->GetTransform());
}

void LevelRoad::AddThings(size_t index, Transform& parent) {
  auto& rows = _pieces[index].Rows;
  for (size_t row = 0; row < rows.size(); ++row) {
    for (size_t lane = 0; lane < rows[row].size(); ++lane) {
      char sign = rows[row][lane];
      if (sign == LevelPiece::Nothing) continue;
      auto& thing =
          sign == LevelPiece::Meal ? Meals[size_t(_luck.Int(0, int(Meals.size())))] : Things.at(std::string(1, sign));
      Put(thing, float(index) * PieceLength + float(row), LevelPiece::OffsetOf(lane), 0, parent);
    }
  }
}

void LevelRoad::AddHouses(size_t index, Transform& parent) {
  constexpr float HouseOffset = 4.1f, OrnamentOffset = 2.05f;
  for (int side : {-1, 1}) {
    bool isInside = _pieces[index].Turn == (side < 0 ? TypeTurn::Left : TypeTurn::Right);
    int houses = isInside ? 2 : 3;
    for (int i = 0; i < houses; ++i) {
      float distance = (float(index) + (float(i) + 0.5f) / float(houses)) * PieceLength;
      // On both sides the player sees a front and a side of it, and these are the ones with windows.
      Put(Houses[size_t(_luck.Int(0, int(Houses.size())))], distance, HouseOffset * float(side), side < 0 ? 90 : 180,
          parent);
    }
    for (int i = 0; i < 2; ++i) {
      float distance = (float(index) + 0.2f + 0.5f * float(i)) * PieceLength;
      Put(Ornaments[size_t(_luck.Int(0, int(Ornaments.size())))], distance, OrnamentOffset * float(side), 0, parent);
    }
  }
}

void LevelRoad::Put(const Ref<SceneObject>& thing, float distance, float offset, float turn, Transform& parent) {
  Instantiate(thing, PlaceAt(distance, offset), Path->RotationAt(distance) * FromEuler({0, turn, 0}), &parent);
}

}  // namespace minigames::runner
