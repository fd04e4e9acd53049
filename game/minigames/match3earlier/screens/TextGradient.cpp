/*
 * Colours a text's letters shortly before the picture is drawn, by writing over the corner colours
 * of the letters that the text has laid out.
 */
#include "game/minigames/match3earlier/screens/TextGradient.h"

#include "engine/draw/Stage.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::match3earlier {

COMPONENT(TextGradient)

void TextGradient::OnStart() {
  _text = Owner().GetComponent<Text>();
  _words = _text->ShownText();
  // Layouts may still give the text another place until the picture is drawn.
  Add(The<Stage>().Preparing().Add([this] { ApplyGradient(); }));
}

std::vector<Color> TextGradient::GetGradients(Color start, Color end, size_t steps) {
  std::vector<Color> colors;
  // With 3 steps the shares are 0, 0.5 and 1. A single step would divide by zero, so the divisor
  // is at least 1 and that step gets `start`.
  for (size_t i = 0; i < steps; ++i) colors.push_back(Mix(start, end, float(i) / std::max<size_t>(steps - 1, 1)));
  return colors;
}

void TextGradient::ApplyGradient() {
  uint32_t version = _text->LayoutVersion();
  // Letters keep their colours until the text is laid out anew, so work is due only for a new
  // layout version.
  if (version == _layoutVersion || !_text->Gradient() || _text->ShownText() != _words) return;
  _layoutVersion = version;
  auto& letters = _text->Characters();
  auto colors = GetGradients(_text->Gradient()->TopLeft, _text->Gradient()->TopRight, letters.size() + 1);
  for (size_t i = 0; i < letters.size(); ++i) {
    auto left = ToBytes(colors[i]), right = ToBytes(colors[i + 1]);
    letters[i].Colors = {left, left, right, right};
  }
  _text->ShowCharacters();
}

}  // namespace minigames::match3earlier
