#pragma once

#include "engine/math/Vector.h"

namespace engine {

// How a video is put into a texture of another shape. It lies in the middle; what it leaves free is transparent.
enum class VideoAspectRatio { NoScaling, FitVertically, FitHorizontally, FitInside, FitOutside, Stretch };
BOOST_DESCRIBE_ENUM(VideoAspectRatio, NoScaling, FitVertically, FitHorizontally, FitInside, FitOutside, Stretch)

// How large the video becomes there.
IntVec2 FittedSize(IntVec2 video, IntVec2 texture, VideoAspectRatio aspectRatio);

}  // namespace engine
