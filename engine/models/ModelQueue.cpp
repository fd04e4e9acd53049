#include "engine/models/ModelQueue.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Device.h"
#include "engine/draw/DrawSettings.h"
#include "engine/draw/Framebuffer.h"
#include "engine/draw/Quality.h"
#include "engine/draw/ShaderProgram.h"
#include "engine/models/ModelMaterials.h"
#include "engine/models/ToyLook.h"

namespace engine {

namespace {

// As a share of the picture's height.
constexpr float Point = 1.0f / 812;
// What one unit takes up where less will do. On a phone with its three pixels to a point, stand-ins are as sharp as
// their models from there on.
constexpr float StandInsBelow = 11 * Point, CoarseBelow = 7.5f * Point;
// Where less is shown, stand-ins and reduced meshes come as soon as a single pixel to a point allows.
constexpr float ReducedBelow = 25 * Point;
// From here on, a processor draws lean meshes. What many far things need in one spot keeps a single thread busy.
constexpr float LeanBelow = 36 * Point;
// Shadows and lamps are soft, so their picture needs fewer pixels.
constexpr int GroundLightShrinking = 2;
constexpr size_t MostGroundLights = 3;
// What is see-through comes after all that is solid.
constexpr int AfterSolids = 1000;
// With fewer at a time, a software renderer's threads wait for each other longer than they would for the game's.
constexpr size_t IndicesWorthFilling = 3 * 20'000;

float GlobalNumber(PropertyId id) {
  auto* numbers = The<GlobalValues>().Numbers(id);
  return numbers ? numbers->x : 0;
}

bool IsNight() {
  static const PropertyId Night = "_NightMultiplier";
  return GlobalNumber(Night) > 0;
}

}  // namespace

ModelQueue::ModelQueue() {
  // They must outlast this.
  The<ModelMaterials>();
  // Enough for all people and vehicles of a large town, so that none has to ask for memory as it comes into view.
  constexpr size_t SmallCorners = 16'384;
  _small.Vertices.reserve(SmallCorners);
  _small.Indices.reserve(SmallCorners * 4);
}

ModelQueue& ModelQueue::For(RenderQueue& queue) {
  auto& models = The<ModelQueue>();
  if (queue.SetSolids(models)) models.Begin(queue);
  return models;
}

void ModelQueue::Begin(const RenderQueue& queue) {
  _entries.clear();
  _shadows.clear();
  _sun = SunShadow::Current();
  if (_sun) _sun->SetValues(_values);
  _rows.clear();
  _small.Vertices.clear();
  _small.Indices.clear();
  _quads.Clear();
  _seesUsualSide = glm::dot(queue.Axes()[2], toy_look::ViewAxes()[2]) > 0.995f;
  _prefersStandIns = The<Quality>().Pipeline()->PrefersStandIns;
  _isSparing = Device::Current()->IsSparing();
  _showsLess = _prefersStandIns || _isSparing;
  static const PropertyId SnowOnToys = "_SnowOnToys";
  float snow = _showsLess ? 0 : GlobalNumber(SnowOnToys);
  _values.SetFloat(SnowOnToys, snow);
  _isSnowy = snow > 0;
}

ModelDetail ModelQueue::DetailAt(float size) const {
  if (size < CoarseBelow) return _seesUsualSide && _showsLess ? ModelDetail::Coarse : ModelDetail::Reduced;
  if (_showsLess && size < ReducedBelow) return ModelDetail::Reduced;
  if (!_isSparing) return ModelDetail::Full;
  return size < LeanBelow ? ModelDetail::Lean : ModelDetail::Plain;
}

bool ModelQueue::IsTinyAt(float size) const { return _seesUsualSide && size < CoarseBelow; }

bool ModelQueue::HasStandInsAt(float size, bool isMoving) const {
  // No picture shows its model in snow.
  if (_isSnowy) return false;
  return _seesUsualSide && (_prefersStandIns || size < (_showsLess && !isMoving ? ReducedBelow : StandInsBelow));
}

void ModelQueue::Add(const Item& item, std::span<const Mat4> joints) {
  if (item.Range.Count == 0) return;
  bool isInSun = _sun && item.IsInSun;
  auto kind = isInSun ? ProgramKind::Shadowed : ProgramKind::Plain;
  if (!item.Mesh->HasGround()) kind = isInSun ? ProgramKind::ShadowedToy : ProgramKind::Toy;
  _entries.push_back(MakeEntry(item, kind, joints));
}

void ModelQueue::AddShadow(const MeshBuffers& mesh, std::span<const Mat4> joints) {
  if (mesh.Whole().Count == 0) return;
  Item item{&mesh, mesh.Whole(), The<ModelMaterials>().Height.Get()};
  _shadows.push_back(MakeEntry(item, ProgramKind::Plain, joints));
}

ModelQueue::Entry ModelQueue::MakeEntry(const Item& item, ProgramKind kind, std::span<const Mat4> joints) {
  const Shader& shader = *item.Surface->GetShader();
  int turn = shader.Order() + (shader.GetBlending() == Blending::Opaque ? 0 : AfterSolids);
  Entry entry{item, kind, turn, int(_rows.size()), int(joints.size())};
  for (auto& joint : joints) {
    for (int row = 0; row < 3; ++row) _rows.emplace_back(joint[0][row], joint[1][row], joint[2][row], joint[3][row]);
  }
  return entry;
}

int ModelQueue::DrawShadows() {
  if (!_sun) return 0;
  _sun->Map()->GetFramebuffer().Clear({0, 0, 0, 1});
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  std::ranges::sort(_shadows, {}, [](const Entry& entry) { return std::tuple(entry.Mesh, entry.FirstRow); });
  _skipsEmptyHalves = false;
  int steps = DrawMeshes(_sun->WorldToMap(), _shadows);
  _sun->Soften();
  return steps + 1;
}

int ModelQueue::Prepare(const RenderQueue& queue, IntVec2 size) {
  int steps = DrawShadows();
  size = glm::max(size / GroundLightShrinking, 1);
  auto light = std::ranges::find(_groundLights, size, [](auto& texture) { return texture->Size(); });
  if (light == _groundLights.end()) {
    if (_groundLights.size() == MostGroundLights) _groundLights.erase(_groundLights.begin());
    light = _groundLights.insert(_groundLights.end(), New<RenderTexture>(size, "Ground light"));
  }
  static const PropertyId GroundLight = "_GroundLight";
  _values.SetTexture(GroundLight, *light);

  (*light)->GetFramebuffer().Clear({0, 0, 0, 0});
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_STENCIL_TEST);
  // The light of lamps adds up, less and less; of shadows, the darkest counts.
  glEnable(GL_BLEND);
  glBlendEquationSeparate(GL_FUNC_ADD, GL_MAX);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR);
  const Material& material = *The<ModelMaterials>().GroundLight;
  steps += DrawQuads(queue, QuadKind::Shadow, material);
  if (IsNight()) steps += DrawQuads(queue, QuadKind::Lamp, material);
  glBlendEquation(GL_FUNC_ADD);
  return steps;
}

int ModelQueue::Draw(const RenderQueue& queue) {
  if (!_small.Indices.empty()) {
    _smallBuffers.Fill(_small, MeshBuffers::Stay::OnePicture);
    Add({&_smallBuffers, _smallBuffers.Whole(), The<ModelMaterials>().Toy.Get()}, std::array{Mat4(1)});
  }
  std::ranges::sort(_entries, {}, [](const Entry& entry) {
    return std::tuple(entry.Turn, entry.Surface, entry.Overrides, entry.Mesh, entry.Kind, entry.FirstRow);
  });
  auto seeThrough = std::ranges::find_if(_entries, [](auto& entry) { return entry.Turn > AfterSolids / 2; });

  _skipsEmptyHalves = Device::Current()->IsSoftware() && Device::Current()->Samples() > 1;
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  // The queue outlives the scene.
  _sun = nullptr;
  int steps = DrawMeshes(queue.WorldToPicture(), {_entries.begin(), seeThrough});
  steps += DrawCards(queue);
  return steps + DrawMeshes(queue.WorldToPicture(), {seeThrough, _entries.end()});
}

int ModelQueue::DrawMeshes(const Mat4& worldToPicture, std::span<const Entry> entries) {
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);
  int steps = 0;
  size_t unfilled = 0;
  for (; !entries.empty(); ++steps) {
    const Entry& first = entries.front();
    auto isCopy = [&](const Entry& other) {
      return other.Mesh == first.Mesh && other.Range.First == first.Range.First && other.Surface == first.Surface &&
             other.Overrides == first.Overrides && other.Kind == first.Kind;
    };
    size_t count = 1, most = std::min<size_t>(entries.size(), MostJoints / first.JointCount);
    while (count < most && isCopy(entries[count])) ++count;
    DrawCopies(worldToPicture, entries.first(count));
    entries = entries.subspan(count);
    unfilled += first.Range.Count * count;
    bool isTurnOver = entries.empty() || entries.front().Turn != first.Turn;
    if (isTurnOver || unfilled > IndicesWorthFilling) {
      Device::Current()->StartFilling();
      unfilled = 0;
    }
  }
  glDisable(GL_CULL_FACE);
  glDisable(GL_STENCIL_TEST);
  return steps;
}

void ModelQueue::DrawCopies(const Mat4& worldToPicture, std::span<const Entry> copies) {
  const Entry& first = copies.front();
  const Shader& shader = *first.Surface->GetShader();
  bool isRigid = copies.size() == 1 && first.JointCount == 1;
  auto& program = shader.ProgramFor(first.Kind, isRigid ? RigidVertices : JointedVertices);
  if (!program.IsUsable()) return;
  program.Use(worldToPicture, *Device::Current()->White().GetPlace().Page,
              {first.Overrides, &first.Surface->Values(), &_values, &The<GlobalValues>()});
  _stageValues.assign(1, Vec4(first.JointCount));
  for (auto& copy : copies) {
    _stageValues.insert(_stageValues.end(), &_rows[copy.FirstRow], &_rows[copy.FirstRow] + 3 * copy.JointCount);
  }
  program.SetStageValues(_stageValues);

  UseBlending(shader.GetBlending());
  UseMask(MaterialMask(*first.Surface));
  first.Mesh->Draw(first.Range, int(copies.size()));
}

void ModelQueue::UseMask(const MaterialMask& mask) const {
  if (mask.Comparison != 0) {
    glEnable(GL_STENCIL_TEST);
    mask.Use();
    if (mask.Writes) mask.Write();
  } else if (_skipsEmptyHalves) {
    SkipEmptyHalves();
  } else {
    glDisable(GL_STENCIL_TEST);
  }
}

int ModelQueue::DrawCards(const RenderQueue& queue) {
  static const PropertyId IsCutOut = "_IsCutOut";
  // Soft edges must not get into the picture's own opacity, so they are only for a picture that is opaque already.
  bool isCutOut = Device::Current()->Samples() == 1 || queue.Viewer()->Background.A < 1;
  _values.SetFloat(IsCutOut, isCutOut);
  UseBlending(Blending::Opaque);
  if (!isCutOut) glEnable(GL_SAMPLE_ALPHA_TO_COVERAGE);
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, isCutOut);
  int steps = DrawQuads(queue, QuadKind::Card, *The<ModelMaterials>().Card);
  steps += DrawQuads(queue, QuadKind::StandIn, *The<ModelMaterials>().StandIn);
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  glDisable(GL_SAMPLE_ALPHA_TO_COVERAGE);
  return steps;
}

int ModelQueue::DrawQuads(const RenderQueue& queue, QuadKind kind, const Material& material) {
  std::array facing{Vec4(queue.Axes()[0], 0), Vec4(queue.Upright(), 0)};
  int steps = 0;
  for (auto& list : _quads.Lists()) {
    if (list.Kind != kind || list.Corners.empty()) continue;
    auto& program = material.GetShader()->ProgramFor(ProgramKind::Plain, QuadVertices);
    if (!program.IsUsable()) break;
    program.Use(queue.WorldToPicture(), *list.Page, {&_values, &The<GlobalValues>()});
    program.SetStageValues(facing);
    _quadBuffers.Draw(list);
    ++steps;
  }
  return steps;
}

}  // namespace engine
