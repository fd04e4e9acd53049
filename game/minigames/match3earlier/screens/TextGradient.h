#pragma once

#include "engine/draw/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/text/Text.h"

namespace minigames::match3earlier {

// Lets the colour run through a text from its first letter to its last: from the upper left to the upper right one of
// the text's own gradient. It is for the words that the text starts with; later ones are coloured as ever.
class TextGradient final : public Component {
 public:
  void OnStart() override;

  // Each letter begins with one colour and ends with the next, so it takes one more than there are letters.
  static std::vector<Color> GetGradients(Color start, Color end, size_t steps);

 private:
  void ApplyGradient();

  Ref<Text> _text;
  std::string _words;
  std::optional<uint32_t> _layoutVersion;
};

}  // namespace minigames::match3earlier
