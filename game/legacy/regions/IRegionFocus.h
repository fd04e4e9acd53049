#pragma once

namespace legacy {

// Lets a feature choose the region whose sticker, tapes and spots stand out, until the player moves the camera.
class IRegionFocus {
 public:
  virtual ~IRegionFocus() = default;

  // Empty while there is none.
  virtual const std::string& FocusedRegion() const = 0;
  virtual void FocusRegion(const std::string& region) = 0;
  virtual void UnfocusRegion() = 0;
};

}  // namespace legacy
