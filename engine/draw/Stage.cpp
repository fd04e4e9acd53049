/*
 * Keeps what is visible in two lists, for the world and for the overlay, and draws a frame from
 * them. In each frame the cameras go through the world one after the other, each followed by the
 * passes of the active features, and the overlay is laid on top last. All pictures are gathered in
 * the one `_queue`, so they can only be drawn in turn. `_shown` remembers the list and index of
 * each thing, and must follow whenever a list changes.
 */
#include "engine/draw/Stage.h"

#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Device.h"
#include "engine/draw/Framebuffer.h"
#include "engine/draw/PropertyValues.h"
#include "engine/draw/RenderFeature.h"
#include "engine/draw/Screen.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

namespace {

// What is turned on a canvas reaches out of the screen and into it.
constexpr float OverlayDepth = 1e5f;

// These values are shared by all shaders, so they are set anew for each camera before its things
// are drawn.
void SetGlobalValues(const Camera& camera) {
  static const PropertyId Eye = "_Eye", HazeColor = "_HazeColor", SkyColor = "_SkyColor", HazeReach = "_HazeReach",
                          Time = "_Time";
  auto& values = The<GlobalValues>();
  const Haze& haze = camera.Haze;
  values.SetVector(Eye, Vec4(camera.GetTransform().Position(), 1));
  float length = haze.End - haze.Start;
  values.SetColor(HazeColor, haze.Low);
  values.SetColor(SkyColor, haze.High);
  // The inverse spares shaders a division: from 20 to 60 it is 0.025. An end that isn't beyond the
  // start gives 0 instead of dividing by nothing.
  values.SetVector(HazeReach, {haze.Start, length > 0 ? 1 / length : 0, haze.Horizon, 0});
  values.SetFloat(Time, float(The<Clock>().Time()));
}

}  // namespace

Stage::Stage() : _frame(New<RenderTexture>(The<Screen>().Size(), "Frame")) {
  The<FrameLoop>().Always(FramePhase::Draw, [this] { DrawFrame(); });
}

Stage::~Stage() = default;

void Stage::Show(IVisible& thing, Place place) {
  auto& things = place == Place::World ? _world : _overlay;
  // A thing that is new here gets an entry with no list, which tells it from one that moves.
  auto& shown = _shown[&thing];
  if (shown.first == &things) return;
  if (shown.first) (*shown.first)[shown.second] = nullptr;
  // The index is taken before the thing is appended, so it is the one it will have.
  shown = {&things, things.size()};
  things.push_back(&thing);
}

// Leaves a gap, so that hiding a whole scene is quick; the next picture closes it.
void Stage::Hide(IVisible& thing) {
  auto shown = _shown.find(&thing);
  if (shown == _shown.end()) return;
  auto [things, index] = shown->second;
  (*things)[index] = nullptr;
  // Without its entry the thing can be shown again at once, at the end of a list, even while the
  // gap is still there.
  _shown.erase(shown);
}

void Stage::AddCamera(Camera& camera) { _cameras.push_back(&camera); }
void Stage::RemoveCamera(Camera& camera) { std::erase(_cameras, &camera); }

// The first added camera with the tag wins; without one the answer is empty.
Ref<Camera> Stage::MainCamera() const {
  auto isMain = [](Camera* camera) { return camera->Owner().Tag() == "MainCamera"; };
  auto found = std::ranges::find_if(_cameras, isMain);
  return found == _cameras.end() ? nullptr : *found;
}

void Stage::AddFeature(Ref<RenderFeature> feature) { _features.push_back(std::move(feature)); }
void Stage::RemoveFeature(const Ref<RenderFeature>& feature) { std::erase(_features, feature); }

void Stage::DrawFrame() {
  // `DrawAll` adds to this, so it has to start from zero for each frame.
  _stepCount = 0;
  _frame->Resize(The<Screen>().Size());
  // What was put off is still brought up to date, once, though nothing is drawn.
  if (!DrawsFrames) return Prepare();
  bool isSeen = std::ranges::any_of(_cameras, [](Camera* camera) { return !camera->Target; });
  // With no camera on the screen nothing else would wipe away the last frame beneath the overlay.
  if (!isSeen && Device::Current()) _frame->GetFramebuffer().Clear({0, 0, 0, 1});
  // Cameras may come and go while one of them draws.
  for (bool intoTexture : {true, false}) {
    for (size_t i = 0; i < _cameras.size(); ++i) {
      if (bool(_cameras[i]->Target) == intoTexture) LogFailures([&] { Draw(*_cameras[i]); });
    }
  }
  DrawOverlay();
}

void Stage::Draw(const Camera& camera) {
  // Comes before the question for a device, so that the callbacks run without graphics too.
  Prepare();
  if (!Device::Current()) return;
  const RenderTexture& picture = camera.Target ? *camera.Target : *_frame;
  const Framebuffer& target = picture.GetFramebuffer();
  int samples = Device::Current()->Samples();
  // With several samples per pixel the world is drawn into a buffer of the device first. It is
  // copied before the passes run, since they are given the picture itself.
  const Framebuffer& buffer = samples > 1 ? Device::Current()->SmoothBuffer(picture.Size(), samples) : target;
  SetGlobalValues(camera);
  DrawAll(_world, &camera, camera.WorldToPicture(), buffer);
  if (&buffer != &target) buffer.CopyTo(target);
  RunPasses(camera, picture);
}

void Stage::RunPasses(const Camera& camera, const RenderTexture& picture) {
  for (size_t i = 0; i < _features.size(); ++i) {
    if (_features[i]->IsActive) LogFailures([&] { _features[i]->AddRenderPasses(camera, _passes); });
  }
  auto eventOf = [](auto& pass) { return pass->Event; };
  // Sorts the passes by their event, by inserting each among those before it. `upper_bound` puts
  // it behind its equals, so events 3, 1, 3 become 1, 3, 3 and passes of the same event stay in
  // the order in which they were added.
  for (auto pass = _passes.begin(); pass != _passes.end(); ++pass) {
    std::rotate(std::ranges::upper_bound(_passes.begin(), pass, eventOf(*pass), {}, eventOf), pass, pass + 1);
  }
  for (auto& pass : _passes) {
    LogFailures([&] {
      pass->OnCameraSetup(picture);
      pass->Execute(picture);
    });
    // Kept apart from the steps above, so that a pass is cleaned up even when one of them failed.
    LogFailures([&] { pass->OnCameraCleanup(); });
  }
  // The next camera gathers its own passes from an empty list.
  _passes.clear();
}

void Stage::DrawOverlay() {
  Prepare();
  if (!Device::Current()) return;
  Vec2 size = _frame->Size();
  _frame->GetFramebuffer().ClearMasks();
  // One unit is one pixel, from the lower left corner. No viewer is given, so there is no
  // background to cover what the cameras drew.
  DrawAll(_overlay, nullptr, glm::ortho(0.0f, size.x, 0.0f, size.y, -OverlayDepth, OverlayDepth),
          _frame->GetFramebuffer());
}

void Stage::Prepare() { _preparing.CallEach(); }

void Stage::DrawAll(Things& things, const Camera* viewer, const Mat4& worldToPicture, const Framebuffer& target) {
  // A thing that asks for another picture from its own `Draw` would start `_queue` anew while it
  // is being filled.
  if (_isDrawing) throw InvalidOperation("A picture can't be drawn while another one is");
  struct Drawing {
    bool& Is;
    explicit Drawing(bool& is) : Is(is) { Is = true; }
    // Also reached when something throws, or no picture could be drawn any more.
    ~Drawing() { Is = false; }
  } drawing(_isDrawing);

  CloseGaps(things);
  _queue.Begin(worldToPicture, viewer);
  // Goes by index, as a thing may show or hide others while it draws. The list may grow, and what
  // is added is still drawn in this picture; what is hidden leaves a null to skip.
  for (size_t i = 0; i < things.size(); ++i) {
    if (things[i]) LogFailures([&] { things[i]->Draw(_queue); });
  }
  _queue.Finish(target, viewer ? std::optional(viewer->Background) : std::nullopt);
  _stepCount += _queue.StepCount();
}

void Stage::CloseGaps(Things& things) {
  if (std::erase(things, nullptr) == 0) return;
  // From A, null, B the thing B moves from 2 to 1. With its old index, `Hide` would later write to
  // the wrong slot.
  for (size_t i = 0; i < things.size(); ++i) _shown[things[i]].second = i;
}

}  // namespace engine
