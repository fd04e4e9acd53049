/*
 * Keeps the pixels of a texture in one of two places: in `_waiting` until it is first needed for
 * drawing, and then in a layer of a page on the graphics card. `GetPlace` makes that step, while
 * `SetPicture`, `Update` and `Read` work with whichever place holds the newest pixels.
 */
#include "engine/draw/Texture.h"

#include "engine/draw/Device.h"
#include "engine/draw/TexturePage.h"

namespace engine {

Texture::Texture(Picture picture, TextureOptions options, std::string name)
    : Texture(picture.Size, options, std::move(name)) {
  SetPicture(std::move(picture));
}

Texture::Texture(IntVec2 size, TextureOptions options, std::string name)
    : _name(std::move(name)), _size(size), _options(options) {}

Texture::~Texture() { LeavePage(); }

void Texture::LeavePage() {
  if (_page) _page->GiveBackLayer(_layer);
  _page = nullptr;
}

void Texture::SetPicture(Picture picture) {
  if (picture.Size.x < 1 || picture.Size.y < 1) throw ArgumentError("A texture needs at least one pixel");
  // Pages are chosen by size, so another size needs another page. With the same size the layer is
  // kept and later overwritten.
  if (picture.Size != _size) LeavePage();
  _size = picture.Size;
  _waiting = std::move(picture);
}

void Texture::Update(IntVec2 corner, const Picture& part) {
  IntVec2 end = corner + part.Size;
  if (corner.x < 0 || corner.y < 0 || end.x > _size.x || end.y > _size.y) {
    throw ArgumentError(fmt::format("Texture '{}' ends before the part that was to be replaced", _name));
  }
  // Only when nothing waits: a waiting picture is written as a whole later and would cover this
  // part.
  if (!_waiting && IsOnCard()) return _page->WritePart(_layer, corner, part);
  // There are no pixels to keep, so the part is pasted onto a new picture of full size.
  if (!_waiting) _waiting = Picture(_size);
  _waiting->Paste(corner, part);
}

Picture Texture::Read() const {
  if (_waiting) return *_waiting;
  return IsOnCard() ? _page->Read(_layer) : Picture(_size);
}

// A graphics context that ends takes the pixels along.
bool Texture::IsOnCard() const { return _page && _page->IsThere(); }

// Needs a current device, and so does `GetPlace` when the texture isn't on the card.
Ref<TexturePage> Texture::FindPage() const { return Device::Current()->PageFor(_size, _options); }

void Texture::TakePlace() const {
  _page = FindPage();
  _layer = _page->TakeLayer();
}

Texture::Place Texture::GetPlace() const {
  if (!IsOnCard()) {
    TakePlace();
    // The layer may have belonged to another texture, whose pixels would show.
    if (!_waiting) _page->Clear(_layer);
  }
  // Leaves `_waiting` empty, so the pixels are written once and from then on exist only on the
  // card.
  if (_waiting) _page->Write(_layer, *std::exchange(_waiting, std::nullopt));
  return {_page.Get(), _layer};
}

}  // namespace engine
