/*
 * Gathers the things of one picture, sorts them by a single 64-bit key and draws them in batches
 * with OpenGL. `Begin` must come first, as it empties the lists and derives from the matrix what
 * the visibility questions need; `Add` then copies items, and `Finish` sorts, batches and draws.
 * Solids kept elsewhere are prepared before the target is bound and drawn before the batches. Only
 * the item itself is copied, so what it points to must last until `Finish` returns.
 */
#include "engine/draw/RenderQueue.h"

#include "engine/draw/Batches.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Device.h"
#include "engine/draw/DrawSettings.h"
#include "engine/draw/Framebuffer.h"
#include "engine/draw/ShaderProgram.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/draw/TexturePage.h"
#include "engine/scene/Transform.h"

namespace engine {

namespace {

// A number that grows as the value falls.
uint32_t Falling(float value) {
  auto bits = std::bit_cast<uint32_t>(value);
  // As bits, positive floats grow with their value and negative ones with their size. Inverting
  // the positive ones below the top bit gives one falling order: 2 becomes 0x3FFFFFFF, 1 becomes
  // 0x407FFFFF and -1 stays 0xBF800000.
  return bits >> 31 ? bits : ~(bits | 0x8000'0000);
}

// Opaque things come first, near before far, as they hide what is behind. The others follow in their order.
uint64_t KeyOf(const DrawOrder& order, const Shader& shader, bool isSolid) {
  // Only the lower 32 bits are used, so the top bit stays clear, by which `SortIntoSteps` knows
  // solid things again.
  if (isSolid) return ~Falling(order.Distance);
  // Moves a signed value into an unsigned field without spilling into its neighbours. With 5 bits,
  // -16 to 15 become 0 to 31; layer -1 gives 15, and layer 20 is held at 15 and gives 31.
  auto field = [](int value, int bits) {
    int half = 1 << (bits - 1);
    return uint64_t(std::clamp(value, -half, half - 1) + half);
  };
  constexpr uint64_t AfterSolidOnes = 1ull << 63;
  return AfterSolidOnes | field(order.Layer, 5) << 58 | field(order.Order, 20) << 38 | field(shader.Order(), 6) << 32 |
         Falling(order.Distance);
}

void UseMask(const DrawItem& item) {
  // Opening at level 0 turns 0 into 1, and things at level 1 are then drawn where a 1 stands. The
  // closing shape still has level 0 but must find that 1 to count it down again.
  int level = item.MaskLevel + (item.Mask == MaskStep::Close ? 1 : 0);
  glStencilFunc(GL_EQUAL, level, MaskBits);
  GLenum change = item.Mask == MaskStep::Open ? GL_INCR : item.Mask == MaskStep::Close ? GL_DECR : GL_KEEP;
  glStencilOp(GL_KEEP, GL_KEEP, change);
  glStencilMask(MaskBits);
}

}  // namespace

// The vertices on the graphics card, sent anew for each picture.
struct RenderQueue::OnCard : CardMesh {
  OnCard() {
    DescribeInput<PackedVertex>(0, 3, GL_FLOAT, offsetof(PackedVertex, Position));
    DescribeInput<PackedVertex>(1, 4, GL_UNSIGNED_BYTE, offsetof(PackedVertex, Tint));
    DescribeInput<PackedVertex>(2, 4, GL_FLOAT, offsetof(PackedVertex, Uv0));
    DescribeInput<PackedVertex>(3, 4, GL_FLOAT, offsetof(PackedVertex, Uv1));
    DescribeInput<PackedVertex>(4, 1, GL_FLOAT, offsetof(PackedVertex, Layer));
  }

  void Send(const Batches& batches) {
    Use();
    FillBuffer(GL_ARRAY_BUFFER, batches.Vertices(), GL_STREAM_DRAW);
    FillBuffer(GL_ELEMENT_ARRAY_BUFFER, batches.Indices(), GL_STREAM_DRAW);
  }
};

RenderQueue::RenderQueue() : _batches(std::make_unique<Batches>()) {}
RenderQueue::~RenderQueue() = default;

int RenderQueue::StepCount() const { return int(_batches->Steps().size()) + _solidSteps; }

void RenderQueue::Add(const DrawOrder& order, const DrawItem& item) {
  // A wholly transparent shape still counts if it opens or closes a mask, since it marks pixels
  // without colour.
  bool isInvisible = item.Tint.A <= 0 && item.Mask == MaskStep::None;
  if (isInvisible || item.Shape->IsEmpty()) return;
  auto& added = _items.emplace_back(item);
  if (!added.Surface) added.Surface = &*The<StandardMaterials>().Image;
  const Shader& shader = *added.Surface->GetShader();
  // Without a viewer there is no depth test, so even opaque things must keep their given order.
  bool isSolid = _viewer && shader.GetBlending() == Blending::Opaque;
  // Items and entries grow together, so this number is also the item's place in `_items`.
  _entries.push_back({KeyOf(order, shader, isSolid), uint32_t(_entries.size())});
}

void RenderQueue::Begin(const Mat4& worldToPicture, const Camera* viewer) {
  _worldToPicture = worldToPicture;
  _viewer = viewer;
  // Solids hold for one picture only and must be set again after this call.
  _solids = nullptr;
  _items.clear();
  _entries.clear();
  _axes = viewer ? glm::mat3_cast(viewer->GetTransform().Rotation()) : glm::mat3(1);
  Mat4 rows = glm::transpose(worldToPicture);
  // A point is within the picture's sides when x and y lie between -w and w. Each sum or
  // difference of rows is one of these four conditions; near and far are not tested.
  _sides = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1], rows[3] - rows[1]};
  // With normals of length 1, the dot product is a distance in world units and can be compared
  // with a radius.
  for (auto& side : _sides) side /= glm::length(Vec3(side));
  _depth = rows[3];
  // The picture is 2w high. With a 90 degree view the row has length 1, so at depth 10 one unit
  // takes 0.5 / 10, a twentieth of the height.
  _heightOfUnit = glm::length(Vec3(rows[1])) / 2;
}

bool RenderQueue::CanShow(Vec3 center, float radius) const {
  return std::ranges::all_of(_sides, [&](Vec4 side) { return glm::dot(side, Vec4(center, 1)) > -radius; });
}

bool RenderQueue::CanShow(const Bounds& box) const {
  return !box.IsEmpty() && std::ranges::all_of(_sides, [&](Vec4 side) {
    // Takes the corner that lies farthest along the side's normal. If even that one is outside,
    // the whole box is.
    Vec3 farthestIn = glm::mix(box.Min, box.Max, glm::greaterThan(Vec3(side), Vec3(0)));
    return glm::dot(side, Vec4(farthestIn, 1)) > 0;
  });
}

float RenderQueue::ShareOfHeight(Vec3 point) const {
  // The lower bound avoids dividing by zero or less for points at or behind the viewer.
  return _heightOfUnit / std::max(glm::dot(_depth, Vec4(point, 1)), 0.001f);
}

void RenderQueue::Finish(const Framebuffer& target, std::optional<Color> background) {
  // Equal keys are compared by index, so things of equal rank stay as they were added although the
  // sort itself isn't stable.
  std::ranges::sort(_entries);
  SortIntoSteps();
  // Must come before the target is bound, as it may draw into other textures.
  _solidSteps = _solids ? _solids->Prepare(*this, target.Size()) : 0;
  background ? target.Clear(*background) : target.Use();
  if (_solids) _solidSteps += _solids->Draw(*this);
  DrawSteps();
}

void RenderQueue::SortIntoSteps() {
  _batches->Begin(_worldToPicture);
  for (auto& entry : _entries) {
    const DrawItem& item = _items[entry.Index];
    // Holds the material's texture while its page is looked up and the item is added.
    Ref<Texture> ofMaterial = item.MainTexture ? nullptr : item.Surface->MainTexture();
    const Texture* texture = item.MainTexture ? item.MainTexture : ofMaterial.Get();
    auto [page, layer] = (texture ? *texture : Device::Current()->White()).GetPlace();
    bool isSolid = entry.Key >> 63 == 0;
    _batches->Add(item, *page, layer, isSolid);
  }
  _batches->Finish();
}

void RenderQueue::DrawSteps() {
  if (_batches->Steps().empty()) return;
  if (!_onCard || !_onCard->Layout.IsThere()) _onCard = std::make_unique<OnCard>();
  _onCard->Send(*_batches);

  auto isSolid = [](auto& step) { return step.Settings.Surface->GetShader()->GetBlending() == Blending::Opaque; };
  bool needsDepth = _viewer && (_solids || std::ranges::any_of(_batches->Steps(), isSolid));
  needsDepth ? glEnable(GL_DEPTH_TEST) : glDisable(GL_DEPTH_TEST);
  // Things at equal depth still pass, so the later one shows over the earlier.
  glDepthFunc(GL_LEQUAL);
  for (auto& step : _batches->Steps()) DrawStep(step);
}

void RenderQueue::DrawStep(const BatchStep& step) const {
  const DrawItem& item = step.Settings;
  const Shader& shader = *item.Surface->GetShader();
  auto draw = [&](ProgramKind kind) {
    const ShaderProgram& program = shader.ProgramFor(kind, PackedVertices);
    if (!program.IsUsable()) return;
    program.Use(_worldToPicture, *step.Page, {item.Overrides, &item.Surface->Values(), &The<GlobalValues>()});
    if (kind == ProgramKind::Clipped) program.SetClip(*item.Clip);
    bool isVisible = kind != ProgramKind::Marking;
    // Marking changes only the stencil, so its colours are held back.
    glColorMask(isVisible, isVisible, isVisible, isVisible);
    glDrawElements(GL_TRIANGLES, step.IndexCount, GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(step.FirstIndex * sizeof(uint32_t)));
  };

  UseBlending(shader.GetBlending());
  MaterialMask ofMaterial(*item.Surface);
  bool isMasked = item.MaskLevel > 0 || item.Mask != MaskStep::None;
  isMasked || ofMaterial.Comparison != 0 ? glEnable(GL_STENCIL_TEST) : glDisable(GL_STENCIL_TEST);
  UseMask(item);
  // A shape that opens or closes a mask is never seen itself.
  if (item.Mask != MaskStep::None) return draw(ProgramKind::Marking);
  if (ofMaterial.Comparison != 0) ofMaterial.Use();
  draw(item.Clip ? ProgramKind::Clipped : ProgramKind::Plain);
  if (!ofMaterial.Writes) return;
  // Only what can be seen of the thing is marked, not all of its rectangle.
  ofMaterial.Write();
  draw(ProgramKind::Marking);
}

}  // namespace engine
