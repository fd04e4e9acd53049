#pragma once

#include "workshop/script/Script.h"

namespace workshop {

// One use of a word that the program itself knows: the values of its fields, and where it stands.
class Call {
 public:
  const workshop::Line& Line;
  // Its own fields, and those that are handed down to it.
  const Scope& Fields;
  const Scope& HandedDown;
  // The named ones that it doesn't know, for a word that takes any.
  const std::vector<std::pair<std::string_view, Value>>& Others;
  engine::Mat4 Place;
  std::function<void()> RunChildren;

  // `Read("size", &Value::Triple)`: whatever is wrong with it is told with the line and the field.
  template <class Reader>
  auto Read(std::string_view name, Reader reader) const {
    try {
      return std::invoke(reader, (*this)[name]);
    } catch (const engine::BadData& failure) {
      Line.Refuse(name, failure.what());
    }
  }

  const Value& operator[](std::string_view name) const {
    const Value* own = Fields.Find(name);
    return own ? *own : *HandedDown.Find(name);
  }

  float Number(std::string_view name) const { return Read(name, &Value::Number); }
  int Count(std::string_view name) const { return Read(name, &Value::Count); }
  std::string Text(std::string_view name) const { return Read(name, &Value::Text); }
  bool Is(std::string_view name) const { return (*this)[name].IsTrue(); }
};

// Such a word. It is declared like a part: "box size paint round=.06". One that ends with `others` takes any named
// field.
struct Word {
  std::string_view Declaration;
  std::function<void(const Call&)> Run;
};

}  // namespace workshop
