#pragma once

#include "engine/scene/Layers.h"

// The layers that the game tells apart: what belongs to the interface, and what is left out of pictures of the screen.
namespace core::LayersConstants {

constexpr std::string_view UiLayerName = "UI";
constexpr std::string_view DefaultLayerName = "Default";
constexpr std::string_view IgnoreSnapshotLayerName = "IgnoreSnapshot";

inline int Default() { return The<Layers>().Find(DefaultLayerName); }
inline int IgnoreSnapshot() { return The<Layers>().Find(IgnoreSnapshotLayerName); }

inline LayerMask Everything() { return LayerMask::All(); }
inline LayerMask Ui() { return LayerMask::Of({UiLayerName}); }
inline LayerMask Scene() { return {~Ui().Bits}; }

}  // namespace core::LayersConstants
