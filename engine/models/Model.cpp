#include "engine/models/Model.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ReadAhead.h"
#include "engine/files/File.h"
#include "engine/models/Coarse.h"
#include "engine/models/ModelMaterials.h"
#include "engine/models/Quads.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Register.h"

namespace engine {

namespace {

// Going round a quad from its lower left.
constexpr std::array<Vec2, 4> QuadRound{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
constexpr Rect WholeTexture{{0, 0}, {1, 1}};
constexpr ByteColor ShadowTint{0, 0, 0, uint8_t(toy_look::ShadowOpacity * 255)};

// What a mesh loses at a level of detail.
struct Saving {
  ModelDetail Detail;
  // How far surfaces may move: a point or a little more where the level begins.
  float Tolerance;
  engine::Shades Shades;
  // What has less surface is gone from the ground: the joints between slabs first, then lamps and zebras.
  float LeastArea;
};
constexpr std::array Savings{
    Saving{ModelDetail::Lean, 0.02f, Shades::Kept, 0},
    Saving{ModelDetail::Reduced, 0.04f, Shades::Free, 0.04f},
    Saving{ModelDetail::Coarse, 0.2f, Shades::Free, 0.55f},
};

Vec3 Placed(const Mat4& place, Vec3 point) { return Vec3(place * Vec4(point, 1)); }
Vec3 OnGround(Vec2 point, float height) { return {point.x, height, point.y}; }
float ScaleOf(const Mat4& place, int axis) { return glm::length(Vec3(place[axis])); }

// A picture that lies in the world from a corner along two edges.
struct LyingPicture {
  Vec3 Corner, Across, Along;
  ByteColor Tint;
  Rect Uv = WholeTexture;

  void AddTo(Quads& quads, QuadKind kind, const Texture& texture) const {
    auto [page, layer] = texture.GetPlace();
    auto corners = quads.Add(kind, *page);
    for (int i = 0; i < 4; ++i) {
      Vec2 at = QuadRound[i];
      corners[i] = {Corner + Across * at.x + Along * at.y, {0, 0}, Vec3(Uv.Min + Uv.Size * at, layer), Tint};
    }
  }
};

LyingPicture LyingAt(const Mat4& place, const Rect& area, float height, ByteColor tint) {
  return {Placed(place, OnGround(area.Min, height)), Vec3(place[0]) * area.Size.x, Vec3(place[2]) * area.Size.y, tint};
}

Rect AreaOfPool(const ModelLamp& lamp) {
  return {Vec2(lamp.Center.x, lamp.Center.z) - lamp.Radius, Vec2(2 * lamp.Radius)};
}

// Finds three feet, each with a point above it: even entries are low, odd ones high, from the left
// edge to the right. The outer feet start at the nearest corner and move along z or x until their
// seen x is the area's edge. With the fold at 1, the right edge at 4 and a `view[0].x` of 0.5, the
// foot moves by 6.
std::array<std::pair<Vec3, Vec2>, 6> FoldStandIn(const Rect& area, const Bounds& bounds) {
  auto& view = toy_look::ViewAxes();
  Vec3 nearest{bounds.Max.x, bounds.Min.y, bounds.Max.z};
  float fold = glm::dot(nearest, view[0]);
  std::array feet{nearest + Vec3(0, 0, (area.Min.x - fold) / view[0].z), nearest,
                  nearest + Vec3((area.Max().x - fold) / view[0].x, 0, 0)};
  std::array<std::pair<Vec3, Vec2>, 6> corners;
  for (size_t i = 0; i < corners.size(); ++i) {
    Vec3 point = feet[i / 2];
    // Rising by 1 shows as only `view[1].y` upwards, hence the division. A foot that is already
    // seen above the area's top isn't pulled down.
    if (i % 2) point.y += std::max(area.Max().y - glm::dot(point, view[1]), 0.0f) / view[1].y;
    corners[i] = {point, (Vec2(point * view) - area.Min) / area.Size};
  }
  return corners;
}

std::any ReadModel(const std::filesystem::path& file) {
  try {
    return ModelData::Decode(ReadFile(file));
  } catch (const BadData& error) {
    throw ModelError(fmt::format("{}: {}", file.string(), error.what()));
  }
}

[[maybe_unused]] const bool areModelsReadAhead = ReadAhead::Register({".model"}, ReadModel);

Ref<Model> LoadModel(std::string_view key) {
  auto file = The<Assets>().FindFile(fmt::format("{}.model", key));
  return file ? New<Model>(The<ReadAhead>().Read<ModelData>(*file), std::string(key)) : nullptr;
}

}  // namespace

ASSET(Model, LoadModel)

Model::Model(ModelData data, std::string name) : _name(std::move(name)), _data(std::move(data)) {
  for (auto& card : _data.Cards) _sprites.push_back(The<Assets>().Load<Sprite>(card.Sprite));
  Measure();
  // The exchange leaves an empty picture behind, so the pixels aren't kept twice, while area and
  // height stay for placing the shadow.
  if (!_data.Shadow.Picture.Pixels.empty()) _shadow = New<Texture>(std::exchange(_data.Shadow.Picture, {}));
  if (_data.StandIn.Picture.Pixels.empty() || _bounds.IsEmpty()) return;
  _standIn = New<Texture>(std::exchange(_data.StandIn.Picture, {}), TextureOptions{.IsData = true});
  _standInCorners = FoldStandIn(_data.StandIn.Area, _bounds);
}

void Model::Measure() {
  for (auto& vertex : _data.Mesh.Vertices) _bounds.Add(vertex.Position);
  auto& view = toy_look::ViewAxes();
  for (size_t i = 0; i < _sprites.size(); ++i) {
    Rect area = AreaOfCard(i);
    _bounds.Add(_data.Cards[i].Foot + view[0] * area.Min.x);
    _bounds.Add(_data.Cards[i].Foot + view[0] * area.Max().x + Vec3(0, area.Max().y / view[1].y, 0));
  }

  _reach = _bounds;
  auto addArea = [this](const Rect& area, float height) {
    _reach.Add(OnGround(area.Min, height));
    _reach.Add(OnGround(area.Max(), height));
  };
  if (_data.Shadow.Area.Size != Vec2(0)) addArea(_data.Shadow.Area, _data.Shadow.Height);
  for (auto& lamp : _data.Lamps) addArea(AreaOfPool(lamp), lamp.Center.y);
  if (!_sprites.empty()) _reach.Add(toy_look::ShadowOf({_bounds.Max.x, _bounds.Max.y, _bounds.Min.z}, 0));
}

// The sprite's width is scaled to the card's: bounds 2 wide and a card of width 3 give a factor of
// 1.5 for both directions, so the picture keeps its proportions.
Rect Model::AreaOfCard(size_t index) const {
  const Rect& bounds = _sprites[index]->Bounds();
  float scale = _data.Cards[index].Width / bounds.Size.x;
  return {bounds.Min * scale, bounds.Size * scale};
}

// The levels in `Savings` are simplified from the plain mesh once and then kept; the rest get a
// stored mesh as it is. A model without a plain mesh uses its whole one instead.
const ModelMesh& Model::MeshAt(ModelDetail detail) const {
  if (detail == ModelDetail::Full) return _data.Mesh;
  auto& plain = _data.PlainMesh.Indices.empty() ? _data.Mesh : _data.PlainMesh;
  auto saving = std::ranges::find(Savings, detail, &Saving::Detail);
  if (saving == Savings.end()) return plain;
  auto& mesh = _levels[size_t(detail)].Mesh;
  if (mesh) return *mesh;
  bool losesSmallThings = !_standIn && !_data.Turns && saving->LeastArea > 0;
  mesh = Simplified(losesSmallThings ? WithoutSmallThings(plain, saving->LeastArea) : plain, saving->Tolerance,
                    saving->Shades);
  return *mesh;
}

// Plain without a mesh of its own shares the buffers of Full, which saves a second copy on the
// card. Once the context has ended, they are filled anew from the kept mesh.
const MeshBuffers& Model::BuffersAt(ModelDetail detail) const {
  if (detail == ModelDetail::Plain && _data.PlainMesh.Indices.empty()) detail = ModelDetail::Full;
  auto& buffers = _levels[size_t(detail)].Buffers;
  if (!buffers.IsOnCard()) buffers.Fill(MeshAt(detail));
  return buffers;
}

bool Model::HasCoarseMesh() const {
  constexpr float LargestWithOne = 6;
  return _data.Turns && glm::length(_bounds.Size()) < LargestWithOne;
}

const ModelMesh& Model::CoarseMesh() const {
  if (!_coarse) _coarse = CoarseCopy(_data.Mesh, std::max(glm::length(_bounds.Size()) / 5, 0.01f));
  return *_coarse;
}

// The x and y axes may stray by less than 2% of their main entry, a turn of about 1.1 degrees. An
// even scale cancels out, and an axis that points backwards has a negative main entry and fails.
bool Model::HasStandInAt(const Mat4& place) const {
  constexpr float Hardly = 0.02f;
  auto isAlong = [&](int axis) {
    return std::abs(place[axis][(axis + 1) % 3]) + std::abs(place[axis][(axis + 2) % 3]) < Hardly * place[axis][axis];
  };
  return _standIn && isAlong(0) && isAlong(1);
}

// Only the foot and the scale follow the joint. All four corners carry the same foot and differ in
// their offset from it, so a turned joint doesn't turn the card.
void Model::AddCards(std::span<const Mat4> joints, Quads& quads) const {
  for (size_t i = 0; i < _sprites.size(); ++i) {
    auto& card = _data.Cards[i];
    const Mat4& place = joints[card.Part < joints.size() ? card.Part : 0];
    Rect area = AreaOfCard(i), uv = _sprites[i]->OuterUv();
    Vec3 foot = Placed(place, card.Foot);
    Vec2 scale{ScaleOf(place, 0), ScaleOf(place, 1)};
    auto [page, layer] = _sprites[i]->GetTexture()->GetPlace();
    auto corners = quads.Add(QuadKind::Card, *page);
    for (int k = 0; k < 4; ++k) {
      Vec2 at = QuadRound[k];
      corners[k] = {foot, (area.Min + area.Size * at) * scale, Vec3(uv.Min + uv.Size * at, layer), card.Tint};
    }
  }
}

void Model::AddStandIn(const Mat4& place, Quads& quads) const {
  auto [page, layer] = _standIn->GetPlace();
  auto corner = [&](int index) {
    auto& [point, uv] = _standInCorners[index];
    return QuadCorner{Placed(place, point), {0, 0}, Vec3(uv, layer), ByteColor(255)};
  };
  // Entries 0 to 3 make the left half and 2 to 5 the right one, sharing the fold. The last two are
  // swapped because a quad goes round, while the entries go low, high, low, high.
  for (int first : {0, 2}) {
    std::ranges::copy(std::array{corner(first), corner(first + 1), corner(first + 3), corner(first + 2)},
                      quads.Add(QuadKind::StandIn, *page).begin());
  }
}

void Model::AddGroundLight(const Mat4& place, Quads& quads, bool throwsShadow) const {
  // Only the blots give way to a thrown shadow; a shadow with a picture is added in either case.
  bool isDone = throwsShadow && !_shadow;
  if (_data.Shadow.Area.Size != Vec2(0) && !isDone) AddOwnShadow(place, quads);
  for (size_t i = 0; i < _sprites.size(); ++i) AddCardShadow(i, place, quads);
  for (auto& lamp : _data.Lamps) {
    // The tint is weakened by its own opacity: 200 at an opacity of 128 gives about 100.
    ByteColor light(Vec3(lamp.Tint) * float(lamp.Tint.w) / 255.0f, 0);
    LyingAt(place, AreaOfPool(lamp), lamp.Center.y, light).AddTo(quads, QuadKind::Lamp, *The<ModelMaterials>().Pool);
  }
}

void Model::AddOwnShadow(const Mat4& place, Quads& quads) const {
  auto shadow = LyingAt(place, _data.Shadow.Area, _data.Shadow.Height, _shadow ? ByteColor(0, 0, 0, 255) : ShadowTint);
  if (_shadow) return shadow.AddTo(quads, QuadKind::Shadow, *_shadow);
  // One blot under it and one where the sun throws its middle make a shadow that hangs on to its feet.
  auto& blot = *The<ModelMaterials>().Blot;
  shadow.AddTo(quads, QuadKind::Shadow, blot);
  shadow.Corner += toy_look::ShadowOf({0, _bounds.Max.y * ScaleOf(place, 1) * 0.22f, 0}, 0);
  shadow.AddTo(quads, QuadKind::Shadow, blot);
}

// As if the card faced the sun.
void Model::AddCardShadow(size_t index, const Mat4& place, Quads& quads) const {
  // `Away` is the shadow of an upright of height 1, and `Across` lies level at a right angle to
  // it, so a card's height runs along the one and its width along the other.
  static const Vec3 Away = toy_look::ShadowOf({0, 1, 0}, 0), Across = glm::normalize(Vec3(Away.z, 0, -Away.x));
  Rect area = AreaOfCard(index);
  Vec3 across = Across * ScaleOf(place, 0), away = Away * ScaleOf(place, 1);
  Vec3 foot = Placed(place, _data.Cards[index].Foot);
  // A model without a shadow of its own is ground itself, and its cards stand on it at whatever height.
  if (_data.Shadow.Area.Size != Vec2(0)) {
    // The foot slides along the sunlight to the shadow's height. Taking the smaller height keeps a
    // foot that is lower than that from being moved up.
    foot = toy_look::ShadowOf(foot, std::min(foot.y, Placed(place, {0, _data.Shadow.Height, 0}).y));
  }
  LyingPicture{foot + across * area.Min.x + away * area.Min.y, across * area.Size.x, away * area.Size.y, ShadowTint,
               _sprites[index]->OuterUv()}
      .AddTo(quads, QuadKind::Shadow, *_sprites[index]->GetTexture());
}

}  // namespace engine
