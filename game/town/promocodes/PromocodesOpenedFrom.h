/*
 * A one-byte enum, described to Boost for listing its values and names.
 */
#pragma once

namespace town::promocodes {

enum class PromocodesOpenedFrom : uint8_t { Other, Hud, UserMenu };
BOOST_DESCRIBE_ENUM(PromocodesOpenedFrom, Other, Hud, UserMenu)

}  // namespace town::promocodes
