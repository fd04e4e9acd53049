#pragma once

namespace engine {

// An asset that is named by its key in a record of settings, loaded when it is needed and held until it is released.
class IAssetReference {
 public:
  virtual ~IAssetReference() = default;
  virtual void Release() = 0;
};

}  // namespace engine
