#pragma once

#include "engine/draw/RenderTexture.h"

namespace engine {

class Camera;

// One step of work on the finished picture of a camera, before the interface comes over it.
class RenderPass : public Object {
 public:
  // Passes run by their events, whatever feature they belong to.
  static constexpr int AfterTransparents = 500, BeforePostProcessing = 550;
  int Event = AfterTransparents;

  virtual void OnCameraSetup(const RenderTexture&) {}
  virtual void Execute(const RenderTexture& picture) = 0;
  virtual void OnCameraCleanup() {}
};

// An effect on the pictures of cameras: colour grading, a blur of the background.
class RenderFeature : public Object {
 public:
  bool IsActive = true;

  // Called for each camera that draws while the feature is active.
  virtual void AddRenderPasses(const Camera& camera, std::vector<Ref<RenderPass>>& passes) = 0;
};

}  // namespace engine
