/*
 * Bends a text by moving the corners of its characters while the stage prepares the picture.
 * Update keeps a flat copy of each new layout and bends from that copy, so repeated changes of
 * curve or scale do not add up.
 */
#include "game/core/legacy-ui/CurvedText.h"

#include "engine/draw/Stage.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

namespace core {

COMPONENT(CurvedText)

namespace {

constexpr float PointsPerScale = 10;

}  // namespace

void CurvedText::Fields(engine::Fields& f) {
  f("VertexCurve", VertexCurve);
  f("CurveScale", CurveScale);
}

void CurvedText::OnEnable() {
  _text = Owner().GetComponent<Text>();
  // Layouts may still give the text another place until the picture is drawn.
  AddUntilDisabled(The<Stage>().Preparing().Add([this] { Update(); }));
}

void CurvedText::Update() {
  uint32_t version = _text->LayoutVersion();
  if (version == _layoutVersion && CurveScale == _bentBy && VertexCurve == _bentAlong) return;
  // Only a new layout brings flat characters. At other times Characters() holds the bent ones, and
  // copying those would bend them twice.
  if (version != _layoutVersion) _flat = _text->Characters();
  _layoutVersion = version;
  _bentAlong = VertexCurve;
  _bentBy = CurveScale;

  auto& shown = _text->Characters();
  Rect text = _text->Bounds();
  for (size_t i = 0; i < shown.size(); ++i) shown[i].Corners = Bend(_flat[i], text);
  _text->ShowCharacters();
}

std::array<Vec3, 4> CurvedText::Bend(const TextCharacter& character, const Rect& text) const {
  constexpr float Step = 1e-4f;
  // The curve is read at the share of the width left of x. A value of 2 at a scale of 1.5 gives 2
  // * 1.5 * 10 = 30 points.
  auto height = [&](float x) { return VertexCurve.At((x - text.Min.x) / text.Size.x) * CurveScale * PointsPerScale; };
  // Each letter stands upright on the curve, in the middle of its foot.
  Vec3 foot{(character.Corners[0].x + character.Corners[2].x) / 2, character.Baseline, 0};
  Vec3 lifted = foot + Vec3(0, height(foot.x), 0);
  // The slope is measured over a ten-thousandth of the width, so it suits short and long texts
  // alike.
  float step = text.Size.x * Step;
  Quat turn = FromEuler({0, 0, glm::degrees(std::atan2(height(foot.x + step) - height(foot.x), step))});
  auto corners = character.Corners;
  for (Vec3& corner : corners) corner = lifted + turn * (corner - foot);
  return corners;
}

}  // namespace core
