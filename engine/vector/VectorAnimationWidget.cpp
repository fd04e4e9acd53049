/*
 * Moves a set of marker states on by game time and shows the frame they stand at as a textured
 * rectangle. A late update that finds another frame than the last requested one has it painted on
 * the pool; the finished picture goes into the texture, which the mesh then draws. Load has to
 * come first: until then there are no states, so updates do nothing and inputs end as errors in
 * the log.
 */
#include "engine/vector/VectorAnimationWidget.h"

#include "engine/base/Log.h"
#include "engine/draw/Texture.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/vector/VectorPainter.h"

namespace engine {

COMPONENT(VectorAnimationWidget)

void VectorAnimationWidget::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Animation", _animation);
  f("RenderSize", RenderSize);
  f.Action("Fire", [this](std::string name) { Fire(name); });
}

void VectorAnimationWidget::OnAwake() {
  if (_animation && !IsLoaded()) Load(_animation);
}

void VectorAnimationWidget::Load(Ref<VectorAnimation> animation) {
  _painter = New<VectorPainter>(*animation);
  _states.emplace(animation->Markers(), animation->FrameCount());
  _animation = std::move(animation);
  // The new animation may stand at the same frame number as the old one and must be painted all
  // the same.
  _paintedFrame.reset();
}

void VectorAnimationWidget::SetBool(const std::string& name, bool value) {
  if (!_states || !_states->SetBool(name, value)) Log::Error("The vector animation has no flag '{}'", name);
}

void VectorAnimationWidget::Fire(const std::string& name) {
  if (!_states || !_states->Fire(name)) Log::Error("The vector animation has no trigger '{}'", name);
}

void VectorAnimationWidget::OnLateUpdate() {
  if (!_states) return;
  _states->Advance(The<Clock>().DeltaTime() * _animation->FrameRate());
  // Frames that pass during a painting are not queued. The next update after it takes the frame
  // that is current by then.
  if (!_isPainting && _states->Frame() != _paintedFrame) Paint(_states->Frame());
}

Task<> VectorAnimationWidget::Paint(int frame) {
  _paintedFrame = frame;
  _isPainting = true;
  // This copy keeps the painter alive on the pool if Load replaces it meanwhile, and shows
  // afterwards whether the picture still belongs to the current animation.
  auto painter = _painter;
  IntVec2 size = glm::clamp(RenderSize, IntVec2(1), IntVec2(Picture::LongestSide));
  Picture picture = co_await RunOnPool([painter, frame, size] { return painter->Paint(frame, size); });
  _isPainting = false;
  if (!IsDestroyed() && painter == _painter) Show(std::move(picture));
}

void VectorAnimationWidget::Show(Picture picture) {
  if (_texture) return _texture->SetPicture(std::move(picture));
  _texture = New<Texture>(std::move(picture), TextureOptions{.Mipmaps = false}, "vector animation");
  // Before the first picture the mesh has no rectangle. Later pictures go into the same texture
  // and leave the mesh as it is.
  MarkVerticesDirty();
}

void VectorAnimationWidget::OnPopulateMesh(Geometry& mesh) {
  if (_texture && Alpha() > 0) mesh.AddRect(RectOf(*this).GetRect(), {{0, 0}, {1, 1}}, ToBytes(GetColor()));
}

}  // namespace engine
