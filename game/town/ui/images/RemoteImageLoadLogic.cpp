/*
 * Shares one download among its callers and keeps only a picture that has come. A failure leaves
 * `_texture` empty and the download done, which is what makes the next call start afresh.
 */
#include "game/town/ui/images/RemoteImageLoadLogic.h"

#include "game/content/RequestedImage.h"
#include "game/core/ext/StringExtensions.h"

namespace town {

Task<Ref<Texture>> RemoteImageLoadLogic::GetTextureAsync() {
  if (_texture || IsDisposed() || IsEmpty(_url)) co_return _texture;
  if (_download.IsDone()) _download = LoadImage();
  co_await _download;
  co_return _texture;
}

Task<> RemoteImageLoadLogic::LoadImage() {
  try {
    auto texture = co_await New<content::RequestedImage>(_url)->GetAsync();
    // Disposal has already dropped the picture; a late one must not bring it back.
    if (!IsDisposed()) _texture = texture;
  } catch (...) {
    Log::Warning("Can't load avatar {}", _url);
  }
}

}  // namespace town
