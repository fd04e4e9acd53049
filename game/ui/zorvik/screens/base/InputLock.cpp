/*
 * Shuts a canvas to touches for two independent holders; it is open again when both have let go.
 * The canvas's own group stops taking touches, and an invisible shield at the very back takes them
 * instead. The locks are added to their canvases when first asked for, and remembered weakly.
 */
#include "game/ui/zorvik/screens/base/InputLock.h"

#include "engine/base/WeakRef.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerEvents.h"
#include "engine/scene/World.h"

namespace ui::zorvik {

COMPONENT(InputLock)

namespace {

// Where the locks were found.
struct KnownLocks final : Module {
  WeakRef<InputLock> OfScreens, OfEvents;
};

// Without a canvas nothing is remembered, so the next call searches again.
Ref<InputLock> Remember(WeakRef<InputLock>& known, const Ref<SceneObject>& canvas) {
  if (canvas) known = canvas->GetOrAddComponent<InputLock>();
  return known.Lock();
}

}  // namespace

Ref<InputLock> InputLock::OfScreens() {
  auto& known = The<KnownLocks>().OfScreens;
  return known ? known.Lock() : Remember(known, The<World>().FindTagged("MainCanvas"));
}

Ref<InputLock> InputLock::OfEvents() {
  auto& known = The<KnownLocks>().OfEvents;
  return known ? known.Lock() : Remember(known, The<World>().FindNamed("UICanvas"));
}

void InputLock::OnAwake() {
  _group = Owner().GetOrAddComponent<CanvasGroup>();
  _shield = New<SceneObject>("InputShield", New<RectTransform>());
  _shield->SetActive(false);
  _shield->GetTransform().SetParent(&GetTransform(), Transform::Keep::LocalPlace);
  RectOf(*_shield).FillParent();
  _shield->AddComponent<Image>()->SetColor({1, 1, 1, 0});
  // The shield is a child of the group that `Set` switches off, and would let touches through with
  // it.
  _shield->AddComponent<CanvasGroup>()->BlocksRegardless = true;
}

void InputLock::Set(Holder holder, bool isLocked) {
  bool wasLocked = IsLocked();
  (holder == Holder::Screens ? _byScreens : _byEvents) = isLocked;
  // Only the first holder takes the fingers; a second one finds them taken.
  if (IsLocked() && !wasLocked) {
    // A finger that was down before would go on, and pull down a sheet that another one covers by now.
    The<PointerEvents>().TakeAllFingers();
  }
  _group->BlocksRaycasts = !IsLocked();
  // Others may have been put at the back since, and the shield would cover them.
  _shield->GetTransform().MoveToFirstSibling();
  _shield->SetActive(IsLocked());
}

}  // namespace ui::zorvik
