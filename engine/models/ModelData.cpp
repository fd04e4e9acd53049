/*
 * Turns a model into the bytes of its file and back, and refuses broken ones. `Transfer` names the
 * fields once and runs with a writer or a reader, which offer the same `Copy` and `Count`, so the
 * two directions share one order. Encoding checks, writes and packs; decoding unpacks, reads,
 * demands that nothing is left over and then checks. Both go through the same `CheckModel`, so a
 * model that reading would refuse for its values isn't written either.
 */
#include "engine/models/ModelData.h"

#include "engine/files/Gzip.h"

namespace engine {

namespace {

// A file is this mark, whose last letter counts the versions, and then the fields of `Transfer`, packed. The packing
// brings a check sum.
constexpr std::string_view ModelMark = "toy2";
constexpr int LongestPictureSide = 1024;
constexpr float FarthestPoint = 1e4f;

// Vertices and lamps are copied as they lie in memory, so their size, field order and byte order
// are the file's format. A vertex is 12 + 3 + 1 + 3 + 1 + 4 bytes, without gaps.
static_assert(std::endian::native == std::endian::little && sizeof(ModelVertex) == 24 && sizeof(ModelLamp) == 20);

class ModelWriter {
 public:
  std::string Bytes;

  void Copy(const void* from, size_t size) { Bytes.append(static_cast<const char*>(from), size); }
  void Count(const auto& list) {
    auto count = uint32_t(list.size());
    Copy(&count, sizeof count);
  }
};

class ModelReader {
 public:
  std::string_view Rest;

  void Copy(void* to, size_t size) {
    Need(size);
    std::copy_n(Rest.data(), size, static_cast<char*>(to));
    Rest.remove_prefix(size);
  }

  // A file can claim any number, so it is checked before memory is taken for it.
  template <class List>
  void Count(List& list) {
    uint32_t count = 0;
    Copy(&count, sizeof count);
    // Parts and cards hold strings and can be larger in memory than in the file, where they take
    // at least 17 and 25 bytes. Asking for at most 12 an entry thus refuses no sound file, yet a
    // count of a million with 100 bytes left fails before the resize.
    Need(size_t(count) * std::min(sizeof(typename List::value_type), sizeof(Vec3)));
    list.resize(count);
  }

 private:
  void Need(size_t size) const {
    if (size > Rest.size()) throw ModelError("The model ends too early");
  }
};

// The one list of what a file holds, for writing and for reading.
void Transfer(auto& file, auto& model) {
  auto plain = [&](auto&... values) { (file.Copy(&values, sizeof values), ...); };
  auto list = [&](auto& items) {
    file.Count(items);
    file.Copy(items.data(), items.size() * sizeof(items[0]));
  };
  auto picture = [&](auto& pixels) {
    plain(pixels.Size);
    list(pixels.Pixels);
  };

  uint8_t turns = model.Turns;
  plain(turns);
  // Left out for `Encode`, whose model is const.
  if constexpr (requires { model.Turns = true; }) model.Turns = turns != 0;
  for (auto* mesh : {&model.Mesh, &model.PlainMesh}) {
    list(mesh->Vertices);
    list(mesh->Indices);
  }
  file.Count(model.Parts);
  for (auto& part : model.Parts) {
    list(part.Name);
    plain(part.Parent, part.Pivot);
  }
  file.Count(model.Cards);
  for (auto& card : model.Cards) {
    list(card.Sprite);
    plain(card.Foot, card.Width, card.Part, card.Tint);
  }
  list(model.Lamps);
  plain(model.Shadow.Area, model.Shadow.Height, model.StandIn.Area);
  picture(model.Shadow.Picture);
  picture(model.StandIn.Picture);
}

void Demand(bool holds, std::string_view fault) {
  if (!holds) throw ModelError(fmt::format("The model has {}", fault));
}

// Also false for what is no number.
bool IsWithinReach(Vec3 point, float length = 0) {
  return glm::all(glm::lessThan(glm::abs(Vec4(point, length)), Vec4(FarthestPoint)));
}

void CheckPicture(const Picture& picture, const Rect& area, float height = 0) {
  IntVec2 size = picture.Size;
  // The sides are checked first, so the product is at most 1024 * 1024 and can't overflow an int.
  Demand(size == glm::clamp(size, 0, LongestPictureSide) && size_t(size.x * size.y) == picture.Pixels.size(),
         "a picture of a wrong size");
  bool hasSize = area.Size.x > 0 && area.Size.y > 0;
  Demand(
      IsWithinReach(Vec3(area.Min, height)) && IsWithinReach(Vec3(area.Size, 0)) && (hasSize || picture.Pixels.empty()),
      "a picture in no place");
}

void CheckModel(const ModelData& model) {
  size_t parts = model.Parts.size();
  Demand(parts <= ModelData::MostParts, "too many parts");
  for (size_t i = 0; i < parts; ++i) {
    // Entry i is part i + 1, so its parent is the model or an earlier part, and no chain of
    // parents can run in a circle.
    Demand(model.Parts[i].Parent <= i && IsWithinReach(model.Parts[i].Pivot), "a part in no place");
  }
  for (auto* mesh : {&model.Mesh, &model.PlainMesh}) {
    auto& [vertices, indices] = *mesh;
    for (auto& vertex : vertices) {
      Demand(vertex.Part <= parts && IsWithinReach(vertex.Position), "a corner in no place");
    }
    Demand(indices.size() % 3 == 0 && std::ranges::all_of(indices, [&](uint32_t i) { return i < vertices.size(); }),
           "a triangle without corners");
  }
  for (auto& card : model.Cards)
    Demand(card.Part <= parts && IsWithinReach(card.Foot, card.Width), "a card in no place");
  for (auto& lamp : model.Lamps) Demand(IsWithinReach(lamp.Center, lamp.Radius), "a lamp in no place");
  CheckPicture(model.Shadow.Picture, model.Shadow.Area, model.Shadow.Height);
  CheckPicture(model.StandIn.Picture, model.StandIn.Area);
}

std::string UnpackModel(std::string_view file) {
  if (!file.starts_with(ModelMark)) throw ModelError("This is no model, or one of another version");
  try {
    return Gunzip(file.substr(ModelMark.size()));
  } catch (const GzipFailure& failure) {
    throw ModelError(fmt::format("The model is damaged: {}", failure.what()));
  }
}

}  // namespace

// `at` throws for a corner that doesn't exist yet, so corners come before their triangles. Corners
// (0,0,0), (1,0,0) and (0,0,1) give a facing of (0,-1,0); if their normals point up, the dot
// product is negative, and swapping b and c turns the triangle round.
void ModelMesh::AddTriangle(uint32_t a, uint32_t b, uint32_t c) {
  auto &first = Vertices.at(a), &second = Vertices.at(b), &third = Vertices.at(c);
  Vec3 facing = glm::cross(second.Position - first.Position, third.Position - first.Position);
  if (glm::dot(facing, facing) < 1e-14f) return;
  if (glm::dot(facing, Vec3(first.Normal) + Vec3(second.Normal) + Vec3(third.Normal)) < 0) std::swap(b, c);
  Indices.insert(Indices.end(), {a, b, c});
}

std::string ModelData::Encode() const {
  CheckModel(*this);
  ModelWriter writer;
  Transfer(writer, *this);
  return std::string(ModelMark) + Gzip(writer.Bytes);
}

ModelData ModelData::Decode(std::string_view file) {
  std::string bytes = UnpackModel(file);
  // The reader only looks into `bytes`, which has to outlive it.
  ModelReader reader{bytes};
  ModelData model;
  Transfer(reader, model);
  Demand(reader.Rest.empty(), "something after its end");
  CheckModel(model);
  return model;
}

}  // namespace engine
