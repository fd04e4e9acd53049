#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/text/Text.h"

namespace ui::town {

// Puts the words of a phrase around a number that is drawn by itself. Languages differ in whether it stands at the end.
class WordsAround final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  // Has "{0}" where the number is.
  std::string _phrase;
  Ref<Text> _before, _after;
};

}  // namespace ui::town
