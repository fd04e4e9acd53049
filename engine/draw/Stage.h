#pragma once

#include "engine/base/CallbackList.h"
#include "engine/base/Runtime.h"
#include "engine/draw/RenderQueue.h"
#include "engine/draw/RenderTexture.h"

namespace engine {

class Camera;
class Framebuffer;
class RenderFeature;
class RenderPass;

// Something that can be seen: it adds what it consists of to the queue whenever a picture is drawn.
class IVisible {
 public:
  virtual ~IVisible() = default;
  virtual void Draw(RenderQueue& queue) = 0;
};

// All that can be seen at the moment, and whoever looks at it. It draws the frame: first the cameras that look into
// textures, then those that look at the screen, then what lies over it.
class Stage final : public Module {
 public:
  Stage();
  ~Stage() override;

  enum class Place {
    World,    // seen by every camera
    Overlay,  // drawn once, over the pictures of all cameras; its world is the screen in pixels
  };

  // It stays until it is hidden. Showing it again moves it to the other place.
  void Show(IVisible& thing, Place place = Place::World);
  void Hide(IVisible& thing);

  // Called before each picture that is drawn, at whatever moment: the time to bring up to date what was put off.
  CallbackList<>& Preparing() { return _preparing; }

  // Effects on the pictures of cameras, as long as they are active.
  void AddFeature(Ref<RenderFeature> feature);
  void RemoveFeature(const Ref<RenderFeature>& feature);

  void AddCamera(Camera& camera);
  void RemoveCamera(Camera& camera);
  Ref<Camera> MainCamera() const;
  void Draw(const Camera& camera);

  // Off while nobody looks at the frames, as in most of a long test. All but the drawing itself goes on.
  bool DrawsFrames = true;

  // What the player sees. It is complete from the end of the frame on.
  const RenderTexture& Frame() const { return *_frame; }
  // How many steps the graphics card took for it.
  int StepCount() const { return _stepCount; }

 private:
  using Things = std::vector<IVisible*>;

  void DrawFrame();
  void DrawOverlay();
  void Prepare();
  void RunPasses(const Camera& camera, const RenderTexture& picture);
  void DrawAll(Things& things, const Camera* viewer, const Mat4& worldToPicture, const Framebuffer& target);
  void CloseGaps(Things& things);

  Things _world, _overlay;
  std::unordered_map<IVisible*, std::pair<Things*, size_t>> _shown;
  std::vector<Camera*> _cameras;
  std::vector<Ref<RenderFeature>> _features;
  std::vector<Ref<RenderPass>> _passes;  // of the picture that is being drawn
  CallbackList<> _preparing;
  Ref<RenderTexture> _frame;
  RenderQueue _queue;
  int _stepCount = 0;
  bool _isDrawing = false;
};

}  // namespace engine
