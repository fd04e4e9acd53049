#include "bench/FullTown.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/ModelBatch.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"

namespace {

constexpr int DistrictsAcross = 5, BlockCells = 12;
constexpr size_t MostPassedOver = 2;
constexpr float DistrictGap = 36, PlinthHeight = 0.23f;

// Of all that the workshop has made in a folder of models.
std::vector<std::string> KeysIn(std::string_view folder) {
  std::vector<std::string> keys;
  for (auto& file : std::filesystem::directory_iterator(MadeFolder() / "facts" / folder)) {
    keys.push_back(fmt::format("{}/{}", folder, file.path().stem().string()));
  }
  std::ranges::sort(keys);
  return keys;
}

Vec3 MiddleOfDistrict(int index) {
  return Vec3(index % DistrictsAcross - DistrictsAcross / 2, 0, index / DistrictsAcross - DistrictsAcross / 2) *
         DistrictGap;
}

// A level square that reaches from its origin along x and z.
ModelData PlainGround(float size, glm::u8vec3 tint) {
  ModelData ground;
  for (Vec2 corner : {Vec2(0, 0), Vec2(0, size), Vec2(size, size), Vec2(size, 0)}) {
    ground.Mesh.Vertices.push_back({.Position = {corner.x, 0, corner.y}, .Tint = tint, .Ground = 255});
  }
  ground.Mesh.AddTriangle(0, 1, 2);
  ground.Mesh.AddTriangle(2, 3, 0);
  return ground;
}

void PutGround(ModelData ground, Vec3 place, Transform* parent = nullptr) {
  auto object = New<SceneObject>();
  object->AddComponent<ModelRenderer>()->SetModel(New<Model>(std::move(ground)));
  PutIntoScene(object, place, Quat(1, 0, 0, 0), parent);
}

void PutTile(Vec3 place, bool hasTree, Transform& tiles) {
  ModelData tile = PlainGround(1, {141, 211, 97});
  if (hasTree) tile.Cards = {{"tree", {0.5f, 0, 0.5f}, 1.5f}};
  PutGround(std::move(tile), place, &tiles);
}

}  // namespace

FullTown::FullTown() {
  for (auto& catalog : std::filesystem::directory_iterator(MadeFolder() / "catalogs")) The<Assets>().AddFolder(catalog);
  auto eye = New<SceneObject>();
  _camera = eye->AddComponent<Camera>();
  _camera->FieldOfView = 12;
  PutIntoScene(eye);

  ReadDecors();
  for (int i = 0; i < DistrictsAcross * DistrictsAcross; ++i) AddDistrict(MiddleOfDistrict(i));
  AddGoers("characters", 100, 1);
  AddGoers("vehicles", 40, 3);
}

void FullTown::LookFrom(float distance) {
  _camera->GetTransform().SetLocalAngles(toy_look::ViewAngles);
  _camera->GetTransform().SetLocalPosition(toy_look::ViewAxes()[2] * -distance);
  _camera->NearClip = distance / 2;
  _camera->FarClip = distance * 2;
}

void FullTown::ReadDecors() {
  for (auto& key : KeysIn("buildings")) {
    Json facts = Json::parse(ReadFile(MadeFolder() / "facts" / (key + ".json")));
    _decors.push_back({The<Assets>().Load<SceneObject>(key), {facts["sizeX"].get<int>(), facts["sizeY"].get<int>()}});
  }
}

void FullTown::AddDistrict(Vec3 middle) {
  PutGround(PlainGround(DistrictGap, {152, 157, 194}), middle - Vec3(DistrictGap / 2, 0.05f, DistrictGap / 2));
  auto tiles = New<SceneObject>("Tiles");
  tiles->AddComponent<ModelBatch>();
  PutIntoScene(tiles);
  for (float x : {-15, 3}) {
    for (float z : {-15, 3}) FillBlock(middle + Vec3(x, 0, z), tiles->GetTransform());
  }
}

// Decors take their turns and go to the first place that is left for them; tiles get the rest.
void FullTown::FillBlock(Vec3 corner, Transform& tiles) {
  std::set<std::pair<int, int>> taken;
  auto take = [&](IntVec2 at, IntVec2 size) {
    if (at.x + size.x > BlockCells || at.y + size.y > BlockCells) return false;
    std::set<std::pair<int, int>> cells;
    for (int i = 0; i < size.x * size.y; ++i) cells.emplace(at.x + i % size.x, at.y + i / size.x);
    if (std::ranges::any_of(cells, [&](auto& cell) { return taken.contains(cell); })) return false;
    taken.merge(cells);
    return true;
  };
  for (int cell = 0; cell < BlockCells * BlockCells; ++cell) {
    IntVec2 at{cell % BlockCells, cell / BlockCells};
    Vec3 place = corner + Vec3(at.x, 0, at.y);
    size_t passedOver = 0;
    while (passedOver < MostPassedOver && !take(at, _decors[(_nextDecor + passedOver) % _decors.size()].Size))
      ++passedOver;
    if (passedOver < MostPassedOver) {
      _nextDecor += passedOver;
      auto& decor = _decors[_nextDecor % _decors.size()];
      PutIntoScene(CopyObject(*decor.Template), place + Vec3(decor.Size.x / 2.0f, PlinthHeight, decor.Size.y / 2.0f),
                   Quat(1, 0, 0, 0));
      ++_nextDecor;
    } else if (take(at, {1, 1})) {
      PutTile(place, cell % 5 == 0, tiles);
    }
  }
}

void FullTown::AddGoers(std::string_view folder, int count, float speed) {
  auto keys = KeysIn(folder);
  for (int i = 0; i < count; ++i) {
    auto goer = Instantiate(The<Assets>().Load<SceneObject>(keys[i % keys.size()]));
    if (auto animator = goer->GetComponent<Animator>()) {
      animator->CullingMode = AnimatorCulling::CullCompletely;
      animator->SetFloat("WalkSpeed", speed * 1.2f);
    }
    Vec3 middle = MiddleOfDistrict(i * 7 % (DistrictsAcross * DistrictsAcross));
    _goers.push_back({&goer->GetTransform(), middle, _luck.Float(2, 3.5f), speed, _luck.Float(0, 6)});
  }
}

void FullTown::Move() {
  for (auto& goer : _goers) {
    goer.Angle += goer.Speed / goer.Radius * The<Clock>().DeltaTime();
    Vec3 out{std::sin(goer.Angle), 0, std::cos(goer.Angle)};
    goer.Place->SetLocalPosition(goer.Middle + out * goer.Radius);
    goer.Place->SetLocalRotation(LookRotation({out.z, 0, -out.x}));
  }
}
