#pragma once

namespace core {

// The platform whose content catalogs the game loads.
constexpr std::string_view GetCurrentPlatform() { return "Android"; }

}  // namespace core
