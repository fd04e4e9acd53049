/*
 * Builds the layers that the menus share and stacks them: canvas in front, tint behind it, still
 * picture at the back. The constructor brings the tint first, because the picture is placed behind
 * it and takes its canvas as an overlay. Both are published in CanvasStaticTemp, where the second
 * step picks up the tint.
 */
#include "game/ui/zorvik/screens/snapshot/CanvasEntity.h"

#include "engine/assets/Assets.h"
#include "engine/draw/BlurSource.h"
#include "engine/streams/Timers.h"
#include "game/content/TemplateContent.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/ui/zorvik/screens/snapshot/CanvasStaticTemp.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayBlur.h"

namespace ui::zorvik {

namespace {

template <class T>
auto Content(std::string_view key) {
  return content::AsTemplateContent(The<Assets>().Load<T>(key));
}

}  // namespace

Ref<CanvasEntity> CanvasEntity::InScene(const Ref<BlurSource>& blur) {
  auto snapshot = Content<ZorvikSnapshot>("legacy/screens/Snapshot");
  auto underlay = Content<ZorvikUnderlayImage>("legacy/screens/Underlay");
  auto canvas = Content<Canvas>("legacy/screens/UiCanvas");
  auto entity = New<CanvasEntity>({.SnapshotContent = snapshot,
                                   .UnderlayContent = underlay,
                                   .UiCanvasContent = canvas,
                                   .BlurImageSource = content::AsInstanceContent(blur)});
  // The entity owns the three contents loaded here; the blur source comes from the caller and is
  // not added.
  AddTo(entity, snapshot), AddTo(entity, underlay), AddTo(entity, canvas);
  return entity;
}

CanvasEntity::CanvasEntity(Ctx ctx) : _uiCanvas(ctx.UiCanvasContent->Get()) {
  BringUnderlay(ctx);
  BringSnapshot(ctx);
}

void CanvasEntity::BringUnderlay(const Ctx& ctx) {
  auto underlay = ctx.UnderlayContent->Get().As<ZorvikUnderlayBlur>();
  if (!underlay || !underlay->UnderlayCanvas()) throw NullReference("The underlay or its canvas is missing");
  core::SendToBack(underlay->GetTransform(), &_uiCanvas->GetTransform());
  underlay->Init(ctx.BlurImageSource->Get());
  // Disabled by a timer rather than on the spot, so the underlay is still enabled while the rest
  // is set up.
  AddTo(this, Timer(0).Subscribe([underlay] { underlay->Disable(); }));
  The<CanvasStaticTemp>().Underlay = underlay;
}

void CanvasEntity::BringSnapshot(const Ctx& ctx) {
  auto snapshot = ctx.SnapshotContent->Get();
  Ref<ZorvikUnderlayImage> underlay = The<CanvasStaticTemp>().Underlay.Lock();
  core::SendToBack(snapshot->GetTransform(), &underlay->GetTransform());
  auto& qualities = ctx.SnapshotQualityTires;
  // Keeps the level within the list: with three sizes, level 5 becomes 2 and -1 becomes 0. An
  // empty list gives 0 too, but then the size is 1 and nothing is indexed.
  int level = std::clamp(ctx.CurrentQualityLevel, 0, std::max(0, int(qualities.size()) - 1));
  snapshot->Init({.OverlayCanvases = {underlay->UnderlayCanvas(), _uiCanvas},
                  .PostProcessingActive = ctx.PostProcessingActive,
                  .SnapshotQuality = qualities.empty() ? 1 : qualities[size_t(level)],
                  .SnapshotIgnoreLayers = ctx.SnapshotIgnoreLayers});
  The<CanvasStaticTemp>().Snapshot = snapshot;
}

}  // namespace ui::zorvik
