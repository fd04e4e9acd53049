#include "game/api/player/AvatarData.h"

#include "engine/draw/Sprite.h"
#include "engine/net/ContentServer.h"

namespace api {

// Until somebody knows better, there is only the folder of all avatars.
AvatarStaticData::AvatarStaticData() : Url(New<Property<std::string>>(The<ContentServer>().UrlOf("avatars/"))) {}

void AvatarStaticData::Forget() {
  Avatar = nullptr;
  Url->Set("");
}

}  // namespace api
