/*
 * Holds a mesh in OpenGL buffers and draws stretches of it, and joins meshes in main memory.
 * `Fill` makes the card's objects when there are none, or none any more, uploads both lists and
 * notes the index count and whether there is ground. `Draw` needs a filled mesh and binds only its
 * vertex array, which remembers the index buffer. `AppendMesh` doesn't touch the card.
 */
#include "engine/models/MeshBuffers.h"

#include "engine/draw/CardObject.h"

namespace engine {

struct MeshBuffers::OnCard : CardMesh {
  OnCard() {
    DescribeInput<ModelVertex>(0, 3, GL_FLOAT, offsetof(ModelVertex, Position));
    // The part comes along with the normal, and the ground with the tint.
    DescribeInput<ModelVertex>(1, 4, GL_BYTE, offsetof(ModelVertex, Normal));
    DescribeInput<ModelVertex>(2, 4, GL_UNSIGNED_BYTE, offsetof(ModelVertex, Tint));
    DescribeInput<ModelVertex>(3, 4, GL_UNSIGNED_BYTE, offsetof(ModelVertex, Glow));
  }
};

MeshBuffers::MeshBuffers() = default;
MeshBuffers::~MeshBuffers() = default;

bool MeshBuffers::IsOnCard() const { return _onCard && _onCard->Layout.IsThere(); }

void MeshBuffers::Fill(const ModelMesh& mesh, Stay stay) {
  if (!IsOnCard()) _onCard = std::make_unique<OnCard>();
  GLenum usage = stay == Stay::Long ? GL_STATIC_DRAW : GL_STREAM_DRAW;
  _onCard->Use();
  FillBuffer(GL_ARRAY_BUFFER, mesh.Vertices, usage);
  FillBuffer(GL_ELEMENT_ARRAY_BUFFER, mesh.Indices, usage);
  _indexCount = int(mesh.Indices.size());
  _hasGround = std::ranges::any_of(mesh.Vertices, [](auto& vertex) { return vertex.Ground > 0; });
}

void MeshBuffers::Draw(Range range, int copies) const {
  glBindVertexArray(_onCard->Layout);
  // The start is wanted in bytes: a `First` of 300 is byte 1200.
  glDrawElementsInstanced(GL_TRIANGLES, range.Count, GL_UNSIGNED_INT,
                          reinterpret_cast<const void*>(range.First * sizeof(uint32_t)), copies);
}

// The old sizes are taken before the lists grow, as they tell where the new entries begin: with
// 100 vertices there already, index 2 becomes 102. `mesh` must not be `whole` itself.
void AppendMesh(ModelMesh& whole, const ModelMesh& mesh, const Mat4& place) {
  size_t firstVertex = whole.Vertices.size(), firstIndex = whole.Indices.size();
  whole.Vertices.insert(whole.Vertices.end(), mesh.Vertices.begin(), mesh.Vertices.end());
  whole.Indices.insert(whole.Indices.end(), mesh.Indices.begin(), mesh.Indices.end());

  glm::mat3 axes(place), turn = axes;
  // Without their scale the axes keep the length of a normal; the floor keeps a flattened axis
  // from a division by zero.
  for (int axis = 0; axis < 3; ++axis) turn[axis] /= std::max(glm::length(turn[axis]), 1e-6f);
  for (auto& vertex : std::span(whole.Vertices).subspan(firstVertex)) {
    vertex.Position = axes * vertex.Position + Vec3(place[3]);
    vertex.Normal = glm::i8vec3(glm::clamp(turn * Vec3(vertex.Normal), -127.0f, 127.0f));
    vertex.Part = 0;
  }
  for (auto& index : std::span(whole.Indices).subspan(firstIndex)) index += uint32_t(firstVertex);
}

}  // namespace engine
