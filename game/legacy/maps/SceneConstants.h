#pragma once

// The scenes between which the older town changes.
namespace legacy::SceneConstants {

inline constexpr std::string_view MainSceneName = "Demo";
// An empty one, behind the clouds.
inline constexpr std::string_view LoadingSceneName = "Loading";

}  // namespace legacy::SceneConstants
