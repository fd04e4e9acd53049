/*
 * Lets anchors stand in data as a name or as four numbers. Reading looks the name up in a table,
 * and writing searches the same table by value, so that a name comes back as a name.
 */
#include "engine/canvas/Anchors.h"

namespace engine {

namespace {

constexpr float Low = 0, Mid = 0.5, High = 1;

// Each entry is the lower left corner, the upper right corner and the pivot. `FillTop` goes from
// (0, 1) to (1, 1), a line along the parent's upper edge, and hangs from the middle of its own
// upper edge. No two entries are equal, which keeps the search by value in `Write` unambiguous.
const std::map<std::string, Anchors, std::less<>> byName{
    {"TopLeft", {{Low, High}, {Low, High}, {Low, High}}},     {"Top", {{Mid, High}, {Mid, High}, {Mid, High}}},
    {"TopRight", {{High, High}, {High, High}, {High, High}}}, {"Left", {{Low, Mid}, {Low, Mid}, {Low, Mid}}},
    {"Center", {{Mid, Mid}, {Mid, Mid}, {Mid, Mid}}},         {"Right", {{High, Mid}, {High, Mid}, {High, Mid}}},
    {"BottomLeft", {{Low, Low}, {Low, Low}, {Low, Low}}},     {"Bottom", {{Mid, Low}, {Mid, Low}, {Mid, Low}}},
    {"BottomRight", {{High, Low}, {High, Low}, {High, Low}}}, {"FillTop", {{Low, High}, {High, High}, {Mid, High}}},
    {"FillWidth", {{Low, Mid}, {High, Mid}, {Mid, Mid}}},     {"FillBottom", {{Low, Low}, {High, Low}, {Mid, Low}}},
    {"FillLeft", {{Low, Low}, {Low, High}, {Low, Mid}}},      {"FillHeight", {{Mid, Low}, {Mid, High}, {Mid, Mid}}},
    {"FillRight", {{High, Low}, {High, High}, {High, Mid}}},  {"Fill", {{Low, Low}, {High, High}, {Mid, Mid}}},
};

class AnchorsField final : public FieldType {
  void Read(void* field, const Json& data, FieldReader& reader) const override {
    auto& anchors = *static_cast<Anchors*>(field);
    if (data.is_string()) {
      auto found = byName.find(data.get_ref<const std::string&>());
      if (found == byName.end()) throw BadData(fmt::format("there are no anchors of the name {}", ToText(data)));
      anchors = found->second;
      return;
    }
    // In the order left, bottom, right, top: 0, 0.5, 1, 1 is the upper half of the parent. Read
    // into a variable of its own first, so data that throws leaves the anchors as they were.
    Vec4 corners;
    FieldTypeOf<Vec4>().Read(&corners, data, reader);
    anchors.Min = {corners.x, corners.y};
    anchors.Max = {corners.z, corners.w};
  }

  void Write(const void* field, FieldOption, Json& data) const override {
    auto& anchors = *static_cast<const Anchors*>(field);
    // Compares exactly and with the pivot: default anchors become `Center`, while the corners of
    // `Fill` with another pivot are written as numbers.
    auto found = std::ranges::find(byName, anchors, [](auto& entry) { return entry.second; });
    if (found != byName.end()) {
      data = found->first;
    } else {
      data = {anchors.Min.x, anchors.Min.y, anchors.Max.x, anchors.Max.y};
    }
  }

  void Copy(void* to, const void* from) const override {
    *static_cast<Anchors*>(to) = *static_cast<const Anchors*>(from);
  }
};

}  // namespace

template <>
const FieldType& FieldTypeOf<Anchors>() {
  // One instance for the whole program, made at the first call, so the reference stays valid for
  // whoever keeps it.
  static const AnchorsField type;
  return type;
}

}  // namespace engine
