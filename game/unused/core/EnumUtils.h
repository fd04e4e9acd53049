#pragma once

// Enumerations whose members are bits that can be combined.
namespace core::EnumUtils {

template <class TEnum>
constexpr TEnum AddFlag(TEnum src, TEnum flag) {
  return TEnum(int32_t(src) | int32_t(flag));
}

template <class TEnum>
constexpr TEnum RemoveFlag(TEnum src, TEnum flag) {
  return TEnum(int32_t(src) & ~int32_t(flag));
}

}  // namespace core::EnumUtils
