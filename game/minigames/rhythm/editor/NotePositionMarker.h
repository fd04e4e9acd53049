#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/math/Color.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"
#include "game/minigames/rhythm/song/NoteInfo.h"

namespace engine {
class Image;
}

namespace minigames::rhythm {

// A note in the editor. The mouse drags it elsewhere, or with its other button a copy of it; a click with that deletes
// it. The wheel makes it longer or shorter.
class NotePositionMarker final : public core::UiComponent,
                                 public IBeginDragHandler,
                                 public IDragHandler,
                                 public IEndDragHandler,
                                 public IPointerClickHandler,
                                 public IScrollHandler {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  Ref<Image> Body;

  NoteInfo Note;
  // A short note has the colour of its template, and one that is held is green and so many points long.
  void ShowLength(float length);

  // Each tells itself. A copy is asked for when the mouse takes it away from where it is.
  Observable<Ref<NotePositionMarker>> Copying() const { return _copying; }
  Observable<Ref<NotePositionMarker>> Droped() const { return _droped; }
  Observable<Ref<NotePositionMarker>> Destroing() const { return _destroing; }
  // By how many turns of the wheel it is to be longer.
  Observable<Ref<NotePositionMarker>, int> Stretched() const { return _stretched; }

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnPointerClick(PointerEvent& event) override;
  void OnScroll(PointerEvent& event) override;

 private:
  Color _color;
  float _thickness = 0;
  bool _isDragged = false;
  Subject<Ref<NotePositionMarker>> _copying{this}, _droped{this}, _destroing{this};
  Subject<Ref<NotePositionMarker>, int> _stretched{this};
};

}  // namespace minigames::rhythm
