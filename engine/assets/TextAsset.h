#pragma once

#include "engine/base/Ref.h"

namespace engine {

// A file that is read by whoever asked for it: a JSON text that has a reader of its own, a sound bank.
class TextAsset final : public Object {
 public:
  TextAsset(std::string name, std::string text) : _name(std::move(name)), _text(std::move(text)) {}

  const std::string& Name() const { return _name; }
  const std::string& Text() const { return _text; }

 private:
  std::string _name;
  std::string _text;
};

}  // namespace engine
