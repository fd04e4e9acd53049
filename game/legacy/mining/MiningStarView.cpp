/*
 * Passes calls from a star's owner on to its collider, its looks and its animation; the radius
 * read in OnAwake is what SetClickable later gives back.
 */
#include "game/legacy/mining/MiningStarView.h"

#include "engine/collide/SphereCollider.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/star/MiningStar.h"

namespace legacy {

COMPONENT(MiningStarView)

void MiningStarView::Fields(engine::Fields& f) {
  f("Star", _star);
  f("Looks", _looks);
}

void MiningStarView::OnAwake() { _colliderRadius = Owner().GetComponent<SphereCollider>()->Radius(); }

void MiningStarView::SetClickable(bool isClickable) {
  Owner().GetComponent<SphereCollider>()->SetRadius(isClickable ? _colliderRadius : 0);
}

void MiningStarView::SetCategory(std::string_view category) {
  auto found = std::ranges::find_if(_looks, [&](auto& look) { return look->Name() == category; });
  // An unknown category gets the first look, so _looks must not be empty.
  auto& shown = found == _looks.end() ? _looks.front() : *found;
  for (auto& look : _looks) look->SetActive(look == shown);
}

bool MiningStarView::IsShown() const { return _star->IsActive(); }

void MiningStarView::PlayShow() { _star->Show(); }

void MiningStarView::PlayHide(std::function<void()> complete) {
  if (!IsShown()) return TryInvoke(complete);
  // Subscribed before Hide, so that an end reported at once isn't missed. First lets the callback
  // run once, not at every later hiding.
  AddTo(this, _star->HideComplete().First().Subscribe(std::move(complete)));
  _star->Hide();
}

void MiningStarView::PlayTapSound(int pitch) {
  constexpr int HighestPitch = 8;
  _star->PlayTapSound(float(std::clamp(pitch, 0, HighestPitch)));
}

}  // namespace legacy
