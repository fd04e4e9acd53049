#pragma once

#include "engine/scene/Component.h"
#include "standins/common/Engine.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace standins::host {

// Shows one text of several, between an arrow to the one before and an arrow to the next.
class Stepper final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // The chosen one stays if it is among them.
  void Offer(std::vector<std::string> values);
  void Choose(const std::string& value);
  // Empty while there is none.
  std::string Value() const { return _values.empty() ? "" : _values[_index]; }

 private:
  void GoTo(size_t index);

  Ref<Button> _back, _next;
  Ref<Text> _label;
  std::vector<std::string> _values;
  size_t _index = 0;
};

}  // namespace standins::host
