#pragma once

#include "engine/data/Json.h"
#include "engine/math/Color.h"

namespace workshop {

// What a field of a line holds: nothing, yes or no, a number, a colour, a text, or a list of such. Asking for a kind
// that it is not throws `BadData`, which says what was expected and what is there.
class Value {
 public:
  using List = std::vector<Value>;

  Value() = default;
  explicit Value(bool flag) : _held(flag) {}
  Value(float number) : _held(number) {}
  Value(engine::Color color) : _held(color) {}
  Value(engine::Vec3 point) : Value(List{point.x, point.y, point.z}) {}
  Value(std::string text) : _held(std::move(text)) {}
  Value(List items) : _held(std::make_shared<const List>(std::move(items))) {}

  bool IsNone() const { return std::holds_alternative<std::monostate>(_held); }
  bool IsList() const { return std::holds_alternative<SharedList>(_held); }
  bool IsText() const { return std::holds_alternative<std::string>(_held); }
  // Everything is, but for `none`, `no` and 0.
  bool IsTrue() const;

  // `yes` counts as 1 and `no` as 0.
  float Number() const;
  int Count() const;
  engine::Color Color() const;
  const std::string& Text() const;
  // Those of a list; anything else is its own only item.
  std::span<const Value> Items() const;

  // One number stands for all of them.
  engine::Vec2 Pair() const;
  engine::Vec3 Triple() const;
  // The numbers that are left out are 0.
  engine::Vec3 Point() const;

  engine::Json ToJson() const;

  bool operator==(const Value& other) const { return ToJson() == other.ToJson(); }

 private:
  using SharedList = std::shared_ptr<const List>;

  [[noreturn]] void Refuse(std::string_view expected) const;

  std::variant<std::monostate, bool, float, engine::Color, std::string, SharedList> _held;
};

}  // namespace workshop
