/*
 * Follows the shared address, loads a picture for each one it is told of, and puts the sprite back
 * into the shared data, where an avatar that starts later finds it at once.
 */
#include "game/legacy/global/avatar/Avatar.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "game/api/player/AvatarData.h"
#include "game/content/RequestedImage.h"

namespace legacy {

COMPONENT(Avatar)

void Avatar::Fields(engine::Fields& f) {
  f("Image", _image);
  f("ShowWithDelay", _showWithDelay);
}

void Avatar::OnStart() {
  auto& shared = The<api::AvatarStaticData>();
  SetAvatarImage(shared.Avatar);
  AddTo(this, shared.Url->Subscribe([this](const std::string& url) { Load(url); }));
}

Task<> Avatar::Load(std::string url) {
  auto texture = co_await New<content::RequestedImage>(url)->GetAsync();
  auto& shared = The<api::AvatarStaticData>();
  // Another player may have come meanwhile.
  if (HasEnded() || url != shared.Url->Value()) co_return;
  // A failed load stores null here, which clears the picture for later avatars and makes this one
  // see-through.
  shared.Avatar = texture ? New<Sprite>(texture) : nullptr;
  SetAvatarImage(shared.Avatar);
}

void Avatar::SetAvatarImage(const Ref<Sprite>& sprite) {
  constexpr float ShowTime = 0.5f;
  _image->SetSprite(sprite);
  if (!sprite) return _image->SetColor({0, 0, 0, 0});
  ColorTo(_image, Color(), _showWithDelay ? ShowTime : 0);
}

}  // namespace legacy
